/*
 * Plays one random client of a RandomTable and asserts, in the client's event handlers, that the
 * news arrives in a possible order. The table calls Act for a random step and dispatches the
 * client's messages as its clock advances, which runs the handlers. Each guest sends numbered
 * events that carry its own state, so that receivers can compare them with what they already know.
 * The random numbers come from the table, so a new or reordered draw changes the whole game that a
 * seed gives.
 */
using Faceoff.Online.Local;
using Faceoff.Online.Protocol.Rooms;

namespace Faceoff.Online.Tests.Rooms;

/// <summary>A player who does anything at any time, and checks that what it hears can be true.</summary>
internal sealed class RandomGuest
{
    private const byte EventCode = 7;

    private readonly RandomTable table;
    private readonly string userId;
    /// <summary>
    /// Maps a sender's actor number to the number of its last event, to notice lost, repeated or
    /// swapped events.
    /// </summary>
    private readonly Dictionary<int, int> lastHeard = [];
    private RoomClient client = null!;
    private LocalRoomNetwork network = null!;
    private string lastRoom = "";
    private int lastActorNumber;
    /// <summary>
    /// The master client before the latest switch. OnMasterClientSwitched needs it, as the room
    /// then already names the new one.
    /// </summary>
    private int lastMaster;
    /// <summary>
    /// Grows before each attempt to enter a room and with each property change, and survives a
    /// restart. So a user and a count together name one moment for MustAgree.
    /// </summary>
    private int count;
    private int raised;

    public RandomGuest(RandomTable table, string userId)
    {
        this.table = table;
        this.userId = userId;
        Start();
    }

    public RoomClient Client => client;

    private Random Random => table.Random;

    /// <summary>
    /// Use this only in a room, as in Play, Belief and the handlers: elsewhere it may be null.
    /// </summary>
    private JoinedRoom Room => client.Room!;

    /// <summary>
    /// Takes one step that fits the client's state. In states not listed it does nothing and waits
    /// for later messages.
    /// </summary>
    public void Act()
    {
        switch (client.State)
        {
            case RoomClientState.Disconnected:
                client.Connect("128");
                break;
            case RoomClientState.ConnectedToMaster:
                client.EnterLobby();
                break;
            case RoomClientState.InLobby:
                FindRoom();
                break;
            case RoomClientState.InRoom:
                Play();
                break;
        }
    }

    /// <summary>All that this player believes about its room.</summary>
    public string Belief() =>
        $"{Room.Name} master {Room.MasterClient?.ActorNumber} {Text(Room.Properties)} "
        + string.Join(", ", Room.Players.Select(player => $"{player.ActorNumber} {player.UserId} {player.IsInactive} {Text(player.Properties)}"));

    /// <summary>
    /// Sorts by key, so that two players who hold the same properties in a different order still
    /// give the same text.
    /// </summary>
    private static string Text(IReadOnlyDictionary<string, object?> properties) =>
        string.Join(" ", properties.OrderBy(entry => entry.Key).Select(entry => $"{entry.Key}={entry.Value}"));

    /// <summary>Starts the game, perhaps while the service still believes in the connection of the last run.</summary>
    private void Start()
    {
        // The new client replaces the old one in the field, so the table no longer dispatches the
        // old one. The token stays the same, which makes this the same user to the service.
        network = new LocalRoomNetwork(table.Rooms, () => TimeSpan.FromMilliseconds(Random.Next(table.MaxDelay)));
        client = new RoomClient(network, table.Rooms.Clock) { SessionToken = userId };
        client.RoomEntered += OnRoomEntered;
        client.PlayerEntered += OnPlayerEntered;
        client.PlayerLeft += OnPlayerLeft;
        client.MasterClientSwitched += OnMasterClientSwitched;
        client.EventReceived += OnEvent;
    }

    private void FindRoom()
    {
        client.SetPlayerProperties(new Dictionary<string, object?> { ["count"] = ++count });
        // Tries the last room in half of the cases, even if the place there has expired or was
        // given up. Otherwise it joins a listed room 7 times in 8, and creates one when none is
        // listed.
        if (lastRoom != "" && Random.Next(2) == 0) client.RejoinRoom(lastRoom);
        else if (client.Rooms.Count > 0 && Random.Next(8) > 0) client.JoinRoom(client.Rooms[Random.Next(client.Rooms.Count)].Name);
        else client.CreateRoom(new RoomOptions(3, table.PlaceKept, new Dictionary<string, object?> { ["stage"] = 0 }, "stage"));
    }

