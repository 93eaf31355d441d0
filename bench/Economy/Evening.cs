namespace Faceoff.Bench.Economy;

/// <summary>What an evening was like for one player.</summary>
/// <param name="Chips">On coming.</param>
/// <param name="Gold">On coming.</param>
/// <param name="Earned">Gold since the evening before.</param>
/// <param name="Level">On leaving.</param>
/// <param name="IsBroke">On leaving: not enough for any seat.</param>
/// <param name="Adverts">Watched to be able to sit down.</param>
/// <param name="Claimed">Goals.</param>
/// <param name="Sacks">Opened.</param>
/// <param name="News">Cards, heroes and sayings that the player had not had before.</param>
/// <param name="Area">Where the player sat.</param>
internal sealed record Evening(int Chips, int Gold, int Earned, int Level, bool IsBroke, int Adverts, int Claimed, int Sacks, int News, int Area);
