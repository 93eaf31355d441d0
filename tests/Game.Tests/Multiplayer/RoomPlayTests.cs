using System.Text.RegularExpressions;
using Faceoff.Game.Clients;

namespace Faceoff.GameCore.Tests.Multiplayer;

/// <summary>Several games play at one table while players join, leave and lose their connections.</summary>
[Collection(nameof(RoomPlayTests))]
public sealed class RoomPlayTests : RoomRun
{
    private const int ForFive = 1;
    private const int SitAndGo = 2;
    private const int ForFour = 3;
    private const int SitAndGoForFive = 10;

    [Fact]
    public void Bots_fill_the_seats_that_humans_leave_free()
    {
        Meet(ForFour, Open(), Open());
        PlayHands(1);
        Assert.All(Clients, static client => Assert.Equal("1 2 2147483547 2147483548", client.Sight.Seats));
    }

    /// <summary>At first, none of the players finds a room, so each opens one.</summary>
    [Theory]
    [InlineData(ForFour)]
    [InlineData(SitAndGo)]
    public void Friends_who_pick_a_table_in_the_same_moment_meet_there(int table)
    {
        for (var i = 0; i < 4; i++) Open().GoToTable(table);
        PlayUntil(() => Clients.TrueForAll(static client => client.Sight.Hand == 1), within: 20);
        Assert.All(Clients, client => Assert.Equal((Clients[0].Sight.Room, "1 2 3 4"), (client.Sight.Room, client.Sight.Seats)));
    }

    [Fact]
    public void A_full_room_begins_at_once()
    {
        Meet(ForFour, Open(), Open(), Open(), Open());
        PlayUntil(() => Clients.TrueForAll(static client => client.Sight.Hand == 1), within: 3);
        Assert.All(Clients, static client => Assert.Equal("1 2 3 4", client.Sight.Seats));
    }

    [Fact]
    public void Who_comes_while_somebody_buys_chips_reads_so()
    {
        Meet(ForFour, Open(), Open());
        var players = Clients.ToArray();
        foreach (var client in players) client.Do(nameof(GameClient.Hesitate));
        PlayUntil(() => Array.Exists(players, static client => Reads(client, "localPlayerBusted.text")), within: 3600);
        var newcomer = Open();
        newcomer.Do(nameof(GameClient.LearnEnglish));
        Meet(ForFour, newcomer);
        PlayUntil(() => Reads(newcomer, "throbbler.msg.chipsAreBought"), within: 3);

        static bool Reads(IGameClient client, string key)
        {
            var answer = new bool[1];
            client.Do(nameof(GameClient.Reads), key, answer);
            return answer[0];
        }
    }

    [Fact]
    public void Whoever_holds_up_the_table_with_a_broken_line_has_a_name()
    {
        var (lead, player) = (Open(), Open());
        player.Do(nameof(GameClient.LearnEnglish));
        Meet(ForFour, lead, player);
        PlayHands(3);
        // Wait for move 3, the first decision: later, the current seat may be the winner's, who has no move to make.
        PlayUntil(() => player.Sight is { Move: 3 } sight && sight.Turn == sight.ActorId, within: 600);
        Assert.DoesNotContain("Waiting", News());
        Kill(lead, noticedAfter: 10);
        PlayUntil(() => News() == "Waiting for Player 1...", within: 8);

        string News()
        {
            var answer = new string[1];
            player.Do(nameof(GameClient.TellLastNews), (object)answer);
            return answer[0];
        }
    }

    [Fact]
    public void A_slow_game_stays_in_step()
    {
        Meet(ForFour, Open(), Open());
        Clients[0].Do(nameof(GameClient.BePatient));
        Clients[1].Do(nameof(GameClient.SlowDown));
        PlayHands(50);
        Assert.Equal(0, Clients[1].Sight.Mismatches);
    }

    [Fact]
    public void A_table_that_differs_is_replaced_once()
    {
        Meet(ForFour, Open(), Open());
        PlayUntil(() => Clients[1].Sight is { Hand: 1, Move: > 3 }, within: 60);
        Clients[1].Do(nameof(GameClient.SpoilHoleCard));
        PlayUntil(() => Clients[1].Sight.Mismatches == 1, within: 60);
        Assert.Contains(Clients[1].TakeComplaints(), static complaint => complaint.Contains("hole card", StringComparison.OrdinalIgnoreCase));
        PlayHands(5);
        Assert.Equal(1, Clients[1].Sight.Mismatches);
    }

