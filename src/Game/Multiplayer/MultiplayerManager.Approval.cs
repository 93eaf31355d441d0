namespace Faceoff.GameCore.Multiplayer;

/// <content>Moves on their way to the others, and theirs on the way to this client's table.</content>
public sealed partial class MultiplayerManager
{
    internal MoveApproval Approval { get; private set; } = new();

    public bool IsWaitingForApprovalOfAction => Approval.IsWaiting;

    public void SendPlayerAction(PlayerActionCommand action) => Approval.Send(action);

    public void WaitForApprovalOfAction(PlayerActionCommand action, Action onComplete) => Approval.WaitFor(action, onComplete);

    /// <summary>Plays a move that another client has made.</summary>
    public void ProcessRemoteAction(PlayerActionCommand action, int senderid)
    {
        var game = GameController.Instance;
        HxDebug.LogSF("Remote action {0} from {1}", action, senderid);
        if (senderid != game.CurrentPlayerActorId)
        {
            HxDebug.LogErrorSF("ERROR: Should be executing for senderid {0} but current is {1}", senderid, game.CurrentPlayerActorId);
        }

        tableEvents.OnMove(senderid);
        game.CurrentPlayer!.ProcessScriptedCommand(action);
    }
}
