/*
 * Checks the rules of rooms and lobby with real RoomClient objects on a service inside the test
 * process. Clients act, rooms.Run lets messages and time pass, and then the test looks at the
 * clients' state or at rooms.News, which returns what the clients have reported since its last
 * call. A call to News without an assertion therefore just discards earlier reports. Requests need
 * a Run before their effect can be seen.
 */
using Faceoff.Online.Local;
using Faceoff.Online.Protocol.Rooms;
using Faceoff.Online.Protocol.Rooms.Messages;

namespace Faceoff.Online.Tests.Rooms;

public class RoomRuleTests
{
    private readonly TestRooms rooms = new();

    [Fact]
    public void The_lobby_shows_open_rooms_of_the_own_version_the_oldest_first()
    {
        var visitor = rooms.Connected("visitor");
        visitor.EnterLobby();
        rooms.Run();
        Assert.Equal("visitor: connected, visitor: lobby, visitor: 0 rooms", rooms.News());

        var first = rooms.InNewRoom("first", playerLimit: 1);
        var second = rooms.InNewRoom("second");
        // The first room is full with its single player, and is listed all the same.
        Assert.Equal([first.Room!.Name, second.Room!.Name], visitor.Rooms.Select(room => room.Name));
        Assert.Equal((1, "open"), (visitor.Rooms[0].PlayerCount, Assert.Single(visitor.Rooms[0].Properties.Keys)));

        // Hiding removes the first room from the list while it still exists; the new value of
        // "open" must reach a visitor who is already in the lobby.
        first.HideRoom();
        second.SetRoomProperty("open", 5);
        rooms.Run();
        Assert.Equal(5, Assert.Single(visitor.Rooms).Properties["open"]);

        var stranger = rooms.Connected("stranger", version: "129");
        stranger.EnterLobby();
        rooms.Run();
        Assert.Empty(stranger.Rooms);
        // Knowing the name of the room doesn't help: to a client of another version, the room
        // doesn't exist.
        stranger.JoinRoom(second.Room.Name);
        rooms.Run();
        Assert.EndsWith($"stranger: refused {RoomRefusal.NoSuchRoom}", rooms.News());
    }

    [Fact]
    public void A_room_whose_master_client_does_nothing_leaves_the_list()
    {
        var visitor = rooms.Connected("visitor");
        visitor.EnterLobby();
        var host = rooms.InNewRoom("host");
        host.SetRoomProperty(ListedRoom.IsWaitingForPlayers, true);
        rooms.Run(seconds: 9);
        Assert.Single(visitor.Rooms);
        // An event doesn't keep a waiting room in the list: after 9 seconds it is still there, but
        // after 12 it is gone, although its master client raised this event in between.
        host.RaiseEvent(1, null);
        rooms.Run(seconds: 3);
        Assert.Empty(visitor.Rooms);

        // A room that no longer waits may be quiet for longer: it is still listed after 80
        // seconds, but not after 100. The next event brings it back at once.
        host.SetRoomProperty(ListedRoom.IsWaitingForPlayers, false);
        rooms.Run(seconds: 80);
        Assert.Single(visitor.Rooms);
        rooms.Run(seconds: 20);
        Assert.Empty(visitor.Rooms);
        host.RaiseEvent(1, null);
        rooms.Run();
        Assert.Single(visitor.Rooms);

        // A genuine game waits for players only once: a room that waits again must leave the list.
        host.SetRoomProperty(ListedRoom.IsWaitingForPlayers, true);
        rooms.Run();
        Assert.Empty(visitor.Rooms);
    }

    /// <summary>If the player who opens a room never starts a hand, another player must become master client.</summary>
    [Fact]
    public void A_master_client_who_never_begins_keeps_nobody_waiting()
    {
        var host = rooms.InNewRoom("host");
        host.SetRoomProperty(ListedRoom.IsWaitingForPlayers, true);
        var (first, second) = (rooms.Connected("first"), rooms.Connected("second"));
        // Alone in the room, the host keeps nobody waiting and stays master client even after 15
        // seconds. Once others have come in, it must be out of the room within the two single
        // seconds that follow.
        rooms.Run(seconds: 15);
        Assert.True(host.IsMasterClient);
        first.JoinRoom(host.Room!.Name);
        rooms.Run(seconds: 1);
        second.JoinRoom(first.Room!.Name);
        rooms.Run(seconds: 1);
        Assert.Equal((false, true, 2), (host.IsInRoom, first.IsMasterClient, second.Room!.PlayerCount));
    }

