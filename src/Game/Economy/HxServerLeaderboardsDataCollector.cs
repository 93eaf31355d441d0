namespace Faceoff.GameCore.Economy;

/// <summary>A weekly leaderboard, as last received from the server.</summary>
/// <param name="firstPlayers">The players with the best ranks.</param>
/// <param name="playersAroundMe">The local player, and the players with the ranks around.</param>
public sealed class HxServerLeaderboardsDataCollector(
    TableAreaType tableArea, TableType tableType, string description, IReadOnlyList<HxServerLeaderboardData> firstPlayers,
    IReadOnlyList<HxServerLeaderboardData> playersAroundMe)
{
    public TableAreaType tableArea { get; } = tableArea;

    public TableType tableType { get; } = tableType;

    /// <summary>The rewards for the leaderboard's ranks.</summary>
    public LeaderboardRewards rewards { get; } = new(description);

    /// <summary>All known players, the best rank first. There can be a gap between the best players and those around the local player.</summary>
    public IReadOnlyList<HxServerLeaderboardData> players { get; } =
        [.. firstPlayers, .. playersAroundMe.Where(player => firstPlayers.Count == 0 || player.Rank > firstPlayers[^1].Rank)];
}
