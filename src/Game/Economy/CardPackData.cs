namespace Faceoff.GameCore.Economy;

/// <summary>What players are told about a pack of action cards. The service uses the same data file to draw the cards.</summary>
/// <param name="rarity">The rarity of the pack.</param>
/// <param name="numCards">The number of cards in the pack.</param>
/// <param name="priceInGold">The gold that a player gets instead of a card that he or she already has.</param>
public sealed record CardPackData(RarityType rarity, int numCards, int priceInGold)
{
    private static CardPackData[]? data;

    /// <summary>All packs, by rarity.</summary>
    public static CardPackData[] Data =>
        data ??= [.. TextTable.Load("CardPackData").Select(static cells =>
            new CardPackData(Enum.Parse<RarityType>(cells[0]), TextTable.Int(cells[5]), TextTable.Int(cells[6])))];
}
