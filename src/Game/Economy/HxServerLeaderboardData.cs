namespace Faceoff.GameCore.Economy;

/// <summary>A player's rank on a weekly leaderboard.</summary>
/// <param name="Country">The player's country in two letters, such as IT for Italy; empty if it isn't known.</param>
public sealed record HxServerLeaderboardData(string Country, long Rank, string UserId, string Username, long AmountWon);