    [Fact]
    public void A_hand_that_nobody_has_waited_for_is_not_in_the_list()
    {
        var visitor = rooms.Connected("visitor");
        visitor.EnterLobby();
        var host = rooms.InNewRoom("host");
        // The property goes straight to false, without having been true before. Unlike a room that
        // has waited, this one is missing from the list after 10 seconds, until an event shows
        // that something happens in it.
        host.SetRoomProperty(ListedRoom.IsWaitingForPlayers, false);
        rooms.Run(seconds: 10);
        Assert.Empty(visitor.Rooms);
        host.RaiseEvent(1, null);
        rooms.Run();
        Assert.Single(visitor.Rooms);
    }

    [Fact]
    public void An_event_comes_back_to_whoever_wants_to_know_that_it_has_got_there()
    {
        var host = rooms.InNewRoom("host");
        var heard = new List<(byte Code, int Sender)>();
        host.EventReceived += (code, _, sender) => heard.Add((code, sender));
        host.RaiseEvent(1, null);
        host.RaiseEvent(2, null, comesBack: true);
        rooms.Run();
        // Event 1 went out without comesBack, so its sender must not hear it. Event 2 arrives with
        // the sender's own actor number.
        Assert.Equal([((byte)2, host.LocalPlayer.ActorNumber)], heard);
    }

    [Fact]
    public void The_lobby_carries_no_loads_for_a_room()
    {
        var visitor = rooms.Connected("visitor");
        visitor.EnterLobby();
        var client = rooms.Connected("host");
        rooms.News();
        // A listed property of 1000 bytes prevents the room from being created. The client hears
        // nothing about it, not even a refusal, so News is empty.
        client.CreateRoom(new RoomOptions(4, TimeSpan.Zero, new Dictionary<string, object?> { ["open"] = new byte[1000] }, "open"));
        rooms.Run();
        Assert.Equal((false, ""), (client.IsInRoom, rooms.News()));

        // The name "open" is given twice for the list, which must do no harm: the visitor still
        // sees the property.
        client.CreateRoom(new RoomOptions(4, TimeSpan.Zero, new Dictionary<string, object?> { ["open"] = 1 }, "open", "open"));
        rooms.Run();
        client.SetRoomProperty("open", new byte[1000]);
        // The size limit concerns what the lobby shows. "own" isn't listed, so its 1000 bytes are
        // accepted and make the count 2, while "open" keeps its old value 1.
        client.SetRoomProperty("own", new byte[1000]);
        rooms.Run();
        Assert.Equal((1, 2), (client.Room!.Properties["open"], client.Room.Properties.Count));
        Assert.Equal(1, Assert.Single(visitor.Rooms).Properties["open"]);
    }

    [Fact]
    public void Who_cannot_come_in_hears_why()
    {
        var host = rooms.InNewRoom("host", playerLimit: 2);
        var guest = rooms.Connected("guest");
        var late = rooms.Connected("late");
        guest.JoinRoom(host.Room!.Name);
        rooms.Run();
        rooms.News();

        // The room has two players and a limit of two, so this gives refusal 3. The attempt to
        // rejoin gives 5, as "late" has never had a place there.
        late.JoinRoom(host.Room.Name);
        rooms.Run();
        late.RejoinRoom(host.Room.Name);
        rooms.Run();
        // The guest must leave first: otherwise the room would still be full, and refusal 4 could
        // not be put down to its being hidden.
        guest.LeaveRoom();
        host.HideRoom();
        rooms.Run();
        late.JoinRoom(host.Room.Name);
        rooms.Run();
        // A name in the shape of a file path must be treated as any other unknown room name.
        late.JoinRoom("../../accounts");
        rooms.Run();
        Assert.Equal("late: refused 3, late: refused 5, host: guest out, late: refused 4, late: refused 2", rooms.News());
    }

    [Fact]
    public void A_kept_place_waits_for_its_player_and_then_goes_without_a_word()
    {
        var host = rooms.InNewRoom("host", secondsKept: 60);
        var guest = rooms.Client("guest", out var line);
        guest.Connect("128");
        rooms.Run();
        guest.JoinRoom(host.Room!.Name);
        rooms.Run();
        line.Break(TimeSpan.Zero);
        rooms.Run();
        // The host still sees the player under actor number 2, merely marked as inactive, because
        // the room keeps places for 60 seconds.
        Assert.True(host.Room.PlayerWithActorNumber(2)!.IsInactive);
        rooms.News();

        guest.Connect("128");
        rooms.Run();
        guest.RejoinRoom(host.Room.Name);
        rooms.Run();
        // The returning player gets the same actor number, so whatever the room has stored under
        // number 2 still belongs to this player.
        Assert.Equal(2, guest.LocalPlayer.ActorNumber);
        Assert.False(host.Room.PlayerWithActorNumber(2)!.IsInactive);
        Assert.Equal("guest: connected, host: guest in, guest: in", rooms.News());

        line.Break(TimeSpan.Zero);
        // Two seconds more than the place is kept. The host must hear "guest out" just once,
        // although the player first becomes inactive and then disappears from the room.
        rooms.Run(seconds: 62);
        Assert.Equal(1, host.Room.PlayerCount);
        Assert.Equal("guest: disconnected, host: guest out", rooms.News());
    }

