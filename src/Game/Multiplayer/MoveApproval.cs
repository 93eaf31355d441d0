using System.Collections;
using Faceoff.Utils.EnumHelpers;

namespace Faceoff.GameCore.Multiplayer;

/// <summary>
/// Approval of the moves in a hand: every client sends its moves to the master client, and all play only the moves that it has approved. Each hand has a new
/// object of this class.
/// </summary>
internal sealed class MoveApproval
{
    /// <summary>Moves that the local player made as master client. If a new master client approves one of them, it must not be played again.</summary>
    private readonly HashSet<PlayerActionCommand> ownActionsAsMC = [];

    private readonly HashSet<PlayerActionMessage> approvedSinceSwitch = [];

    /// <summary>The last poker move that each opponent has sent for approval, by actor id.</summary>
    private readonly Dictionary<int, PlayerActionCommand> questions = [];

    /// <summary>All moves and choices of the local player in this hand, even if a resync has undone them: the master client may still approve them.</summary>
    private readonly HashSet<PlayerActionCommand> wishes = [];

    /// <summary>
    /// The local player's moves that await approval. <see cref="WaitFor"/> calls back when a move is removed from the list. To drop the moves without a
    /// callback, assign a new list: <see cref="WaitFor"/> goes on watching the old list, in which the moves remain.
    /// </summary>
    private List<PlayerActionCommand> actionsWaitingForApproval = [];

    /// <summary>The local player's last poker move; null if there is none, or if it was refused or undone.</summary>
    private PlayerActionCommand? ownMove;

    /// <summary>The approved move that is being replayed here: <see cref="Send"/> recognises it, and doesn't send it again.</summary>
    private PlayerActionCommand? lastActionForcedByMC;

    private int moveOfSwitch = -1;

    public bool IsWaiting => actionsWaitingForApproval.Count > 0;

    /// <summary>
    /// The chips that the local player's last move has yet to take from the stack. They already count as spent, as the master client may approve this move
    /// even after the player has left.
    /// </summary>
    public int ChipsToCome => Game.LocalPlayer is not { isWaitingForTurn: true } player ? 0
        : Math.Max(player.CostOfSnappedTrap, ownMove is { } move && move.Move == Game.Table.moveCount ? player.CostOf(move) : 0);

    /// <summary>Whether the master client has changed during the current move.</summary>
    public bool HasJustSwitchedMC => Game.pokerTable?.moveCount == moveOfSwitch;

    private static GameController Game => GameController.Instance;

    private static MultiplayerManager Room => MultiplayerManager.Instance;

    /// <summary>Sends a move: the master client sends it to all as approved, other clients ask the master client to approve it.</summary>
    public void Send(PlayerActionCommand action, Player player)
    {
        var isForced = action == lastActionForcedByMC;
        if (player.localSeatIndex == 0 && action.IsPokerAction && (!isForced || wishes.Contains(action))) ownMove = action;
        if (isForced || Room.Client is not { IsInRoom: true }) return;
        if (player.localSeatIndex == 0)
        {
            Game.Table.Ledger.NoteOwnMove(action);
            // If the player makes the same choice again, write its command differently: a new master client might ignore an identical command as a copy.
            while (!wishes.Add(action) && !action.IsPokerAction) action = action.Rewritten;
        }

        if (Room.IsMasterClient)
        {
            HxDebug.LogSF("MC has done action {0} for {1}", action, player.ActorId);
            if (player.localSeatIndex == 0) ownActionsAsMC.Add(action);
            Room.Declare(MultiplayerManager.EventCode.ApprovedPlayerAction, new PlayerActionMessage(player.ActorId, action).ToBytes());
            return;
        }

        actionsWaitingForApproval.Add(action);
        Ask(action);
    }