    [Fact]
    public void Who_comes_late_gets_a_bots_seat_in_the_next_hand()
    {
        Meet(ForFour, Open());
        PlayUntil(() => Clients[0].Sight is { Hand: 1, Move: > 3 }, within: 60);
        Meet(ForFour, Open());
        PlayUntil(() => Clients[0].Sight.Hand == 2 || Clients[1].Sight.Hand > 0, within: 120);
        PlayHands(3);
        Assert.All(Clients, static client => Assert.Equal("1 2 2147483548 2147483549", client.Sight.Seats));
    }

    [Fact]
    public void Who_stops_waiting_for_a_seat_and_picks_the_table_again_finds_the_friends()
    {
        var (first, second) = (Open(), Open());
        Meet(ForFour, first);
        PlayUntil(() => first.Sight is { Hand: 1, Move: > 3 }, within: 60);
        Meet(ForFour, second);
        second.Do(nameof(GameClient.GiveUpSeat));
        PlayUntil(() => !second.Sight.IsInRoom, within: 5);
        Meet(ForFour, second);
        Assert.Equal(first.Sight.Room, second.Sight.Room);
        PlayHands(2);
    }

    /// <summary>
    /// All seats are taken, so the game begins without the usual wait for players. The lobby must still list the room, so that the player can return.
    /// </summary>
    [Fact]
    public void Who_cancels_as_a_full_table_begins_and_picks_it_again_finds_the_friends()
    {
        var (first, second) = (Open(), Open());
        foreach (var client in Clients) client.Do(nameof(GameClient.SetSeats), ForFive, (byte)2);
        Meet(ForFive, first, second);
        PlayUntil(() => second.Sight.Hand > 0, within: 3);
        PickAgain(second);
        Assert.Equal(first.Sight.Room, second.Sight.Room);
    }

    /// <summary>Two friends join the room just as the player, who was alone there, looks for another room.</summary>
    [Fact]
    public void Who_was_left_alone_at_a_new_table_finds_the_friends_there_after_another_one()
    {
        var (first, left) = (Open(), Open(longestDelay: 1, shortestDelay: 1));
        Meet(ForFive, first, left);
        Kill(first);
        var friend = Open();
        Meet(ForFive, friend, Open());
        PlayUntil(() => Clients.TrueForAll(static client => client.Sight is { Hand: > 0, Move: > 2 }), within: 60);
        Assert.NotEqual(friend.Sight.Room, left.Sight.Room);
        PickAgain(left);
        Assert.Equal(friend.Sight.Room, left.Sight.Room);
    }

    [Fact]
    public void Who_comes_as_the_master_client_goes_gets_a_seat_all_the_same()
    {
        // The master client has a slow connection, and is killed before the newcomer's request arrives.
        var (first, second) = (Open(longestDelay: 1), Open());
        Meet(ForFive, first, second);
        PlayUntil(() => second.Sight is { Move: 4 }, within: 120);
        Meet(ForFive, Open());
        for (var i = 0; i < 6; i++) Step();
        Kill(first);
        PlayUntil(() => Clients.TrueForAll(static client => client.Sight.Hand > 0), within: 600);
    }

    /// <summary>All late joiners get seats, even if the master client, the only player with a seat so far, is killed.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Friends_who_press_the_same_table_within_seconds_all_sit_there(bool isMasterClientGoing)
    {
        var first = Open();
        Meet(ForFive, first);
        PlayUntil(() => first.Sight is { Hand: 1, Move: > 3 }, within: 60);
        for (var i = 0; i < 3; i++)
        {
            Open().GoToTable(ForFive);
            PlayFor(seconds: 1.5);
        }

        var room = first.Sight.Room;
        if (isMasterClientGoing) Kill(first);
        PlayUntil(() => Clients.TrueForAll(client => client.Sight.Hand > 0 && client.Sight.Hand == Clients[0].Sight.Hand), within: 120);
        Assert.All(Clients, client => Assert.Equal((room, Clients.Count), (client.Sight.Room, Humans(client.Sight.Seats).Split(' ').Length)));
    }

