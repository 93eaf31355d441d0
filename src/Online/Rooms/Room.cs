using Faceoff.Online.Hosting;
using Faceoff.Online.Protocol.Rooms;
using Faceoff.Online.Protocol.Rooms.Messages;

namespace Faceoff.Online.Rooms;

/// <summary>
/// The rules of one room: who has a place, who is master client, and which messages each member gets in which order. Uses no network and no threads: the caller
/// passes in one message at a time.
/// </summary>
/// <param name="send">Sends a message to a connection. Messages have to arrive in the order of the calls.</param>
/// <param name="places">Limits how many players from one IP address can be in rooms at a time.</param>
/// <param name="anyoneMayLead">Whether members may make themselves master client, as a tool for developers.</param>
/// <param name="payments">Notes how many hands have been paid out at the room's table.</param>
public sealed class Room(string name, Action<string, byte[]> send, TimeProvider clock, Places places, Func<bool>? anyoneMayLead = null, Payments? payments = null)
{
    // The most memory for the properties of a room, and for those of a player. A table needs three kilobytes, and a player one.
    private const int MostBytes = 16 * 1024;
    private const int MostPlayerBytes = 4 * 1024;

    // The most bytes of a room's properties in the lobby's list.
    private const int MostListedBytes = 256;

    private const int LongestName = 100;

    // The longest time for which a disconnected player's place is kept, as even an empty room takes up memory.
    private static readonly TimeSpan LongestAbsence = TimeSpan.FromMinutes(10);

    // How long a master client may wait for other players before the first hand. A game waits once, for five seconds. A master client that waits much longer,
    // or again, keeps the others from playing, and is replaced.
    private static readonly TimeSpan LongestWait = TimeSpan.FromSeconds(10);

    // How long a genuine client waits for others in a new room, at least. If a client begins to play alone before that, the lobby doesn't list its room yet:
    // the client may be a fake.
    private static readonly TimeSpan ShortestWait = TimeSpan.FromSeconds(4);

    // How long the master client of a listed room can be silent. It sends each move, and none takes longer.
    private static readonly TimeSpan LongestTurn = TimeSpan.FromSeconds(90);

    // Limits how fast new members can enter: the others get a message about each, and may have slow connections.
    private readonly AskingPace arrivals = new(clock, atOnce: 20, TimeSpan.FromSeconds(1));

    private readonly List<Member> members = [];
    private readonly Dictionary<string, object?> properties = [];
    private string[] listedProperties = [];
    private byte playerLimit;
    private TimeSpan placeKept;
    private bool isHidden;
    private int lastActorNumber;
    private Member? master;
    private long openedAt;
    private long leadsSince;
    private long lastHeard;
    private ListedRoom? listing;
    private bool hasNews;

    /// <summary>Whether the room has members, including disconnected ones whose place it keeps.</summary>
    public bool IsOpen => members.Count > 0;

    public IReadOnlyList<string> Connections => [.. members.Select(static member => member.Connection).OfType<string>()];

    /// <summary>Whether the lobby lists the room: only if the room isn't hidden, and its master client seems to run the game properly.</summary>
    private bool IsListed => master is not null && !isHidden && properties.GetValueOrDefault(ListedRoom.IsWaitingForPlayers) switch
    {
        true => !IsWaitOver,
        false when lastActorNumber == 1 && clock.GetElapsedTime(openedAt, lastHeard) < ShortestWait => false,
        _ => clock.GetElapsedTime(lastHeard) <= LongestTurn,
    };

    private bool IsWaitingForPlayers => properties.GetValueOrDefault(ListedRoom.IsWaitingForPlayers) is true;

    private bool IsWaitOver => clock.GetElapsedTime(leadsSince) > LongestWait;

    private bool PropertiesFit =>
        RoomValue.SizeOf(properties) <= MostBytes && RoomValue.LengthOf(PropertiesForLobby()) <= MostListedBytes;

    /// <returns>Whether the visitor has a place in the room after the message.</returns>
    public bool Receive(Visitor visitor, RoomMessage? message)
    {
        var sender = MemberOn(visitor.Connection);
        var refusal = (message, sender) switch
        {
            (CreateRoom create, null) when !CanBeMember(create.NickName, create.PlayerProperties) => RoomRefusal.BadRequest,
            (JoinRoom join, null) when !CanBeMember(join.NickName, join.PlayerProperties) => RoomRefusal.BadRequest,
            (CreateRoom create, null) => Open(visitor, create),
            (JoinRoom join, null) => IsOpen ? Join(visitor, join) : RoomRefusal.NoSuchRoom,
            (_, null) => RoomRefusal.PlaceExpired,
            _ => Act(sender, message),
        };
        if (refusal != 0) Send(visitor.Connection, new Refused(refusal, Reason(refusal)));
        if (sender == master) lastHeard = clock.GetTimestamp();
        ListIfDue();
        return MemberOn(visitor.Connection) is not null;
    }

    /// <summary>Handles a broken connection: the place is kept for a while, or given up.</summary>
    public void Lose(string connection)
    {
        if (MemberOn(connection) is { } lost) Drop(lost);
    }

