namespace Faceoff.GameCore.Backend;

/// <summary>How the player came to the table, as the <see cref="Multiplayer.Stay"/> has it, and which room that was.</summary>
public sealed class ConnectionData
{
    /// <summary>Reconnect: back in the last room, without its table state yet.</summary>
    public bool isQuickJoiner
    {
        get => Stay.IsReconnecting;
        set => Stay.Set(isQuickJoiner, value, StayPhase.ComingBack, Stay.HasTable ? StayPhase.Playing : StayPhase.Gathering);
    }

    /// <summary>Late join: came when the game had begun, and has no seat yet.</summary>
    public bool isLateJoin
    {
        get => Stay.IsLate;
        set => Stay.Set(isLateJoin, value, StayPhase.WaitingForSeat, StayPhase.Gathering);
    }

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

    private static Stay Stay => MultiplayerManager.Instance.Stay;

    public void Reset() => (LastJoinedRoom, LastJoinedTableNumber) = ("", -1);
}
