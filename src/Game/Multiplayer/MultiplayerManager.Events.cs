using System.Collections;
using Faceoff.Online.Protocol.Rooms;

namespace Faceoff.GameCore.Multiplayer;

/// <content>Receives the room events of other members, and queues them if they have to wait. <see cref="RoomEvent"/> says what each event does.</content>
public sealed partial class MultiplayerManager
{
    /// <summary>
    /// The most events processed in one frame. After a long hand thousands may be queued, which would freeze the game if all were processed at once.
    /// </summary>
    private const int MostEventsInFrame = 50;

    private EventQueue eventQueue = new();
    private TableEvents tableEvents = new();

    /// <summary>The members who wait for a seat; only used on the master client.</summary>
    internal SeatRequests SeatRequests { get; private set; } = new();

    internal RollCall RollCall { get; private set; } = new();

    internal LastWords LastWords { get; private set; } = new();

    public int NumEventsQueued => eventQueue.Count;

    /// <summary>Whether events or a table of the old master client have yet to be processed.</summary>
    internal bool HasWordOfOldMC =>
        restoration.IsUnderWay || gameStateManager.HasTableToCompare || eventQueue.HasWordOfMC;

    /// <summary>Whether a player's move waits for this client, as master client, to approve or refuse it.</summary>
    internal bool HasQuestion => eventQueue.HasQuestion;

    /// <summary>Whether this client has yet to receive the table, as a late joiner or after a reconnect.</summary>
    private bool HasNoTableYet => Connection.isLateJoin || (Connection.isQuickJoiner && !restoration.IsUnderWay);

    public static bool CheckIfEventCodeIsAcceptedOnLateGameJoin(EventCode code) => RoomEvent.Of(code).IsForLateJoiners;

    /// <summary>Processes, queues or ignores a room event that has arrived.</summary>
    public void OnEventCall(byte eventcode, object? content, int senderid)
    {
        var isOwn = senderid == LocalActorId;
        // Ignore all events while leaving, and most echoes of own events.
        if (Client is not { State: RoomClientState.InRoom } || (isOwn && !RoomEvent.Of((EventCode)eventcode).IsForTeller)) return;
        var call = new EventCall(eventcode, content, senderid, Seed, HandsPaid, Client.Room!.MasterClient?.ActorNumber == senderid);
        if (!call.isFromMC && !(HasSeat(senderid) ? tableEvents.Hears(call) : call.Event.Teller == RoomEvent.From.Anybody))
        {
            HxDebug.LogSF("{0} from {1}, who has no seat or never stops talking, is ignored", call.Code, senderid);
            return;
        }

        if (call.Code is EventCode.ApprovedPlayerAction or EventCode.RefusedPlayerAction) call = ReadMove(call);
        if (call is { Code: EventCode.ValidatePlayerAction, content: string { Length: <= TableEvents.LongestMove } move }) Approval.NoteQuestion(move, senderid);
        var isOfMC = call.Event.Teller == RoomEvent.From.MC;
        if (isOfMC && call.isFromMC && !IsBesideAwaitedTable(call)) waitingRoom.OnWordOfMC();

        // This event begins a new table for all members, including late joiners and reconnected players.
        var isTableToCome = call.Code == EventCode.AllPlayersConnected && call.isFromMC;
        if (isTableToCome) Stay.BeInTime();
        if (HasNoTableYet && !isTableToCome && !CheckIfEventCodeIsAcceptedOnLateGameJoin(call.Code)) HxDebug.LogSF("In Late Queue... Skipping Event {0}", call.Code);
        else if (isOfMC && !call.isFromMC) HxDebug.LogWarningSF("{0} from {1}, who is not the master client, is ignored", call.Code, senderid);
        // Ignore events for the master client if this client isn't it: in the queue, they could hold up later events.
        else if (call.IsForOtherMC) HxDebug.LogSF("{0} from {1} means nothing here", call.Code, senderid);
        else if (Network.networkLatency.Value > 0f) StartRoutine(DelayedProcessEventCallCoroutine(call));
        else AddEventToQueue(call);
    }

    /// <summary>Drops the old master client's events and tables that have not been processed.</summary>
    internal void ForgetOldMC()
    {
        gameStateManager.ForgetTables();
        eventQueue.ForgetMC();
    }

