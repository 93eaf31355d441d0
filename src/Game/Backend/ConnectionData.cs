namespace Faceoff.GameCore.Backend;

/// <summary>How the player has come to the table, according to <see cref="Multiplayer.Stay"/>, and the last room and table.</summary>
public sealed class ConnectionData
{
    /// <summary>Whether the player is reconnecting: back in the tournament's room, but not yet at the same table as the others.</summary>
    public bool isQuickJoiner => Phase is StayPhase.ComingBack or StayPhase.CatchingUp;

    /// <summary>Whether the others are playing, and this client doesn't have their table yet: in a late join, or in the first part of a reconnect.</summary>
    public bool isLateJoin => Phase is StayPhase.WaitingForSeat or StayPhase.ComingBack;

    /// <summary>Whether everybody in the new room has a hero.</summary>
    public bool HasWaitedForLastPlayer => MultiplayerManager.Instance.playersRoomConectionManager.CurrentState == TableState.PlayingGame;

    /// <summary>The name of the last tournament's room. Setting it at a cash table does nothing.</summary>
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
