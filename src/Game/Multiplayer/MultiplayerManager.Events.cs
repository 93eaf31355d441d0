using System.Collections;
using Faceoff.Online.Protocol.Rooms;

namespace Faceoff.GameCore.Multiplayer;

/// <content>What other members tell: whose word counts, and what comes of it.</content>
public sealed partial class MultiplayerManager
{
    private static readonly EventCode[] EventCodesAcceptedOnLateGameJoin =
    [
        EventCode.ApprovedCustomPlayerData, EventCode.StartMatch, EventCode.LateJoinerBecameMC, EventCode.GameStateCheck,
        EventCode.CurrentPlayerQuickJoiner,
    ];

    /// <summary>Nobody else may say these.</summary>
    private static readonly EventCode[] EventCodesOfMC =
    [
        EventCode.StartMatch, EventCode.AllPlayersConnected, EventCode.ApprovedPlayerAction, EventCode.RefusedPlayerAction,
        EventCode.MasterClientChanged, EventCode.RemotePlayerLeftRoomWillingly, EventCode.GameStateCheck, EventCode.CurrentPlayerQuickJoiner,
        EventCode.ForceRestoreGameState, EventCode.ApprovedCustomPlayerData, EventCode.LateJoinerBecameMC, EventCode.TimeUp,
        EventCode.RollCalled,
    ];

    private EventQueue eventQueue = new();
    private TableEvents tableEvents = new();

    internal RollCall RollCall { get; private set; } = new();

    public int NumEventsQueued => eventQueue.Count;

    /// <summary>Something waits that this client has heard before it was chosen for the master client.</summary>
    internal bool HasWordOfOldMC =>
        restoration.IsUnderWay || (GameController.Instance.pokerTable is { } table && gameStateManager.HasTableToCompare(table.moveCount)) || eventQueue.HasWordOfMC;

    /// <summary>What happens at a table that this client doesn't know means nothing to it.</summary>
    private bool HasNoTableYet => Connection.isLateJoin || (Connection.isQuickJoiner && !restoration.IsUnderWay);

    public static bool CheckIfEventCodeIsAcceptedOnLateGameJoin(EventCode code) => Array.IndexOf(EventCodesAcceptedOnLateGameJoin, code) >= 0;

    /// <summary>Another member has told something.</summary>
    public void OnEventCall(byte eventcode, object? content, int senderid)
    {
        // Who is leaving has nothing to do with it any more.
        if (Client is not { State: RoomClientState.InRoom }) return;
        var call = new EventCall(eventcode, content, senderid, Seed, Client.Room!.MasterClient?.ActorNumber == senderid);
        if (call.isFromMC && Array.IndexOf(EventCodesOfMC, call.Code) >= 0) waitingRoom.OnWordOfMC();
        if (Client.IsMasterClient && call.Code == EventCode.ApprovedPlayerAction) call = AsQuestion(call);
        // Whoever hears this is in time after all: the master client has waited for stragglers, or a new one starts over.
        if (call.Code == EventCode.AllPlayersConnected && call.isFromMC) Connection.isLateJoin = Connection.isQuickJoiner = false;
        if (call.Code == EventCode.RollCall)
        {
            RollCall.OnCall(call);
        }
        else if (HasNoTableYet && !CheckIfEventCodeIsAcceptedOnLateGameJoin(call.Code))
        {
            HxDebug.LogSF("In Late Queue... Skipping Event {0}", call.Code);
        }
        else if (Array.IndexOf(EventCodesOfMC, call.Code) >= 0 && !call.isFromMC)
        {
            HxDebug.LogWarningSF("{0} from {1}, who is not the master client, is ignored", call.Code, senderid);
        }
        else if (Network.networkLatency.Value > 0f)
        {
            StartRoutine(DelayedProcessEventCallCoroutine(call));
        }
        else if (call.Code == EventCode.Kaboom)
        {
            Kaboom();
        }
        else if (call.Code == EventCode.ShowSpeechBubble || IsNewcomerAtTheDoor(call))
        {
            // It disturbs nothing at the table, and must not hold up what does.
            ProcessEventCall(call);
        }
        else
        {
            AddEventToQueue(call);
        }
    }