    /// <summary>A member without a seat doesn't know the table state, not even after a long time in the room.</summary>
    /// <param name="secondsKept">How long the room keeps a disconnected player's place; 0 in cash games.</param>
    [Theory]
    [InlineData(0, false)]
    [InlineData(60, false)]
    [InlineData(60, true)]
    public void Whoever_has_a_seat_leads_before_anybody_who_has_none(int secondsKept, bool isSeatEmpty)
    {
        var host = rooms.InNewRoom("host", secondsKept: secondsKept);
        var onlooker = Come("onlooker", out _);
        var player = Come("player", out var line);
        // Actor numbers follow the order of arrival: host 1, onlooker 2, player 3. The onlooker is
        // in the list too, but as a late join, which must not count as having a seat.
        host.SetRoomProperty(RoomProperty.SeatList, ActorIdWithHeroSelection.Write([new(1, 0, false), new(2, 0, isLateJoin: true), new(3, 0, false)]));
        rooms.Run();
        if (isSeatEmpty) line.Break(TimeSpan.Zero);
        rooms.Run();
        host.LeaveRoom();
        rooms.Run();
        // With isSeatEmpty, the onlooker is the only connected member now, and must still not
        // lead. The role waits for the player, who takes it after rejoining.
        Assert.False(onlooker.IsMasterClient);
        if (isSeatEmpty)
        {
            player.Connect("128");
            rooms.Run();
            player.RejoinRoom(onlooker.Room!.Name);
            rooms.Run();
        }

        Assert.Equal(("player", true), (onlooker.Room!.MasterClient!.UserId, player.IsMasterClient));

        // Each request needs its own Run, since a client can join only after it is connected. The
        // network is handed out so that the test can break this client's line.
        RoomClient Come(string userId, out LocalRoomNetwork network)
        {
            var client = rooms.Client(userId, out network);
            client.Connect("128");
            rooms.Run();
            client.JoinRoom(host.Room!.Name);
            rooms.Run();
            return client;
        }
    }

    /// <summary>While a room waits for players, its seat list must not count: if all players in the list were absent, nobody could start the game.</summary>
    [Fact]
    public void A_room_that_waits_for_players_has_no_seats()
    {
        var host = rooms.InNewRoom("host", secondsKept: 60);
        var player = rooms.Connected("player");
        player.JoinRoom(host.Room!.Name);
        var friend = rooms.Client("friend", out var line);
        friend.Connect("128");
        rooms.Run();
        friend.JoinRoom(host.Room.Name);
        rooms.Run();
        host.SetRoomProperty(ListedRoom.IsWaitingForPlayers, true);
        // The friend has the only seat and then drops out, while the player has none. If the list
        // counted here, the player could not become master client when the host leaves.
        host.SetRoomProperty(RoomProperty.SeatList, ActorIdWithHeroSelection.Write([new(friend.LocalPlayer.ActorNumber, 0, isLateJoin: false)]));
        line.Break(TimeSpan.Zero);
        rooms.Run();
        host.LeaveRoom();
        rooms.Run();
        Assert.True(player.IsMasterClient);
    }

    [Fact]
    public void A_restarted_game_takes_its_place_back_before_the_service_misses_the_old_one()
    {
        var host = rooms.InNewRoom("host", secondsKept: 60);
        var killed = rooms.Connected("guest");
        killed.JoinRoom(host.Room!.Name);
        rooms.Run();
        var restarted = rooms.Connected("guest");
        rooms.News();

        // The old connection of the same user is still open. Rejoining must end it and hand over
        // actor number 2, so the host hears "guest out" before "guest in".
        restarted.RejoinRoom(host.Room.Name);
        rooms.Run();
        Assert.Equal(2, restarted.LocalPlayer.ActorNumber);
        Assert.False(killed.IsConnected);
        Assert.Equal("host: guest out, host: guest in, guest: disconnected, guest: in", rooms.News());
    }