    /// <summary>
    /// The master client is killed while the room waits for players, while it closes, while heroes are approved, or as the first hand begins.
    /// </summary>
    [Theory]
    [InlineData(ForFive, 2)]
    [InlineData(SitAndGo, 2)]
    [InlineData(ForFive, 5.5)]
    [InlineData(ForFive, 6.2)]
    [InlineData(SitAndGo, 6.2)]
    [InlineData(ForFive, 6.6)]
    public void A_room_whose_master_client_goes_before_the_first_hand_begins_all_the_same(int table, double moment)
    {
        var first = Open();
        Meet(table, first, Open(), Open());
        moment += 0.6 * Chance.NextDouble();
        while (Now.TotalSeconds < moment) Step();
        Happens("killed", first);
        Kill(first);
        PlayUntil(() => Clients.TrueForAll(static client => client.Sight.Hand > 0), within: 200);
        // A Sit&Go may be over before hand 3.
        PlayUntil(() => Clients.TrueForAll(static client => client.Sight is { Hand: > 2 } or { Place: > 0 }), within: 1200);
        foreach (var client in Clients) client.Do(nameof(GameClient.CheckWaitForPlayers));
        AssertNoComplaints();
    }

    /// <summary>An exception on the master client (0), or on another client (1), must not stop the game at any point of a hand.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void The_table_goes_on_when_something_breaks(int client)
    {
        Meet(ForFour, Open(), Open(), Open());
        PlayHands(1);
        foreach (var moment in (NotificationType[])[NotificationType.MatchStart, NotificationType.APlayerTurnStarted, NotificationType.BettingRoundOver, NotificationType.PlayerWon])
        {
            Clients[client].FailAt(moment.ToString());
            PlayUntil(() => Clients[client].TakeComplaints().Length > 0, within: 600);
            Happens($"breaks at {moment}", Clients[client]);
            var hand = Clients.Max(static client => client.Sight.Hand);
            PlayUntil(() => Clients.TrueForAll(client => client.Sight.Hand > hand), within: 200);
            foreach (var player in Clients) player.TakeComplaints();
            PlayHands(2);
        }
    }

    /// <summary>The master client is killed when the others are already dealing, or have yet to receive the start of the hand.</summary>
    [Theory]
    [InlineData(ForFive)]
    [InlineData(SitAndGo)]
    public void The_first_hand_goes_on_without_the_master_client_who_has_begun_it(int table)
    {
        var first = Open();
        Meet(table, first, Open(longestDelay: 1), Open());
        PlayUntil(() => first.Sight.Hand == 1, within: 30);
        Kill(first, noticedAfter: 0.3);
        PlayUntil(() => Clients.TrueForAll(static client => client.Sight is { Hand: > 1 } or { Place: > 0 }), within: 600);
        AssertNoComplaints();
    }

    /// <summary>The master client's last move counts for all. A newcomer, who was about to get a seat, is killed in the same second.</summary>
    [Fact]
    public void A_master_client_may_move_and_be_gone()
    {
        var (first, second, newcomer) = (Open(), Open(), Open());
        Meet(ForFive, first, second, Open());
        PlayUntil(() => first.Sight is { Hand: 1, Move: > 3 }, within: 60);
        Meet(ForFive, newcomer);
        PlayUntil(() => first.Sight is { Move: > 4 } sight && sight.Turn == sight.ActorId, within: 200);
        first.Do(nameof(GameClient.CallOrCheck));
        Step();
        Kill(newcomer, noticedAfter: 0.1);
        Kill(first, noticedAfter: 0.3);
        PlayHands(3);
        Assert.All(Clients, static client => Assert.Equal(("2 3", 0), (Humans(client.Sight.Seats), client.Sight.Mismatches)));
    }

    [Fact]
    public void Who_leaves_as_the_line_breaks_is_back_in_the_menus()
    {
        var first = Open();
        Meet(ForFive, first);
        PlayUntil(() => first.Sight is { Hand: 1, Move: > 3 }, within: 60);
        first.Leave();
        for (var i = 0; i < 11; i++) Step();
        Networks[first].Break(TimeSpan.Zero);
        PlayUntil(() => first.Sight is { Hand: 0, IsInRoom: false }, within: 5);
    }

