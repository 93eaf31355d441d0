using System.Collections;
using Faceoff.Online.Protocol.Rooms;

namespace Faceoff.GameCore.Multiplayer;

/// <content>What other members tell: it comes in here, and waits in the queue if it has to. <see cref="RoomEvent"/> says what each event is.</content>
public sealed partial class MultiplayerManager
{
    /// <summary>More than all seats may say in one, also while the game is minimised. Thousands may have gathered in a hand, and would make it stand still.</summary>
    private const int MostEventsInFrame = 50;

    private EventQueue eventQueue = new();
    private TableEvents tableEvents = new();

    /// <summary>Who waits for a seat, if this client leads.</summary>
    internal SeatRequests SeatRequests { get; private set; } = new();

    internal RollCall RollCall { get; private set; } = new();

    internal LastWords LastWords { get; private set; } = new();

    public int NumEventsQueued => eventQueue.Count;

    /// <summary>Something waits that this client has heard before it was chosen for the master client.</summary>
    internal bool HasWordOfOldMC =>
        restoration.IsUnderWay || gameStateManager.HasTableToCompare || eventQueue.HasWordOfMC;

    /// <summary>Somebody has moved, and this client, which leads, has yet to look whether that counts.</summary>
    internal bool HasQuestion => eventQueue.HasQuestion;

    /// <summary>What happens at a table that this client doesn't know means nothing to it.</summary>
    private bool HasNoTableYet => Connection.isLateJoin || (Connection.isQuickJoiner && !restoration.IsUnderWay);

    public static bool CheckIfEventCodeIsAcceptedOnLateGameJoin(EventCode code) => RoomEvent.Of(code).IsForLateJoiners;

    /// <summary>Another member has told something.</summary>
    public void OnEventCall(byte eventcode, object? content, int senderid)
    {
        var isOwn = senderid == LocalActorId;
        // Who is leaving has nothing to do with it any more.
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

        // There is going to be a table for all who are here, however late, and for whoever is back.
        var isTableToCome = call.Code == EventCode.AllPlayersConnected && call.isFromMC;
        if (isTableToCome) Stay.BeInTime();
        if (HasNoTableYet && !isTableToCome && !CheckIfEventCodeIsAcceptedOnLateGameJoin(call.Code)) HxDebug.LogSF("In Late Queue... Skipping Event {0}", call.Code);
        else if (isOfMC && !call.isFromMC) HxDebug.LogWarningSF("{0} from {1}, who is not the master client, is ignored", call.Code, senderid);
        // What is queued holds up all that comes after it.
        else if (call.IsForOtherMC) HxDebug.LogSF("{0} from {1} means nothing here", call.Code, senderid);
        else if (Network.networkLatency.Value > 0f) StartRoutine(DelayedProcessEventCallCoroutine(call));
        else AddEventToQueue(call);
    }

    /// <summary>What the old master client has told, and has not fitted this client's table, is void.</summary>
    internal void ForgetOldMC()
    {
        gameStateManager.ForgetTables();
        eventQueue.ForgetMC();
    }

    /// <summary>
    /// Reads a move, as it decides when its word counts. The old master client may have moved before it heard that it leads no more. Nobody takes its word
    /// for it now, but the move is made: it is judged like anybody else's.
    /// </summary>
    private EventCall ReadMove(EventCall call)
    {
        var message = PlayerActionMessage.TryRead(call.content);
        return IsOldMC() ? call with { eventcode = (byte)EventCode.ValidatePlayerAction, content = message!.Value.Action.Text } : call with { content = message };

        bool IsOldMC() => Client!.IsMasterClient && call.Code == EventCode.ApprovedPlayerAction && message?.ActorId == call.senderid;
    }

    /// <summary>Whether somebody plays here, or from the next hand on.</summary>
    internal bool HasSeat(int actorId) => SeatedPlayer(actorId) is not null || ActorIdOrderedListAsOnMC.Contains(actorId);

    /// <summary>Whoever waits for a whole table hears nothing else, however much the master client talks.</summary>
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
            // Each event can change what the next one has to wait for.
            if (restoration.IsUnderWay || GameController.Instance.isInFaceoffAnimation) return;
            // What a card waits for lies in the queue as well.
            if (GameController.IsCardOrAbilityActing && !ActionCard.IsAnyAwaitingWord) return;
            // What others tell the new master client waits until it is one.
            if (IsSucceeding && !HasWordOfOldMC) return;
            if (eventQueue.TakeNext() is not { } call) return;
            if (IsMasterClient || !call.Event.IsForMC) ProcessEventCall(call);
            // The hand goes on by these: what follows waits for the next frame. All else can come faster than a minimised game has frames.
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

    /// <summary>The last player tells the master client, and that one everybody.</summary>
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
            // Or it is the last word of a master client who is gone, and this one still waits for players.
            if (!IsRoomWaitingForPlayers) playersRoomConectionManager.AllPlayersConnectedSendCustomPlayerData();
            return;
        }

        // A new master client starts over, and may have approved this player before it says so.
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