    /// <summary>Calls back, in a later frame, once a move no longer waits for approval. Never calls back if the move is undone or the hand ends.</summary>
    public void WaitFor(PlayerActionCommand action, Action onComplete)
    {
        Game.HandRoutines.Start(Run(actionsWaitingForApproval));

        IEnumerator Run(List<PlayerActionCommand> waiting)
        {
            yield return Wait.Until(() => !waiting.Contains(action));
            onComplete();
        }
    }

    /// <summary>Whether a message approves or refuses a move of the local player that still waits for approval.</summary>
    public bool IsWaitingFor(PlayerActionMessage answer) => answer.ActorId == Room.LocalActorId && actionsWaitingForApproval.Contains(answer.Action);

    /// <summary>Whether an approved move needs no replay on this client, as the local player has made the move here.</summary>
    public bool IsMadeHere(PlayerActionMessage approved) => IsWaitingFor(approved) || IsOwnAsMC(approved);

    /// <summary>Drops the moves that wait for approval, because the table at which they were made is replaced.</summary>
    public void ForgetWaiting() => (actionsWaitingForApproval, ownMove) = ([], null);

    /// <summary>Notes that the master client has changed: all players then send their waiting moves again, to the new one.</summary>
    public void NoteSwitch()
    {
        moveOfSwitch = Game.pokerTable?.moveCount ?? -1;
        approvedSinceSwitch.Clear();
    }

    public void AskNewMC()
    {
        foreach (var action in actionsWaitingForApproval) Ask(action);
    }

    /// <summary>
    /// Sends the local player's waiting moves to the others as approved, now that this client is the master client. Leaves out moves that come too late, as
    /// the old master client has already folded the player.
    /// </summary>
    public void ApproveOwn()
    {
        var isFolded = Game.LocalPlayer.IsFolded;
        foreach (var action in actionsWaitingForApproval)
        {
            if (isFolded && action.Code != CommandCode.SitOut) continue;
            HxDebug.Log("[MC Switch] Resending my action to the Others");
            Room.Declare(MultiplayerManager.EventCode.ApprovedPlayerAction, new PlayerActionMessage(Room.LocalActorId, action).ToBytes());
        }

        actionsWaitingForApproval.Clear();
    }

    public void NoteQuestion(PlayerActionCommand action, int actorId)
    {
        if (action.IsPokerAction) questions[actorId] = action;
    }

    /// <summary>Approves or refuses the last move that a leaver has sent, if no master client has answered it yet.</summary>
    /// <returns>Whether the leaver's last move was still unanswered.</returns>
    public bool AnswerLeaver(Player leaver)
    {
        if (!questions.TryGetValue(leaver.ActorId, out var action) || !IsTimely(action, leaver.ActorId)) return false;
        questions.Remove(leaver.ActorId);
        Room.StartRoutine(ValidatePlayerActionCoroutine(action, leaver.ActorId));
        return true;
    }

    /// <summary>Approves a move, as master client, if its player is still in the same turn and the rules allow it; otherwise refuses it.</summary>
    public IEnumerator ValidatePlayerActionCoroutine(PlayerActionCommand action, int senderid)
    {
        while (Game.pokerTable is not { IsBeforeFirstDecision: false }) yield return null;
        // Don't answer a move after the hand: the next hand ends the player's wait for approval.
        if (!Game.IsHandUnderWay) yield break;
        HxDebug.Log($"Got ValidatePlayerAction {senderid} vs {Game.CurrentPlayerActorId}");
        var message = new PlayerActionMessage(senderid, action);
        // Ignore a choice for a card that the old master client never approved: the player's game sends card and choice again.
        if (HasJustSwitchedMC && action.IsForCardAtWork && !GameController.IsCardOrAbilityInProgress) yield break;
        // After a change of the master client, players send their waiting moves again: answer each move only once.
        if (HasJustSwitchedMC && !approvedSinceSwitch.Add(message)) yield break;
        var content = message.ToBytes();
        if (IsTimely(action, senderid) && Game.CurrentPlayer!.Offer.Includes(action))
        {
            HxDebug.Log("Sending ApprovedPlayerAction");
            Room.RaiseEvent(MultiplayerManager.EventCode.ApprovedPlayerAction, content);
            Room.ProcessRemoteAction(action, senderid);
        }
        else
        {
            HxDebug.Log("Sending RefusedPlayerAction");
            Room.RaiseEvent(MultiplayerManager.EventCode.RefusedPlayerAction, content);
        }
    }