    /// <summary>Only the master client creates the bot for the empty seat. This must not use up random numbers that all clients share.</summary>
    [Fact]
    public void Whoever_leaves_a_tournament_changes_nothing_that_is_drawn_in_the_same_turn()
    {
        var player = SitBeforeTurn();
        var leaver = Clients.FindLast(client => client != player)!;
        leaver.Leave();
        PlayUntil(() => !leaver.Sight.IsInRoom, within: 5);
        Kill(leaver);
        PlayUntil(() => Clients.TrueForAll(static client => Humans(client.Sight.Seats) != "1 2 3 4"), within: 5);
        AssertSameChance();
    }

    /// <summary>During the deal, a reconnected player gets no table state. It arrives in the first turn, perhaps from a new master client.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_is_back_in_a_tournament_while_a_hand_is_dealt_has_its_first_turn(bool isLeadLost)
    {
        for (var i = 0; i < 4; i++) Open().Do(nameof(GameClient.GiveUp));
        Meet(SitAndGo, [.. Clients]);
        var lead = Clients[0];
        // Wait for the turn of player 3 or 4, who will be disconnected. Player 1 is master client, and player 2 may become it.
        PlayUntil(() => lead.Sight is { Move: 3, Turn: > 2 }, within: 120);
        // Four hands later, the same player has the first turn again.
        var (cut, hand) = (Clients[lead.Sight.Turn - 1], lead.Sight.Hand + 4);
        PlayUntil(() => lead.Sight.Hand == hand - 1, within: 600);
        Networks[cut].Break(TimeSpan.Zero);
        PlayUntil(() => lead.Sight.Hand == hand, within: 200);
        cut.Do(nameof(GameClient.Ponder));
        cut.GoToTable(SitAndGo);
        PlayUntil(() => LastWord(lead) == "ApprovedCustomPlayerData", within: 10);
        PlayFor(0.5);
        if (isLeadLost) Kill(lead, noticedAfter: 0.3);
        AssertHasTurn(cut);
    }

    /// <summary>A player who is disconnected for too long is folded. A second time-out for that player must not disturb the next player's turn.</summary>
    /// <param name="isLeadLost">Whether the first master client is killed, so that the second one's connection fails.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_comes_after_an_absent_dealer_keeps_the_turn_though_the_leaders_line_is_out(bool isLeadLost)
    {
        var (lead, second, away, next) = (Open(), Open(), Open(), Open());
        foreach (var client in Clients) client.Do(nameof(GameClient.KeepCalling));
        Meet(SitAndGo, [.. Clients]);
        PlayHands(1);
        var dealer = away.Sight.ActorId;
        Networks[away].Break(TimeSpan.Zero);
        PlayFor(GameConstants.DISCONNECTION_TIME_BANK + 5);
        away.GoToTable(SitAndGo);
        PlayUntil(() => away.Sight.Hand > 0, within: 200);
        // The next hand's table tells all clients that the player's minute for disconnects is used up.
        PlayHands(1);
        Networks[away].Break(TimeSpan.Zero);
        PlayUntil(() => lead.Sight is { Move: > 3 } sight && sight.Turn == dealer, within: 600);
        if (isLeadLost)
        {
            Kill(lead);
            lead = second;
            PlayUntil(() => lead.Sight.IsMasterClient, within: 5);
        }

        Networks[lead].Interrupt(TimeSpan.FromSeconds(7));
        PlayUntil(() => next.Sight.Turn == next.Sight.ActorId, within: 20);
        var move = next.Sight.Move;
        PlayUntil(() => next.Sight.Move > move, within: 5);
    }

    /// <summary>The player asks each new master client for the table. The first two are killed before they answer.</summary>
    [Fact]
    public void Whoever_is_back_in_a_tournament_has_the_table_though_the_lead_changes_twice_in_seconds()
    {
        for (var i = 0; i < 4; i++) Open().Do(nameof(GameClient.GiveUp));
        var (lead, next, cut) = (Clients[0], Clients[1], Clients[3]);
        Meet(SitAndGo, [.. Clients]);
        PlayHands(2);
        Networks[cut].Break(TimeSpan.Zero);
        PlayUntil(() => !cut.Sight.IsInRoom, within: 5);
        Kill(lead, noticedAfter: 2);
        Kill(next, noticedAfter: 3);
        cut.GoToTable(SitAndGo);
        PlayUntil(() => cut.Sight.Hand > 0, within: 100);
    }