    /// <summary>What the old master client has told, and has not fitted this client's table, is void.</summary>
    internal void ForgetOldMC()
    {
        gameStateManager.ForgetTables();
        eventQueue.ForgetMC();
    }

    /// <summary>
    /// The old master client may have moved before it heard that it leads no more. Nobody takes its word for it now, but the move is made: it is
    /// judged like anybody else's.
    /// </summary>
    private static EventCall AsQuestion(EventCall call) =>
        PlayerActionMessage.TryRead(call.content) is { } move && move.ActorId == call.senderid
            ? call with { eventcode = (byte)EventCode.ValidatePlayerAction, content = move.Action.Text }
            : call;

    /// <summary>While winners are shown the queue rests, and right after them the next hand is dealt: it has to have a seat for whoever came meanwhile.</summary>
    private bool IsNewcomerAtTheDoor(EventCall call) =>
        call.Code == EventCode.CheckCustomPlayerData && IsMasterClient && isGameStarted && SeatedPlayer(call.senderid) is null;

    private void AddEventToQueue(EventCall call)
    {
        if (TakesOwnSeat(call))
        {
            // Whatever this client still waits for, the others have stopped waiting for it.
            WayBack.TellThatTableIsLost(WayBack.NoteLostTable());
            GameController.Instance.LeaveTable();
        }
        else if (gameStateManager.IsWaitingForForcedGameState && call.Code == EventCode.GameStateCheck && GameState.GetTableStateFromBytes(call.content) is { } state)
        {
            eventQueue.Clear();
            gameStateManager.StateHasCome();
            RestoreGameStateFromMasterClient(state, call.seed);
        }
        else if (call.Code == EventCode.LateJoinerBecameMC && Connection.isLateJoin)
        {
            Connection.isLateJoin = false;
        }
        else if (gameStateManager.IsWaitingForForcedGameState && call.Code != EventCode.StartMatch && !IsSucceeding)
        {
            HxDebug.LogSF("Waiting for the master client's table: {0} from {1} is ignored", call.Code, call.senderid);
        }
        else
        {
            Enqueue(call);
        }

        Network.OnEventQueued(eventQueue.Count);
    }

    /// <summary>The master client has given up on the local player.</summary>
    private bool TakesOwnSeat(EventCall call) =>
        call is { Code: EventCode.RemotePlayerLeftRoomWillingly, content: byte[] { Length: > sizeof(int) } bytes } && BitConverter.ToInt32(bytes) == LocalActorId;

    private void Enqueue(EventCall call)
    {
        HxDebug.LogSF("Event {0} from {1} is number {2} in the queue", call.Code, call.senderid, eventQueue.Count + 1);
        if (call.Code is EventCode.ApprovedPlayerAction or EventCode.RefusedPlayerAction)
        {
            if (PlayerActionMessage.TryRead(call.content) is not { } message)
            {
                LogMalformed(call);
                return;
            }

            HxDebug.LogSF("action {0} from {1}", message.Action, message.ActorId);
            if (call.Code == EventCode.RefusedPlayerAction)
            {
                // All that is in the queue builds on a move that never was.
                Approval.OnRefused(message);
                return;
            }

            if (Approval.IsOwnAsMC(message)) return;
            call = call with { content = message };
        }

        eventQueue.Add(call);
    }

    private void ProcessAnyQueuedEvent()
    {
        if (eventQueue.Count == 0 || restoration.IsUnderWay || ActionCard.CardBusy || HeroBaseAbility.IsActing || GameController.Instance.isInFaceoffAnimation) return;
        // What others tell the new master client waits until it is one.
        if (IsSucceeding && !HasWordOfOldMC) return;
        if (eventQueue.TakeNext() is { } call) ProcessEventCall(call);
    }

