using Faceoff.Online.Protocol.Rooms;

namespace Faceoff.GameCore.Multiplayer;

/// <summary>
/// The table's link to the room where the other players are: it hears the room service and the other members, and passes on what each of its parts has to
/// know. What it keeps of a hand is in <see cref="MoveApproval"/> and <see cref="Multiplayer.RollCall"/>, what of a stay in a room in
/// <see cref="EventQueue"/>, <see cref="TableEvents"/> and <see cref="Multiplayer.SeatRequests"/>: each of them ends with its time. All other parts stay.
/// </summary>
public sealed partial class MultiplayerManager : HxInstanceMB<MultiplayerManager>
{
    /// <summary>
    /// By then every broken line has been noticed by the service, and by its own player. Whoever is still silent has a game that is stuck, and the others
    /// can go on.
    /// </summary>
    internal static readonly float PatienceWithTheSilent = (float)RoomHubNames.LongestSilence.TotalSeconds + 3f;

    private const double TimeToNotePlace = 5;

    private readonly RoomChoice roomChoice = new();
    private readonly WaitingRoom waitingRoom = new();
    private readonly Succession succession = new();
    private double placeNotedAt;

    /// <summary>The room service; none at a table without a room. One that is replaced falls silent, as nobody dispatches it any more.</summary>
    public RoomClient? Client
    {
        get;
        set
        {
            field = value;
            if (value is not null) Listen(value);
        }
    }

    /// <summary>Neither at a table with others nor on the way to one.</summary>
    public static bool IsAway => InstanceIfAny is not { Stay.Phase: not StayPhase.Away };

    /// <summary>On the way to a room.</summary>
    public bool IsConnecting => Stay.Phase == StayPhase.Looking;

    /// <summary>In a room. False at the table of a tutorial.</summary>
    public bool IsPlayingMultiplayer => Stay.Phase >= StayPhase.Gathering;

    /// <summary>The room's game has begun on this client, and its table is still there, also while the player leaves it.</summary>
    public bool isGameStarted => Stay.Phase >= StayPhase.CatchingUp && GameController.InstanceIfAny is { pokerTable: not null };

    /// <summary>Where the player is between the menus and a table.</summary>
    internal Stay Stay { get; private set; } = new();

    public PlayersRoomConectionManager playersRoomConectionManager { get; } = new();

    internal Gathering Gathering { get; } = new();

    /// <summary>Whether this client has the last word on the table. Nobody listens any more to one who is leaving.</summary>
    public bool IsMasterClient => Client is { IsMasterClient: true, State: RoomClientState.InRoom } && !IsSucceeding;

    /// <summary>The seats of the table that the player has chosen.</summary>
    public static byte MaxPlayersInRoom => MenuManager.Instance.currentTableData!.numSeats;

    private static ConnectionData Connection => PlayerData.connectionData;

    /// <summary>The room has chosen this client for its master client, but it doesn't lead yet.</summary>
    internal bool IsSucceeding => succession.IsUnderWay;

    internal int LocalActorId => Client!.LocalPlayer.ActorNumber;

    public RoomPlayer? PlayerWithActorId(int actorId) => Client?.Room?.PlayerWithActorNumber(actorId);

    /// <summary>Whether a human is in the room now. One who has dropped out may still have a place there.</summary>
    public bool IsHere(int actorId) => PlayerWithActorId(actorId) is { IsInactive: false };

    /// <summary>Whether somebody is gone from the room that this client is in.</summary>
    public bool HasLeft(int actorId) => Client?.Room is not null && !IsHere(actorId);

    /// <summary>Tells every other member of the room.</summary>
    public void RaiseEvent(EventCode eventCode, object? data = null) => RaiseEvent(eventCode, data, comesBack: false);

    /// <summary>Tells the others something on which chips depend, and before that what the player takes home then.</summary>
    internal void Declare(EventCode eventCode, object? data = null)
    {
        GameController.Instance.MoneyIfAny?.Keep();
        Say(eventCode, data);
    }

    /// <summary>Tells the others something that comes back: so this client knows that it was passed on, and the service counts it.</summary>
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
        // A killed game counts the time to come back from what it has noted last.
        if (Clock.RealTime - placeNotedAt > TimeToNotePlace) KeepPlace();
        if (Stay.Phase == StayPhase.Playing && isGameStarted && Client is { State: RoomClientState.InRoom }) RollCall.AnswerIfWon();
    }

    protected override void OnDestroy()
    {
        Client?.Dispose();
        Client = null;
    }

    /// <summary>Whoever is gone from a tournament from now on can come back.</summary>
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
