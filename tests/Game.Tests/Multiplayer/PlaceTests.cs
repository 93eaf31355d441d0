using Faceoff.Game.Clients;
using Faceoff.Online.Protocol.Rooms;
using EventCode = Faceoff.GameCore.Multiplayer.MultiplayerManager.EventCode;

namespace Faceoff.GameCore.Tests.Multiplayer;

/// <summary>The players' places in a tournament when connections break at critical moments.</summary>
[Collection(nameof(PlaceTests))]
public sealed class PlaceTests : RoomRun
{
    private const int CashGame = 1;
    private const int SitAndGo = 2;

    /// <summary>The player reconnects after the others have left or, with <paramref name="isBackSoon"/>, while they still play.</summary>
    [Theory]
    [InlineData(2, true, false)]
    [InlineData(2, false, false)]
    [InlineData(3, false, false)]
    [InlineData(3, false, true)]
    public void Whoever_loses_the_line_as_the_hands_are_compared_has_the_same_place_once_back(int players, bool isWinner, bool isBackSoon)
    {
        var (cut, others) = LoseLineAtFaceoff(players, isWinner);
        PlayFor(20);
        if (isBackSoon) ComeBack(cut);
        foreach (var other in others) other.Do(nameof(GameClient.GoAllIn));
        PlayUntil(() => others.TrueForAll(static client => client.Sight.Place > 0), within: 600);
        if (!isBackSoon)
        {
            foreach (var other in others) other.Leave();
            PlayFor(5);
            ComeBack(cut);
        }

        Assert.Equal(Enumerable.Range(1, players), Clients.Select(static client => client.Sight.Place).Order());
        Assert.Equal(isWinner ? 1 : players, cut.Sight.Place);
    }

    /// <summary>The first player to reconnect resumes the hand. The others are back before its faceoff.</summary>
    [Theory]
    [InlineData(2)]
    [InlineData(3)]
    public void Only_one_comes_first_though_everybody_loses_the_line_after_the_bets(int players)
    {
        for (var i = 0; i < players; i++)
        {
            Open().Do(nameof(GameClient.SetSeats), SitAndGo, (byte)players);
            Clients[i].Do(nameof(GameClient.SetStartingChips), SitAndGo, 50);
            Clients[i].Do(nameof(GameClient.GoAllIn));
        }

        Meet(SitAndGo, [.. Clients]);
        PlayUntil(() => Clients.TrueForAll(IsBettingOver), within: 60);
        // Wait until the room has this move's table state.
        PlayFor(2);
        foreach (var client in Clients) Networks[client].Break(TimeSpan.FromSeconds(1));
        PlayFor(20);
        foreach (var client in Clients)
        {
            client.GoToTable(SitAndGo);
            PlayUntil(() => client.Sight.Hand > 0, within: 20);
        }

        PlayUntil(() => Clients.TrueForAll(static client => client.Sight.Place > 0), within: 200);
        Assert.Single(Clients, static client => client.Sight.Place == 1);
    }

    /// <summary>The loser reconnects first, and must not win because the winner is absent.</summary>
    [Fact]
    public void A_hand_that_was_compared_ends_as_it_did_though_everybody_loses_the_line()
    {
        foreach (var client in new[] { Open(), Open() })
        {
            client.Do(nameof(GameClient.SetSeats), SitAndGo, (byte)2);
            client.Do(nameof(GameClient.KeepCalling));
        }

        Meet(SitAndGo, [.. Clients]);
        PlayUntil(() => Clients.TrueForAll(static client => HasWon(client) is not null), within: 600);
        var loser = Clients.Find(static client => HasWon(client) == false)!;
        foreach (var client in Clients) Networks[client].Break(TimeSpan.FromSeconds(1));
        PlayFor(20);
        loser.GoToTable(SitAndGo);
        PlayUntil(() => HasWon(loser) is not null, within: 60);
        Assert.False(HasWon(loser));
    }