    private void Play()
    {
        switch (Random.Next(40))
        {
            case 0:
                client.LeaveRoom();
                break;
            case 1:
                network.Break(TimeSpan.FromSeconds(Random.Next(10)));
                break;
            case 2:
                network.Break(TimeSpan.FromSeconds(Random.Next(10)));
                Start();
                break;
            case 3:
                client.Disconnect();
                break;
            // If the guard fails, a 4 goes on to the case below 15 and changes the count instead.
            // So does a 5 in three of four draws.
            case 4 when table.RoleIsTaken:
                client.BecomeMasterClient();
                break;
            case 5 when Random.Next(4) == 0:
                client.HideRoom();
                break;
            case < 15:
                client.SetPlayerProperties(new Dictionary<string, object?> { ["count"] = ++count });
                break;
            case < 25:
                // The number is shared by the whole table, so two equal stages above 0 come from
                // the same change.
                client.SetRoomProperty("stage", ++table.Stages);
                break;
            default:
                // Sends the event's number, the sender's count and the stage it sees. Only a
                // master client sends the stage; -1 tells receivers to skip that check.
                client.RaiseEvent(EventCode, new[] { ++raised, count, client.IsMasterClient ? (int)Room.Properties["stage"]! : -1 });
                break;
        }
    }

    private void OnRoomEntered()
    {
        // Events may have been missed while away, so counting starts afresh with the next one from
        // each sender.
        lastHeard.Clear();
        Assert.Same(client.LocalPlayer, Room.PlayerWithActorNumber(client.LocalPlayer.ActorNumber));
        // Who returns to a room keeps the old number or gets a higher one, never a lower one.
        if (Room.Name == lastRoom) Assert.True(client.LocalPlayer.ActorNumber >= lastActorNumber);
        lastRoom = Room.Name;
        lastActorNumber = client.LocalPlayer.ActorNumber;
        lastMaster = Room.MasterClient!.ActorNumber;
        // The others must see the same room at the moment they hear of this player.
        table.MustAgree($"{lastRoom} as {userId} came in with {count}", Room.Properties["stage"]!);
    }

    private void OnPlayerEntered(RoomPlayer player)
    {
        Assert.NotSame(client.LocalPlayer, player);
        var itsCount = (int)player.Properties["count"]!;
        // A master client sees its own changes before the others do, even shortly after losing this role. So skip both cases.
        if (!client.IsMasterClient && !table.RoleIsTaken) table.MustAgree($"{Room.Name} as {player.UserId} came in with {itsCount}", Room.Properties["stage"]!);
    }

    private void OnPlayerLeft(RoomPlayer player)
    {
        Assert.False(player.IsMasterClient, "The role must have passed on before its holder leaves.");
        // A player whose place is kept stays in the list as inactive; one who is gone for good is
        // no longer there.
        Assert.Equal(player.IsInactive, Room.Players.Contains(player));
        lastHeard.Remove(player.ActorNumber);
    }

    private void OnMasterClientSwitched(RoomPlayer master)
    {
        // The old master client may still be listed as active, so leave it out. If 1 hands over
        // while 2 is inactive and 3 is active, the role must go to 3.
        var others = Room.Players.Where(player => !player.IsInactive && player.ActorNumber != lastMaster);
        if (!table.RoleIsTaken) Assert.Equal(others.Min(player => player.ActorNumber), master.ActorNumber);
        lastMaster = master.ActorNumber;
    }

    private void OnEvent(byte code, object? content, int sender)
    {
        Assert.Equal(EventCode, code);
        Assert.NotEqual(client.LocalPlayer.ActorNumber, sender);
        var (number, itsCount, stage) = (((int[])content!)[0], ((int[])content)[1], ((int[])content)[2]);
        if (lastHeard.TryGetValue(sender, out var last)) Assert.Equal(last + 1, number);
        lastHeard[sender] = number;

        var player = Room.PlayerWithActorNumber(sender)!;
        Assert.False(player.IsInactive);
        // Properties and events of one sender must arrive in the order sent: if it sets the count
        // to 4 and then raises an event, the 4 must be known here already.
        Assert.Equal(itsCount, player.Properties["count"]);
        if (stage < 0 || table.RoleIsTaken) return;
        Assert.True(player.IsMasterClient, "The new master client's events come after the switch.");
        Assert.Equal(stage, Room.Properties["stage"]);
    }
}
