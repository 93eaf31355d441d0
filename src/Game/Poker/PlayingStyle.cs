namespace Holdem;

/// <summary>The playing styles of bots. Each number is the style's row in <see cref="BotProfiles"/>.</summary>
public enum PlayingStyle
{
    Bluffer = 0,
    Tight = 1,
    Aggressive = 2,
}
