using Faceoff.Online.Protocol.Rooms;

namespace Faceoff.GameCore.Multiplayer;

/// <content>Who comes into the room, who leaves it, and who leads it.</content>
public sealed partial class MultiplayerManager
{
    /// <summary>The master client has given the seat of somebody who has left to a bot.</summary>
    public static void OnRemotePlayerLeftRoomWillingly(int leftPlayerActorId, Player? botPlayer) =>
        GameController.Instance.ReplacePlayerFromTableWithAIPlayer(leftPlayerActorId, botPlayer);

    /// <summary>Who sits at the table under this number; none for those who only watch, wait or have left.</summary>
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
            // The seat has been his or hers all the time, in the seat list, too.
            HxDebug.LogSF("Rejoinig Player Found: {0}", returner.Name);
            returner.SetActorId(player.ActorNumber);
        }

        SimpleSoundManager.Play(CommonSounds.PLAYER_JOIN);
    }

    private void OnMasterClientSwitched(RoomPlayer newMasterClient)
    {
        HxDebug.Log(":::::::::::::::: ON MASTER CLIENT SWITCHED ::::::::::::::::::::::::");
        HxDebug.LogSF("playerID: {0}   , new MC ID: {1}", LocalActorId, newMasterClient.ActorNumber);
        // Who is leaving leads nothing any more.
        if (Stay.Phase == StayPhase.Leaving) return;
        Approval.NoteSwitch();
        GameController.Instance.pokerTable?.Ledger.OnLeadChanged();
        waitingRoom.OnWordOfMC();
        succession.CallOff();
        if (newMasterClient == Client!.LocalPlayer) succession.Begin();
        // The old one may have gone before it had a seat for the newcomer, who would wait for that for ever, or a table for whoever is back.
        else if (Connection.isLateJoin && playersRoomConectionManager.CurrentState != TableState.WaitingForPlayersToConnect) HeroApproval.SendCustomPlayerData();
    }

    private void OnPlayerLeftRoom(RoomPlayer player)
    {
        HxDebug.LogSF("{0} ({1}) has left the room", player.NickName, player.ActorNumber);
        var game = GameController.Instance;
        var leaver = isGameStarted ? SeatedPlayer(player.ActorNumber) : null;
        // The seat goes to a bot only when nothing moves on the table any more, and after the last round not before the next hand.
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
            // Whoever has a seat at the table is seen off there, as soon as nothing moves on it.
            if (!isGameStarted || CheckIfLatePlayer(player.ActorNumber)) RemoveFromActorIdWithHeroSelectionOrderedListByMC(player.ActorNumber);
            if (!isGameStarted) playersRoomConectionManager.CheckIfLastPlayerByMC();
        }

        SimpleSoundManager.Play(CommonSounds.PLAYER_LEAVE);
    }
}
