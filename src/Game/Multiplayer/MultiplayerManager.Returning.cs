using Faceoff.Online.Protocol.Rooms;
using Faceoff.Utils.EnumHelpers;

namespace Faceoff.GameCore.Multiplayer;

/// <content>
/// The way back to a table that was lost with the line. A tournament keeps the place, with its chips; in a cash game the player looks for another seat
/// in the same room.
/// </content>
public sealed partial class MultiplayerManager
{
    private static readonly TimeSpan TimeToReturn = TimeSpan.FromSeconds(GameConstants.TIME_TO_LIVE_SIT_AND_GO);

    /// <summary>The player wants back to the old place, and not into another tournament, which has its price.</summary>
    private bool isReturning;

    /// <summary>The tournament that keeps a place for the player, who has paid for it; none for most.</summary>
    public static TableData? KeptPlace =>
        Connection is { LastJoinedRoom.Length: > 0, LastJoinedTableNumber: > 0 } last && World.Current.Clock.UtcNow < last.PlaceKeptUntil &&
        TableData.GetTable(last.LastJoinedTableNumber) is { type: TableType.SitAndGo } table
            ? table
            : null;

    /// <summary>The game was closed, or has broken off, in the middle of a tournament.</summary>
    public void OfferWayBack()
    {
        if (KeptPlace is { } table) TellThatTableIsLost(table);
    }

    /// <summary>Remembers the table while it is still there.</summary>
    /// <returns>The table, if there is a way back to it.</returns>
    private TableData? NoteLostTable()
    {
        var game = GameController.Instance;
        var table = game.Table.tableData;
        if (table.type == TableType.SitAndGo)
        {
            Connection.PlaceKeptUntil = Clock.UtcNow + TimeToReturn;
            return KeptPlace;
        }

        roomChoice.LostRoom = roomName;
        var chips = game.LocalPlayer.ChipStack;
        game.localPlayerInitialStack = Math.Clamp(chips, table.MinBuyIn, table.MaxBuyIn);
        return chips + (PlayerData.currency.chips?.serverCachedVal ?? 0) < table.MinBuyIn ? null : table;
    }

    /// <param name="table">The way back leads there; none where there is none.</param>
    private void TellThatTableIsLost(TableData? table)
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

    /// <summary>A game that is killed can't say when that was: it was soon after what it has noted last.</summary>
    private void KeepPlaceInMind(Notification note)
    {
        if (IsPlayingMultiplayer && MenuManager.Instance.currentTableData!.type == TableType.SitAndGo) Connection.PlaceKeptUntil = Clock.UtcNow + TimeToReturn;
    }

    private void GoBackTo(TableData table)
    {
        // The old table may still be on its way out.
        MyTween.WaitUntil(CoroutineRunner.Instance, () => Client is { State: RoomClientState.Disconnected }, () =>
        {
            isReturning = table.type == TableType.SitAndGo;
            MenuManager.Instance.OnLaunchTable(table);
        });
    }

    /// <summary>The tournament is over, or has given the place up.</summary>
    private void TellThatPlaceIsGone()
    {
        isReturning = IsConnecting = false;
        Connection.Reset();
        MenuManager.throbbler.InstantHide();
        MenuManager.Instance.ReturnToMainMenu();
        ModalDialogInfo.Tell("roomServerError.tableLost.title", "roomServerError.tableLost.placeGone");
    }

    /// <summary>Takes the old place in the room of the last tournament, which the lobby doesn't list. The service knows whether there is one.</summary>
    private bool TryReturn()
    {
        var (last, table) = (Connection.LastJoinedRoom, MenuManager.Instance.currentTableData!.tableNumber);
        isReturning |= KeptPlace?.tableNumber == table;
        return Connection.LastJoinedTableNumber == table && last.Length > 0 && Client!.RejoinRoom(last);
    }

    private void OnReturnRefused()
    {
        Connection.Reset();
        if (isReturning) LeaveNetworkRoomThen(TellThatPlaceIsGone);
        else JoinRandomRoom();
    }

    /// <summary>Has the room keep the table as long as it keeps the places there.</summary>
    internal void KeepTable(byte[] state)
    {
        if (MenuManager.Instance.currentTableData!.type == TableType.SitAndGo) AddToRoomProperties(EnumSub.room.TableState, state);
    }

    /// <summary>
    /// Nobody else is there: all had lost the line, one after the other. Whoever is back first goes on with the table as the last of them left it, in the
    /// middle of the hand, which nobody can call off by cutting the line.
    /// </summary>
    private void ResumeTable()
    {
        if (HumanPlayersPlayingIds.Any(id => id != LocalActorId && IsHere(id)))
        {
            // The next one, who knows the table, leads it then. The place is kept for another try.
            Client!.Disconnect();
            return;
        }

        if (GetRoomProperty(EnumSub.room.TableState) is not byte[] state || InitialTableSetup is not { } setup)
        {
            LeaveNetworkRoomThen(TellThatPlaceIsGone);
            return;
        }

        var game = GameController.Instance;
        MenuManager.Instance.OnStartingGame();
        MenuManager.throbbler.Hide();
        game.SetupMultiplayerTable(setup);
        isGameStarted = true;
        if (!game.Table.DeserializeFromNetwork(state))
        {
            LeaveTableInDoubt();
            return;
        }

        Connection.isQuickJoiner = false;
        StateManager.Instance.ClearPreviousStatesAndSet(StateManager.State.Play);
        game.HandleBotsOnMcChangeByMC();
        if (game.Table.getPot().Amount > 0) game.NextMove(isRestoringState: true);
        else game.InterruptHandWithNewHand();
    }
}
