namespace Faceoff.GameCore.Backend;

/// <summary>How the player came to the table, and which room that was. The room layer keeps it.</summary>
public sealed class ConnectionData
{
    private const string PlaceKey = "PlaceKeptUntil";

    /// <summary>Back in the last room, without its table state yet.</summary>
    public bool isQuickJoiner { get; set; }

    /// <summary>Came when the game had begun, and has no seat yet.</summary>
    public bool isLateJoin { get; set; }

    /// <summary>Everybody in the new room has a hero.</summary>
    public bool HasWaitedForLastPlayer { get; set; }

    /// <summary>A room worth coming back to; none at a cash table, where the seat is gone with the player.</summary>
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

    /// <summary>How long the last tournament keeps the player's place.</summary>
    public DateTime PlaceKeptUntil
    {
        get => long.TryParse(HxPrefs.Instance.GetString(PlaceKey), GameCulture.Numbers, out var ticks) ? new(ticks, DateTimeKind.Utc) : default;
        set
        {
            HxPrefs.Instance.SetString(PlaceKey, value.Ticks.ToString(GameCulture.Numbers));
            HxPrefs.Instance.Save();
        }
    }

    public void Reset()
    {
        LastJoinedRoom = "";
        LastJoinedTableNumber = -1;
        HasWaitedForLastPlayer = isQuickJoiner = isLateJoin = false;
    }
}
