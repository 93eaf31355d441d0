namespace Faceoff.Online.Content;

/// <summary>The prices of goods in gold, and the packs of chips and gold in the store.</summary>
public sealed record Prices(
    IReadOnlyDictionary<Rarity, int> Sacks,
    IReadOnlyDictionary<Rarity, int> ActionCards,
    IReadOnlyDictionary<string, int> Heroes,
    IReadOnlyDictionary<string, int> Spares,
    string Money,
    IReadOnlyDictionary<string, Pack> Packs)
{
    /// <summary>Returns the currency in a pack, with which the pack's id begins.</summary>
    public static string CurrencyOf(string packId) => packId.Split('_')[0];
}
