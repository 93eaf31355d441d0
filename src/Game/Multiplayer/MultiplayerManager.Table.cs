namespace Faceoff.GameCore.Multiplayer;

/// <content>What the game at the table tells the others.</content>
public sealed partial class MultiplayerManager
{
    public GameState gameStateManager { get; } = new();

    /// <summary>This client has just become the master client.</summary>
    public bool hasJustSwitchedMC { get; set; }

    public void Raise(EventCode code, object? content = null) => Client!.RaiseEvent((byte)code, content);

    /// <summary>Starts a hand on the other clients, with the table as it is now.</summary>
    public void NotifyMatchStart() => Raise(EventCode.StartMatch, GameController.Instance.pokerTable!.SerializeForNetwork());

    /// <summary>Lets those who look for a room see how far the hand is.</summary>
    public void UpdateCustomRoomPropertiesPokerStage(GameController.PokerStageType stage) => Client!.SetRoomProperty("PokerStage", (int)stage);

    public void SendTimeUp() => Raise(EventCode.TimeUp);

    public void SendStartWatching() => Raise(EventCode.StartWatching);

    public void SendRemotePlayerLeftRoomWillingly(int actorId, Player botPlayer)
    {
        using var content = new MemoryStream();
        using var writer = new BinaryWriter(content);
        writer.Write(actorId);
        botPlayer.Serialize(writer);
        Raise(EventCode.RemotePlayerLeftRoomWillingly, content.ToArray());
    }

    /// <summary>Gives the room up; the table is cleared away when the room service has confirmed it.</summary>
    public void LeaveNetworkRoom() => Client!.LeaveRoom();

    /// <summary>Whether the master client's table is this client's as well.</summary>
    public bool IsTableStateValid(byte[] tableState) =>
        GameController.Instance.pokerTable!.CheckTableState(tableState) || gameStateManager is { IsWaitingForGameState: true, IsForced: true };

    /// <summary>Seats a bot in the place of somebody who has left.</summary>
    /// <param name="leftPlayerActorId">Who has left.</param>
    /// <param name="botPlayer">The bot that the master client has made; none on the master client.</param>
    public void OnRemotePlayerLeftRoomWillingly(int leftPlayerActorId, Player? botPlayer)
    {
        var game = GameController.Instance;
        game.ReplacePlayerFromTableWithAIPlayer(leftPlayerActorId, botPlayer);
        if (game.CheckIfLeftAloneOnTable())
        {
            NotificationCenter.Post(NotificationType.CancelledAction);
            game.PassTurn(game.CurrentPlayer!);
        }
        else if (IsMasterClient && game.bustedPlayersOnMatchEnd)
        {
            game.CheckIfMcCanStopWaitingForBustedPlayers();
        }
    }
}
