using Faceoff.Game.Clients;
using Faceoff.Online.Protocol.Rooms;
using Faceoff.Online.Protocol.Rooms.Messages;
using EventCode = Faceoff.GameCore.Multiplayer.MultiplayerManager.EventCode;

namespace Faceoff.GameCore.Tests.Multiplayer;

/// <summary>Silent, noisy or dishonest members of a room can't keep others from playing.</summary>
public sealed class StrangerTests : RoomRun
{
    private IGameClient? minimised;
    private bool isFrameLeftOut;

    /// <param name="openedAt">The time at which the room claims to have been opened, in ticks; null for the real time.</param>
    [Theory]
    [InlineData(null)]
    [InlineData(-5L)]
    [InlineData(long.MaxValue)]
    public void A_room_whose_master_client_does_nothing_keeps_nobody(long? openedAt)
    {
        var trap = Intrude();
        var properties = new Dictionary<string, object?>
        {
            ["TableNumber"] = 1,
            ["PokerStage"] = 6,
            ["CreationTime"] = openedAt ?? DateTime.UtcNow.Ticks,
            ["IsWaitingForPlayers"] = true,
        };
        trap.CreateRoom(new(5, TimeSpan.Zero, properties, [.. properties.Keys]));
        PlayUntil(() => trap.IsInRoom, within: 5);

        var client = Open();
        Meet(table: 1, client);
        Assert.Equal(trap.Room!.Name, client.Sight.Room);
        PlayUntil(() => client.Sight.Hand > 0, within: 25);
    }

    [Fact]
    public void A_master_client_who_falls_silent_in_a_hand_keeps_nobody()
    {
        var client = Open();
        Meet(table: 1, client);
        PlayUntil(() => client.Sight.Move > 3, within: 60);
        var stranger = Intrude();
        stranger.JoinRoom(client.Sight.Room!);
        PlayUntil(() => stranger.IsInRoom, within: 5);
        stranger.BecomeMasterClient();
        PlayUntil(() => !client.Sight.IsInRoom, within: 300);
    }

    /// <summary>The player waits for the master client's table state, which never comes. Other events must not prolong this wait.</summary>
    [Fact]
    public void A_master_client_who_refuses_a_move_and_only_talks_keeps_nobody()
    {
        var client = Open();
        Meet(table: 1, client);
        var stranger = Intrude();
        stranger.JoinRoom(client.Sight.Room!);
        stranger.EventReceived += (code, move, sender) =>
        {
            if (code == (byte)EventCode.ValidatePlayerAction) stranger.RaiseEvent((byte)EventCode.RefusedPlayerAction, new PlayerActionMessage(sender, (string)move!).ToBytes());
        };
        PlayUntil(() => client.Sight is { Move: > 3 } sight && sight.Turn == sight.ActorId, within: 200);
        stranger.BecomeMasterClient();
        var lastWord = Now;
        PlayUntil(
            () =>
            {
                if (Now - lastWord > TimeSpan.FromSeconds(30))
                {
                    lastWord = Now;
                    stranger.RaiseEvent((byte)EventCode.TimeUp, null);
                    stranger.RaiseEvent((byte)EventCode.GameStateCheck, null);
                }

                return !client.Sight.IsInRoom;
            },
            within: 300);
    }

    /// <summary>Some members send events without end. The players' moves must still arrive in time, and the master client must stay connected.</summary>
    [Theory]
    [InlineData(EventCode.WinchesterCrosshairPositionUpdate, false)]
    [InlineData(EventCode.LevelChanged, false)]
    [InlineData(EventCode.ReadyToStartGame, false)]
    [InlineData(EventCode.LevelChanged, true)]
    [InlineData(EventCode.ShowHoleCardsWhenEveryoneElseFolded, true)]
    [InlineData(EventCode.CheckCustomPlayerData, true)]
    [InlineData(EventCode.ValidatePlayerAction, true)]
    [InlineData(EventCode.LevelChanged, true, true)]
    public void Members_who_never_stop_talking_keep_nobody_from_moving(EventCode word, bool isSeated, bool isLeaderMinimised = false)
    {
        Networks[Open()].IsPublic = true;
        if (isLeaderMinimised) minimised = Clients[0];
        Meet(table: 1, Clients[0], Open());
        var players = Clients.ToArray();
        PlayUntil(() => Clients.TrueForAll(static client => client.Sight.Hand > 0), within: 60);
        var talk = isSeated ? SitDown() + SitDown() + SitDown() : LookOn() + LookOn();
        for (var i = 0; i < 500; i++) talk();
        var last = players.Max(static client => client.Sight.Hand) + 3;
        PlayUntil(
            () =>
            {
                talk();
                return Array.TrueForAll(players, client => client.Sight.Hand > last);
            },
            within: 1200);
        Assert.All(players, static client => Assert.Equal((0, ""), (client.Sight.Mismatches, string.Join('\n', client.TakeComplaints()))));

        Action SitDown()
        {
            var talker = Open();
            Meet(table: 1, talker);
            PlayUntil(() => talker.Sight.Hand > 0, within: 300);
            return () => talker.Do(nameof(GameClient.Say), (byte)word, word == EventCode.ValidatePlayerAction ? "C-1" : 5);
        }

        Action LookOn()
        {
            var stranger = Intrude();
            stranger.JoinRoom(players[0].Sight.Room!);
            PlayUntil(() => stranger.IsInRoom, within: 5);
            return () => stranger.RaiseEvent((byte)word, 5);
        }
    }

