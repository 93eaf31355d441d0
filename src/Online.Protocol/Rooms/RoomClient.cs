using Faceoff.Online.Protocol.Rooms.Messages;

namespace Faceoff.Online.Protocol.Rooms;

/// <summary>
/// The game's way into the rooms. <see cref="Dispatch"/> handles the service's messages one by one: first the properties here change, then the event
/// is raised. What the game itself sets changes at once.
/// </summary>
public sealed partial class RoomClient(IRoomNetwork network, TimeProvider clock) : IDisposable
{
    // The most messages that one frame handles: more than a table sends while the game stands still.
    private const int MostAtOnce = 1000;

    private static readonly TimeSpan AnswerTimeout = TimeSpan.FromSeconds(10);

    private IRoomConnection? connection;
    private RoomClientState state;
    private RoomClientState stateBefore;
    private long stateSince;

    public event Action? ConnectedToMaster;

    /// <summary>The connection has ended, for whatever reason, or could not be opened.</summary>
    public event Action? Disconnected;

    public event Action? LobbyEntered;

    /// <summary>The list of rooms has changed, or has arrived after <see cref="LobbyEntered"/>.</summary>
    public event Action? RoomListUpdated;

    public event Action? RoomEntered;

    /// <summary>Joining or rejoining a room failed: a code of <see cref="RoomRefusal"/> and its reason.</summary>
    public event Action<int, string>? JoinFailed;

    public event Action<int, string>? CreateFailed;

    public event Action? RoomLeft;

    /// <summary>Another player has joined or rejoined the room.</summary>
    public event Action<RoomPlayer>? PlayerEntered;

    /// <summary>Another player has left or was disconnected. If the place is kept, the player is still in the list, and inactive.</summary>
    public event Action<RoomPlayer>? PlayerLeft;

    public event Action<RoomPlayer>? MasterClientSwitched;

    /// <summary>An event has arrived, from another player or as an echo: its code, its content, and the sender's actor number.</summary>
    public event Action<byte, object?, int>? EventReceived;

    /// <summary>The token of the account session, which tells the service who the player is. Set it before connecting.</summary>
    public string SessionToken { get; set; } = "";

    /// <summary>The name that the others see. It goes out with the next join.</summary>
    public string NickName
    {
        get => LocalPlayer.NickName;
        set => LocalPlayer.NickName = value;
    }

    /// <summary>How long the connection lives while the game does not run its frames.</summary>
    public TimeSpan BackgroundTimeout { get; set; } = TimeSpan.FromSeconds(10);

    public RoomPlayer LocalPlayer { get; } = new();

    /// <summary>What the lobby last showed.</summary>
    public IReadOnlyList<ListedRoom> Rooms { get; private set; } = [];

    /// <summary>Whether the rooms are in the game's own process, and end with it.</summary>
    public bool EndsWithGame => network.EndsWithGame;

    /// <summary>The service's id for this connection, or for the last one.</summary>
    public string Line { get; private set; } = "";

    /// <summary>The number of events with an echo that this client has sent to its room.</summary>
    public int WordsSent { get; private set; }

    /// <summary>How many of the <see cref="WordsSent"/> were echoed, so that the others have them, too. Rooms in the game's own process lose none.</summary>
    public int WordsHeard
    {
        get => EndsWithGame ? WordsSent : field;
        private set;
    }

    /// <summary>Null outside a room.</summary>
    public JoinedRoom? Room { get; private set; }

    public RoomClientState State
    {
        get => state;
        private set
        {
            stateBefore = state;
            state = value;
            stateSince = clock.GetTimestamp();
        }
    }

    public string Protocol => network.Protocol;

    public bool IsConnected => State is not (RoomClientState.Disconnected or RoomClientState.Connecting);

    /// <summary>Whether the last connection ended because the player has taken a seat elsewhere: nobody has two.</summary>
    public bool IsSeatedElsewhere { get; private set; }

    /// <summary>Connected, and no request is under way.</summary>
    public bool IsConnectedAndReady => IsConnected && !IsWaiting;

    /// <summary>Connected, and in no room.</summary>
    public bool IsOnMasterServer => IsConnected && Room is null;

    public bool IsInRoom => Room is not null;

    public bool IsMasterClient => LocalPlayer.IsMasterClient;

    private bool IsWaiting => State
        is RoomClientState.Connecting or RoomClientState.EnteringLobby or RoomClientState.CreatingRoom
        or RoomClientState.JoiningRoom or RoomClientState.LeavingRoom;