    /// <summary>How long a disconnected player can return; zero if the player has no place.</summary>
    public TimeSpan TimeToReturn(string userId) => members.Exists(member => member.UserId == userId) ? placeKept : TimeSpan.Zero;

    /// <summary>Whether the player has a place, and is connected.</summary>
    public bool Seats(string userId) => members.Exists(member => member.UserId == userId && member.Connection is not null);

    /// <summary>Disconnects a player who enters another room, or this room over a new connection.</summary>
    public void SendOut(string userId)
    {
        if (members.Find(member => member.UserId == userId) is not { Connection: { } connection } member) return;
        Drop(member);
        Send(connection, new Refused(RoomRefusal.SeatedElsewhere, "The player has come in from elsewhere."));
    }

    /// <summary>Returns whether the room's entry in the lobby has changed since the last call.</summary>
    /// <param name="news">The new entry; null if the lobby must not show the room.</param>
    public bool TakeNews(out ListedRoom? news)
    {
        news = listing;
        var had = hasNews;
        hasNews = false;
        return had;
    }

    /// <summary>Gives up expired places, and replaces an idle master client. To be called every second.</summary>
    public void LookAround()
    {
        ExpirePlaces();
        if (IsWaitingForPlayers && IsWaitOver) ReplaceIdleMaster();
        ListIfDue();
    }

    private void ExpirePlaces()
    {
        if (!members.Exists(static member => member.Connection is null)) return;
        foreach (var member in members.FindAll(member => member.Connection is null && clock.GetElapsedTime(member.LostAt) >= placeKept))
            GiveUpPlace(member);
    }

    private void ReplaceIdleMaster()
    {
        if (master is not { Connection: { } connection } idle || !members.Exists(member => member != idle && member.Connection is not null)) return;
        Forget(idle);
        Send(connection, new Refused(RoomRefusal.PlaceExpired, "Others have waited too long for the table."));
        SayGoodbye(idle, mayReturn: false);
    }

    private Member? MemberOn(string connection)
    {
        foreach (var member in members)
        {
            if (member.Connection == connection) return member;
        }

        return null;
    }

    private static bool CanBeMember(string nickName, IReadOnlyDictionary<string, object?> playerProperties) =>
        nickName.Length <= LongestName && RoomValue.SizeOf(playerProperties) <= MostPlayerBytes;

    private static string Reason(int refusal) => refusal switch
    {
        RoomRefusal.NoSuchRoom => "There is no such room.",
        RoomRefusal.Full => "The room is full.",
        RoomRefusal.Hidden => "The room takes no newcomers.",
        RoomRefusal.PlaceExpired => "The place in the room is gone.",
        _ => "The request makes no sense.",
    };

    private int Open(Visitor visitor, CreateRoom create)
    {
        if (lastActorNumber > 0 || create.PlayerLimit is 0 or > RoomOptions.MostPlaces || create.PlaceKeptMilliseconds < 0 || create.PlaceKeptMilliseconds > LongestAbsence.TotalMilliseconds)
            return RoomRefusal.BadRequest;
        properties.Change(create.Properties);
        listedProperties = [.. create.ListedProperties.Distinct()];
        if (!PropertiesFit || listedProperties.Sum(static name => name.Length) > MostListedBytes) return RoomRefusal.BadRequest;
        if (places.Take(visitor.Address) is not { } place) return RoomRefusal.Full;
        playerLimit = create.PlayerLimit;
        placeKept = TimeSpan.FromMilliseconds(create.PlaceKeptMilliseconds);
        openedAt = clock.GetTimestamp();
        Enter(visitor, new Member(++lastActorNumber, visitor.UserId, place), create.NickName, create.PlayerProperties);
        return 0;
    }

    private int Join(Visitor visitor, JoinRoom join)
    {
        // The player's old connection may still be open, as after a restart of the game: close it.
        SendOut(visitor.UserId);
        if (!IsOpen) return RoomRefusal.NoSuchRoom;

        var member = members.Find(member => member.UserId == visitor.UserId);
        if (join.IsReturn && member is null) return RoomRefusal.PlaceExpired;
        if (!join.IsReturn)
        {
            if (isHidden) return RoomRefusal.Hidden;
            if (members.Count - (member is null ? 0 : 1) >= playerLimit || !arrivals.Allows(name)) return RoomRefusal.Full;
        }

        // Take the new place before giving up the old one: if none is free, the player keeps the old one.
        if (places.Take(visitor.Address) is not { } place) return RoomRefusal.Full;
        if (join.IsReturn)
        {
            member!.MoveTo(place);
        }
        else
        {
            // The player joins as a new member: give up the old place, and with it the seat at the table.
            if (member is not null) GiveUpPlace(member);
            member = new Member(++lastActorNumber, visitor.UserId, place);
        }

        Enter(visitor, member, join.NickName, join.PlayerProperties);
        return 0;
    }