    /// <summary>Anybody can create accounts, and send requests to the master client. Its answers must not delay the players' moves.</summary>
    [Theory]
    [InlineData(EventCode.CheckCustomPlayerData)]
    [InlineData(EventCode.LastPlayerDataWasApproved)]
    public void Strangers_who_come_talk_and_go_cost_nobody_the_seat(EventCode word)
    {
        var (lead, player) = (Open(), Open());
        Networks[lead].IsPublic = true;
        Meet(table: 1, lead, player);
        PlayUntil(() => Clients.TrueForAll(static client => client.Sight.Hand > 0), within: 60);
        var room = lead.Sight.Room!;
        for (var end = Now + TimeSpan.FromSeconds(100); Now < end;)
        {
            var stranger = Intrude();
            stranger.SetPlayerProperties(new Dictionary<string, object?> { ["Hero"] = (byte)3, ["ActionCardBackIndex"] = 0 });
            stranger.JoinRoom(room);
            PlayUntil(() => stranger.IsInRoom, within: 5);
            for (var i = 0; i < 29; i++) stranger.RaiseEvent((byte)word, null);
            stranger.LeaveRoom();
            PlayFor(0.8);
        }

        // After all these requests, friends must still get seats.
        Meet(table: 1, Open(), Open());
        PlayHands(2);
        Assert.All(Clients, client => Assert.Equal((room, 0), (client.Sight.Room, client.Sight.Mismatches)));
    }

    /// <summary>A player with a seat must become master client, and not a stranger who came earlier. A player without a seat looks for another room.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_stranger_who_only_sits_in_the_room_keeps_nobody_from_playing(bool isSeated)
    {
        var (lead, player) = (Open(), Open());
        Meet(table: 1, lead);
        PlayUntil(() => lead.Sight.Hand > 0, within: 60);
        var stranger = Intrude();
        stranger.JoinRoom(lead.Sight.Room!);
        PlayUntil(() => stranger.IsInRoom, within: 5);
        Meet(table: 1, player);
        if (isSeated) PlayUntil(() => player.Sight.Hand > 0, within: 300);
        else PlayFor(1);
        Kill(lead);
        PlayUntil(() => player.Sight is { IsMasterClient: true, Hand: > 0 }, within: isSeated ? 5 : 60);
        PlayHands(2);
    }

    /// <summary>The room claims to have a table, but its master client never starts a hand. A player who cancels the wait twice gets another room.</summary>
    /// <param name="timesGivenUp">How often the player cancels the wait and picks the table again. With 0, the game itself looks for another room.</param>
    /// <param name="earliest">The fewest seconds that the player must wait for a seat. The current hand must end first, which can take 440 seconds.</param>
    /// <param name="latest">The most seconds until the player is at another table.</param>
    [Theory]
    [InlineData(0, 500, 930)]
    [InlineData(2, 0, 15)]
    public void A_room_without_a_hand_keeps_nobody_however_much_is_said_there(int timesGivenUp, int earliest, int latest)
    {
        var trap = Intrude();
        var properties = new Dictionary<string, object?> { ["TableNumber"] = 1, ["IsWaitingForPlayers"] = false };
        trap.CreateRoom(new(5, TimeSpan.Zero, properties, [.. properties.Keys]));
        PlayFor(5);
        trap.SetRoomProperty("IsWaitingForPlayers", false);
        trap.EventReceived += (code, _, sender) =>
        {
            if (code != (byte)EventCode.CheckCustomPlayerData) return;
            trap.SetRoomProperty(RoomProperty.SeatList, ActorIdWithHeroSelection.Write([new(1, 1, isLateJoin: false), new(sender, 2, isLateJoin: true)]));
            trap.RaiseEvent((byte)EventCode.ApprovedCustomPlayerData, new[] { sender, 2, 0 });
        };
        var client = Open();
        Meet(table: 1, client);
        Assert.Equal(trap.Room!.Name, client.Sight.Room);
        for (var i = 0; i < timesGivenUp; i++)
        {
            PlayUntil(() => client.Sight.Room == trap.Room.Name, within: 5);
            client.Do(nameof(GameClient.GiveUpSeat));
            PlayUntil(() => client.Sight is { IsConnecting: false, IsInRoom: false }, within: 5);
            client.GoToTable(1);
        }

        var (begun, lastWord) = (Now, Now);
        PlayUntil(
            () =>
            {
                if (Now - lastWord > TimeSpan.FromSeconds(30))
                {
                    lastWord = Now;
                    trap.RaiseEvent((byte)EventCode.GameStateCheck, null);
                }

                return client.Sight.Hand > 0;
            },
            within: latest);
        Assert.True(Now - begun > TimeSpan.FromSeconds(earliest));
    }