    /// <summary>The loser must leave without waiting for the reconnected winner, who gets the prize only after that.</summary>
    [Fact]
    public void A_winner_who_is_back_while_the_hands_are_compared_need_not_wait_for_the_prize()
    {
        var (cut, others) = LoseLineAtFaceoff(players: 2, isWinner: true, shortestDelay: 0.2);
        PlayUntil(() => !cut.Sight.IsInRoom, within: 5);
        cut.GoToTable(SitAndGo);
        PlayUntil(() => cut.Sight.Place == 1, within: 60);
        Assert.Equal(2, others[0].Sight.Place);
    }

    /// <summary>The loser's game is slow. It must show the final place when the next hand begins, and not after that hand.</summary>
    [Fact]
    public void Whoever_goes_out_on_a_slow_machine_knows_the_place_as_the_next_hand_begins()
    {
        for (var i = 0; i < 3; i++)
        {
            Open().Do(nameof(GameClient.SetSeats), SitAndGo, (byte)3);
            Clients[i].Do(i == 0 ? nameof(GameClient.GiveUp) : nameof(GameClient.GoAllIn));
            if (i > 0) Clients[i].Do(nameof(GameClient.SlowDown));
        }

        Meet(SitAndGo, [.. Clients]);
        PlayUntil(() => Clients.Skip(1).All(static client => HasWon(client) is not null), within: 600);
        var loser = Clients.FindLast(static client => HasWon(client) == false)!;
        var hand = loser.Sight.Hand;
        PlayUntil(() => loser.Sight.Hand > hand, within: 60);
        Assert.Equal(3, loser.Sight.Place);
    }

    /// <summary>The player who leaves counts as second, so the busted player stays third.</summary>
    [Fact]
    public void Whoever_went_out_while_away_comes_no_higher_when_somebody_leaves()
    {
        var (cut, others) = LoseLineAtFaceoff(players: 3, isWinner: false);
        PlayFor(20);
        foreach (var other in others) other.Do(nameof(GameClient.Ponder));
        cut.GoToTable(SitAndGo);
        PlayUntil(() => cut.Sight.Hand > 0, within: 100);
        others[1].Leave();
        PlayUntil(() => cut.Sight.Place > 0, within: 200);
        Assert.Equal(3, cut.Sight.Place);
    }

    /// <summary>After the last hand, the first reconnect brings no table. The room must still keep the player's place.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_is_back_before_the_winner_has_left_keeps_the_place(bool isImpatient)
    {
        var (cut, others) = LoseLineAtFaceoff(players: 2, isWinner: false);
        var room = others[0].Sight.Room;
        PlayFor(20);
        cut.GoToTable(SitAndGo);
        PlayUntil(() => cut.Sight.IsInRoom, within: 10);
        if (isImpatient) cut.Do(nameof(GameClient.GiveUpSeat));
        PlayUntil(() => !cut.Sight.IsInRoom, within: 200);
        others[0].Leave();
        PlayFor(5);
        ComeBack(cut);
        Assert.Equal((room, 2), (cut.Sight.Room, cut.Sight.Place));
    }

    /// <summary>The player has paid for the tournament, whose room keeps the place for five minutes.</summary>
    [Fact]
    public void A_place_in_a_tournament_outlives_a_cash_game()
    {
        var cut = Open();
        Meet(SitAndGo, cut, Open());
        foreach (var client in Clients) client.Do(nameof(GameClient.GiveUp));
        PlayUntil(() => Clients.TrueForAll(static client => client.Sight.Hand > 0), within: 60);
        var (room, seat) = (cut.Sight.Room, cut.Sight.ActorId);
        Networks[cut].Break(TimeSpan.FromSeconds(1));
        PlayUntil(() => !cut.Sight.IsInRoom, within: 20);
        Meet(CashGame, cut);
        PlayUntil(() => cut.Sight.Hand > 0, within: 60);
        cut.Leave();
        PlayUntil(() => !cut.Sight.IsInRoom, within: 20);
        cut.GoToTable(SitAndGo);
        PlayUntil(() => cut.Sight.Hand > 0, within: 200);
        Assert.Equal((room, seat), (cut.Sight.Room, cut.Sight.ActorId));
    }

