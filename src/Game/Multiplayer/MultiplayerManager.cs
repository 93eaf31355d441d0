using Faceoff.Online.Protocol.Rooms;

namespace Faceoff.GameCore.Multiplayer;

/// <summary>
/// Connects the table with its room: receives what the room service and the other members send, and passes it on to the objects that handle it. Some of these
/// are replaced with each hand (<see cref="MoveApproval"/>, <see cref="Multiplayer.RollCall"/>), some with each stay in a room (<see cref="EventQueue"/>,
/// <see cref="TableEvents"/>, <see cref="Multiplayer.SeatRequests"/>). All others stay the same.
/// </summary>
public sealed partial class MultiplayerManager : HxInstanceMB<MultiplayerManager>
{
    /// <summary>Seconds to wait for a silent member: a little longer than the service needs to notice a broken connection.</summary>
    internal static readonly float PatienceWithTheSilent = (float)RoomHubNames.LongestSilence.TotalSeconds + 3f;

    private const double TimeToNotePlace = 5;

    private readonly RoomChoice roomChoice = new();
    private readonly WaitingRoom waitingRoom = new();
    private readonly Succession succession = new();
    private double placeNotedAt;

    /// <summary>
    /// The client of the room service; null if there is no service. The events of a replaced client need no unsubscribing, as its Dispatch is no longer called.
    /// </summary>
    public RoomClient? Client
    {
        get;
        set
        {
            field = value;
            if (value is not null) Listen(value);
        }
    }

    /// <summary>Whether the player is neither in a room nor on the way to one.</summary>
    public static bool IsAway => InstanceIfAny is not { Stay.Phase: not StayPhase.Away };

    /// <summary>Whether the player is on the way to a room.</summary>
    public bool IsConnecting => Stay.Phase == StayPhase.Looking;

    /// <summary>Whether the player is in a room; false at a tutorial's table.</summary>
    public bool IsPlayingMultiplayer => Stay.Phase >= StayPhase.Gathering;

    /// <summary>Whether the room's game has begun on this client. Still true while the player is leaving, as long as the table exists.</summary>
    public bool isGameStarted => Stay.Phase >= StayPhase.CatchingUp && GameController.InstanceIfAny is { pokerTable: not null };

    /// <summary>Where the player is on the way from the menus to a table and back.</summary>
    internal Stay Stay { get; private set; } = new();

    public PlayersRoomConectionManager playersRoomConectionManager { get; } = new();

    internal Gathering Gathering { get; } = new();

    /// <summary>Whether this client is the master client, and neither leaving the room nor still taking over.</summary>
    public bool IsMasterClient => Client is { IsMasterClient: true, State: RoomClientState.InRoom } && !IsSucceeding;

    /// <summary>The number of seats at the table that the player has chosen.</summary>
    public static byte MaxPlayersInRoom => MenuManager.Instance.currentTableData!.numSeats;

    private static ConnectionData Connection => PlayerData.connectionData;

    /// <summary>Whether the service has chosen this client as the new master client, but it has not taken over yet.</summary>
    internal bool IsSucceeding => succession.IsUnderWay;

    internal int LocalActorId => Client!.LocalPlayer.ActorNumber;

    public RoomPlayer? PlayerWithActorId(int actorId) => Client?.Room?.PlayerWithActorNumber(actorId);

    /// <summary>Whether a human is connected to the room now. The room may keep a place for a disconnected one.</summary>
    public bool IsHere(int actorId) => PlayerWithActorId(actorId) is { IsInactive: false };

    /// <summary>Whether a player has left this client's room or is disconnected; false without a room.</summary>
    public bool HasLeft(int actorId) => Client?.Room is not null && !IsHere(actorId);

    /// <summary>Sends an event to all other members of the room.</summary>
    public void RaiseEvent(EventCode eventCode, object? data = null) => RaiseEvent(eventCode, data, comesBack: false);

    /// <summary>Sends an event that affects chips. First tells the room how many chips the local player would take home by leaving now.</summary>
    internal void Declare(EventCode eventCode, object? data = null)
    {
        GameController.Instance.MoneyIfAny?.Keep();
        Say(eventCode, data);
    }

    /// <summary>Sends an event to all other members, and has the service echo it. The echo shows that the event has arrived.</summary>
    internal void Say(EventCode eventCode, object? data) => RaiseEvent(eventCode, data, comesBack: true);

    private void RaiseEvent(EventCode eventCode, object? data, bool comesBack)
    {
        HxDebug.LogSF("Sending event {0}", eventCode);
        if (!Client!.RaiseEvent((byte)eventCode, data, comesBack)) HxDebug.LogErrorSF("Could not send {0}", eventCode);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        if (!IsAlive) return;
        this.Hear(NotificationType.ConnectivityChange, OnConnectivityChange);
        this.Hear(NotificationType.MatchStart, _ => roomChoice.OnTableFound());
        Object.Add<RoomDebugView>();
        var services = OnlineServices.Instance;
        if (services.IsConnected) Client = new(services.Rooms, TimeProvider.System);
    }

    protected override void OnUpdate()
    {
        Client?.Dispatch();
        ProcessAnyQueuedEvent();
        SeatRequests.Answer();
        // Every few seconds, store which tournament the player is in, so that he or she can return to it even if the program is killed.
        if (Clock.RealTime - placeNotedAt > TimeToNotePlace) KeepPlace();
        if (Stay.Phase == StayPhase.Playing && isGameStarted && Client is { State: RoomClientState.InRoom }) RollCall.AnswerIfWon();
    }

    protected override void OnDestroy()
    {
        Client?.Dispose();
        Client = null;
    }

    /// <summary>Stores the place in a tournament to which the player could reconnect.</summary>
    private void KeepPlace()
    {
        placeNotedAt = Clock.RealTime;
        if (Stay.Phase == StayPhase.ComingBack) KeptPlace.Keep(Stay.Room, MenuManager.Instance.currentTableData!);
        else if (Stay.Phase is StayPhase.CatchingUp or StayPhase.Playing) GameController.Instance.MoneyIfAny?.Stake.KeepPlace();
    }

    private void Listen(RoomClient room)
    {
        room.ConnectedToMaster += OnConnectedToMaster;
        room.Disconnected += OnDisconnected;
        room.LobbyEntered += OnJoinedLobby;
        room.RoomListUpdated += OnRoomListUpdated;
        room.JoinFailed += OnJoinRoomFailed;
        room.CreateFailed += OnCreateRoomFailed;
        room.RoomEntered += OnJoinedRoom;
        room.RoomLeft += OnGoodbyeAnswered;
        room.PlayerEntered += OnPlayerEnteredRoom;
        room.PlayerLeft += OnPlayerLeftRoom;
        room.MasterClientSwitched += OnMasterClientSwitched;
        room.EventReceived += OnEventCall;
    }
}
