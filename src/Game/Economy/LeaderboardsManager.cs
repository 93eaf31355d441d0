using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.GameCore.Economy;

/// <summary>The weekly leaderboards of chips won. Reports what the player wins at cash tables, and keeps the leaderboards as last received.</summary>
public sealed class LeaderboardsManager : HxInstance<LeaderboardsManager>
{
    private readonly Dictionary<(TableAreaType, TableType), HxServerLeaderboardsDataCollector> boards = [];

    public LeaderboardsManagerNotifications notifications { get; } = new();

    /// <summary>Starts to report winnings, and to show messages about the leaderboards. Called once in a run of the game.</summary>
    public void Init()
    {
        CoroutineRunner.Instance.Hear(NotificationType.PlayerWon, OnPlayerWon);
        notifications.RegisterToServerCallback();
    }

    /// <param name="firstAmount">The number of best ranks to load for each leaderboard.</param>
    /// <param name="totalAmount">How many ranks to load in all, including those around the player.</param>
    /// <param name="onComplete">Called with whether the leaderboards were loaded.</param>
    public void LoadAllLeaderBoards(int firstAmount, int totalAmount, Action<bool> onComplete) =>
        HxServerManager.Instance.leaderboards.GetAllLeaderboardsData(firstAmount, totalAmount, loaded =>
        {
            foreach (var board in loaded ?? []) boards[(board.tableArea, board.tableType)] = board;
            onComplete(loaded is not null);
        });

    /// <summary>Returns a weekly leaderboard; null before it has been loaded.</summary>
    public HxServerLeaderboardsDataCollector? GetDataAt(TableAreaType area, TableType tableType) => boards.GetValueOrDefault((area, tableType));

    public static string CalculateWonChipsRequest(int area, int tableType) => HxServerLeaderboards.GenerateShortCode(AccountEvents.WonChipsPrefix.TrimEnd('_'), area, tableType);

    private static void OnPlayerWon(Notification note)
    {
        // Ignore winnings in tournaments and in tutorials (local tables).
        if (MenuManager.InstanceIfAny?.currentTableData is not { type: TableType.CashGame, isLocalTable: false } table) return;
        var collected = (Player.CollectedFromPotInfo)note.data!;
        var index = collected.players.FindIndex(static player => player is { localSeatIndex: 0, IsBot: false });
        if (index >= 0) PostToLeaderboard(table, collected.amounts[index]);
    }

    private static void PostToLeaderboard(TableData table, int chipsWon) => HxServerManager.Instance.leaderboards.PostToLoeaderBoard(
        CalculateWonChipsRequest(table.tableArea, (int)table.type), chipsWon, GameWeek.Of(BackendManager.Instance.timeBasedEventHandler.Now));
}
