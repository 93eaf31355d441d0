namespace Faceoff.Online.Content;

/// <summary>How rare a sack or a card is, in the same order as in the game.</summary>
public enum Rarity
{
    Common,
    Rare,
    Epic,
    Legendary,
}
