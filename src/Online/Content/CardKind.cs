namespace Faceoff.Online.Content;

/// <summary>An action card as the game's own table of cards describes it; level 0 never unlocks by itself.</summary>
public sealed record CardKind(string Name, Rarity Rarity, int UnlockLevel)
{
    public bool IsUnlockedAt(int level) => UnlockLevel > 0 && UnlockLevel <= level;
}
