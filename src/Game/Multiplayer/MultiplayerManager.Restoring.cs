using System.Buffers.Binary;
using System.Collections;
using Faceoff.Utils.EnumHelpers;

namespace Faceoff.GameCore.Multiplayer;

/// <content>
/// Every client plays the hand on its own table. Before each move it compares that with the master client's, and takes over the master
/// client's when they differ.
/// </content>
public sealed partial class MultiplayerManager
{
    private const float PatienceWithCards = 5f;

    private Routine? restoring;

    public GameState gameStateManager { get; } = new();

    /// <summary>How often this client has taken over the master client's table.</summary>
    public int NumMismatches { get; set; }

    /// <summary>A new table is here, but the old one is not at rest yet.</summary>
    private bool IsRestoring => restoring is { IsRunning: true };

    /// <summary>The table that a check carries, behind its length, and what is told with it; none when that is no table.</summary>
    public static byte[]? GetTableStateFromBytes(object? content)
    {
        if (content is not byte[] { Length: >= sizeof(int) } bytes) return null;
        return BinaryPrimitives.ReadInt32LittleEndian(bytes) < 0 ? null : bytes[sizeof(int)..];
    }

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
    public void RestoreGameStateFromMasterClient(byte[] content, int seed)
    {
        NumMismatches++;
        if (!Connection.isQuickJoiner) Kaboom();
        HxDebug.Log("Received game state");
        GameController.Instance.HoldMoves();
        restoring?.Stop();
        restoring = StartRoutine(WaitForIdleBeforeRestoringGameStateCoroutine(content, seed));
    }

    /// <summary>Brings a player who is back in the middle of a hand to the table.</summary>
    public void QuickJoinerGameStateCheckSync(byte[] tableState, int seed)
    {
        OnStartMatch(null, seed);
        // The master client has yet to welcome the player. There will be another table before the next move.
        if (!isGameStarted) return;
        RestoreGameStateFromMasterClient(tableState, seed);
    }

    /// <summary>The master client starts a hand. A client's first one opens the table.</summary>
    /// <param name="pokerTableState">The master client's table; none when that comes later.</param>
    /// <param name="seed">What the hand's draws begin with.</param>
    public void OnStartMatch(byte[]? pokerTableState, int seed)
    {
        HxDebug.Log("Received EventCode.StartMatch");
        // What a card still writes as it ends belongs to the hand that is over: a new one leaves nothing to wait for.
        NotificationCenter.Post(NotificationType.CancelledAction);
        GameController.Instance.StopHand();
        (Approval, RollCall) = (new(), new());
        gameStateManager.ForgetTables();
        if (!isGameStarted)
        {
            JoinGame(pokerTableState, seed);
            return;
        }

        RandomSingleton.Instance.SetSeed(seed);
        GameController.Instance.StartMatch(pokerTableState);
    }

    private void OnGameStateCheck(byte[] state, int seed)
    {
        if (Connection.isQuickJoiner) QuickJoinerGameStateCheckSync(state, seed);
        else if (!Connection.isLateJoin) gameStateManager.tableStates.Enqueue((state, seed));
    }

    private bool OnCurrentPlayerQuickJoiner(IReadOnlyDictionary<string, object?> check, int seed)
    {
        if (check.GetValueOrDefault("currentPlayerActorId") is not int actorId) return false;
        if (GetTableStateFromBytes(check.GetValueOrDefault("stateCheck")) is not { } state) return false;
        if (Connection.isQuickJoiner && actorId == LocalActorId) QuickJoinerGameStateCheckSync(state, seed);
        return true;
    }

    /// <summary>Gives up on this client's table: the master client's next one replaces it.</summary>
    internal void Resynchronise(EnumSubElement reason)
    {
        gameStateManager.ForceGameStateDialog(reason);
        eventQueue.Clear();
    }

    /// <summary>The master client's table can't be true: the player gets up, with all that is his or hers.</summary>
    internal void LeaveTableInDoubt()
    {
        eventQueue.Clear();
        GameController.Instance.Stake.Return();
        // Nothing leads back there.
        Connection.Reset();
        _ = new ModalDialogInfo("tableInDoubt.title", "tableInDoubt.text", cancelButtonTextKey: null, showClosebutton: false);
        LeaveNetworkRoom();
    }

    private IEnumerator WaitForIdleBeforeRestoringGameStateCoroutine(byte[] content, int seed)
    {
        var game = GameController.Instance;
        if (!game.IsIdle())
        {
            HxDebug.Log("Waiting for idle state before restoring");
            // A card may wait for a choice that was made on the table that is gone.
            var (patience, isCalledOff) = (PatienceWithCards, false);
            while (!game.IsIdle())
            {
                yield return null;
                patience -= Clock.Delta;
                if (patience > 0f) continue;
                NotificationCenter.Post(NotificationType.CancelledAction);
                // What goes on even then never ends.
                if (isCalledOff) game.StopHand();
                (patience, isCalledOff) = (PatienceWithCards, true);
            }
        }

        HxDebug.Log("Restoring game state");
        gameStateManager.DoneWaiting();
        game.Table.DeserializeFromNetwork(content);
        if (game.Table.IsInDoubt)
        {
            LeaveTableInDoubt();
            yield break;
        }

        RandomSingleton.Instance.SetSeed(seed);
        if (Approval.IsWaiting)
        {
            Approval.ForgetWaiting();
            NotificationBanner.Say("multiplayer.reconnected.text");
        }

        Connection.isQuickJoiner = false;
        MenuManager.throbbler.StopReconnecting();
        game.NextMove(isRestoringState: true);
    }
}
