using Faceoff.Online.Protocol.Rooms;

namespace Faceoff.GameCore.Multiplayer;

/// <summary>
/// The way back to a table that was lost with the line. A tournament keeps the place, with its chips; in a cash game the player looks for another seat
/// in the same room.
/// </summary>
internal sealed class WayBack
{
    private static readonly TimeSpan TimeToReturn = TimeSpan.FromSeconds(GameConstants.TIME_TO_LIVE_SIT_AND_GO);

    /// <summary>The tournament that keeps a place for the player, who has paid for it; none for most.</summary>
    public static TableData? KeptPlace =>
        Connection is { LastJoinedRoom.Length: > 0, LastJoinedTableNumber: > 0 } last && World.Current.Clock.UtcNow < last.PlaceKeptUntil &&
        TableData.GetTable(last.LastJoinedTableNumber) is { type: TableType.SitAndGo } table
            ? table
            : null;

    /// <summary>Where the player sat in a cash game when the line broke. Friends may still be there.</summary>
    public string LostRoom { get; private set; } = "";

    /// <summary>The player wants back to the old place, and not into another tournament, which has its price.</summary>
    public bool LeadsToOldPlace { get; private set; }

    private static ConnectionData Connection => PlayerData.connectionData;

    private static MultiplayerManager Room => MultiplayerManager.Instance;

    public static bool IsPlaceKeptAt(TableData table) => KeptPlace?.tableNumber == table.tableNumber;

    /// <summary>A game that is killed can't say when that was: it was soon after what it has noted last.</summary>
    public static void KeepPlaceInMind()
    {
        if (Room.IsPlayingMultiplayer && MenuManager.Instance.currentTableData!.type == TableType.SitAndGo) KeepPlace();
    }

    /// <summary>Remembers the table while it is still there.</summary>
    /// <param name="room">Where it stands.</param>
    /// <returns>The table, if there is a way back to it.</returns>
    public TableData? NoteLostTable(string room)
    {
        var game = GameController.Instance;
        var table = game.Table.tableData;
        if (table.type == TableType.SitAndGo)
        {
            KeepPlace();
            return KeptPlace;
        }

        LostRoom = room;
        var chips = game.LocalPlayer.ChipStack;
        game.localPlayerInitialStack = Math.Clamp(chips, table.MinBuyIn, table.MaxBuyIn);
        return chips + (PlayerData.currency.chips?.serverCachedVal ?? 0) < table.MinBuyIn ? null : table;
    }

    /// <param name="table">The way back leads there; none where there is none.</param>
    public void TellThatTableIsLost(TableData? table)
    {
        if (table is null)
        {
            ModalDialogInfo.Tell("roomServerError.tableLost.title", "roomServerError.tableLost.text");
            return;
        }

        _ = new ModalDialogInfo(
            "roomServerError.tableLost.title", table.type == TableType.SitAndGo ? "roomServerError.tableLost.placeKept" : "roomServerError.tableLost.text",
            "roomServerError.tableLost.back", "roomServerError.tableLost.stay", onOk: () => GoBackTo(table), showClosebutton: false);
    }

    /// <summary>The game was closed, or has broken off, in the middle of a tournament.</summary>
    public void OfferKeptPlace()
    {
        if (KeptPlace is { } table) TellThatTableIsLost(table);
    }

    /// <summary>Takes the old place in the room of the last tournament, which the lobby doesn't list. The service knows whether there is one.</summary>
    public bool TryReturn()
    {
        var (last, table) = (Connection.LastJoinedRoom, MenuManager.Instance.currentTableData!);
        LeadsToOldPlace |= IsPlaceKeptAt(table);
        return Connection.LastJoinedTableNumber == table.tableNumber && last.Length > 0 && Room.Client!.RejoinRoom(last);
    }

    /// <summary>The player is in a room: this one or another.</summary>
    public void OnArrived() => LeadsToOldPlace = false;

    /// <summary>The player has got up from the table.</summary>
    public void Forget() => (LostRoom, Connection.PlaceKeptUntil) = ("", default);

    /// <summary>The tournament is over, or has given the place up.</summary>
    public void TellThatPlaceIsGone()
    {
        LeadsToOldPlace = false;
        Connection.Reset();
        MenuManager.throbbler.InstantHide();
        MenuManager.Instance.ReturnToMainMenu();
        ModalDialogInfo.Tell("roomServerError.tableLost.title", "roomServerError.tableLost.placeGone");
    }

    private static void KeepPlace() => Connection.PlaceKeptUntil = World.Current.Clock.UtcNow + TimeToReturn;

    private void GoBackTo(TableData table)
    {
        // The old table may still be on its way out.
        MyTween.WaitUntil(CoroutineRunner.Instance, static () => Room.Client is { State: RoomClientState.Disconnected }, () =>
        {
            LeadsToOldPlace = table.type == TableType.SitAndGo;
            MenuManager.Instance.OnLaunchTable(table);
        });
    }
}