    /// <summary>The master client is disconnected before it sends the table to a reconnected player, who resumes the room's stored table instead.</summary>
    [Fact]
    public void Whoever_is_back_second_in_a_tournament_has_the_table_from_the_first()
    {
        var (lead, first, leaver) = (Open(), Open(longestDelay: 0), Open());
        foreach (var client in Clients)
        {
            client.Do(nameof(GameClient.SetSeats), SitAndGo, (byte)3);
            client.Do(nameof(GameClient.GiveUp));
        }

        Meet(SitAndGo, [.. Clients]);
        PlayHands(1);
        leaver.Leave();
        PlayUntil(() => !leaver.Sight.IsInRoom, within: 5);
        Kill(leaver);
        PlayHands(1);
        Networks[first].Break(TimeSpan.Zero);
        var hand = lead.Sight.Hand;
        PlayUntil(() => lead.Sight.Hand > hand, within: 200);
        first.GoToTable(SitAndGo);
        PlayUntil(() => LastWord(lead) == "ApprovedCustomPlayerData", within: 10);
        PlayFor(0.3);
        Networks[lead].Break(TimeSpan.Zero);
        first.Do(nameof(GameClient.Ponder));
        PlayFor(10);
        PlayUntil(() => first.Sight is { IsMasterClient: true, Move: > 2 } sight && sight.Turn == sight.ActorId, within: 60);
        lead.GoToTable(SitAndGo);
        PlayUntil(() => lead.Sight.Hand > 0, within: 100);
        PlayTournament(2);
    }

    /// <summary>A player who is disconnected while his or her card acts gets the turn back, with the same random numbers as the others.</summary>
    [Theory]
    [InlineData(CardType.SpecialDelivery)]
    [InlineData(CardType.FairPlay)]
    [InlineData(CardType.Jamoka)]
    [InlineData(CardType.FortuneTeller)]
    [InlineData(CardType.OldTrick)]
    public void Whoever_is_back_in_a_tournament_before_the_own_card_has_done_goes_on_with_the_turn(CardType kind)
    {
        var cut = SitBeforeTurn(kind);
        PlayFor(1);
        cut.Do(nameof(GameClient.PlayCard));
        PlayFor(1);
        Networks[cut].Break(TimeSpan.Zero);
        PlayUntil(() => !cut.Sight.IsInRoom, within: 5);
        cut.GoToTable(SitAndGo);
        AssertHasTurn(cut);
        var move = cut.Sight.Move;
        cut.Do(nameof(GameClient.CallOrCheck));
        PlayUntil(() => Clients.TrueForAll(client => client.Sight.Move > move), within: 10);
        Assert.All(Clients, client => Assert.Equal(client == cut ? 1 : 0, client.Sight.Mismatches));
    }

    /// <summary>Two cards played in one turn can have the same command. The new master client must not ignore the second one as a copy.</summary>
    [Fact]
    public void A_new_master_client_hears_of_each_card_that_is_played_in_a_turn()
    {
        var player = SitBeforeTurn(CardType.FairPlay);
        Clients.FindLast(client => client != player)!.Do(nameof(GameClient.TakeLead));
        for (var card = 0; card < 2; card++)
        {
            PlayFor(1);
            player.Do(nameof(GameClient.PlayCard));
            PlayFor(15);
        }

        var move = player.Sight.Move;
        player.Do(nameof(GameClient.CallOrCheck));
        PlayUntil(() => Clients.TrueForAll(client => client.Sight.Move > move), within: 10);
        Assert.All(Clients, static client => Assert.Equal(0, client.Sight.Mismatches));
    }

