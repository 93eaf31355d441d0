namespace Faceoff.GameCore.Economy;

/// <summary>What players are told of a pack of action cards. The service draws the cards, by the same table.</summary>
public sealed record CardPackData(RarityType rarity, int numCards)
{
    private static CardPackData[]? data;

    /// <summary>All packs, by rarity.</summary>
    public static CardPackData[] Data =>
        data ??= [.. TextTable.Load("CardPackData").Select(static cells => new CardPackData(Enum.Parse<RarityType>(cells[0]), TextTable.Int(cells[5])))];
}
