namespace Faceoff.Online.Content;

/// <summary>An action card, from the game's own table of cards; with an unlock level of 0 it never unlocks by itself.</summary>
public sealed record CardKind(string Name, Rarity Rarity, int UnlockLevel, int BuyProbability)
{
    /// <summary>How many times the kind lies in the bag from which card packs are filled; 0 if all players own it from the first level on.</summary>
    public int TimesInBag => UnlockLevel == 1 ? 0 : BuyProbability;

    public bool IsUnlockedAt(int level) => UnlockLevel > 0 && UnlockLevel <= level;
}
