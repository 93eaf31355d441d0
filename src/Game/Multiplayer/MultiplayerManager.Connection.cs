using Faceoff.Online.Protocol.Rooms;
using Faceoff.Utils.EnumHelpers;

namespace Faceoff.GameCore.Multiplayer;

/// <content>The way from the chosen table into a room of that table, and out of it.</content>
public sealed partial class MultiplayerManager
{
    private const string WaitTimeKey = "rvqbzo00p%^";

    /// <summary>Of the room that the player came into last.</summary>
    private string roomName = "";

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

    /// <summary>Looks for a room of the current table, and opens one if there is none.</summary>
    public void Connect(string displayName)
    {
        MenuManager.throbbler.Connect();
        Client!.NickName = displayName;
        if (OnlineServices.Instance.IsConnected) Client.SessionToken = OnlineServices.Instance.Accounts.SessionToken;
        IsConnecting = true;
        if (Client.IsConnected)
        {
            OnConnectedToMaster();
            return;
        }

        LogFeedback("Connecting...");
        Client.BackgroundTimeout = TimeSpan.FromSeconds(GameConstants.TIME_TO_KEEP_CONNECTION_WHILE_IN_BG);
        Client.Connect(VersionChecker.LocalBundleVersion.ToString(GameCulture.Numbers));
    }

    /// <summary>Joins the room of the current table where the player is soonest in play.</summary>
    public void JoinRandomRoom()
    {
        HxDebug.Log("Attempting To Join Room");
        if (Client is not { IsOnMasterServer: true, IsConnectedAndReady: true })
        {
            HxDebug.Log("Attemp to Rejoin");
            OfferRetry();
            return;
        }

        var name = roomChoice.IsWary ? "" : GetFastestRandomRoom();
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
        var found = Instance.roomChoice.Fastest(rooms, Instance.WayBack.LostRoom);
        if (found is null) HxDebug.Log("Could not find a Fast joining Room.");
        return found?.Name ?? "";
    }