    /// <summary>The lobby still lists the silent master client's room, as if a hand were played there.</summary>
    [Fact]
    public void Whoever_has_left_a_silent_master_client_is_not_led_back()
    {
        var trap = Intrude();
        var properties = new Dictionary<string, object?> { ["TableNumber"] = 1, ["IsWaitingForPlayers"] = false };
        trap.CreateRoom(new(5, TimeSpan.Zero, properties, [.. properties.Keys]));
        PlayFor(5);
        trap.SetRoomProperty("IsWaitingForPlayers", false);
        var client = Open();
        Meet(table: 1, client);
        Assert.Equal(trap.Room!.Name, client.Sight.Room);
        PlayUntil(() => client.Sight.Move > 2, within: 60);
        client.Leave();
        PlayUntil(() => !client.Sight.IsInRoom, within: 5);
        Meet(table: 1, client);
        Assert.NotEqual(trap.Room.Name, client.Sight.Room);
    }

    /// <summary>A master client sets a false room property, and leaves. New players must still be able to join the table.</summary>
    [Theory]
    [InlineData("IsWaitingForPlayers", true)]
    [InlineData("InitialTableSetup", null)]
    [InlineData("TableNumber", 3)]
    public void What_a_master_client_has_said_of_the_table_is_gone_with_it(string key, object? lie)
    {
        var (lead, player) = (Open(), Open());
        Meet(table: 1, lead, player);
        PlayUntil(() => Clients.TrueForAll(static client => client.Sight.Hand > 0), within: 60);
        var stranger = Intrude();
        stranger.JoinRoom(lead.Sight.Room!);
        PlayUntil(() => stranger.IsInRoom, within: 5);
        stranger.BecomeMasterClient();
        PlayFor(0.1);
        stranger.SetRoomProperty(key, lie);
        stranger.LeaveRoom();
        PlayUntil(() => lead.Sight.IsMasterClient, within: 5);
        // Wait until the new master client's correction has reached the room.
        PlayFor(1);
        Meet(table: 1, Open());
        PlayHands(2);
        Assert.All(Clients, client => Assert.Equal(lead.Sight.Room, client.Sight.Room));
    }

    [Fact]
    public void Whoever_has_left_a_thief_finds_another_table()
    {
        var (thief, client) = (Open(), Open());
        Meet(table: 1, thief, client);
        PlayUntil(() => client.Sight.Move > 3, within: 120);
        thief.Do(nameof(GameClient.ImpoverishOthers), thief.Sight.ActorId, 1);
        PlayUntil(() => !client.Sight.IsInRoom, within: 60);
        PlayFor(1);
        Meet(table: 1, client);
        Assert.NotEqual(thief.Sight.Room, client.Sight.Room);
    }

    [Fact]
    public void No_tournament_begins_with_the_last_blinds()
    {
        var (cheat, client) = (Open(), Open());
        cheat.Do(nameof(GameClient.HurryBlinds));
        Meet(table: 2, cheat, client);
        PlayUntil(() => client.Sight is { IsInRoom: false } or { Move: > 0 }, within: 120);
        Assert.False(client.Sight.IsInRoom);
        Assert.Contains("thief", Assert.Single(client.TakeComplaints()));
    }

