using Faceoff.Utils.EnumHelpers;

namespace Faceoff.GameCore.Multiplayer;

/// <content>
/// Every client plays the hand on its own table. Before each move it compares that with the master client's, and takes over the master
/// client's when they differ.
/// </content>
public sealed partial class MultiplayerManager
{
    private readonly TableRestoration restoration = new();

    public GameState gameStateManager { get; } = new();

    /// <summary>How often this client has taken over the master client's table.</summary>
    public int NumMismatches { get; private set; }

    /// <summary>Whether the master client's table is this client's as well. If not, it soon will be, and the hand goes on from there.</summary>
    public bool IsTableStateValid(byte[] tableState)
    {
        if (GameController.Instance.Table.CheckTableState(tableState) || gameStateManager.IsWaitingForForcedGameState) return true;
        RestoreGameStateFromMasterClient(tableState, RandomSingleton.Instance.CurrentSeed);
        return false;
    }

    /// <summary>Replaces the table as soon as nothing moves on it.</summary>
    /// <param name="content">The master client's table.</param>
    /// <param name="seed">What it draws with from there on.</param>
    /// <param name="draws">How often it has done so already.</param>
    public void RestoreGameStateFromMasterClient(byte[] content, int seed, int draws = 0)
    {
        NumMismatches++;
        if (!Connection.isQuickJoiner) Kaboom();
        HxDebug.Log("Received game state");
        restoration.Begin(content, seed, draws);
    }

    /// <summary>Brings a player who is back in the middle of a hand to the table.</summary>
    public void QuickJoinerGameStateCheckSync(byte[] tableState, int seed, int handsPaid, int draws = 0)
    {
        OnStartMatch(null, seed, handsPaid);
        // The master client has yet to welcome the player. There will be another table before the next move.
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

    /// <summary>Gives up on this client's table: the master client's next one replaces it.</summary>
    internal void Resynchronise(EnumSubElement reason)
    {
        // It is here already, and all that waits was told of it.
        if (restoration.IsUnderWay) return;
        gameStateManager.ForceGameStateDialog(reason);
        eventQueue.Clear();
    }

    /// <summary>The master client's table can't be true: the player gets up, with all that is his or hers, and owes the hand nothing.</summary>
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
    /// The master client has given up on the local player. Whatever this client still waits for, the others have stopped waiting for it. A tournament keeps
    /// the place of everybody who is in the room.
    /// </summary>
    internal void OnOwnSeatGone()
    {
        if (GameController.Instance.CurrentTableType == TableType.SitAndGo)
        {
            LeaveTableInDoubt();
            return;
        }

        WayBack.TellThatTableIsLost(WayBack.NoteLostTable());
        GameController.Instance.LeaveTable();
    }
}
