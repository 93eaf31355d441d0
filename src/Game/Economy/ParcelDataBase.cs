namespace Faceoff.GameCore.Economy;

/// <summary>One thing in a sack.</summary>
public abstract class ParcelDataBase(HxServerData parcel)
{
    /// <summary>What it is: "chips", "gold", "actionCard", "avatar", "speechBubble" and the like.</summary>
    public string TypeName { get; } = parcel.GetString("type");

    public RarityType Rarity { get; } = Enum.TryParse<RarityType>(parcel.GetString("rarity"), out var rarity) ? rarity : RarityType.Common;

    public int Amount { get; } = parcel.GetInt("amount") ?? 1;
}
