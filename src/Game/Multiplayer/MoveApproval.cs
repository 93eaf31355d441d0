using System.Collections;
using Faceoff.Utils.EnumHelpers;

namespace Faceoff.GameCore.Multiplayer;

/// <summary>
/// Whose move counts in a hand: every client asks the master client, and plays only what that one has approved. The next hand begins with a new one.
/// </summary>
internal sealed class MoveApproval
{
    /// <summary>Own moves that needed nobody's approval. A new master client may approve the last one all the same.</summary>
    private readonly HashSet<PlayerActionCommand> ownActionsAsMC = [];

    private readonly HashSet<PlayerActionMessage> approvedSinceSwitch = [];

    /// <summary>The last move by which each of the others has wished to end a turn.</summary>
    private readonly Dictionary<int, PlayerActionCommand> questions = [];

    /// <summary>Every move that the local player has asked for, also those that were forgotten with the table they were made at.</summary>
    private readonly HashSet<PlayerActionCommand> wishes = [];

    /// <summary>Own moves that the master client has still to approve. Whoever leaves the list goes on; once all are void, another list takes its place.</summary>
    private List<PlayerActionCommand> actionsWaitingForApproval = [];

    /// <summary>The last move of the local player that may count.</summary>
    private PlayerActionCommand? ownMove;

    /// <summary>A move that everybody knows already. Playing it here writes it once more, which nobody needs to hear.</summary>
    private PlayerActionCommand? lastActionForcedByMC;

    private int moveOfSwitch = -1;

    public bool IsWaiting => actionsWaitingForApproval.Count > 0;

    /// <summary>
    /// What the local player's last move is still going to put in. Whoever leaves meanwhile leaves it there, as the others may have the move approved. When
    /// the turn is over nothing is to come any more, not even of a raise that a snake has stopped.
    /// </summary>
    public int ChipsToCome => Game.LocalPlayer is not { isWaitingForTurn: true } player ? 0
        : Math.Max(player.CostOfSnappedTrap, ownMove is { } move && move.Move == Game.Table.moveCount ? player.CostOf(move) : 0);

    /// <summary>The master client has changed, and the hand has not come to a new move since.</summary>
    public bool HasJustSwitchedMC => Game.pokerTable?.moveCount == moveOfSwitch;

    private static GameController Game => GameController.Instance;

    private static MultiplayerManager Room => MultiplayerManager.Instance;

    /// <summary>Tells the others of a move: the master client as a fact, anybody else as a question to the master client.</summary>
    public void Send(PlayerActionCommand action, Player player)
    {
        var isForced = action == lastActionForcedByMC;
        if (player.localSeatIndex == 0 && action.IsPokerAction && (!isForced || wishes.Contains(action))) ownMove = action;
        if (isForced || Room.Client is not { IsInRoom: true }) return;
        if (player.localSeatIndex == 0) Game.Table.Ledger.NoteOwnMove(action);
        if (Room.IsMasterClient)
        {
            HxDebug.LogSF("MC has done action {0} for {1}", action, player.ActorId);
            if (player.localSeatIndex == 0) ownActionsAsMC.Add(action);
            Room.Declare(MultiplayerManager.EventCode.ApprovedPlayerAction, new PlayerActionMessage(player.ActorId, action).ToBytes());
            return;
        }

        actionsWaitingForApproval.Add(action);
        wishes.Add(action);
        Ask(action);
    }

    /// <summary>
    /// Goes on, in a later frame, as soon as a move is not or no longer waiting. The end of the hand is the end of that, and so are a refusal and a new
    /// table from the master client, which knows nothing of the move.
    /// </summary>
    public void WaitFor(PlayerActionCommand action, Action onComplete)
    {
        Game.HandRoutines.Start(Run(actionsWaitingForApproval));

        IEnumerator Run(List<PlayerActionCommand> waiting)
        {
            yield return Wait.Until(() => !waiting.Contains(action));
            onComplete();
        }
    }

    /// <summary>Whether the local player waits for just this word of the master client.</summary>
    public bool IsWaitingFor(PlayerActionMessage answer) => answer.ActorId == Room.LocalActorId && actionsWaitingForApproval.Contains(answer.Action);

    /// <summary>Whether the local player has made the move here already, be it as the master client, who needs nobody's word for it.</summary>
    public bool IsMadeHere(PlayerActionMessage approved) => IsWaitingFor(approved) || IsOwnAsMC(approved);

    /// <summary>Nobody will approve what waits: the table that it belongs to is gone.</summary>
    public void ForgetWaiting() => (actionsWaitingForApproval, ownMove) = ([], null);

    /// <summary>The master client has changed. Players repeat to the new one what they have asked the old one.</summary>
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
    /// This client leads now. It has made its moves already, or makes them as soon as they are approved; the others have yet to hear of them. Only a
    /// player whom the old master client has folded, because the time was up, has come too late.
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

    /// <summary>
    /// A bet that the room has heard counts, also if its player has left since: it is paid for. The old master client may have gone without an answer, and
    /// nobody is there to repeat the question to the new one.
    /// </summary>
    /// <returns>Whether the leaver has just moved.</returns>
    public bool AnswerLeaver(Player leaver)
    {
        if (!questions.TryGetValue(leaver.ActorId, out var action) || !IsTimely(action, leaver.ActorId)) return false;
        questions.Remove(leaver.ActorId);
        Room.StartRoutine(ValidatePlayerActionCoroutine(action, leaver.ActorId));
        return true;
    }

    /// <summary>Judges a move: it counts if it is its player's turn, still the same turn, and a move that the player has.</summary>
    public IEnumerator ValidatePlayerActionCoroutine(PlayerActionCommand action, int senderid)
    {
        while (Game.pokerTable is not { IsBeforeFirstDecision: false }) yield return null;
        // The next hand ends the wait of whoever has moved in one that is over.
        if (!Game.IsHandUnderWay) yield break;
        HxDebug.Log($"Got ValidatePlayerAction {senderid} vs {Game.CurrentPlayerActorId}");
        var message = new PlayerActionMessage(senderid, action);
        // The card was the old master client's to approve: its player asks the new one for both.
        if (HasJustSwitchedMC && action.IsForCardAtWork && !GameController.IsCardOrAbilityInProgress) yield break;
        // The question may have come to the old master client and to the new one.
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
        // It may be the last word of a master client who is gone, on a bot that is this client's now.
        lastActionForcedByMC = approved.Action;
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

    /// <summary>Somebody else was on turn: what the local player has done since is undone by the next table that comes.</summary>
    public void OnRefused(PlayerActionMessage refused)
    {
        if (!IsWaitingFor(refused)) return;
        HxDebug.Log("My action was refused: " + refused.Action);
        if (refused.Action.Code == CommandCode.Stop)
        {
            // Everybody has called the card off already, when the turn ended.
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

    /// <summary>
    /// The seat stays the current one for a while when its turn is over, because the time was up for instance. All that is left to its player then
    /// is to choose for a card that still asks, or to stop.
    /// </summary>
    private static bool HasTurn(PlayerActionCommand action, int actorId)
    {
        if (actorId != Game.CurrentPlayerActorId) return false;
        if (Game.CurrentPlayer!.isWaitingForTurn || action.Code == CommandCode.Stop) return true;
        return GameController.IsCardOrAbilityInProgress && !action.IsPokerAction;
    }

    /// <summary>
    /// The master client has moved for the local player, whose time was up, or comes back to a move that the player has made. Nobody else puts the player's
    /// chips into the pot, nor more of them than the player wanted to: a fold that he or she hasn't asked for springs a trap only where missing the turn does.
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