    public void OnApproved(PlayerActionMessage approved)
    {
        if (IsWaitingFor(approved))
        {
            HxDebug.Log("My action was approved");
            actionsWaitingForApproval.Remove(approved.Action);
            return;
        }

        if (IsOwnAsMC(approved)) return;
        // Remember the move, so that it isn't sent again when it is replayed here.
        lastActionForcedByMC = approved.Action.Original;
        try
        {
            if (approved.ActorId == Room.LocalActorId) PlayForcedMove(approved.Action);
            else Room.ProcessRemoteAction(approved.Action, approved.ActorId);
        }
        finally
        {
            lastActionForcedByMC = null;
        }
    }

    /// <summary>Undoes a refused move of the local player: waits for the master client's table state, which replaces the local one.</summary>
    public void OnRefused(PlayerActionMessage refused)
    {
        if (!IsWaitingFor(refused)) return;
        HxDebug.Log("My action was refused: " + refused.Action);
        if (refused.Action.Code == CommandCode.Stop)
        {
            // The request to cancel a card came too late: the end of the turn has already cancelled the card. Drop the request without a resync.
            actionsWaitingForApproval.Remove(refused.Action);
            return;
        }

        ForgetWaiting();
        NotificationBanner.Say("multiplayer.resynched.text");
        Room.Resynchronise(EnumSub.gameStateReason.MyActionRefused);
    }

    private bool IsOwnAsMC(PlayerActionMessage approved) => approved.ActorId == Room.LocalActorId && ownActionsAsMC.Contains(approved.Action);

    private static void Ask(PlayerActionCommand action)
    {
        HxDebug.LogSF("{1} Sending ValidatePlayerAction {0}", action, Room.LocalActorId);
        Room.Declare(MultiplayerManager.EventCode.ValidatePlayerAction, action.Text);
    }

    private static bool IsTimely(PlayerActionCommand action, int actorId) => HasTurn(action, actorId) && action.Move == Game.Table.moveCount;

    /// <summary>Whether the player may make this move now. Once the turn is over, the player can only finish or cancel a card in progress.</summary>
    private static bool HasTurn(PlayerActionCommand action, int actorId)
    {
        if (actorId != Game.CurrentPlayerActorId) return false;
        if (Game.CurrentPlayer!.isWaitingForTurn || action.Code == CommandCode.Stop) return true;
        return GameController.IsCardOrAbilityInProgress && !action.IsPokerAction;
    }

    /// <summary>
    /// Plays a move that the master client has sent for the local player, such as a fold after a time-out. Only plays a bet if the player has chosen it in
    /// this hand, and its cost has not risen.
    /// </summary>
    private void PlayForcedMove(PlayerActionCommand action)
    {
        if (wishes.Contains(action) && Game.Table.Ledger.Covers(action)) Room.ProcessRemoteAction(action, Room.LocalActorId);
        else if (action.IsSittingOut) Game.LocalPlayer.SitOut(isSitOut: true, logAction: true);
        else if (action.Code == CommandCode.Fold) Game.LocalPlayer.Fold(logAction: true, canBeTrapped: Game.Table.CatchesWhoSitsOut);
        else if (action.Code == CommandCode.CallCheck && Game.LocalPlayer.AmountOwed == 0) Game.LocalPlayer.Check(logAction: true);
        else if (action.Code == CommandCode.Stop) Room.ProcessRemoteAction(action, Room.LocalActorId);
        else HxDebug.LogErrorSF("Not handling {0}, probably forced by MC", action);
    }
}
