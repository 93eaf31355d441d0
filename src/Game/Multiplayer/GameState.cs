using System.Buffers.Binary;
using System.Collections;
using Faceoff.Utils.EnumHelpers;

namespace Faceoff.GameCore.Multiplayer;

/// <summary>Desync: the checks by which every client finds out, before each move, whether its table is still the master client's.</summary>
public sealed class GameState
{
    /// <summary>Shown while a whole new table is on its way.</summary>
    public Dialog? waitingForGameStateDialog { get; set; }

    /// <summary>Checks sent, or received, by this client.</summary>
    public int ID { get; private set; }

    public bool IsWaitingForGameState { get; private set; }

    /// <summary>The next table counts, whatever this client's own looks like.</summary>
    public bool IsForced { get; private set; }

    public bool IsWaitingForForcedGameState => IsWaitingForGameState && IsForced;

    /// <summary>Tables that have come and were not compared yet, each with the seed the room had at that moment.</summary>
    public Queue<(byte[] State, int Seed)> tableStates { get; } = new();

    /// <summary>Whether the master client's table for the coming move is here, and waits to be compared.</summary>
    public bool HasTableToCompare =>
        GameController.Instance.pokerTable is not null && tableStates.Any(static waiting => !IsOfEarlierMove(waiting.State));

    /// <summary>This client leads, and the others may not have its table for the coming move yet. What they tell of that move waits until it begins here.</summary>
    public bool IsOwnTableUnderWay { get; private set; }

    private static MultiplayerManager Room => MultiplayerManager.Instance;

    private static Table Table => GameController.Instance.Table;

    /// <summary>The table that a check carries, behind its length, and what is told with it.</summary>
    public static byte[] GetTableStateFromBytes(object? content) =>
        content is byte[] { Length: >= sizeof(int) } bytes && BinaryPrimitives.ReadInt32LittleEndian(bytes) >= 0 ? bytes[sizeof(int)..] : throw new InvalidDataException();

    /// <summary>
    /// Has all clients begin a move at the same table. The master client sends its own, and goes on when that is back; everybody else waits for it and
    /// compares. Where they differ, the routine that asks ends here, and another goes on with the master client's table.
    /// </summary>
    /// <param name="isRestored">The table is the master client's latest, and needs no comparing.</param>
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
        // What has come so far may be older than the reason.
        tableStates.Clear();
        waitingForGameStateDialog?.Show();
        SetWaiting(reason, isForced: true);
    }

    /// <summary>The table is here, but not yet in its place: what comes from now on belongs to it.</summary>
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

    /// <summary>Forgets one room for the next.</summary>
    public void Reset()
    {
        ID = 0;
        ForgetTables();
    }

    /// <summary>What has come belongs to a hand, or to a master client, that is no more.</summary>
    public void ForgetTables()
    {
        tableStates.Clear();
        DoneWaiting();
    }

    /// <summary>Sends the master client's table to the others, with a new seed for what the next move draws.</summary>
    /// <param name="isForcedRestore">They have to take it over.</param>
    /// <param name="currentPlayerActorId">Only this player needs it, who has come back during his or her turn; -1 for all.</param>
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
    /// Sends the master client's table, and waits until the room has heard that, and all that was said before. Or whoever leads could cut the line, see what
    /// a call or a bot's move brings, and only then decide whether the others ever hear of it.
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

    /// <summary>When the lead has changed, the old and the new master client may both have sent their tables for a move: the second one finds the hand gone on.</summary>
    private static bool IsOfEarlierMove(byte[] state) => Table.MoveOf(state) < Table.moveCount;

    /// <summary>Waits for the master client's table, unless this client's own becomes that meanwhile.</summary>
    private IEnumerator WaitForTable()
    {
        // Who waits for a whole new table gets it, and with it another routine.
        if (!IsWaitingForForcedGameState) SetWaitingNewTurn();
        while (!Room.IsMasterClient && !HasTableToCompare) yield return null;
        DoneWaiting();
    }

    /// <summary>Compares the table with the master client's, and takes over the seed that belongs to it.</summary>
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
