namespace Faceoff.Online.Content;

/// <summary>A kind of action card, as in the game's table of cards. An unlock level of 0 means that no level unlocks it.</summary>
public sealed record CardKind(string Name, Rarity Rarity, int UnlockLevel, int BuyProbability)
{
    /// <summary>How many cards of this kind are in the bag from which a pack is filled; 0 if all players own the kind from the first level on.</summary>
    public int TimesInBag => UnlockLevel == 1 ? 0 : BuyProbability;

    public bool IsUnlockedAt(int level) => UnlockLevel > 0 && UnlockLevel <= level;
}
