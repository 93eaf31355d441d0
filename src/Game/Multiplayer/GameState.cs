namespace Faceoff.GameCore.Multiplayer;

/// <summary>Keeps the books on the checks by which every client finds out whether its table is still the master client's.</summary>
public sealed partial class GameState
{
    /// <summary>Checks sent, or received, by this client.</summary>
    public int ID { get; private set; }

    public bool IsWaitingForGameState { get; private set; }

    /// <summary>The next table counts, whatever this client's own looks like.</summary>
    public bool IsForced { get; private set; }

    /// <summary>Tables that have come and were not compared yet, each with the seed the room had at that moment.</summary>
    public Queue<(byte[] State, int Seed)> tableStates { get; } = new();

    public void SetWaitingNewTurn()
    {
        IsForced = false;
        IsWaitingForGameState = true;
    }

    public void DoneWaiting() => IsForced = IsWaitingForGameState = false;

    public void IncrimentID()
    {
        ID++;
        HxDebug.LogSF("State Check ID: {0}", ID);
    }

    /// <summary>Sends the master client's table to the others, with a new seed for what the next move draws.</summary>
    /// <param name="isForcedRestore">They have to take it over.</param>
    /// <param name="currentPlayerActorId">Only this player needs it, who has come back during his or her turn; -1 for all.</param>
    public void SendGameStateCheck(bool isForcedRestore, int currentPlayerActorId)
    {
        var room = MultiplayerManager.Instance;
        if (currentPlayerActorId == -1)
        {
            var seed = GameController.GetNonZeroRandomSeed();
            room.Client!.SetRoomProperty("Seed", seed);
            RandomSingleton.Instance.SetSeed(seed);
        }

        IncrimentID();
        room.Client!.SetRoomProperty("GameStateID", ID);
        var table = GameController.Instance.pokerTable!.SerializeForNetwork();
        byte[] content = [.. BitConverter.GetBytes(table.Length), .. table];
        if (currentPlayerActorId != -1)
        {
            room.Raise(
                MultiplayerManager.EventCode.CurrentPlayerQuickJoiner,
                new Dictionary<string, object?> { ["currentPlayerActorId"] = currentPlayerActorId, ["stateCheck"] = content });
        }
        else
        {
            room.Raise(isForcedRestore ? MultiplayerManager.EventCode.ForceRestoreGameState : MultiplayerManager.EventCode.GameStateCheck, content);
        }
    }
}
