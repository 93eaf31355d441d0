namespace Faceoff.Online.Content;

/// <summary>An action card as the game's own table of cards describes it; level 0 never unlocks by itself.</summary>
public sealed record CardKind(string Name, Rarity Rarity, int UnlockLevel, int BuyProbability)
{
    /// <summary>How many times the kind lies in the bag from which card packs are filled: never, if all players own it from the first level on.</summary>
    public int TimesInBag => UnlockLevel == 1 ? 0 : BuyProbability;

    public bool IsUnlockedAt(int level) => UnlockLevel > 0 && UnlockLevel <= level;
}
