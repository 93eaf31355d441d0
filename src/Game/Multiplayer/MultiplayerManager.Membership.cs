using Faceoff.Online.Protocol.Rooms;

namespace Faceoff.GameCore.Multiplayer;

/// <content>Handles players who join or leave the room, and changes of the master client.</content>
public sealed partial class MultiplayerManager
{
    /// <summary>Puts the bot that the master client has chosen on a leaver's seat.</summary>
    public static void OnRemotePlayerLeftRoomWillingly(int leftPlayerActorId, Player? botPlayer) =>
        GameController.Instance.ReplacePlayerFromTableWithAIPlayer(leftPlayerActorId, botPlayer);

    /// <summary>Returns the player at the table with this actor id; null for members without a seat and for leavers.</summary>
    internal static Player? SeatedPlayer(int actorId) => GameController.Instance.pokerTable?.FirstOrDefault(player => player.ActorId == actorId);

    private void OnJoinedRoom()
    {
        var room = Client!.Room!;
        HxDebug.LogSF("Joined room. Last one was {0} vs {1}", Connection.LastJoinedRoom, room.Name);
        HxDebug.LogSF("Checking For state: {0}", IsRoomWaitingForPlayers);
        var hasBegun = !IsMasterClient && !IsRoomWaitingForPlayers;
        Stay.Enter(room.Name, Stay.OldPlace is not null ? StayPhase.ComingBack : hasBegun ? StayPhase.WaitingForSeat : StayPhase.Gathering);
        playersRoomConectionManager.InitFSM();
        waitingRoom.Enter();
        if (hasBegun) playersRoomConectionManager.AllPlayersConnectedSendCustomPlayerData();
        LogFeedback($"[00FF00]In the room with {room.PlayerCount} Player(s)");
        NotificationCenter.Post(NotificationType.LocalPlayerJoinedRoom);
        GameController.Instance.avatars[0].connection.roomPlayer = Client.LocalPlayer;
        if (IsMasterClient && Stay.Phase == StayPhase.ComingBack) Succession.ResumeTable();
        else if (IsMasterClient) Gathering.JustCreatedRoomByMC();
        HxDebug.LogSF("Local actor number: {0}", LocalActorId);
    }

    private void OnPlayerEnteredRoom(RoomPlayer player)
    {
        var returner = SeatedPlayer(player.ActorNumber);
        if (IsRoomWaitingForPlayers)
        {
            if (IsMasterClient) Gathering.Add(player);
        }
        else if (IsMasterClient && returner is not null)
        {
            // The player has reconnected. The room has kept the seat, so the seat list needs no change.
            HxDebug.LogSF("Rejoinig Player Found: {0}", returner.Name);
            returner.SetActorId(player.ActorNumber);
        }

        SimpleSoundManager.Play(CommonSounds.PLAYER_JOIN);
    }

    private void OnMasterClientSwitched(RoomPlayer newMasterClient)
    {
        HxDebug.Log(":::::::::::::::: ON MASTER CLIENT SWITCHED ::::::::::::::::::::::::");
        HxDebug.LogSF("playerID: {0}   , new MC ID: {1}", LocalActorId, newMasterClient.ActorNumber);
        // A client that is leaving can't become master client.
        if (Stay.Phase == StayPhase.Leaving) return;
        Approval.NoteSwitch();
        GameController.Instance.pokerTable?.Ledger.OnLeadChanged();
        waitingRoom.OnWordOfMC();
        succession.CallOff();
        if (newMasterClient == Client!.LocalPlayer) succession.Begin();
        // The player's data are the request to join the table. Send them again, as the old master client may not have answered.
        else if (Connection.isLateJoin && playersRoomConectionManager.CurrentState != TableState.WaitingForPlayersToConnect) HeroApproval.SendCustomPlayerData();
    }

    private void OnPlayerLeftRoom(RoomPlayer player)
    {
        HxDebug.LogSF("{0} ({1}) has left the room", player.NickName, player.ActorNumber);
        var game = GameController.Instance;
        var leaver = isGameStarted ? SeatedPlayer(player.ActorNumber) : null;
        // For now, only show that the player is gone: a bot gets the seat later, when nothing moves on the table.
        if (leaver is not null) game.UpdatePlayerAvatarVisuals(leaver, skipAnimation: true);
        if (leaver is not null && leaver == game.CurrentPlayer)
        {
            HxDebug.LogSF("Clearing Table from player {0} debris", leaver.Name);
            NotificationCenter.Post(NotificationType.PlayerLeavingTable, player.ActorNumber);
            game.dealer.chooseCardsGrid.Reset(showAnimation: true);
        }

        if (IsMasterClient)
        {
            HxDebug.LogSF("Player Disconnected. MC state => {0}", playersRoomConectionManager.CurrentState);
            // Players with a seat stay in the list for now: SeatKeeper removes them when nothing moves on the table.
            if (!isGameStarted || CheckIfLatePlayer(player.ActorNumber)) RemoveFromActorIdWithHeroSelectionOrderedListByMC(player.ActorNumber);
            if (!isGameStarted) playersRoomConectionManager.CheckIfLastPlayerByMC();
        }

        SimpleSoundManager.Play(CommonSounds.PLAYER_LEAVE);
    }
}