    private void ProcessEventCall(EventCall call)
    {
        HxDebug.LogSF("OnEventCall: {0}", call.Code);
        if (!ProcessRoomEvent(call) && !tableEvents.Process(call)) LogMalformed(call);
    }

    /// <returns>False when this is none of the events by which the clients keep in step, or its content makes no sense.</returns>
    private bool ProcessRoomEvent(EventCall call)
    {
        switch (call.Code, call.content)
        {
            case (EventCode.StartMatch, byte[] state):
                OnStartMatch(state, call.seed);
                return true;
            case (EventCode.AllPlayersConnected, _):
                OnAllPlayersConnected();
                return true;
            case (EventCode.ValidatePlayerAction, string action):
                if (IsMasterClient) StartRoutine(Approval.ValidatePlayerActionCoroutine(action, call.senderid));
                return true;
            case (EventCode.ApprovedPlayerAction, PlayerActionMessage approved):
                Approval.OnApproved(approved);
                return true;
            case (EventCode.MasterClientChanged, _):
                if (isGameStarted) Approval.AskNewMC();
                return true;
            case (EventCode.GameStateCheck, _) when GameState.GetTableStateFromBytes(call.content) is { } state:
                OnGameStateCheck(state, call.seed);
                return true;
            case (EventCode.CurrentPlayerQuickJoiner, IReadOnlyDictionary<string, object?> check):
                return OnCurrentPlayerQuickJoiner(check, call.seed);
            case (EventCode.ForceRestoreGameState, _) when GameState.GetTableStateFromBytes(call.content) is { } state:
                RestoreGameStateFromMasterClient(state, call.seed);
                return true;
            case (EventCode.RollCalled, int[] present):
                RollCall.OnSettled(present);
                return true;
            case (EventCode.CheckCustomPlayerData, _):
                if (IsMasterClient && PlayerWithActorId(call.senderid) is { } newcomer) HeroApproval.OnAsked(newcomer);
                return true;
            case (EventCode.ApprovedCustomPlayerData, int[] { Length: 3 } approved):
                HeroApproval.OnApproved(approved[0], (byte)approved[1], approved[2]);
                return true;
            case (EventCode.LastPlayerDataWasApproved, _):
                if (IsMasterClient || call.isFromMC) playersRoomConectionManager.OnWaitedForLastPlayerToGetHeroApproved();
                return true;
            case (EventCode.ReadyToStartGame, _):
                if (IsMasterClient) playersRoomConectionManager.IncrementPlayersReadyToStart();
                return true;
            case (EventCode.WinchesterCrosshairPositionUpdate, _):
                return true;
            default:
                return false;
        }
    }

    private void OnAllPlayersConnected()
    {
        // The last word of a master client who is gone. This one prepares the table itself, in its own time.
        if (IsMasterClient) return;
        // A new master client starts over, and may have approved this player before it says so.
        if (Seats.GetActorIdToSelectedHeroIdDictionary(includingLateJoiners: true).GetValueOrDefault(LocalActorId, (byte)Hero.UNKNOWN) != (byte)Hero.UNKNOWN) return;
        playersRoomConectionManager.InitFSM();
        playersRoomConectionManager.AllPlayersConnectedSendCustomPlayerData();
    }

    private static void LogMalformed(EventCall call)
    {
        if (Enum.IsDefined(call.Code) && call.Code is not (EventCode.Kaboom or EventCode.DoAbility or EventCode.LateJoinerBecameMC))
        {
            HxDebug.LogErrorSF("{0} from {1} makes no sense and is ignored", call.Code, call.senderid);
        }
        else
        {
            HxDebug.LogError("We do not understand eventcode " + call.eventcode.ToString(GameCulture.Numbers));
        }
    }

    private IEnumerator DelayedProcessEventCallCoroutine(EventCall call)
    {
        yield return Wait.Seconds(Network.networkLatency.Value);
        AddEventToQueue(call);
    }
}
