using Faceoff.Utils.EnumHelpers;

namespace Faceoff.GameCore.Multiplayer;

/// <content>
/// Resync: every client plays the hand on its own table. Before each move it compares that table with the master client's, which replaces it
/// if they differ.
/// </content>
public sealed partial class MultiplayerManager
{
    private readonly TableRestoration restoration = new();

    public GameState gameStateManager { get; } = new();

    /// <summary>How often the master client's table has replaced this client's.</summary>
    public int NumMismatches { get; private set; }

    /// <summary>
    /// Returns whether the master client's table equals this client's. If not, begins to replace this client's, and the hand goes on with the new table.
    /// </summary>
    public bool IsTableStateValid(byte[] tableState)
    {
        if (GameController.Instance.Table.CheckTableState(tableState) || gameStateManager.IsWaitingForForcedGameState) return true;
        RestoreGameStateFromMasterClient(tableState, RandomSingleton.Instance.CurrentSeed);
        return false;
    }

    /// <summary>Replaces this client's table as soon as nothing moves on it.</summary>
    /// <param name="content">The master client's serialised table.</param>
    /// <param name="seed">The seed of the random draws at the new table.</param>
    /// <param name="draws">The number of random draws already made with this seed.</param>
    public void RestoreGameStateFromMasterClient(byte[] content, int seed, int draws = 0)
    {
        NumMismatches++;
        if (!Connection.isQuickJoiner) Kaboom();
        HxDebug.Log("Received game state");
        restoration.Begin(content, seed, draws);
    }

    /// <summary>Sets up the table for a player who reconnects during a hand.</summary>
    public void QuickJoinerGameStateCheckSync(byte[] tableState, int seed, int handsPaid, int draws = 0)
    {
        OnStartMatch(null, seed, handsPaid);
        // If the player's hero isn't approved yet, OnStartMatch has not started the game: wait for the next table state.
        if (!isGameStarted) return;
        RestoreGameStateFromMasterClient(tableState, seed, draws);
    }

    private void OnGameStateCheck(EventCall call)
    {
        var (state, seed) = (GameState.GetTableStateFromBytes(call.content), call.seed);
        if (gameStateManager.IsWaitingForForcedGameState)
        {
            eventQueue.Clear();
            gameStateManager.StateHasCome();
            waitingRoom.OnWordOfMC();
            RestoreGameStateFromMasterClient(state, seed);
        }
        else if (Connection.isQuickJoiner)
        {
            QuickJoinerGameStateCheckSync(state, seed, call.handsPaid);
        }
        else if (!Connection.isLateJoin)
        {
            gameStateManager.tableStates.Enqueue((state, seed));
        }
    }

    private void OnCurrentPlayerQuickJoiner(IReadOnlyDictionary<string, object?> check, EventCall call)
    {
        var state = GameState.GetTableStateFromBytes(check.GetValueOrDefault("stateCheck"));
        if (check.GetValueOrDefault("seed") is not int seed || check.GetValueOrDefault("draws") is not (int draws and >= 0)) throw new InvalidDataException();
        if (Connection.isQuickJoiner && check.GetValueOrDefault("currentPlayerActorId") is int actorId && actorId == LocalActorId)
            QuickJoinerGameStateCheckSync(state, seed, call.handsPaid, draws);
    }

    /// <summary>Begins to wait for the master client's next table state, which will replace this client's.</summary>
    internal void Resynchronise(EnumSubElement reason)
    {
        // If a restoration is under way, the new table state has already arrived. Keep the queued events, which belong to that state.
        if (restoration.IsUnderWay) return;
        gameStateManager.ForceGameStateDialog(reason);
        eventQueue.Clear();
    }

    /// <summary>
    /// Leaves the table because the master client's version of it can't be true. The player gets all chips back, also those bet in this hand.
    /// </summary>
    internal void LeaveTableInDoubt()
    {
        eventQueue.Clear();
        Approval.ForgetWaiting();
        GameController.Instance.StopHand();
        GameController.Instance.Stake.Return();
        roomChoice.Avoid(Stay.Room);
        _ = new ModalDialogInfo("tableInDoubt.title", "tableInDoubt.text", cancelButtonTextKey: null, showClosebutton: false);
        LeaveNetworkRoom();
    }

    /// <summary>
    /// Leaves the table because the master client has given the local player's seat to a bot. Treats this as an error in a tournament, where players keep
    /// their seats.
    /// </summary>
    internal void OnOwnSeatGone()
    {
        if (GameController.Instance.CurrentTableType == TableType.SitAndGo)
        {
            LeaveTableInDoubt();
            return;
        }

        WayBack.TellThatTableIsLost(WayBack.NoteLostTable());
        LeaveNetworkRoom();
    }
}
