using Faceoff.Online.Protocol.Rooms;
using Faceoff.Utils.EnumHelpers;

namespace Faceoff.GameCore.Multiplayer;

/// <content>Finds, joins and leaves a room of the chosen table.</content>
public sealed partial class MultiplayerManager
{
    private const string WaitTimeKey = "rvqbzo00p%^";

    /// <summary>How many seconds a new room waits for players.</summary>
    public static int TimeOutToSatrtGame
    {
        get => HxPrefs.Instance.GetInt(WaitTimeKey, GameConstants.TIME_OUT_TO_WAITING_FOR_PLAYERS_TO_CONNECT);
        set
        {
            HxPrefs.Instance.SetInt(WaitTimeKey, value);
            HxPrefs.Instance.Save();
        }
    }

    /// <summary>Joins a room of the current table, or opens one if there is none. A player whose place was kept rejoins the same room.</summary>
    public void Connect(string displayName) => SetOut(displayName, KeptPlace.At(MenuManager.Instance.currentTableData!));

    private void SetOut(string displayName, KeptPlace? oldPlace)
    {
        Stay = new(Stay.Room, oldPlace);
        Stay.MoveTo(StayPhase.Looking);
        MenuManager.throbbler.Connect();
        Client!.NickName = displayName;
        if (OnlineServices.Instance.IsConnected) Client.SessionToken = OnlineServices.Instance.Accounts.SessionToken;
        if (Client.IsConnected)
        {
            OnConnectedToMaster();
            return;
        }

        LogFeedback("Connecting...");
        Client.BackgroundTimeout = TimeSpan.FromSeconds(GameConstants.TIME_TO_KEEP_CONNECTION_WHILE_IN_BG);
        Client.Connect(VersionChecker.LocalBundleVersion.ToString(GameCulture.Numbers));
    }

    /// <summary>Joins the most suitable room for the chosen table, or opens a new room if there is none.</summary>
    public void JoinRandomRoom()
    {
        HxDebug.Log("Attempting To Join Room");
        if (Client is not { IsOnMasterServer: true, IsConnectedAndReady: true })
        {
            HxDebug.Log("Attemp to Rejoin");
            OfferRetry();
            return;
        }

        var name = GetFastestRandomRoom();
        if (name.Length == 0)
        {
            HxDebug.LogSF("<color=red>Failed To Get Fast Room: {0}</color>", name);
            CreateANewRoom();
            return;
        }

        HxDebug.LogSF("<color=green>Attempting to Join Fast Room: {0}</color>", name);
        Client.JoinRoom(name);
    }

    /// <returns>The room's name; empty for none.</returns>
    public static string GetFastestRandomRoom()
    {
        var rooms = RoomListHandler.GetRoomArray();
        HxDebug.LogSF("<color=green>Fast Room Count: {0}</color>", rooms.Count);
        var found = Instance.roomChoice.Fastest(rooms, Instance.Stay.Room);
        if (found is null) HxDebug.Log("Could not find a Fast joining Room.");
        return found?.Name ?? "";
    }

    /// <summary>Sets the local player's properties, which the next room shows to its members.</summary>
    public void PreparePlayerProperties()
    {
        byte[] unlocked = [.. PlayerData.UnlockedCards];
        Client!.SetPlayerProperties(new Dictionary<string, object?>
        {
            // 0 for a reconnect to a tournament: only the others know the player's stack there.
            [EnumSub.player.InitialStack] = Stay.OldPlace is not null ? 0 : GameController.Instance.localPlayerInitialStack,
            [EnumSub.player.Deck] = PlayerData.customCardsDeck.Count > 0 ? [.. PlayerData.customCardsDeck] : ActionDeck.GetDeckDataDefault(unlocked),
            [EnumSub.player.Collection] = unlocked,
            [EnumSub.player.Level] = PlayerData.LevelGet(),
            [EnumSub.player.Icon] = PlayerData.IconIndex,
            [EnumSub.player.Hero] = PlayerData.FavoriteHero,
            [EnumSub.player.ActionCardBackIndex] = ActionCardsCustomBack.GetBackTypeIndex(PlayerData.ActionCardBack),
        });
    }

    public void CreateANewRoom()
    {
        var table = MenuManager.Instance.currentTableData!;
        var properties = new Dictionary<string, object?>
        {
            [EnumSub.room.TableNumber] = table.tableNumber,
            [EnumSub.room.PokerStage] = (int)GameController.PokerStageType.Null,
            [EnumSub.room.CreationTime] = Clock.UtcNow.Ticks,
        };
        var timeToLive = table.type == TableType.CashGame ? GameConstants.TIME_TO_LIVE_CASH_GAME : GameConstants.TIME_TO_LIVE_SIT_AND_GO;
        Client!.CreateRoom(new(
            MaxPlayersInRoom, TimeSpan.FromSeconds(timeToLive), properties,
            EnumSub.room.TableNumber, EnumSub.room.IsWaitingForPlayers, EnumSub.room.CreationTime, EnumSub.room.PokerStage));
    }

