namespace Faceoff.Online.Content;

/// <summary>How rare a sack or a card is, in the order that the game numbers them.</summary>
public enum Rarity
{
    Common,
    Rare,
    Epic,
    Legendary,
}
