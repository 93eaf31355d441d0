namespace Faceoff.GameCore.Economy;

/// <summary>A loot sack, as the server describes it.</summary>
public abstract class SackDataBase(HxServerData sack)
{
    /// <summary>The rarity as the server writes it; pictures are named after it.</summary>
    public string RarityStr { get; } = sack.GetString("rarity");

    public RarityType Rarity { get; } = Enum.Parse<RarityType>(sack.GetString("rarity"), ignoreCase: true);

    /// <summary>The price of one sack in gold; below 1 if it isn't for sale.</summary>
    public int PriceInGold { get; } = SackManager.GetSackGoldPrice(sack.GetString("rarity"));

    /// <summary>The name under which the server sells sacks of this rarity.</summary>
    public static string ProduceShortCode(string rarity) => HxServerVirtualGoods.ShortCode(HxServerVirtualGoods.SackPrefix, rarity);

    protected static IEnumerable<HxServerData> Parcels(HxServerData sack) =>
        sack.GetObject("parcels")!.AsArray().Select(static parcel => new HxServerData(parcel!.AsObject()));
}
