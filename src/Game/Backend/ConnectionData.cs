namespace Faceoff.GameCore.Backend;

/// <summary>Says whether the player is joining a table late or reconnecting to it, and stores the player's last room and table.</summary>
public sealed class ConnectionData
{
    /// <summary>Whether the player reconnects to a tournament: back in its room, but not playing yet.</summary>
    public bool isQuickJoiner => Phase is StayPhase.ComingBack or StayPhase.CatchingUp;

    /// <summary>Whether this client joins a running table whose state it doesn't have yet: in a late join, or at the start of a reconnect.</summary>
    public bool isLateJoin => Phase is StayPhase.WaitingForSeat or StayPhase.ComingBack;

    /// <summary>Whether the table can begin, as all players have a hero.</summary>
    public bool HasWaitedForLastPlayer => MultiplayerManager.Instance.playersRoomConectionManager.CurrentState == TableState.PlayingGame;

    /// <summary>The name of the last tournament's room. At a cash table, setting or clearing the name has no effect.</summary>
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
