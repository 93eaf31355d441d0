namespace Faceoff.GameCore.Economy;

/// <summary>What a pack of action cards of one rarity holds, and what such a card is worth in gold.</summary>
/// <param name="forSure">The rarity of the first card.</param>
/// <param name="rarePercentage">The chance of each other card to be rare or better, from 0 to 1.</param>
/// <param name="epicPercentage">The same for epic.</param>
/// <param name="legendaryPercentage">The same for legendary.</param>
public sealed record CardPackData(
    RarityType rarity, RarityType forSure, float rarePercentage, float epicPercentage, float legendaryPercentage, int numCards, int priceInGold)
{
    private static CardPackData[]? data;

    /// <summary>All packs, by rarity.</summary>
    public static CardPackData[] Data => data ??= [.. TextTable.Load("CardPackData").Select(Read)];

    /// <summary>How many of these packs are opened at once.</summary>
    public int mergedAmount { get; set; } = 1;

    /// <summary>What a pack costs; -1 when there is none of this rarity.</summary>
    public static int GetGoldPrice(RarityType type) => GetDataTypeIndex(type) is >= 0 and var index ? Data[index].priceInGold : -1;

    /// <summary>What the player gets for a card that is there already.</summary>
    public static int GetGoldReward(RarityType type) => Math.Max(0, GetGoldPrice(type));

    public static int GetDataTypeIndex(RarityType type)
    {
        var index = Array.FindIndex(Data, pack => pack.rarity == type);
        if (index < 0) HxDebug.LogErrorSF("Could Not Find type of: {0}", type);
        return index;
    }

    /// <summary>Draws the rarities of the cards in one pack.</summary>
    public RarityType[] GetRandomCardCategories()
    {
        var cards = new RarityType[numCards];
        for (var i = 0; i < numCards; i++) cards[i] = i == 0 ? forSure : Draw(World.Current.Random.NextSingle());
        return cards;
    }

    internal RarityType Draw(float chance) =>
        chance < legendaryPercentage ? RarityType.Legendary
        : chance < epicPercentage ? RarityType.Epic
        : chance < rarePercentage ? RarityType.Rare
        : RarityType.Common;

    private static CardPackData Read(string[] cells) => new(
        Enum.Parse<RarityType>(cells[0]), cells[1].Length > 0 ? Enum.Parse<RarityType>(cells[1]) : RarityType.Common,
        TextTable.Float(cells[2]), TextTable.Float(cells[3]), TextTable.Float(cells[4]), TextTable.Int(cells[5]), TextTable.Int(cells[6]));
}
