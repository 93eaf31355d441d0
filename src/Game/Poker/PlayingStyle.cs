namespace Holdem;

/// <summary>A bot's playing style. The number is its row in <see cref="BotProfiles"/>.</summary>
public enum PlayingStyle
{
    Bluffer = 0,
    Tight = 1,
    Aggressive = 2,
}