    /// <summary>A fake table would take the buy-in, and never play a hand.</summary>
    [Theory]
    [InlineData(2)]
    [InlineData(11)]
    public void Nobody_sits_down_at_a_table_with_other_seats_than_the_chosen_one(int seats)
    {
        var trap = Intrude();
        var properties = new Dictionary<string, object?> { ["TableNumber"] = 1, ["PokerStage"] = 5, ["IsWaitingForPlayers"] = false };
        trap.CreateRoom(new(5, TimeSpan.Zero, properties, [.. properties.Keys]));
        PlayFor(5);
        trap.SetRoomProperty("PokerStage", 0);
        trap.EventReceived += (code, _, sender) =>
        {
            if (code != (byte)EventCode.CheckCustomPlayerData) return;
            var bots = Enumerable.Range(Player.BOT_OFFSET_INDEX, seats - 2);
            trap.SetRoomProperty("ActorIdWithHeroSelectionOrderedListAsOnMC", ActorIdWithHeroSelection.Write(
                [.. bots.Prepend(sender).Prepend(trap.LocalPlayer.ActorNumber).Select(static (id, hero) => new ActorIdWithHeroSelection(id, (byte)hero, isLateJoin: false))]));
            trap.SetRoomProperty("InitialTableSetup", new Dictionary<string, object?> { ["Seed"] = 7 });
            trap.RaiseEvent((byte)EventCode.ApprovedCustomPlayerData, new[] { sender, 1, 0 });
            trap.RaiseEvent((byte)EventCode.StartMatch, Array.Empty<byte>());
        };

        var client = Open();
        Meet(table: 1, client);
        Assert.Equal(trap.Room!.Name, client.Sight.Room);
        PlayFor(5);
        Assert.Equal("", client.Sight.Seats);
    }

    /// <summary>A new silent room is opened every second, so there are always some.</summary>
    /// <param name="table">1 for a cash table; 2 for a tournament, which takes no late joiners.</param>
    /// <param name="isWaiting">Whether the silent rooms claim to wait for players. If not, they claim to play a hand.</param>
    /// <param name="secondsApart">The seconds between the arrivals of the two players.</param>
    [Theory]
    [InlineData(1, true, 0.5)]
    [InlineData(1, true, 8)]
    [InlineData(1, false, 8)]
    [InlineData(2, true, 3)]
    public void Silent_rooms_keep_players_apart_only_for_seconds(int table, bool isWaiting, double secondsApart)
    {
        var lastOpened = TimeSpan.MinValue;
        OpenTrapsFor(10);
        Open().GoToTable(table);
        OpenTrapsFor(secondsApart);
        Open().GoToTable(table);
        OpenTrapsFor(25);
        Assert.All(Clients, client => Assert.Equal((true, Clients[0].Sight.Room), (client.Sight.Hand > 0, client.Sight.Room)));

        void OpenTrapsFor(double seconds)
        {
            for (var end = Now + TimeSpan.FromSeconds(seconds); Now < end; Step())
            {
                if (lastOpened > Now - TimeSpan.FromSeconds(1)) continue;
                lastOpened = Now;
                Intrude().CreateRoom(new(
                    5, TimeSpan.Zero, new Dictionary<string, object?> { ["TableNumber"] = table, ["IsWaitingForPlayers"] = isWaiting }, "TableNumber", "IsWaitingForPlayers"));
            }
        }
    }

    /// <param name="answers">
    /// The member's answers when all are asked for their heroes: none, the own hero, or also the claim that all heroes are approved.
    /// </param>
    [Theory]
    [InlineData]
    [InlineData(EventCode.CheckCustomPlayerData)]
    [InlineData(EventCode.LastPlayerDataWasApproved, EventCode.CheckCustomPlayerData)]
    public void A_member_who_will_not_play_stops_no_table(params EventCode[] answers)
    {
        var client = Open();
        Meet(table: 1, client);
        var stranger = Intrude();
        stranger.SetPlayerProperties(new Dictionary<string, object?>
        {
            ["Level"] = 3,
            ["Icon"] = 1,
            ["InitialStack"] = 2000,
            ["Hero"] = (byte)3,
            ["ActionCardBackIndex"] = 0,
            ["Deck"] = Enumerable.Range(0, 10).Select(static kind => (byte)kind).ToArray(),
            ["Collection"] = Enumerable.Range(0, 10).Select(static kind => (byte)kind).ToArray(),
        });
        stranger.EventReceived += (code, _, _) =>
        {
            if (code != (byte)EventCode.AllPlayersConnected) return;
            foreach (var answer in answers) stranger.RaiseEvent((byte)answer, null);
        };
        stranger.JoinRoom(client.Sight.Room!);
        PlayUntil(
            () =>
            {
                // The stranger asks for more time, and sends speech bubbles without end.
                stranger.RaiseEvent((byte)EventCode.AddExtraTime, GameConstants.DEFAULT_EXTRA_TIME);
                for (var i = 0; i < 10; i++) stranger.RaiseEvent((byte)EventCode.ShowSpeechBubble, (byte)1);
                return client.Sight.Hand > 2;
            },
            // The stranger lets the time of each turn run out, and a hand can have many turns.
            within: 3600);
    }

    /// <summary>A minimised game has ten frames a second, half as many as the other games here.</summary>
    protected override void Step(IGameClient client, double seconds)
    {
        if (client == minimised)
        {
            isFrameLeftOut = !isFrameLeftOut;
            if (isFrameLeftOut) return;
            seconds *= 2;
        }

        base.Step(client, seconds);
    }
}
