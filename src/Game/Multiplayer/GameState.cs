using System.Buffers.Binary;
using System.Collections;
using Faceoff.Utils.EnumHelpers;

namespace Faceoff.GameCore.Multiplayer;

/// <summary>Detects a desync: before each move, each client checks whether its table is still the same as the master client's.</summary>
public sealed class GameState
{
    /// <summary>Shown while this client waits for the master client's table state to replace its own.</summary>
    public Dialog? waitingForGameStateDialog { get; set; }

    /// <summary>How many table checks (comparisons with the master client's table) there have been in this room.</summary>
    public int ID { get; private set; }

    public bool IsWaitingForGameState { get; private set; }

    /// <summary>Whether the master client's next table state replaces the local table without comparing the two.</summary>
    public bool IsForced { get; private set; }

    public bool IsWaitingForForcedGameState => IsWaitingForGameState && IsForced;

    /// <summary>The master client's table states that have yet to be compared with the local table, each with the room's seed at its arrival.</summary>
    public Queue<(byte[] State, int Seed)> tableStates { get; } = new();

    /// <summary>Whether the master client's table state for the next move has arrived, but is not yet compared with the local table.</summary>
    public bool HasTableToCompare =>
        GameController.Instance.pokerTable is not null && tableStates.Any(static waiting => !IsOfEarlierMove(waiting.State));

    /// <summary>
    /// Whether this client, as master client, has sent its table for the next move and waits for the echo. Events about that move wait until then.
    /// </summary>
    public bool IsOwnTableUnderWay { get; private set; }

    private static MultiplayerManager Room => MultiplayerManager.Instance;

    private static Table Table => GameController.Instance.Table;

    /// <summary>Returns the serialised table and the card effects, without the table's length at the beginning.</summary>
    public static byte[] GetTableStateFromBytes(object? content) =>
        content is byte[] { Length: >= sizeof(int) } bytes && BinaryPrimitives.ReadInt32LittleEndian(bytes) >= 0 ? bytes[sizeof(int)..] : throw new InvalidDataException();

    /// <summary>
    /// Makes sure that all clients begin a move with the same table. The master client sends its table, and waits for the echo. All others wait for that table,
    /// and compare it with their own. If the two differ, the master client's table replaces the local one. The calling routine then ends here, and a new one
    /// goes on with the hand.
    /// </summary>
    /// <param name="isRestored">Whether the local table has just been replaced by the master client's, and needs no comparing.</param>
    public IEnumerator CompareTables(bool isRestored)
    {
        if (!isRestored && !Room.IsMasterClient) yield return WaitForTable();
        if (Room.IsMasterClient) yield return TellTable();
        else if (!isRestored) CompareNextTable();
    }

    public void SetWaiting(EnumSubElement reason, bool isForced)
    {
        HxDebug.Log("Waiting for Game State " + reason.Name);
        IsForced = isForced;
        IsWaitingForGameState = true;
    }

    public void SetWaitingNewTurn() => SetWaiting(EnumSub.gameStateReason.NewTurn, isForced: false);

    public void ForceGameStateDialog(EnumSubElement reason)
    {
        // Drop the queued table states of the master client: they may be older than the desync.
        tableStates.Clear();
        waitingForGameStateDialog?.Show();
        SetWaiting(reason, isForced: true);
    }

    /// <summary>Notes that the awaited table state of the master client has arrived.</summary>
    public void StateHasCome() => IsForced = IsWaitingForGameState = false;

    public void DoneWaiting()
    {
        IsForced = IsWaitingForGameState = false;
        waitingForGameStateDialog?.Close();
    }

    public void IncrimentID()
    {
        ID++;
        HxDebug.LogSF("State Check ID: {0}", ID);
    }

    /// <summary>Forgets the table states of the last room, and how many of them were compared.</summary>
    public void Reset()
    {
        ID = 0;
        ForgetTables();
    }

