namespace Faceoff.GameCore.Economy;

/// <summary>A weekly board as the server has told it last.</summary>
/// <param name="firstPlayers">The players with the best ranks.</param>
/// <param name="playersAroundMe">The local player, and those with the ranks around.</param>
public sealed class HxServerLeaderboardsDataCollector(
    TableAreaType tableArea, TableType tableType, string description, IReadOnlyList<HxServerLeaderboardData> firstPlayers,
    IReadOnlyList<HxServerLeaderboardData> playersAroundMe)
{
    public TableAreaType tableArea { get; } = tableArea;

    public TableType tableType { get; } = tableType;

    /// <summary>What its ranks win.</summary>
    public LeaderboardRewards rewards { get; } = new(description);

    /// <summary>All places that are known, the best first. Between the best and those around the player some may be missing.</summary>
    public IReadOnlyList<HxServerLeaderboardData> players { get; } =
        [.. firstPlayers, .. playersAroundMe.Where(player => firstPlayers.Count == 0 || player.Rank > firstPlayers[^1].Rank)];
}
