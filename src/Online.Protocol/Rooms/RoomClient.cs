using Faceoff.Online.Protocol.Rooms.Messages;

namespace Faceoff.Online.Protocol.Rooms;

/// <summary>
/// The game's way into the rooms. What it hears from the service it takes in only during <see cref="Dispatch"/>, message by message:
/// the visible state changes, then the report comes. What the game itself sets holds at once.
/// </summary>
public sealed partial class RoomClient(IRoomNetwork network, TimeProvider clock) : IDisposable
{
    // More than a table says while the game stands still.
    private const int MostAtOnce = 1000;

    private static readonly TimeSpan AnswerTimeout = TimeSpan.FromSeconds(10);

    private IRoomConnection? connection;
    private RoomClientState state;
    private RoomClientState stateBefore;
    private long stateSince;

    public event Action? ConnectedToMaster;

    /// <summary>The connection is gone, for whatever reason, or never came about.</summary>
    public event Action? Disconnected;

    public event Action? LobbyEntered;

    /// <summary>Follows every <see cref="LobbyEntered"/>, also when nothing changed, and every change after that.</summary>
    public event Action? RoomListUpdated;

    public event Action? RoomEntered;

    /// <summary>Joining or rejoining a room failed: a code of <see cref="RoomRefusal"/> and its reason.</summary>
    public event Action<int, string>? JoinFailed;

    public event Action<int, string>? CreateFailed;

    public event Action? RoomLeft;

    /// <summary>Another player took a place, or came back to it.</summary>
    public event Action<RoomPlayer>? PlayerEntered;

    /// <summary>Another player left or dropped out. One whose place is kept is still in the list, and inactive.</summary>
    public event Action<RoomPlayer>? PlayerLeft;

    public event Action<RoomPlayer>? MasterClientSwitched;

    /// <summary>Another player raised an event: its code, its content and the sender's actor number.</summary>
    public event Action<byte, object?, int>? EventReceived;

    /// <summary>The account session that says who the player is. Set it before connecting.</summary>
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

    /// <summary>The rooms are in this very process.</summary>
    public bool EndsWithGame => network.EndsWithGame;

    /// <summary>What the service calls this connection, or the last one.</summary>
    public string Line { get; private set; } = "";

    /// <summary>How many events that come back this game has raised in its room. The service counts those that it has passed on.</summary>
    public int WordsSent { get; private set; }

    /// <summary>How many of them are known to have been passed on. Those to rooms in this very process always are.</summary>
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

    /// <summary>The player's game on another machine has ended the last stay in a room: nobody has two seats.</summary>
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

    /// <summary>Lets the room know at once that this game has gone. Nobody is left here to be told.</summary>
    public void Dispose()
    {
        connection?.Close();
        connection = null;
    }

    /// <summary>Takes in what has arrived. Call it once a frame, before the game's own step.</summary>
    public void Dispatch()
    {
        var current = connection;
        // A report may end this connection and start another, which waits for the next frame.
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
                // Not the service we know: nothing it says can be relied on.
                Disconnect();
                break;
        }
    }

    /// <summary>A room that changes keeps its place, a new one comes last.</summary>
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