    private void Enter(Visitor visitor, Member member, string nickName, IReadOnlyDictionary<string, object?> playerProperties)
    {
        member.Connection = visitor.Connection;
        member.NickName = nickName;
        member.Properties.Clear();
        member.Properties.Change(playerProperties);
        if (!members.Contains(member)) members.Add(member);
        var takesLead = master is null && Successor() == member;
        if (takesLead) TakeLead(member);
        Send(visitor.Connection, new RoomEntered(
            name, playerLimit, member.ActorNumber, master?.ActorNumber ?? 0, properties, members.ConvertAll(each => each.Info)));
        Tell(new PlayerEntered(member.Info), except: member);
        if (takesLead) Tell(new MasterClient(member.ActorNumber), except: member);
        List();
    }

    private int Act(Member sender, RoomMessage? message)
    {
        switch (message)
        {
            case RoomEvent raised:
                Tell(raised with { Sender = sender.ActorNumber }, except: raised.Sender == RoomEvent.ComesBack ? null : sender);
                return 0;
            case RoomProperty change:
                Change(sender, change);
                return 0;
            case PlayerProperties change:
                Change(sender, change.Changed);
                return 0;
            case HideRoom:
                isHidden |= sender == master;
                List();
                return 0;
            case MasterClient:
                if (sender != master && anyoneMayLead?.Invoke() == true) Lead(sender);
                return 0;
            case LeaveRoom:
                Forget(sender);
                Send(sender.Connection!, new RoomLeft());
                SayGoodbye(sender, mayReturn: false);
                return 0;
            default:
                return RoomRefusal.BadRequest;
        }
    }

    private void Change(Member sender, RoomProperty change)
    {
        var before = properties.GetValueOrDefault(change.Key);
        if (sender == master)
        {
            properties.Change(change.Key, change.Value);
            if (PropertiesFit)
            {
                Tell(change, except: sender);
                if (listedProperties.Contains(change.Key)) List();
                if (change is { Key: RoomProperty.HandsPaid, Value: int hands }) payments?.Note(name, hands);
                return;
            }

            properties.Change(change.Key, before);
        }

        // Refuse the change: send the old value back, as the sender's own copy already has the new one.
        Send(sender.Connection!, change with { Value = before });
    }

    private void Change(Member sender, IReadOnlyDictionary<string, object?> changed)
    {
        var before = changed.Keys.ToDictionary(key => key, sender.Properties.GetValueOrDefault);
        sender.Properties.Change(changed);
        if (RoomValue.SizeOf(sender.Properties) <= MostPlayerBytes)
        {
            Tell(new PlayerProperties(sender.ActorNumber, changed), except: sender);
            return;
        }

        sender.Properties.Change(before);
        Send(sender.Connection!, new PlayerProperties(sender.ActorNumber, before));
    }

    private void Drop(Member lost)
    {
        lost.Connection = null;
        lost.LostAt = clock.GetTimestamp();
        var mayReturn = placeKept > TimeSpan.Zero;
        if (!mayReturn) Forget(lost);
        SayGoodbye(lost, mayReturn);
    }

    /// <summary>Tells the others who is the new master client, if that changes, and then who has left.</summary>
    private void SayGoodbye(Member leaver, bool mayReturn)
    {
        if (leaver == master)
        {
            master = null;
            if (Successor() is { } next) Lead(next);
        }

        Tell(new PlayerLeft(leaver.ActorNumber, mayReturn));
        List();
    }

    /// <summary>
    /// Returns the next master client: the first of the connected members with a seat, as the others don't know the table. If all members with a seat are
    /// disconnected, returns null, and the table waits for them. Before there is a table, any member can lead.
    /// </summary>
    private Member? Successor()
    {
        var seats = IsWaitingForPlayers ? [] : ActorIdWithHeroSelection.Read(properties.GetValueOrDefault(RoomProperty.SeatList)).Where(static seat => !seat.isLateJoin);
        var players = members.FindAll(member => seats.Any(seat => seat.actorId == member.ActorNumber));
        return (players.Count > 0 ? players : members).Find(static member => member.Connection is not null);
    }

    private void TakeLead(Member next)
    {
        master = next;
        leadsSince = lastHeard = clock.GetTimestamp();
    }

    private void Lead(Member next)
    {
        TakeLead(next);
        Tell(new MasterClient(next.ActorNumber));
    }

    private void GiveUpPlace(Member absent)
    {
        Forget(absent);
        Tell(new PlaceExpired(absent.ActorNumber));
        List();
    }

    private void Forget(Member member)
    {
        members.Remove(member);
        member.Place.Dispose();
    }

    private void ListIfDue()
    {
        if (IsListed != listing is not null) List();
    }

    private void List()
    {
        listing = IsListed ? new ListedRoom(name, members.Count, PropertiesForLobby()) : null;
        hasNews = true;
    }

    private Dictionary<string, object?> PropertiesForLobby() =>
        listedProperties.Where(properties.ContainsKey).ToDictionary(key => key, key => properties[key]);

    private void Tell(RoomMessage message, Member? except = null)
    {
        var bytes = message.ToBytes();
        foreach (var member in members)
        {
            if (member != except && member.Connection is { } connection) send(connection, bytes);
        }
    }

    private void Send(string connection, RoomMessage message) => send(connection, message.ToBytes());
}
