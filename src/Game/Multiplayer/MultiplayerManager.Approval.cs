using System.Collections;
using Faceoff.Utils.EnumHelpers;

namespace Faceoff.GameCore.Multiplayer;

/// <content>Whose move counts: every client asks the master client, and plays only what that one has approved.</content>
public sealed partial class MultiplayerManager
{
    private const int FirstDecision = 3;

    /// <summary>Own moves that the master client has still to approve.</summary>
    private readonly List<PlayerActionCommand> actionsWaitingForApproval = [];

    private readonly HashSet<PlayerActionMessage> approvedSinceSwitch = [];

    /// <summary>Counts how often all that was waiting for approval has become void.</summary>
    private int refusals;

    /// <summary>Own moves of this hand that needed nobody's approval. A new master client may approve the last one all the same.</summary>
    private readonly HashSet<PlayerActionCommand> ownActionsAsMC = [];

    /// <summary>A move that everybody knows already. Playing it here writes it once more, which nobody needs to hear.</summary>
    private PlayerActionCommand? lastActionForcedByMC;

    public bool IsWaitingForApprovalOfAction => actionsWaitingForApproval.Count > 0;

    /// <summary>Tells the others of a move: the master client as a fact, anybody else as a question to the master client.</summary>
    public void SendPlayerAction(PlayerActionCommand action)
    {
        if (action == lastActionForcedByMC || Client is not { IsInRoom: true }) return;

        if (IsMasterClient)
        {
            var actorId = GameController.Instance.CurrentPlayerActorId;
            HxDebug.LogSF("MC has done action {0} for {1}", action, actorId);
            if (actorId == LocalActorId) ownActionsAsMC.Add(action);
            RaiseEvent(EventCode.ApprovedPlayerAction, new PlayerActionMessage(actorId, action).ToBytes());
            return;
        }

        actionsWaitingForApproval.Add(action);
        HxDebug.LogSF("{1} Sending ValidatePlayerAction {0}", action, LocalActorId);
        RaiseEvent(EventCode.ValidatePlayerAction, action.Text);
    }

    /// <summary>
    /// Goes on, in a later frame, as soon as a move is not or no longer waiting for approval. The end of the hand is the end of that, and so
    /// are a refusal and a new table from the master client, which knows nothing of the move.
    /// </summary>
    public void WaitForApprovalOfAction(PlayerActionCommand action, Action onComplete)
    {
        GameController.Instance.StartHandRoutine(Run(NumMismatches + refusals));

        IEnumerator Run(int before)
        {
            yield return Wait.Until(() => !actionsWaitingForApproval.Contains(action));
            if (before == NumMismatches + refusals) onComplete();
        }
    }

    /// <summary>Plays a move that another client has made.</summary>
    public static void ProcessRemoteAction(PlayerActionCommand action, int senderid)
    {
        var game = GameController.Instance;
        HxDebug.LogSF("Remote action {0} from {1}", action, senderid);
        if (senderid != game.CurrentPlayerActorId)
        {
            HxDebug.LogErrorSF("ERROR: Should be executing for senderid {0} but current is {1}", senderid, game.CurrentPlayerActorId);
        }

        game.CurrentPlayer!.ProcessScriptedCommand(action, game.Table.getPot());
    }

    /// <summary>Judges a move: it counts if it is its player's turn, still the same turn, and a move that the player has.</summary>
    private IEnumerator ValidatePlayerActionCoroutine(PlayerActionCommand action, int senderid)
    {
        var game = GameController.Instance;
        while (game.pokerTable is not { moveCount: >= FirstDecision }) yield return null;
        // The next hand ends the wait of whoever has moved in one that is over.
        if (!game.IsHandUnderWay) yield break;
        HxDebug.Log($"Got ValidatePlayerAction {senderid} vs {game.CurrentPlayerActorId}");
        var message = new PlayerActionMessage(senderid, action);
        // Players repeat to a new master client what they have asked the old one, and the question may have come to both.
        if (hasJustSwitchedMC && !approvedSinceSwitch.Add(message)) yield break;
        var content = message.ToBytes();
        if (HasTurn(action, senderid) && action.Move == game.Table.moveCount && game.CurrentPlayer!.IsOnOffer(action))
        {
            HxDebug.Log("Sending ApprovedPlayerAction");
            extraTime.Remove(senderid);
            RaiseEvent(EventCode.ApprovedPlayerAction, content);
            ProcessRemoteAction(action, senderid);
        }
        else
        {
            HxDebug.Log("Sending RefusedPlayerAction");
            RaiseEvent(EventCode.RefusedPlayerAction, content);
        }
    }

    /// <summary>
    /// The seat stays the current one for a while when its turn is over, because the time was up for instance. All that is left to its player then
    /// is to choose for a card that still asks, or to stop.
    /// </summary>
    private static bool HasTurn(PlayerActionCommand action, int actorId)
    {
        var game = GameController.Instance;
        if (actorId != game.CurrentPlayerActorId) return false;
        if (game.CurrentPlayer!.isWaitingForTurn || action.Code == CommandCode.Stop) return true;
        return (ActionCardsMenu.IsActionCardInProgress || HeroBaseAbility.abilityBusy) && !action.IsPokerAction;
    }

    private void OnApprovedPlayerAction(PlayerActionMessage approved)
    {
        if (approved.ActorId == LocalActorId)
        {
            if (actionsWaitingForApproval.Remove(approved.Action)) HxDebug.Log("My action was approved");
            else PlayForcedMove(approved.Action);
            return;
        }

        HxDebug.LogSF("Processing remote action from sender {0}", approved.ActorId);
        extraTime.Remove(approved.ActorId);
        // It may be the last word of a master client who is gone, on a bot that is this client's now.
        lastActionForcedByMC = approved.Action;
        ProcessRemoteAction(approved.Action, approved.ActorId);
        lastActionForcedByMC = null;
    }

    /// <summary>The master client has moved for the local player, whose time was up.</summary>
    private void PlayForcedMove(PlayerActionCommand action)
    {
        var game = GameController.Instance;
        lastActionForcedByMC = action;
        if (action.IsSittingOut) game.LocalPlayer.SitOut(isSitOut: true, logAction: true);
        else if (action.Code == CommandCode.Fold) game.LocalPlayer.Fold(game.Table.getPot(), logAction: true);
        else if (action.Code == CommandCode.CallCheck) game.pokerActionsPanel.OnCallOrCheckClickMsg();
        else if (action.Code == CommandCode.Stop) ProcessRemoteAction(action, LocalActorId);
        else HxDebug.LogErrorSF("Not handling {0}, probably forced by MC", action);
        lastActionForcedByMC = null;
    }

    /// <summary>Somebody else was on turn: what the local player has done since is undone by the next table that comes.</summary>
    private void OnRefusedPlayerAction(PlayerActionMessage refused)
    {
        if (refused.ActorId != LocalActorId || !actionsWaitingForApproval.Contains(refused.Action)) return;
        HxDebug.Log("My action was refused: " + refused.Action);
        if (refused.Action.Code == CommandCode.Stop)
        {
            // Everybody has called the card off already, when the turn ended.
            actionsWaitingForApproval.Remove(refused.Action);
            return;
        }

        refusals++;
        actionsWaitingForApproval.Clear();
        NotificationBanner.Say("multiplayer.resynched.text");
        Resynchronise(EnumSub.gameStateReason.MyActionRefused);
    }
}
