using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.GameCore.Economy;

/// <summary>The weekly boards of chips won: adds to them what the player wins at cash tables, and keeps them as they were last told.</summary>
public sealed class LeaderboardsManager : HxInstance<LeaderboardsManager>
{
    private readonly Dictionary<(TableAreaType, TableType), HxServerLeaderboardsDataCollector> boards = [];

    public LeaderboardsManagerNotifications notifications { get; } = new();

    /// <summary>Begins to add up what the player wins, and to tell what the boards bring. Once a run.</summary>
    public void Init()
    {
        CoroutineRunner.Instance.Hear(NotificationType.PlayerWon, OnPlayerWon);
        notifications.RegisterToServerCallback();
    }

    /// <param name="firstAmount">How many of the best of each.</param>
    /// <param name="totalAmount">How many in all, the others around the player.</param>
    /// <param name="onComplete">Gets whether the server has told.</param>
    public void LoadAllLeaderBoards(int firstAmount, int totalAmount, Action<bool> onComplete) =>
        HxServerManager.Instance.leaderboards.GetAllLeaderboardsData(firstAmount, totalAmount, loaded =>
        {
            foreach (var board in loaded ?? []) boards[(board.tableArea, board.tableType)] = board;
            onComplete(loaded is not null);
        });

    /// <summary>None before the server has told it.</summary>
    public HxServerLeaderboardsDataCollector? GetDataAt(TableAreaType area, TableType tableType) => boards.GetValueOrDefault((area, tableType));

    public static string CalculateWonChipsRequest(int area, int tableType) => HxServerLeaderboards.GenerateShortCode(AccountEvents.WonChipsPrefix.TrimEnd('_'), area, tableType);

    private static void OnPlayerWon(Notification note)
    {
        // What is won in a lesson was never paid for.
        if (MenuManager.InstanceIfAny?.currentTableData is not { type: TableType.CashGame, isLocalTable: false } table) return;
        var collected = (Player.CollectedFromPotInfo)note.data!;
        var index = collected.players.FindIndex(static player => player is { localSeatIndex: 0, IsBot: false });
        if (index >= 0) PostToLeaderboard(table, collected.amounts[index]);
    }

    private static void PostToLeaderboard(TableData table, int chipsWon) => HxServerManager.Instance.leaderboards.PostToLoeaderBoard(
        CalculateWonChipsRequest(table.tableArea, (int)table.type), chipsWon, GameWeek.Of(BackendManager.Instance.timeBasedEventHandler.Now));
}
