namespace Holdem;

/// <summary>How a bot plays; its row among the profiles.</summary>
public enum PlayingStyle
{
    Bluffer = 0,
    Tight = 1,
    Aggressive = 2,
}