    /// <summary>Opens a new room after joining one has failed.</summary>
    public void ContinueFailedJoinigRoomAndCreateNewRoom(int code, string message)
    {
        LastConnectionError = $"{code}: {message}";
        HxDebug.Log("Joining failed. " + LastConnectionError);
        Connection.Reset();
        CreateANewRoom();
    }

    /// <summary>Leaves the room because the player has cancelled the waiting for a seat.</summary>
    public void GiveUpSeat()
    {
        if (isGameStarted || Client is not { State: RoomClientState.InRoom }) return;
        HxDebug.Log("The player no longer waits for a seat");
        if (!IsRoomWaitingForPlayers) roomChoice.OnGivenUp(Stay.Room);
        LeaveNetworkRoomThen(MenuManager.Instance.ReturnToMainMenu);
    }

    /// <summary>Leaves the room. Usually, the local player's table stays open until the service has confirmed this.</summary>
    public void LeaveNetworkRoom()
    {
        HxDebug.Log("Leaving Room ");
        GameController.Instance.MoneyIfAny?.Keep();
        // Stop routines that may be about to open the table.
        StopRoutines();
        eventQueue.Clear();
        // During a reconnect, drop the connection without leaving the room: the tournament then keeps the player's place.
        var dropsOut = Stay.Phase == StayPhase.ComingBack;
        if (dropsOut) KeepPlace();
        else KeptPlace.GiveUp(Stay.Room);
        ResetConnectionData(disconnectionIsForcedByPlayer: true);
        if (!dropsOut && Client!.LeaveRoom()) return;
        // Don't wait for a confirmation: the connection is broken, or an earlier request to leave is unanswered.
        OnLeftRoom();
    }

    public void ResetConnectionData(bool disconnectionIsForcedByPlayer)
    {
        if (disconnectionIsForcedByPlayer && MenuManager.Instance.currentTableData is { type: TableType.CashGame }) Connection.Reset();
        Stay.MoveTo(disconnectionIsForcedByPlayer ? StayPhase.Leaving : StayPhase.Away);
    }

    private void OnGoodbyeAnswered()
    {
        GameController.Instance.MoneyIfAny?.Takings.Settle();
        OnLeftRoom();
    }

    /// <summary>Removes all that belongs to a room, after the player has left it or the connection has broken.</summary>
    public void OnLeftRoom()
    {
        if (Stay.Phase is not (StayPhase.Leaving or StayPhase.Lost)) return;
        // A tutorial's table belongs to no room, and stays.
        if (GameController.Instance.pokerTable is not null && !FTUEManager.IsInTutorial) GameController.Instance.OnLeftTable();
        StopRoutines();
        (Approval, RollCall, LastWords, eventQueue, tableEvents, SeatRequests) = (new(), new(), new(), new(), new(), new());
        gameStateManager.Reset();
        HxDebug.Log("Left Room");
        LastConnectionError = "";
        var isLost = Stay.Phase == StayPhase.Lost;
        Stay.MoveTo(StayPhase.Away);
        if (isLost) return;
        // The player left on purpose: forget this room, so that the next search doesn't prefer it.
        Stay = new();
        MenuManager.throbbler.StopReconnecting();
        Client!.Disconnect();
    }

    /// <summary>Leaves a room in which nothing happens, and looks for another one.</summary>
    internal void LeaveSilentRoom()
    {
        if (Stay.Phase == StayPhase.ComingBack)
        {
            // Disconnect without leaving the room: the tournament then keeps the player's place.
            Client!.Disconnect();
            return;
        }

        // If another client is the master client, it has kept this player waiting for too long: never join its room again.
        if (!IsMasterClient) roomChoice.Avoid(Stay.Room);
        roomChoice.OnSilent(Stay.Room);
        LookForAnotherRoom();
    }

    /// <summary>Leaves a room that has no seat for the player, and looks for another one.</summary>
    internal void LookForAnotherRoom()
    {
        HxDebug.Log("This room plays without me");
        // Refund a buy-in that was paid for a table that never began.
        GameController.Instance.MoneyIfAny?.Stake.Return();
        LeaveNetworkRoomThen(() => Connect(Client!.NickName));
    }

    internal void LeaveNetworkRoomThen(Action onDisconnected)
    {
        LeaveNetworkRoom();
        MyTween.WaitUntil(CoroutineRunner.Instance, () => Client is { State: RoomClientState.Disconnected }, onDisconnected);
    }

    private static void LogFeedback(string message) => NotificationCenter.Post(NotificationType.AppendToLog, message);