    /// <summary>Introduces the local player to whatever room comes next.</summary>
    public void PreparePlayerProperties()
    {
        byte[] unlocked = [.. PlayerData.UnlockedCards];
        Client!.SetPlayerProperties(new Dictionary<string, object?>
        {
            // What waits at a kept place only the others know.
            [EnumSub.player.InitialStack] = WayBack.IsPlaceKeptAt(MenuManager.Instance.currentTableData!) ? 0 : GameController.Instance.localPlayerInitialStack,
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

    /// <summary>A room that can't be joined is no reason to keep the player waiting: there is always a new one.</summary>
    public void ContinueFailedJoinigRoomAndCreateNewRoom(int code, string message)
    {
        LastConnectionError = $"{code}: {message}";
        HxDebug.Log("Joining failed. " + LastConnectionError);
        Connection.Reset();
        CreateANewRoom();
    }

    /// <summary>The player has had enough of waiting for a seat in this room.</summary>
    public void GiveUpSeat()
    {
        if (isGameStarted || Client is not { State: RoomClientState.InRoom }) return;
        HxDebug.Log("The player no longer waits for a seat");
        // The table may have been about to begin.
        StopRoutines();
        LeaveNetworkRoomThen(MenuManager.Instance.ReturnToMainMenu);
    }

    /// <summary>Gives the room up; the table is cleared away when the room service has confirmed it.</summary>
    public void LeaveNetworkRoom()
    {
        HxDebug.Log("Leaving Room ");
        ResetConnectionData(disconnectionIsForcedByPlayer: true);
        // A connection that has just broken reports nothing more.
        if (!Client!.LeaveRoom()) OnLeftRoom();
    }

    public void ResetConnectionData(bool disconnectionIsForcedByPlayer)
    {
        IsConnecting = false;
        if (disconnectionIsForcedByPlayer && MenuManager.Instance.currentTableData is { type: TableType.CashGame }) Connection.Reset();
        if (disconnectionIsForcedByPlayer) WayBack.Forget();
        ConnectivityPollManager.isDisconnectionForcedByPlayer = disconnectionIsForcedByPlayer;
    }

    /// <summary>The room is left, by the player's wish or because the connection is gone: nothing of it goes on.</summary>
    public void OnLeftRoom()
    {
        if (!ConnectivityPollManager.isDisconnectionForcedByPlayer && !ConnectivityPollManager.isDisconnectionForcedByNetwork) return;
        // A lesson needs no room.
        if (GameController.Instance.pokerTable is not null && !FTUEManager.IsInTutorial) GameController.Instance.OnLeftTable();
        StopRoutines();
        IsPlayingMultiplayer = isGameStarted = false;
        (Approval, RollCall, eventQueue, tableEvents) = (new(), new(), new(), new());
        gameStateManager.Reset();
        Connection.isLateJoin = false;
        HxDebug.Log("Left Room");
        LastConnectionError = "";
        if (!ConnectivityPollManager.isDisconnectionForcedByNetwork)
        {
            MenuManager.throbbler.StopReconnecting();
            Client!.Disconnect();
        }

        ConnectivityPollManager.isDisconnectionForcedByNetwork = false;
    }

    /// <summary>Nothing happens here: the player tries another room, and doesn't come back to this one.</summary>
    internal void LeaveSilentRoom()
    {
        if (Connection.isQuickJoiner)
        {
            // The place is kept for another try, and any other tournament has its price.
            Client!.Disconnect();
            return;
        }

        roomChoice.Avoid(Client!.Room!.Name);
        LookForAnotherRoom();
    }

    /// <summary>There is no place for the player in this room, which was entered a moment too late.</summary>
    internal void LookForAnotherRoom()
    {
        HxDebug.Log("This room plays without me");
        LeaveNetworkRoomThen(() => Connect(Client!.NickName));
    }

    internal void LeaveNetworkRoomThen(Action onDisconnected)
    {
        LeaveNetworkRoom();
        MyTween.WaitUntil(CoroutineRunner.Instance, () => Client is { State: RoomClientState.Disconnected }, onDisconnected);
    }

    private static void LogFeedback(string message) => NotificationCenter.Post(NotificationType.AppendToLog, message);

    /// <summary>Two players who pick the same table in the same moment find no room, and each open one. Whoever came second goes over to the first.</summary>
    private void OnRoomListUpdated()
    {
        RoomListHandler.OnRoomListUpdate();
        if (roomChoice.IsWary || !IsMasterClient || !IsRoomWaitingForPlayers || Client!.Room!.PlayerCount > 1) return;
        if (!roomChoice.IsAnyOlderThan(Client.Room.Name, Client.Rooms)) return;
        HxDebug.Log("Somebody was faster to open a room");
        LookForAnotherRoom();
    }

    private void OnConnectedToMaster()
    {
        HxDebug.Log("Connected to the room service");
        if (IsConnecting) Client!.EnterLobby();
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
        Connection.isQuickJoiner = WayBack.TryReturn();
        if (!Connection.isQuickJoiner) JoinRandomRoom();
    }

    private void OnJoinRoomFailed(int code, string message)
    {
        HxDebug.Log("On Failed To Join Room");
        if (Connection.isQuickJoiner) OnReturnRefused();
        else ContinueFailedJoinigRoomAndCreateNewRoom(code, message);
    }

    private void OnReturnRefused()
    {
        Connection.Reset();
        if (WayBack.LeadsToOldPlace) LeaveNetworkRoomThen(WayBack.TellThatPlaceIsGone);
        else JoinRandomRoom();
    }

    private void OnCreateRoomFailed(int code, string message)
    {
        LastConnectionError = $"{code}: {message}";
        HxDebug.LogWarning("No room could be opened. " + LastConnectionError);
        OfferRetry();
    }

    private void OnDisconnected()
    {
        var isForcedByPlayer = ConnectivityPollManager.isDisconnectionForcedByPlayer;
        LogFeedback($"[FF0000]Disconnected. Forced By Player: {isForcedByPlayer}");
        HxDebug.LogSF("Disconnected. Forced by player: {0}, connecting: {1}", isForcedByPlayer, IsConnecting);
        var wasConnecting = IsConnecting;
        IsConnecting = false;
        if (wasConnecting)
        {
            StopRoutines();
            OfferRetry();
            return;
        }

        // Who has asked to leave may not have heard yet that the room has let go.
        if (isForcedByPlayer && !IsPlayingMultiplayer) return;
        var hadTable = GameController.Instance.pokerTable is not null;
        if (hadTable) GameController.Instance.Payout.TakeWinnings();
        if (hadTable && !isForcedByPlayer && !FTUEManager.IsInTutorial) TableChips.Instance.AskForStake(GameController.Instance.Stake.Amount, roomName);
        var lostTable = hadTable ? WayBack.NoteLostTable(roomName) : null;
        ConnectivityPollManager.isDisconnectionForcedByNetwork = true;
        OnLeftRoom();
        if (isForcedByPlayer) return;
        if (!hadTable)
        {
            // Whoever was still waiting for the others in the room has no table to be taken home from.
            OfferRetry();
            return;
        }

        WayBack.TellThatTableIsLost(lostTable);
        if (!ConnectivityPollManager.Instance.HasInternet) MenuManager.throbbler.WaitingForInternet();
    }

    /// <summary>The way to the table has ended early: the player is back in the menus and may set out again.</summary>
    private void OfferRetry()
    {
        IsConnecting = false;
        MenuManager.throbbler.InstantHide();
        MenuManager.Instance.ReturnToMainMenu();
        _ = new ModalDialogInfo(
            "roomServerError.notConnectedToMasterServer.title", "roomServerError.notConnectedToMasterServer.text", "button.retry",
            onOk: () => Connect(Client!.NickName));
    }

    /// <summary>Whoever is on the way to a table may try again. In a room its own line decides, for which the service keeps the seat for a while.</summary>
    private void OnConnectivityChange(Notification note)
    {
        if (HxInstance<ConnectivityPollManager>.Instance.HasInternet || Client is not { IsConnected: true, IsInRoom: false }) return;
        Client.Disconnect();
    }
}