    /// <summary>Players are disconnected at any point of a hand, sometimes the master client.</summary>
    [Fact]
    public void Who_drops_out_of_a_tournament_comes_back_to_the_old_place()
    {
        Meet(SitAndGo, Open(), Open(), Open());
        for (var i = 0; i < 8; i++)
        {
            PlayFor(seconds: 5 + (25 * Chance.NextDouble()));
            var client = Clients[Chance.Next(Clients.Count)];
            var (room, seat) = (client.Sight.Room, client.Sight.ActorId);
            if (client.Sight is { Place: > 0 }) return;
            Happens("is cut off", client);
            Networks[client].Break(TimeSpan.Zero);
            PlayFor(seconds: 20 * Chance.NextDouble());
            client.GoToTable(SitAndGo);
            PlayUntil(() => client.Sight is { Hand: > 0 } or { Place: > 0 }, within: 200);
            Assert.Equal((room, seat), (client.Sight.Room, client.Sight.ActorId));
        }

        foreach (var client in Clients) client.TakeComplaints();
        PlayTournament(3);
    }

    [Theory]
    [InlineData(SitAndGo, 1)]
    [InlineData(SitAndGo, 3)]
    [InlineData(SitAndGoForFive, 5)]
    public void A_tournament_waits_though_all_its_players_have_lost_the_line(int table, int players)
    {
        for (var i = 0; i < players; i++) Meet(table, Open());
        // One player folds every hand, as the tournament might otherwise be over too soon.
        Clients[0].Do(nameof(GameClient.GiveUp));
        PlayHands(2);
        PlayFor(seconds: 15);
        // Players who are already out have no place to return to.
        var contenders = Clients.FindAll(static client => client.Sight.Place == 0);
        var seats = contenders.ConvertAll(static client => (client.Sight.Room, client.Sight.ActorId, client.Sight.Chips));
        foreach (var client in Clients) Networks[client].Break(TimeSpan.Zero);
        PlayFor(seconds: 100);
        foreach (var client in Clients) client.GoToTable(table);
        PlayUntil(() => Clients.TrueForAll(static client => client.Sight.Hand > 2), within: 200);
        Assert.Equal(seats, contenders.ConvertAll(static client => (client.Sight.Room, client.Sight.ActorId, client.Sight.Chips)));
        foreach (var client in Clients) client.TakeComplaints();
        PlayTournament(2);
    }

    /// <summary>The first player to reconnect has missed some hands, but must go on with the one in which the last player was disconnected.</summary>
    [Fact]
    public void Whoever_is_back_first_goes_on_with_the_tournament_as_the_last_one_left_it()
    {
        var (first, last) = (Open(), Open());
        Meet(SitAndGo, first, last);
        PlayHands(1);
        Networks[first].Break(TimeSpan.Zero);
        PlayUntil(() => last.Sight is { Hand: > 2, Move: > 4 } or { Place: > 0 }, within: 400);
        if (last.Sight.Place > 0) return;
        // Wait until the room has the table state of this turn.
        PlayFor(seconds: 0.3);
        var (hand, cards) = (last.Sight.Hand, Cards(last));
        // In these 0.3 seconds, the messages that the last player has already sent still arrive.
        Networks[last].Break(TimeSpan.FromSeconds(0.3));
        PlayFor(seconds: 20);
        first.GoToTable(SitAndGo);
        PlayUntil(() => first.Sight.Hand > 0, within: 60);
        // Cards are noted at the start of each turn. Note them here, too, as the hand may end without another turn.
        first.Do(nameof(GameClient.NoteTable));
        Assert.Equal((hand, cards), (first.Sight.Hand, Cards(first)));
        last.GoToTable(SitAndGo);
        PlayUntil(() => last.Sight.Hand > 0, within: 200);
        foreach (var client in Clients) client.TakeComplaints();
        PlayTournament(2);

        static string Cards(IGameClient client) => string.Join(' ', Regex.Matches(client.Sight.LastTurn, @"\d+ \$\d+ (\S+ \S+)").Select(static seat => seat.Groups[1].Value));
    }