    /// <summary>Drops all table states that wait to be compared with the local table: they come from an old hand or an old master client.</summary>
    public void ForgetTables()
    {
        tableStates.Clear();
        DoneWaiting();
    }

    /// <summary>Sends the master client's table state to the others, with a new seed for the random draws of the next move.</summary>
    /// <param name="isForcedRestore">Whether the other clients replace their table state by the sent one without comparing the two.</param>
    /// <param name="currentPlayerActorId">The actor id of the reconnected player for whom the table state is meant; -1 for all players.</param>
    public void SendGameStateCheck(bool isForcedRestore, int currentPlayerActorId)
    {
        var isForAll = currentPlayerActorId == -1;
        if (isForAll)
        {
            var seed = GameController.GetNonZeroRandomSeed();
            Room.AddToRoomProperties(EnumSub.room.Seed, seed);
            RandomSingleton.Instance.SetSeed(seed);
        }

        IncrimentID();
        Room.AddToRoomProperties(EnumSub.room.GameStateID, ID);
        HxDebug.LogSF("State check :{0}", ID);
        var state = Table.SerializeForNetwork();
        HxDebug.LogSF("Sending game state check with moveCount {0}", Table.moveCount);
        var effects = Table.SerializeCardEffects();
        if (isForAll) Room.KeepTable([.. state, .. effects]);
        byte[] content = [.. BitConverter.GetBytes(state.Length), .. state, .. effects];
        switch (isForAll, isForcedRestore)
        {
            case (true, false):
                Room.Say(MultiplayerManager.EventCode.GameStateCheck, content);
                break;
            case (true, true):
                Room.RaiseEvent(MultiplayerManager.EventCode.ForceRestoreGameState, content);
                break;
            case (false, false):
                Room.RaiseEvent(
                    MultiplayerManager.EventCode.CurrentPlayerQuickJoiner,
                    new Dictionary<string, object?>
                    {
                        ["currentPlayerActorId"] = currentPlayerActorId,
                        ["stateCheck"] = content,
                        ["seed"] = RandomSingleton.Instance.CurrentSeed,
                        ["draws"] = RandomSingleton.Instance.DrawsOfSeed,
                    });
                break;
            default:
                HxDebug.LogError("Sending Game State Check Error: Do not know How to handle both parameters, select only one.");
                break;
        }
    }

    /// <summary>
    /// Sends the table state, and waits until the service has echoed all messages of this client. Otherwise, the local player could see the result of a move,
    /// and undo the move by cutting the connection.
    /// </summary>
    private IEnumerator TellTable()
    {
        SendGameStateCheck(isForcedRestore: false, currentPlayerActorId: -1);
        IsOwnTableUnderWay = true;
        try
        {
            while (Room.IsMasterClient && GameController.Instance.Takings.IsUnheard) yield return null;
        }
        finally
        {
            IsOwnTableUnderWay = false;
        }
    }

    /// <summary>Whether a table state belongs to a move that is over. A new master client may have sent a second state for that move.</summary>
    private static bool IsOfEarlierMove(byte[] state) => Table.MoveOf(state) < Table.moveCount;

    /// <summary>Waits for the master client's table state, or until this client becomes the master client.</summary>
    private IEnumerator WaitForTable()
    {
        // Don't call `SetWaitingNewTurn` if the master client's table must replace the local one: the two tables would only be compared.
        if (!IsWaitingForForcedGameState) SetWaitingNewTurn();
        while (!Room.IsMasterClient && !HasTableToCompare) yield return null;
        DoneWaiting();
    }

    /// <summary>Compares the local table with the master client's. Also takes over the random seed that the master client has sent with its table.</summary>
    private void CompareNextTable()
    {
        IncrimentID();
        (byte[] State, int Seed) next;
        do next = tableStates.Dequeue();
        while (IsOfEarlierMove(next.State));
        RandomSingleton.Instance.SetSeed(next.Seed);
        Room.IsTableStateValid(next.State);
    }
}
