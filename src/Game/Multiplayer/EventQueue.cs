using Faceoff.Utils.EnumHelpers;
using EventCall = Faceoff.GameCore.Multiplayer.MultiplayerManager.EventCall;
using When = Faceoff.GameCore.Multiplayer.MultiplayerManager.RoomEvent.When;

namespace Faceoff.GameCore.Multiplayer;

/// <summary>
/// What other members tell waits here for its turn: it comes in the order in which it was told, and only when this client's hand has got there. A stay in
/// a room begins with an empty one.
/// </summary>
internal sealed class EventQueue
{
    private const int MostEventsBehindAMove = 9;

    private readonly Queue<EventCall> calls = new();

    /// <summary>An event that came too early has been noted in the log.</summary>
    private bool isHoldNoted;

    public int Count => calls.Count;

    /// <summary>This client's hand can't go on unless somebody else, or the local player, moves.</summary>
    public static bool IsWaitingForOthers =>
        Game.WaitingForRemotePokerAction || Room.gameStateManager.IsWaitingForGameState ||
        Game.pokerActionsPanel.IsShowing || Game.IsBetweenHands;

    /// <summary>Whether something waits that a master client has told.</summary>
    public bool HasWordOfMC => Holds(static call => call.isFromMC);

    /// <summary>Whether a move waits to be judged.</summary>
    public bool HasQuestion => Holds(static call => call.Code == MultiplayerManager.EventCode.ValidatePlayerAction);

    private static GameController Game => GameController.Instance;

    private static MultiplayerManager Room => MultiplayerManager.Instance;

    public void Add(EventCall call) => calls.Enqueue(call);

    public void Clear() => calls.Clear();

    /// <summary>Drops what master clients have told, but for whom a hand is paid to: others may have done that already.</summary>
    public void ForgetMC()
    {
        for (var left = calls.Count; left > 0; left--)
        {
            var call = calls.Dequeue();
            if (!call.isFromMC) calls.Enqueue(call);
            else if (call.Event.Moment == When.AfterHand) Room.ProcessEventCall(call);
        }
    }

    /// <summary>Takes the next event, if its moment has come.</summary>
    public EventCall? TakeNext()
    {
        var next = calls.Peek();
        if (Game.IsBetweenHands)
        {
            // There is nothing to compare, and nobody to move.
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

    /// <summary>
    /// What a player's card has chosen comes straight from the player, the card itself by way of the master client, which may be slow. The choice
    /// lets everything else pass until the card is there, or the turn over.
    /// </summary>
    private static bool IsAheadOfItsCard(EventCall call) =>
        !ActionCardsMenu.IsActionCardInProgress && Game.WaitingForRemotePokerAction && Game.CurrentPlayerActorId == call.senderid;

    /// <summary>Whether an event belongs to a moment of the hand that this client has not come to.</summary>
    private static bool IsTooEarly(EventCall call) => call.Event.Moment switch
    {
        When.NextHand => false,
        When.OnTurn when call.content is PlayerActionMessage move && Room.Approval.IsMadeHere(move) => false,
        When.OnTurn when call.content is PlayerActionMessage move && IsAheadOfItsTurn(move) => true,
        When.AfterBlinds when !Game.IsBetweenHands && Game.Table.IsBeforeFirstDecision => true,
        When.AfterHand when !Game.IsBetweenHands => true,
        // All that is told after a table is told of that table.
        _ => Room.gameStateManager.HasTableToCompare || Room.gameStateManager.IsOwnTableUnderWay,
    };

    /// <summary>Who has dropped out is folded whoever's turn it is.</summary>
    private static bool IsAheadOfItsTurn(PlayerActionMessage move) =>
        (!move.Action.IsSittingOut && move.ActorId != Game.CurrentPlayer?.ActorId) || move.Action.Move > Game.Table.moveCount;

    /// <summary>
    /// Something has come before this client got to it. All else waits behind it. When that becomes much, and this client is not merely slow but
    /// waits itself, the table is taken anew. Only the master client goes on with the hand: what others say is no sign of that.
    /// </summary>
    private void Hold(EventCall call)
    {
        if (IsWaitingForOthers)
        {
            // The others are through with this hand, and the next one begins with a whole table.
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