    [Fact]
    public void A_game_that_stands_still_for_ten_seconds_is_gone()
    {
        var host = rooms.InNewRoom("host");
        // This client is built by hand, outside TestRooms, so that Run doesn't dispatch it. It
        // stands still whenever the test doesn't call Dispatch itself.
        var frozen = new RoomClient(new LocalRoomNetwork(rooms.Service, () => TimeSpan.Zero), rooms.Service.Clock) { SessionToken = "frozen" };
        frozen.Connect("128");
        frozen.Dispatch();
        frozen.JoinRoom(host.Room!.Name);
        frozen.Dispatch();
        // After 9 seconds the silent player still counts, and after 11 the place is free. The
        // frozen client itself learns of this only when it dispatches again.
        rooms.Run(seconds: 9);
        Assert.Equal(2, host.Room.PlayerCount);
        rooms.Run(seconds: 2);
        Assert.Equal(1, host.Room.PlayerCount);
        frozen.Dispatch();
        Assert.False(frozen.IsConnected);
    }

    [Fact]
    public void A_game_that_ends_keeps_nobody_waiting()
    {
        var host = rooms.InNewRoom("host");
        var guest = rooms.Connected("guest");
        guest.JoinRoom(host.Room!.Name);
        rooms.Run();
        rooms.News();
        guest.Dispose();
        // One second is enough: Dispose must tell the service, so that the others need not wait
        // for the ten seconds of silence to pass.
        rooms.Run(seconds: 1);
        Assert.Equal("host: guest out", rooms.News());
    }

    [Fact]
    public void A_request_without_an_answer_ends_the_connection_after_ten_seconds()
    {
        var client = rooms.Client("guest", out var line);
        client.Connect("128");
        // The silence lasts far longer than the test, so no answer and no sign of a break can
        // come. The client must give up by itself, between the 9th and the 11th second.
        line.Break(silence: TimeSpan.FromMinutes(1));
        rooms.Run(seconds: 9);
        Assert.Equal("", rooms.News());
        rooms.Run(seconds: 2);
        Assert.Equal("guest: disconnected", rooms.News());
    }

    [Fact]
    public void A_new_attempt_to_connect_never_hears_the_end_of_the_last_one()
    {
        var client = rooms.Connected("guest");
        rooms.News();
        client.Disconnect();
        // Disconnect reports at once, without a Run. The next News may contain only "connected",
        // so no second report of the old end may turn up during the new attempt.
        Assert.Equal("guest: disconnected", rooms.News());
        client.Connect("128");
        rooms.Run();
        Assert.Equal("guest: connected", rooms.News());
    }

    [Fact]
    public void A_member_who_sends_nonsense_harms_nobody_else()
    {
        var host = rooms.InNewRoom("host");
        var random = new Random(3);
        var others = rooms.Connected("other");
        others.JoinRoom(host.Room!.Name);
        rooms.Run();

        // The raw connection goes round RoomClient, so it can send messages that a proper client
        // would not send.
        var connection = new LocalRoomNetwork(rooms.Service, () => TimeSpan.Zero).Connect(TimeSpan.FromHours(1));
        // The first three entries sign in as "intruder", try to become "host" on the same
        // connection, and join the room. The others try to change what belongs to the host, or
        // imitate messages that the service itself sends.
        RoomMessage[] nonsense =
        [
            new SignIn("intruder", "128"), new SignIn("host", "128"), new JoinRoom(host.Room.Name, false, "", new Dictionary<string, object?>()),
            new RoomProperty("open", "mine"), new HideRoom(), new PlayerLeft(1, false), new PlaceExpired(1), new Refused(1, ""),
            new PlayerProperties(1, new Dictionary<string, object?> { ["stolen"] = true }), new RoomLeft(), new EnterLobby(),
            new PlayerEntered(new PlayerInfo(1, "host", "", true, new Dictionary<string, object?>())), new RoomList([]),
        ];
        foreach (var message in nonsense) connection.Send(message.ToBytes());
        for (var i = 0; i < 2000; i++)
        {
            // Starting at index 3 leaves out the two sign-ins and the join. One byte is then
            // replaced, possibly by the same value, so some messages arrive intact.
            var bytes = nonsense[random.Next(3, nonsense.Length)].ToBytes();
            bytes[random.Next(bytes.Length)] = (byte)random.Next(256);
            connection.Send(bytes);
        }

        rooms.Run();
        Assert.Equal(1, host.Room.Properties["open"]);
        // The intruder is filtered out because the random messages leave open whether it is still
        // in the room. The two honest players must be there, active, and without stolen
        // properties.
        var honest = others.Room!.Players.Where(player => player.UserId != "intruder").ToList();
        Assert.Equal(["host", "other"], honest.Select(player => player.UserId));
        Assert.All(honest, player => Assert.True(!player.IsInactive && player.Properties.Count == 0));
        Assert.True(host.IsMasterClient);
        Assert.True(others.RaiseEvent(1, null));
        // The content alone already has the maximum size, so the whole message exceeds it.
        // RaiseEvent must report this with false and not throw.
        Assert.False(others.RaiseEvent(1, new byte[RoomMessage.MaxBytes]));
    }
}
