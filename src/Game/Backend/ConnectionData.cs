namespace Faceoff.GameCore.Backend;

/// <summary>How the player came to the table, as the <see cref="Multiplayer.Stay"/> has it, and which room that was.</summary>
public sealed class ConnectionData
{
    /// <summary>Reconnect: back in the last room, and not yet at the same table as the others.</summary>
    public bool isQuickJoiner => Phase is StayPhase.ComingBack or StayPhase.CatchingUp;

    /// <summary>The others' game has begun, and this client has no table of it: a late join, or the first part of a reconnect.</summary>
    public bool isLateJoin => Phase is StayPhase.WaitingForSeat or StayPhase.ComingBack;

    /// <summary>Everybody in the new room has a hero.</summary>
    public bool HasWaitedForLastPlayer => MultiplayerManager.Instance.playersRoomConectionManager.CurrentState == TableState.PlayingGame;

    /// <summary>The last room; at a cash table it stays what it was.</summary>
    public string LastJoinedRoom
    {
        get => HxPrefs.Instance.GetString("LastJoinedRoom");
        set
        {
            if (MenuManager.Instance.currentTableData is { type: not TableType.CashGame }) HxPrefs.Instance.SetString("LastJoinedRoom", value);
        }
    }

    /// <summary>The number of the last table; -1 for none.</summary>
    public int LastJoinedTableNumber
    {
        get => HxPrefs.Instance.GetInt("LastTableNumber", -1);
        set => HxPrefs.Instance.SetInt("LastTableNumber", value);
    }

    private static StayPhase Phase => MultiplayerManager.Instance.Stay.Phase;

    public void Reset() => (LastJoinedRoom, LastJoinedTableNumber) = ("", -1);
}
