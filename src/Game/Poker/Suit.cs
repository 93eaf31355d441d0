namespace Holdem;

/// <summary>The suit of a playing card. Suits never decide between cards.</summary>
public enum Suit
{
    DIAMONDS = 1,
    CLUBS = 2,
    HEARTS = 3,
    SPADES = 4,
}