    /// <summary>
    /// Handles the race of two players who find no room at the same moment and both open one: the second, still alone, moves to the first one's room.
    /// </summary>
    private void OnRoomListUpdated()
    {
        RoomListHandler.OnRoomListUpdate();
        if (!IsMasterClient || !IsRoomWaitingForPlayers || Client!.Room!.PlayerCount > 1) return;
        if (!roomChoice.IsAnyOlderThan(Client.Room.Name, Client.Rooms)) return;
        HxDebug.Log("Somebody was faster to open a room");
        LookForAnotherRoom();
    }

    private void OnConnectedToMaster()
    {
        HxDebug.Log("Connected to the room service");
        if (Stay.Phase == StayPhase.Looking) Client!.EnterLobby();
    }

    private void OnJoinedLobby()
    {
        PreparePlayerProperties();
        HxDebug.LogSF(
            "LastTable: {0}, Current Table: {1}, IsSit and Go: {2}, Last Joined Room: {3}", Connection.LastJoinedTableNumber,
            MenuManager.Instance.currentTableData!.tableNumber, MenuManager.Instance.currentTableData.type == TableType.SitAndGo,
            Connection.LastJoinedRoom);
        HxDebug.Log("Waiting For Room List Update.....");
        RoomListHandler.Expect();
        MyTween.WaitUntil(this, static () => RoomListHandler.isUpToDate, RejoinOrJoinRoom);
    }

    private void RejoinOrJoinRoom()
    {
        HxDebug.Log("Done Waiting For Room List Update :)");
        if (Stay.OldPlace is not { } place) JoinRandomRoom();
        else if (!Client!.RejoinRoom(place.Room)) OfferRetry();
    }

    private void OnJoinRoomFailed(int code, string message)
    {
        HxDebug.Log("On Failed To Join Room");
        roomChoice.OnRefused();
        if (Stay.OldPlace is null) ContinueFailedJoinigRoomAndCreateNewRoom(code, message);
        else GiveUpOldPlace();
    }

    /// <summary>Ends a failed reconnect: the tournament is over, or no longer keeps the place.</summary>
    internal void GiveUpOldPlace()
    {
        var (place, takesNewSeat) = (Stay.OldPlace!, Stay.TakesNewSeat);
        Connection.Reset();
        LeaveNetworkRoomThen(() =>
        {
            if (takesNewSeat && Stake.CanPayFee(place.Table))
            {
                WayBack.GiveUp(place);
                Connect(Client!.NickName);
                return;
            }

            MenuManager.Instance.ReturnToMainMenu();
            WayBack.TellThatPlaceIsGone(place);
        });
    }

    private void OnCreateRoomFailed(int code, string message)
    {
        LastConnectionError = $"{code}: {message}";
        HxDebug.LogWarning("No room could be opened. " + LastConnectionError);
        OfferRetry();
    }

    private void OnDisconnected()
    {
        LogFeedback($"[FF0000]Disconnected. Forced By Player: {Stay.Phase is StayPhase.Leaving or StayPhase.Away}");
        HxDebug.LogSF("Disconnected: {0}", Stay.Phase);
        // Without a connection, the service can't confirm that the player has left: clean up at once.
        if (Stay.Phase == StayPhase.Leaving) OnLeftRoom();
        else if (Stay.Phase != StayPhase.Away) OnLineLost();
    }

    private void OnLineLost()
    {
        KeepPlace();
        var hadTable = IsPlayingMultiplayer && GameController.Instance.pokerTable is not null;
        TableData? lostTable = null;
        if (hadTable)
        {
            TableChips.Instance.AskForFee(GameController.Instance.Stake.Fee, Stay.Room);
            lostTable = WayBack.NoteLostTable();
        }

        Stay.MoveTo(StayPhase.Lost);
        OnLeftRoom();
        if (!hadTable)
        {
            // The player had not reached a table yet: offer to try again.
            OfferRetry();
            return;
        }

        WayBack.TellThatTableIsLost(lostTable);
        if (!ConnectivityPollManager.Instance.HasInternet) MenuManager.throbbler.WaitingForInternet();
    }

    /// <summary>Returns to the menus after the way to a table has failed, and offers to try again.</summary>
    private void OfferRetry()
    {
        Stay.MoveTo(StayPhase.Away);
        MenuManager.throbbler.InstantHide();
        MenuManager.Instance.ReturnToMainMenu();
        var oldPlace = Stay.OldPlace;
        var reason = Client!.IsSeatedElsewhere ? "roomServerError.seatedElsewhere" : "roomServerError.notConnectedToMasterServer";
        _ = new ModalDialogInfo(
            reason + ".title", reason + ".text", "button.retry",
            onOk: () => SetOut(Client!.NickName, oldPlace), isOutdated: static () => !IsAway);
    }

    /// <summary>
    /// Disconnects if the game goes offline before it is in a room. In a room, the connection may recover: the service keeps the seat for a while.
    /// </summary>
    private void OnConnectivityChange(Notification note)
    {
        if (HxInstance<ConnectivityPollManager>.Instance.HasInternet || Client is not { IsConnected: true, IsInRoom: false }) return;
        Client.Disconnect();
    }
}