    /// <summary>Closes the connection, so that the room knows at once that this game has ended. Raises no event.</summary>
    public void Dispose()
    {
        connection?.Close();
        connection = null;
    }

    /// <summary>Takes in what has arrived. Call it once a frame, before the game's own step.</summary>
    public void Dispatch()
    {
        var current = connection;
        // An event's listener may end this connection and open another, which waits for the next frame.
        for (var left = MostAtOnce; left > 0 && current is not null && connection == current; left--)
        {
            var isClosed = current.IsClosed;
            if (current.TryReceive(out var bytes)) TakeIn(RoomMessage.FromBytes(bytes));
            else if (isClosed || (IsWaiting && clock.GetElapsedTime(stateSince) > AnswerTimeout)) Disconnect();
            else return;
        }
    }

    private void TakeIn(RoomMessage? message)
    {
        switch (message)
        {
            case SignedIn signedIn:
                (LocalPlayer.UserId, Line) = (signedIn.UserId, signedIn.Line);
                State = RoomClientState.ConnectedToMaster;
                ConnectedToMaster?.Invoke();
                break;
            case Refused refused:
                TakeIn(refused);
                break;
            case Messages.LobbyEntered:
                State = RoomClientState.InLobby;
                LobbyEntered?.Invoke();
                break;
            case RoomList list:
                Rooms = list.Rooms;
                RoomListUpdated?.Invoke();
                break;
            case RoomListChange change:
                Rooms = Change(Rooms, change);
                RoomListUpdated?.Invoke();
                break;
            case Messages.RoomEntered entered:
                Room = new JoinedRoom(entered, LocalPlayer);
                WordsSent = WordsHeard = 0;
                State = RoomClientState.InRoom;
                RoomEntered?.Invoke();
                break;
            case Messages.RoomLeft:
                ForgetRoom();
                State = RoomClientState.ConnectedToMaster;
                RoomLeft?.Invoke();
                break;
            case not null when Room is not null:
                TakeIn(message, Room);
                break;
            default:
                // The message makes no sense here: nothing from this service can be relied on.
                Disconnect();
                break;
        }
    }

    /// <summary>Changes the list of rooms: a changed room keeps its place, a new one comes last.</summary>
    private static List<ListedRoom> Change(IReadOnlyList<ListedRoom> rooms, RoomListChange change)
    {
        var changed = new OrderedDictionary<string, ListedRoom>();
        foreach (var room in rooms.Concat(change.Changed)) changed[room.Name] = room;
        foreach (var name in change.Gone) changed.Remove(name);
        return [.. changed.Values];
    }

    private void TakeIn(Refused refused)
    {
        var asked = State;
        if (asked is not (RoomClientState.CreatingRoom or RoomClientState.JoiningRoom))
        {
            IsSeatedElsewhere = refused.Code == RoomRefusal.SeatedElsewhere;
            Disconnect();
            return;
        }

        State = stateBefore;
        (asked == RoomClientState.JoiningRoom ? JoinFailed : CreateFailed)?.Invoke(refused.Code, refused.Reason);
    }

    private void TakeIn(RoomMessage message, JoinedRoom room)
    {
        switch (message)
        {
            case RoomEvent raised:
                if (raised.Sender == LocalPlayer.ActorNumber) WordsHeard++;
                EventReceived?.Invoke(raised.Code, raised.Content, raised.Sender);
                break;
            case RoomProperty changed:
                room.Change(changed.Key, changed.Value);
                break;
            case PlayerProperties changed:
                room.PlayerWithActorNumber(changed.ActorNumber)?.Change(changed.Changed);
                break;
            case Messages.PlayerEntered entered:
                var newcomer = room.Enter(entered.Player);
                PlayerEntered?.Invoke(newcomer);
                break;
            case Messages.PlayerLeft left when room.PlayerWithActorNumber(left.ActorNumber) is { } player:
                player.IsInactive = left.MayReturn;
                if (!left.MayReturn) room.Remove(player);
                PlayerLeft?.Invoke(player);
                break;
            case PlaceExpired expired when room.PlayerWithActorNumber(expired.ActorNumber) is { } player:
                room.Remove(player);
                break;
            case MasterClient switched:
                room.SetMasterClient(switched.ActorNumber);
                if (room.MasterClient is { } master) MasterClientSwitched?.Invoke(master);
                break;
        }
    }

    private void ForgetRoom()
    {
        Room = null;
        LocalPlayer.ActorNumber = 0;
        LocalPlayer.IsMasterClient = false;
    }
}
