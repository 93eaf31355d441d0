namespace Faceoff.Bench.Economy;

/// <summary>What an evening was like for one player.</summary>
/// <param name="Chips">On coming.</param>
/// <param name="Gold">On coming.</param>
/// <param name="Level">On leaving.</param>
/// <param name="NewLevels">Reached this evening.</param>
/// <param name="IsBroke">On leaving: not enough for any seat.</param>
/// <param name="Adverts">Watched to be able to sit down.</param>
/// <param name="Claimed">Goals.</param>
/// <param name="Sacks">Opened.</param>
/// <param name="Finds">Cards and heroes in them.</param>
/// <param name="Area">Where the player sat.</param>
/// <param name="LevelSacks">Sacks for the new levels.</param>
internal sealed record Evening(int Chips, int Gold, int Level, int NewLevels, bool IsBroke, int Adverts, int Claimed, int Sacks, int Finds, int Area, int LevelSacks);
