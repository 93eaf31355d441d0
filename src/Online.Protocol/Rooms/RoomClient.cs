using Faceoff.Online.Protocol.Rooms.Messages;

namespace Faceoff.Online.Protocol.Rooms;

/// <summary>
/// The game's connection to the rooms. <see cref="Dispatch"/> handles the service's messages one by one: for each, it first changes the properties of this
/// class, and then raises the event. Properties that the game itself sets have their new values at once.
/// </summary>
public sealed partial class RoomClient(IRoomNetwork network, TimeProvider clock) : IDisposable
{
    // The most messages handled in one frame: a flood of them must not freeze the game. A normal backlog is smaller.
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

    /// <summary>An event or an echo has arrived: its code, its content and the sender's actor number.</summary>
    public event Action<byte, object?, int>? EventReceived;

    /// <summary>The token of the account session. Set it before connecting.</summary>
    public string SessionToken { get; set; } = "";

    /// <summary>The name that the others see. A new name is sent when the player joins the next room.</summary>
    public string NickName
    {
        get => LocalPlayer.NickName;
        set => LocalPlayer.NickName = value;
    }

    /// <summary>How long the connection stays open while the game is not running its frames.</summary>
    public TimeSpan BackgroundTimeout { get; set; } = TimeSpan.FromSeconds(10);

    public RoomPlayer LocalPlayer { get; } = new();

    /// <summary>The lobby's last list of rooms.</summary>
    public IReadOnlyList<ListedRoom> Rooms { get; private set; } = [];

    /// <summary>Whether the rooms are in the game's own process.</summary>
    public bool EndsWithGame => network.EndsWithGame;

    /// <summary>The service's id for this connection, or for the last one.</summary>
    public string Line { get; private set; } = "";

    /// <summary>The number of events that this client has sent to its room with a request for an echo.</summary>
    public int WordsSent { get; private set; }

    /// <summary>
    /// The number of this client's events that the service has echoed. If the service runs in the game's own process, this number always equals
    /// <see cref="WordsSent"/>.
    /// </summary>
    public int WordsHeard
    {
        get => EndsWithGame ? WordsSent : field;
        private set;
    }

    /// <summary>The player's room; null for none.</summary>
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

    /// <summary>Whether the last connection ended because the player took a seat elsewhere: nobody can have two.</summary>
    public bool IsSeatedElsewhere { get; private set; }

    /// <summary>Whether the client is connected, and no request waits for its answer.</summary>
    public bool IsConnectedAndReady => IsConnected && !IsWaiting;

    /// <summary>Whether the client is connected, but in no room.</summary>
    public bool IsOnMasterServer => IsConnected && Room is null;

    public bool IsInRoom => Room is not null;

    public bool IsMasterClient => LocalPlayer.IsMasterClient;

    private bool IsWaiting => State
        is RoomClientState.Connecting or RoomClientState.EnteringLobby or RoomClientState.CreatingRoom
        or RoomClientState.JoiningRoom or RoomClientState.LeavingRoom;

    /// <summary>Closes the connection, so that the room knows at once that this player's client has ended. Raises no event.</summary>
    public void Dispose()
    {
        connection?.Close();
        connection = null;
    }

    /// <summary>Handles the messages that have arrived. To be called once a frame, before the game's own step.</summary>
    public void Dispatch()
    {
        var current = connection;
        // Stop if a listener has closed or replaced the connection.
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
                // The message is damaged, or is one that only players in a room may get. The service is faulty: disconnect.
                Disconnect();
                break;
        }
    }

    /// <summary>Changed rooms keep their place in the list, new ones come last.</summary>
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