    /// <summary>The room is closed, but this news is still on its way on a slow connection when the newcomer joins.</summary>
    [Fact]
    public void Who_comes_too_late_for_a_tournament_finds_another()
    {
        var (first, newcomer) = (Open(longestDelay: 1, shortestDelay: 1), Open());
        first.GoToTable(SitAndGo);
        PlayUntil(() => first.Sight.IsInRoom, within: 20);
        for (var end = Now + TimeSpan.FromSeconds(5); Now < end;) Step();
        newcomer.GoToTable(SitAndGo);
        PlayUntil(() => newcomer.Sight.Hand > 0, within: 60);
        Assert.NotEqual(first.Sight.Room, newcomer.Sight.Room);
    }

    [Fact]
    public void The_lead_can_be_taken_at_any_moment()
    {
        Meet(ForFive, Open(), Open(), Open());
        PlayHands(1);
        for (var i = 0; i < 20; i++)
        {
            for (var end = Now + TimeSpan.FromSeconds(20 * Chance.NextDouble()); Now < end;) Step();
            var leader = Clients[Chance.Next(Clients.Count)];
            Happens("takes the lead", leader);
            leader.Do(nameof(GameClient.TakeLead));
            var hand = Clients.Max(static client => client.Sight.Hand);
            PlayUntil(() => Clients.TrueForAll(client => client.Sight.Hand > hand), within: 600);
        }
    }

    [Fact]
    public void A_sit_and_go_is_played_to_its_end()
    {
        Meet(SitAndGo, Open(), Open(), Open(), Open());
        PlayUntil(() => Clients.Exists(static client => client.Sight.Place == 1), within: 20_000);
        PlayUntil(() => Clients.TrueForAll(static client => client.Sight.Place > 0), within: 30);
        AssertNoComplaints();
        Assert.Single(Clients, static client => client.Sight.Place == 1);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_table_goes_on_without_its_master_client(bool isSomebodyLate)
    {
        var (first, second) = (Open(), Open());
        Meet(ForFive, first, second);
        PlayUntil(() => first.Sight is { Move: 4 }, within: 60);
        if (isSomebodyLate) Meet(ForFive, Open());
        PlayUntil(() => first.Sight is { Move: >= 5, Turn: > 1000000 }, within: 600);
        Kill(first);
        PlayUntil(() => second.Sight.IsMasterClient, within: 5);
        PlayHands(5);
    }

    private void PickAgain(IGameClient client)
    {
        client.Leave();
        PlayUntil(() => client.Sight is { IsConnecting: false, IsInRoom: false }, within: 5);
        Meet(ForFive, client);
    }

    /// <summary>Starts a tournament with four players who make no moves.</summary>
    /// <param name="kind">The kind of all action cards at the table.</param>
    /// <returns>The player on turn, who is not the master client.</returns>
    private IGameClient SitBeforeTurn(CardType kind = CardType.SpecialDelivery)
    {
        for (var i = 0; i < 4; i++)
        {
            Open().Do(nameof(GameClient.PlayCards), (byte)i, new[] { (byte)kind });
            Clients[i].Do(nameof(GameClient.Ponder));
        }

        Meet(SitAndGo, [.. Clients]);
        PlayUntil(() => Clients[0].Sight is { Move: > 2 } sight && sight.Turn != sight.ActorId, within: 120);
        return Clients[Clients[0].Sight.Turn - 1];
    }

    private void AssertHasTurn(IGameClient client)
    {
        PlayUntil(() => client.Sight is { Move: > 2 } sight && sight.Turn == sight.ActorId, within: 20);
        foreach (var player in Clients) player.Do(nameof(GameClient.NoteTable));
        Assert.Equal(Clients[0].Sight.LastTurn, client.Sight.LastTurn);
        AssertSameChance();
    }

    private void AssertSameChance()
    {
        var draws = Clients.ConvertAll(static client =>
        {
            var answer = new int[1];
            client.Do(nameof(GameClient.Draw), answer);
            return answer[0];
        });
        Assert.Single(draws.Distinct());
    }

    /// <summary>Plays some more hands, or until the tournament is over.</summary>
    private void PlayTournament(int hands)
    {
        var last = Clients.Max(static client => client.Sight.Hand) + hands;
        PlayUntil(() => Clients.TrueForAll(client => client.Sight.Hand >= last || client.Sight.Place > 0), within: 600 * hands);
        AssertNoComplaints();
    }

    private static string Humans(string seats) => string.Join(' ', seats.Split(' ').Where(static id => id.Length < 3));
}