    /// <summary>
    /// Reads the approved or refused move in an event. If the old master client still approves its own move after this client has replaced it, turns the event
    /// into a request for approval.
    /// </summary>
    private EventCall ReadMove(EventCall call)
    {
        var message = PlayerActionMessage.TryRead(call.content);
        return IsOldMC() ? call with { eventcode = (byte)EventCode.ValidatePlayerAction, content = message!.Value.Action.Text } : call with { content = message };

        bool IsOldMC() => Client!.IsMasterClient && call.Code == EventCode.ApprovedPlayerAction && message?.ActorId == call.senderid;
    }

    /// <summary>Whether a member has a seat, now or from the next hand on.</summary>
    internal bool HasSeat(int actorId) => SeatedPlayer(actorId) is not null || ActorIdOrderedListAsOnMC.Contains(actorId);

    /// <summary>Whether to ignore an event, as this client waits for the master client's complete table. Only the start of a hand still counts.</summary>
    private bool IsBesideAwaitedTable(EventCall call) => gameStateManager.IsWaitingForForcedGameState && call.Event.Moment != RoomEvent.When.NextHand;

    private void AddEventToQueue(EventCall call)
    {
        if (call.Event.IsUrgent(call))
        {
            ProcessEventCall(call);
        }
        else if (IsBesideAwaitedTable(call) && !IsSucceeding)
        {
            HxDebug.LogSF("Waiting for the master client's table: {0} from {1} is ignored", call.Code, call.senderid);
        }
        else
        {
            HxDebug.LogSF("Event {0} from {1} is number {2} in the queue: {3}", call.Code, call.senderid, eventQueue.Count + 1, call.content);
            eventQueue.Add(call);
        }

        Network.OnEventQueued(eventQueue.Count);
    }

    private void ProcessAnyQueuedEvent()
    {
        for (var left = MostEventsInFrame; left > 0 && eventQueue.Count > 0; left--)
        {
            // Check these conditions before each event, as the last one may have changed them.
            if (restoration.IsUnderWay || GameController.Instance.isInFaceoffAnimation) return;
            // While a card or ability acts, only process events if a card waits for another client's random draw.
            if (GameController.IsCardOrAbilityActing && !ActionCard.IsAnyAwaitingWord) return;
            // While this client takes over as master client, stop when the old master client's last events and table states have been processed.
            if (IsSucceeding && !HasWordOfOldMC) return;
            if (eventQueue.TakeNext() is not { } call) return;
            if (IsMasterClient || !call.Event.IsForMC) ProcessEventCall(call);
            // These events advance the hand, so the next event waits for another frame. All others are processed at once, as a minimised game has few frames.
            if (call.isFromMC || call.Code == EventCode.ValidatePlayerAction) return;
        }
    }

    internal void ProcessEventCall(EventCall call)
    {
        HxDebug.LogSF("OnEventCall: {0}", call.Code);
        try
        {
            call.Event.Act(call);
        }
        catch (Exception exception) when (StateReader.IsRefusal(exception))
        {
            HxDebug.Log(exception);
            HxDebug.LogError("We do not understand eventcode " + call.eventcode.ToString(GameCulture.Numbers));
        }
    }

    /// <summary>Handles the event that all players have a hero. Ignores the event if neither its sender nor this client is the master client.</summary>
    private void OnLastPlayerDataWasApproved(bool isFromMC)
    {
        if (IsMasterClient || isFromMC) playersRoomConectionManager.OnWaitedForLastPlayerToGetHeroApproved();
    }

    private void OnLateJoinerBecameMC()
    {
        if (!Connection.isLateJoin) throw new InvalidDataException();
        Stay.BeInTime();
    }

    private void OnAllPlayersConnected()
    {
        if (IsMasterClient)
        {
            // While the room waits for players, ignore this event: a former master client has sent it.
            if (!IsRoomWaitingForPlayers) playersRoomConectionManager.AllPlayersConnectedSendCustomPlayerData();
            return;
        }

        // There is nothing to do if a new master client has already approved this player's hero.
        if (GetActorIdToSelectedHeroIdDictionary(includingLateJoiners: true).GetValueOrDefault(LocalActorId, (byte)Hero.UNKNOWN) != (byte)Hero.UNKNOWN) return;
        playersRoomConectionManager.InitFSM();
        playersRoomConectionManager.AllPlayersConnectedSendCustomPlayerData();
    }

    private IEnumerator DelayedProcessEventCallCoroutine(EventCall call)
    {
        yield return Wait.Seconds(Network.networkLatency.Value);
        AddEventToQueue(call);
    }
}