    /// <summary>Even if the tournament begins anew, the player has already paid.</summary>
    [Fact]
    public void Whoever_is_back_pays_no_second_fee()
    {
        var (lead, cut) = (Open(), Open(longestDelay: 0));
        Meet(SitAndGo, lead, cut);
        foreach (var client in Clients) client.Do(nameof(GameClient.GiveUp));
        PlayUntil(() => Clients.TrueForAll(static client => client.Sight.Hand > 0), within: 60);
        var (room, seat) = (cut.Sight.Room, cut.Sight.ActorId);
        Networks[cut].Break(TimeSpan.Zero);
        PlayUntil(() => !cut.Sight.IsInRoom, within: 20);
        cut.Do(nameof(GameClient.ClosePurse));
        cut.GoToTable(SitAndGo);
        PlayUntil(() => cut.Sight.IsInRoom, within: 20);
        lead.Do(nameof(GameClient.Say), (byte)EventCode.AllPlayersConnected, null!);
        PlayUntil(() => cut.Sight.Hand > 0, within: 200);
        Assert.Equal((room, seat), (cut.Sight.Room, cut.Sight.ActorId));
        AssertNoComplaints();
    }

    /// <summary>A disconnected master client must not pay for a tournament that it would play alone.</summary>
    /// <param name="isAlone">Whether the connection breaks before the others are asked for their heroes.</param>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Whoever_loses_the_line_before_the_tournament_begins_sits_down_at_none(bool isAlone)
    {
        var cut = Open(longestDelay: 0.2, shortestDelay: 0.2);
        Meet(SitAndGo, cut, Open());
        // Wait until the others have been asked for their heroes.
        if (!isAlone) PlayUntil(() => LastWord(cut) == "ApprovedCustomPlayerData", within: 10);
        Networks[cut].Break(RoomHubNames.LongestSilence + TimeSpan.FromSeconds(1));
        PlayUntil(() => cut.Sight is { IsInRoom: false } or { Seats.Length: > 0 }, within: 20);
        Assert.Equal("", cut.Sight.Seats);
        PlayUntil(() => Clients[1].Sight.Hand > 0, within: 30);
        // When the other player has left, the disconnected one must get a seat in a new tournament.
        Clients[1].Leave();
        PlayFor(5);
        cut.GoToTable(SitAndGo);
        PlayUntil(() => cut.Sight.Hand > 0, within: 60);
    }

    private (IGameClient Cut, List<IGameClient> Others) LoseLineAtFaceoff(int players, bool isWinner, double shortestDelay = 0)
    {
        for (var i = 0; i < players; i++)
        {
            Open(shortestDelay: shortestDelay).Do(nameof(GameClient.SetSeats), SitAndGo, (byte)players);
            Clients[i].Do(i < 2 ? nameof(GameClient.GoAllIn) : nameof(GameClient.GiveUp));
        }

        Meet(SitAndGo, [.. Clients]);
        PlayUntil(() => Clients.TrueForAll(static client => HasWon(client) is not null), within: 600);
        var cut = Clients.Find(client => HasWon(client) == isWinner)!;
        Happens("loses the line", cut);
        Networks[cut].Break(TimeSpan.FromSeconds(1));
        return (cut, Clients.FindAll(client => client != cut));
    }

    private void ComeBack(IGameClient client)
    {
        client.GoToTable(SitAndGo);
        PlayUntil(() => client.Sight.Place > 0, within: 200);
    }

    private static bool IsBettingOver(IGameClient client)
    {
        var answer = new bool[1];
        client.Do(nameof(GameClient.SeeEndOfBets), answer);
        return answer[0];
    }

    private static bool? HasWon(IGameClient client)
    {
        var answer = new bool?[1];
        client.Do(nameof(GameClient.SeeResult), answer);
        return answer[0];
    }
}
