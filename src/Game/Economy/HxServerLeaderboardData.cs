namespace Faceoff.GameCore.Economy;

/// <summary>A player's place on a weekly board.</summary>
/// <param name="Country">Names the flag; empty when it is not known.</param>
public sealed record HxServerLeaderboardData(string Country, long Rank, string UserId, string Username, long AmountWon);
