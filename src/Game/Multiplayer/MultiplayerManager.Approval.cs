namespace Faceoff.GameCore.Multiplayer;

/// <content>Sends the local player's moves to the room, and plays those of the others.</content>
public sealed partial class MultiplayerManager
{
    internal MoveApproval Approval { get; private set; } = new();

    public bool IsWaitingForApprovalOfAction => Approval.IsWaiting;

    /// <summary>Whether the master client has changed during the current move.</summary>
    public bool hasJustSwitchedMC => Approval.HasJustSwitchedMC;

    /// <param name="action">The move.</param>
    /// <param name="player">The player who makes the move; null for the player on turn.</param>
    public void SendPlayerAction(PlayerActionCommand action, Player? player = null)
    {
        player ??= GameController.Instance.CurrentPlayer!;
        Approval.Send(action, player);
    }

    public void WaitForApprovalOfAction(PlayerActionCommand action, Action onComplete) => Approval.WaitFor(action, onComplete);

    /// <summary>Plays a move that another client has made.</summary>
    public void ProcessRemoteAction(PlayerActionCommand action, int senderid)
    {
        var game = GameController.Instance;
        HxDebug.LogSF("Remote action {0} from {1}", action, senderid);
        var player = action.IsSittingOut ? SeatedPlayer(senderid) : game.CurrentPlayer;
        if (player?.ActorId != senderid)
        {
            HxDebug.LogErrorSF("ERROR: Should be executing for senderid {0} but current is {1}", senderid, game.CurrentPlayerActorId);
        }

        if (player is not null) new CommandReplay(player).ProcessScriptedCommand(action);
    }
}
