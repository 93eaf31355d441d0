using Faceoff.Utils.EnumHelpers;
using EventCall = Faceoff.GameCore.Multiplayer.MultiplayerManager.EventCall;
using When = Faceoff.GameCore.Multiplayer.MultiplayerManager.RoomEvent.When;

namespace Faceoff.GameCore.Multiplayer;

/// <summary>
/// Queues the room events of other members until this client's hand has reached the point to which they belong. Each stay in a room has a new queue.
/// </summary>
internal sealed class EventQueue
{
    private const int MostEventsBehindAMove = 9;

    private readonly Queue<EventCall> calls = new();

    /// <summary>Whether the log already says that the first event in the queue has to wait.</summary>
    private bool isHoldNoted;

    public int Count => calls.Count;

    /// <summary>Whether the hand on this client waits for another client, for the local player's move, or for the next hand.</summary>
    public static bool IsWaitingForOthers =>
        Game.WaitingForRemotePokerAction || Room.gameStateManager.IsWaitingForGameState ||
        Game.pokerActionsPanel.IsShowing || Game.IsBetweenHands;

    /// <summary>Whether the queue holds an event from a master client.</summary>
    public bool HasWordOfMC => Holds(static call => call.isFromMC);

    /// <summary>Whether a player's move still waits for this client's approval as master client.</summary>
    public bool HasQuestion => Holds(static call => call.Code == MultiplayerManager.EventCode.ValidatePlayerAction);

    private static GameController Game => GameController.Instance;

    private static MultiplayerManager Room => MultiplayerManager.Instance;

    public void Add(EventCall call) => calls.Enqueue(call);

    public void Clear() => calls.Clear();

    /// <summary>
    /// Drops the events of old master clients. Only the list of players who can win the pot is still processed: other clients may already have used it to pay
    /// the pot.
    /// </summary>
    public void ForgetMC()
    {
        for (var left = calls.Count; left > 0; left--)
        {
            var call = calls.Dequeue();
            if (!call.isFromMC) calls.Enqueue(call);
            else if (call.Event.Moment == When.AfterHand) Room.ProcessEventCall(call);
        }
    }

    /// <summary>Removes and returns the next event; null if none can be processed now.</summary>
    public EventCall? TakeNext()
    {
        var next = calls.Peek();
        if (Game.IsBetweenHands)
        {
            // Drop the queued table states and moves: they belong to the last hand.
            Room.gameStateManager.tableStates.Clear();
            if (next.Event.Moment == When.OnTurn)
            {
                calls.Dequeue();
                return null;
            }
        }

        for (var left = calls.Count; next.Event.Moment == When.AfterItsCard && IsAheadOfItsCard(next); next = calls.Peek())
        {
            if (left-- == 0) return null;
            calls.Enqueue(calls.Dequeue());
        }

        if (IsTooEarly(next))
        {
            Hold(next);
            return null;
        }

        isHoldNoted = false;
        return Room.Network.LetsThrough(calls.Count) ? calls.Dequeue() : null;
    }

    /// <summary>Whether a player's choice for an action card has arrived before the card, which first needs the master client's approval.</summary>
    private static bool IsAheadOfItsCard(EventCall call) =>
        !ActionCardsMenu.IsActionCardInProgress && Game.WaitingForRemotePokerAction && Game.CurrentPlayerActorId == call.senderid;

    /// <summary>Whether an event belongs to a later point of the hand than this client has reached.</summary>
    private static bool IsTooEarly(EventCall call) => call.Event.Moment switch
    {
        When.NextHand => false,
        When.OnTurn when call.content is PlayerActionMessage move && Room.Approval.IsMadeHere(move) => false,
        When.OnTurn when call.content is PlayerActionMessage move && IsAheadOfItsTurn(move) => true,
        When.AfterBlinds when !Game.IsBetweenHands && Game.Table.IsBeforeFirstDecision => true,
        When.AfterHand when !Game.IsBetweenHands => true,
        // Before each move, all clients make sure that they have the same table state. All other events wait during this check.
        _ => Room.gameStateManager.HasTableToCompare || Room.gameStateManager.IsOwnTableUnderWay,
    };

    /// <summary>
    /// Whether a move belongs to a later turn: its number is too high, or its player isn't on turn. To sit out, a player needn't be on turn.
    /// </summary>
    private static bool IsAheadOfItsTurn(PlayerActionMessage move) =>
        (!move.Action.IsSittingOut && move.ActorId != Game.CurrentPlayer?.ActorId) || move.Action.Move > Game.Table.moveCount;

    /// <summary>Lets an event wait in the queue. If this client has fallen behind the others, also makes this client catch up.</summary>
    private void Hold(EventCall call)
    {
        if (IsWaitingForOthers)
        {
            // If the queue holds the start of the next hand, the others have finished this hand: skip the rest of this hand.
            if (Holds(static call => call.Event.Moment == When.NextHand)) SkipToNextHand();
            else if (CountOf(static call => call.isFromMC) > MostEventsBehindAMove && !Room.IsSucceeding) Room.Resynchronise(EnumSub.gameStateReason.ToManyEventsQueued);
        }

        if (isHoldNoted) return;
        isHoldNoted = true;
        HxDebug.LogSF("waiting. {0} from {1}, currentId {2} - {3}", call.Code, call.senderid, Game.CurrentPlayer?.ActorId, call.content);
    }

    private bool Holds(Predicate<EventCall> isWanted) => CountOf(isWanted) > 0;

    private int CountOf(Predicate<EventCall> isWanted)
    {
        var count = 0;
        foreach (var call in calls)
        {
            if (isWanted(call)) count++;
        }

        return count;
    }

    private void SkipToNextHand()
    {
        while (calls.Peek().Event.Moment != When.NextHand) calls.Dequeue();
    }
}
