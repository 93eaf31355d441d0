/*
 * Checks who gets a bet or tournament fee back after a service, machine or line has gone. Tests
 * seat players, let a seat book write the seats to the `seats` table, break something and ask with
 * `Events.Stake`: an empty error code means paid, `AccountErrors.State` means no, and a
 * `RefusedException` means undecided. Two tests only look at the visitors' seats in memory. The
 * first two tests run the whole service twice over one folder; the others assemble its parts by
 * hand on a clock that stands still, with `Machine` where rounds of the book must come one at a
 * time.
 */
using System.Text.Json.Nodes;
using Faceoff.Online.Accounts;
using Faceoff.Online.Economy;
using Faceoff.Online.Hosting;
using Faceoff.Online.Local;
using Faceoff.Online.Protocol.Accounts;
using Faceoff.Online.Protocol.Rooms;
using Faceoff.Online.Protocol.Rooms.Messages;
using Faceoff.Online.Rooms;
using Faceoff.Online.Storage;
using Microsoft.AspNetCore.Builder;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Logging.Abstractions;

namespace Faceoff.Online.Tests.Rooms;

/// <summary>If the service ends during a hand, only the players at the table get their bets back.</summary>
public sealed class SeatBookTests : IDisposable
{
    private static readonly FaultLog Faults = new(TimeProvider.System, NullLogger<FaultLog>.Instance);

    /// <summary>
    /// xUnit makes a new object for each test case, so no case finds seats that another has stored,
    /// while both services of one case share this folder.
    /// </summary>
    private readonly TestFolder folder = new();

    public void Dispose() => folder.Dispose();

    [Fact]
    public async Task Only_the_end_of_the_service_gives_bets_back()
    {
        // The name has to outlive the first service, because the request to the second one names a
        // table that is gone.
        string room;
        await using (var service = await Start())
        {
            using var members = new TestMembers();
            using var sitter = Game(service, "sitter");
            using var puller = Game(service, "puller");
            // The session tokens used below exist only after the sign-in.
            foreach (var game in (TestGame[])[sitter, puller]) await game.Ask(new DeviceAuthentication());
            var host = await members.Connect(new Uri(service.Urls.First()), sitter.Client.SessionToken);
            await members.Open(host);
            room = host.Room!.Name;
            var other = await members.Connect(new Uri(service.Urls.First()), puller.Client.SessionToken);
            await members.Join(other, host);
            // The service writes seats in its own time, so the test waits for the table instead of
            // counting once.
            await members.Until(() => Seats(service) == 2);

            // While the service runs, the table goes on, and no bets are returned.
            Assert.Equal(AccountErrors.State, (await sitter.Ask(Events.Stake(room, 868))).ErrorCode);
            // Puller's seat has to be gone from storage before the stop. Otherwise it would look
            // just like sitter's, which is still there when the service ends.
            other.Disconnect();
            await members.Until(() => Seats(service) == 1);
            // The `using` variables are disposed at the end of the block, after this call, so the
            // host still sits at the table when the service stops.
            await service.StopAsync(TestContext.Current.CancellationToken);
        }

        await using (var service = await Start())
        {
            using var sitter = Game(service, "sitter");
            using var puller = Game(service, "puller");
            foreach (var game in (TestGame[])[sitter, puller]) await game.Ask(new DeviceAuthentication());
            var chips = await sitter.Chips();
            // The elements are evaluated from left to right: sitter's first request is paid, the
            // second finds the bet already given back, and puller had left before the end. The
            // balance below shows that 868 came once and not twice.
            string[] answers = [(await sitter.Ask(Events.Stake(room, 868))).ErrorCode, (await sitter.Ask(Events.Stake(room, 868))).ErrorCode, (await puller.Ask(Events.Stake(room, 868))).ErrorCode];
            Assert.Equal(["", AccountErrors.State, AccountErrors.State], answers);
            Assert.Equal(chips + 868, await sitter.Chips());
            await service.StopAsync(TestContext.Current.CancellationToken);
        }
    }

    /// <summary>The service has stored one payout. If the player's game knows of none, it was disconnected before the payout, and the bet is lost.</summary>
    [Theory]
    [InlineData(0, 100)]
    [InlineData(1, 868)]
    [InlineData(2, 500)]
    public async Task The_end_of_the_service_takes_back_no_hand_that_was_paid(int handsHeardOf, int chips)
    {
        string room;
        await using (var service = await Start())
        {
            using var members = new TestMembers();
            using var sitter = Game(service, "sitter");
            await sitter.Ask(new DeviceAuthentication());
            var host = await members.Connect(new Uri(service.Urls.First()), sitter.Client.SessionToken);
            await members.Open(host);
            room = host.Room!.Name;
            await members.Until(() => Seats(service) == 1);
            host.SetRoomProperty(RoomProperty.HandsPaid, 1);
            // The stop must wait until the row of the seat holds the paid hand, since the second
            // service can learn of it only from storage.
            await members.Until(() => Seats(service, "hands_paid = 1") == 1);
            await service.StopAsync(TestContext.Current.CancellationToken);
        }

        await using (var service = await Start())
        {
            using var sitter = Game(service, "sitter");
            await sitter.Ask(new DeviceAuthentication());
            var before = await sitter.Chips();
            // The stored count is 1. A game that says 0 is behind it and gets the 100 from
            // `chipsByWords`, a game that says 1 agrees and gets the whole 868, and a game that
            // says 2 is ahead of it and gets the 500 from `chipsIfUnpaid`.
            await sitter.Ask(Events.Stake(room, 868).Set("line", "lost").Set("chipsByWords", new JsonObject { ["3"] = 100 }).Set("handsPaid", handsHeardOf).Set("chipsIfUnpaid", 500));
            Assert.Equal(before + chips, await sitter.Chips());
            await service.StopAsync(TestContext.Current.CancellationToken);
        }
    }

    /// <summary>For 13 seconds, no messages reach the machine. Then some or all of its players are disconnected.</summary>
    [Theory]
    [InlineData(2, 0, "")]
    [InlineData(2, 1, AccountErrors.State)]
    [InlineData(1, 0, AccountErrors.State)]
    public async Task A_silence_gives_bets_back_only_if_it_has_broken_all_lines(int players, int heardAgain, string answer)
    {
        using var accounts = new TestAccounts();
        var (visitors, silence, database) = (accounts.Get<Visitors>(), accounts.Get<Silence>(), accounts.Get<Database>());
        var rooms = new LocalRooms();
        var entrance = new RoomEntrance(rooms.Hall, rooms, new RoomPost(), visitors, Faults, accounts.Get<AddressLimits>(), accounts.Clock);
        using var book = new SeatBook(visitors, accounts.Get<House>(), database, accounts.Get<Clerks>(), accounts.Clock, NullLogger<SeatBook>.Instance);
        // This counts as a message heard now. The clock stands still until the test moves it, so
        // the 13 seconds are measured from here.
        silence.Break();
        var visits = Enumerable.Range(0, players).Select(number => new RoomVisit(entrance, $"{number}", static _ => Task.CompletedTask, static () => { })).ToList();
        // With no time for keeping places, a seat leaves `visitors.Seats` as soon as its line
        // ends. The search for the loser below relies on that.
        foreach (var visit in visits) await Sit(visit, accounts.NewPlayer(), placeKeptMilliseconds: 0);

        var seats = visitors.Seats;
        await book.StartAsync(TestContext.Current.CancellationToken);
        // The started book works in the background. Its record of the seats has to exist before
        // the lines end, or there would be nothing to pay from.
        await Patience.Until(() => Seats(database) == players);
        accounts.Clock.Now += TimeSpan.FromSeconds(13);
        // Skipping leaves `heardAgain` lines open. With 2 players and 0 skipped, all lines break
        // and the bet comes back. With 1 skipped, a line goes on, and the bet is lost. A single
        // player's broken line is not enough either, although it is the only one.
        foreach (var visit in visits.Skip(heardAgain)) await visit.End();
        var loser = seats.Except(visitors.Seats).First();
        // The remaining line is heard six times, at 0, 4 and so on up to 20 seconds, so the
        // silence is broken again and again while the book makes up its mind.
        for (var second = 0; second < 24 && heardAgain > 0; second += 4)
        {
            silence.Break();
            accounts.Clock.Now += TimeSpan.FromSeconds(4);
        }

        string? said = null;
        // Only an answer ends the waiting: a refusal leaves `said` null, and any other exception
        // fails the test. Stopping at the first answer matters, because a bet that was given back
        // is answered with `State` the next time.
        await Patience.Until(() =>
        {
            // The service answers "busy" until it knows whether the table goes on.
            if (Record.Exception(() => said = accounts.Ask(loser.AccountId, Events.Stake(loser.Room, 100)).ErrorCode) is { } busy) Assert.IsType<RefusedException>(busy);
            return said is not null;
        });
        Assert.Equal(answer, said);
        await book.StopAsync(TestContext.Current.CancellationToken);
    }

    /// <summary>The other players are disconnected a little later, while the seat book waits for the database.</summary>
    [Fact]
    public async Task Whoever_a_silence_sends_home_first_has_the_bet_back_like_all_others()
    {
        using var accounts = new TestAccounts();
        var (visitors, database) = (accounts.Get<Visitors>(), accounts.Get<Database>());
        var machine = new Machine(accounts, new LocalRooms(), accounts.Get<Silence>(), visitors, accounts.Get<House>());
        var players = Enumerable.Range(0, 3).Select(_ => accounts.NewPlayer()).ToArray();
        var visits = players.Select(machine.Connect).ToArray();
        foreach (var (visit, player) in visits.Zip(players)) await Sit(visit, player, placeKeptMilliseconds: 0);
        // Read while all three still sit, because seats without a kept place vanish with their
        // lines. Each player has created a room, so each request needs its own name.
        var rooms = visitors.Seats.ToDictionary(static seat => seat.AccountId, static seat => seat.Room);

        accounts.Clock.Now += TimeSpan.FromSeconds(13);
        await visits[0].End();
        Task round;
        // The open transaction holds up the round that is started inside it. Awaiting the round
        // before the block ends would make the two wait for each other.
        using (database.Begin("test"))
        {
            round = machine.Book.GoOnce();
            foreach (var visit in visits.Skip(1)) await visit.End();
        }

        await round;
        // Two lines ended after the first round had begun, so the book gets another round before
        // anyone asks.
        await machine.Book.GoOnce();
        Assert.Equal(["", "", ""], players.Select(player => accounts.Ask(player, Events.Stake(rooms[player], 100)).ErrorCode));
    }

    /// <summary>The service begins to close while the seat book waits for the database.</summary>
    [Fact]
    public async Task Whoever_the_closing_service_sends_home_has_the_bet_back()
    {
        using var accounts = new TestAccounts();
        var (ann, silence) = (accounts.NewPlayer(), new Silence(accounts.Clock));
        // This machine has its own silence, visitors and house, apart from those with which
        // `accounts` answers. So it can close while requests are answered as if by another
        // machine.
        var visitors = new Visitors(silence, accounts.Clock);
        var house = new House(visitors, accounts.Get<HouseLimits>(), accounts.Get<Database>(), accounts.Clock);
        var machine = new Machine(accounts, new LocalRooms(), silence, visitors, house);
        var visit = machine.Connect("old");
        await Sit(visit, ann, placeKeptMilliseconds: 0);
        var room = visitors.Seats.Single().Room;

        Task round;
        using (accounts.Get<Database>().Begin("test"))
        {
            // The order is the case itself: the round is already waiting when the house closes,
            // and the line ends only after that.
            round = machine.Book.GoOnce();
            house.Close();
            await visit.End();
        }

        await round;
        // The closed machine gives no further sign of life, and 16 seconds later the other one can
        // treat it as gone.
        accounts.Clock.Now += TimeSpan.FromSeconds(16);
        var chips = accounts.Chips(ann);
        // By its words the line would be worth 10 chips, but the whole 1000 must come back,
        // because the closing service ended the line and not the player.
        accounts.Do(ann, Events.Stake(room, 1000).Set("line", "old").Set("chipsByWords", new JsonObject { ["0"] = 10 }));
        Assert.Equal(chips + 1000, accounts.Chips(ann));
    }

    /// <summary>If the service ends, players in the book get tournament fees back. A player whose game runs the service could end it on purpose.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task A_place_that_is_kept_stays_in_the_book_but_not_for_the_player_whose_game_is_the_service(bool isGuest)
    {
        using var accounts = new TestAccounts();
        var (visitors, rooms) = (accounts.Get<Visitors>(), new LocalRooms());
        var entrance = new RoomEntrance(rooms.Hall, rooms, new RoomPost(), visitors, Faults, accounts.Get<AddressLimits>(), accounts.Clock);
        var visit = new RoomVisit(entrance, "line", static _ => Task.CompletedTask, static () => { }, isGuest);
        await Sit(visit, "ann", placeKeptMilliseconds: 300_000);
        await visit.End();
        // A guest's seat outlives the line for 300,000 ms, which is 5 minutes, while the other
        // player's seat goes at once. The 6 minutes below are past that time, so the list ends up
        // empty in both cases.
        Assert.Equal(isGuest ? 1 : 0, visitors.Seats.Count);
        accounts.Clock.Now += TimeSpan.FromMinutes(6);
        Assert.Empty(visitors.Seats);
    }

    /// <summary>If the service ends, a player in the seat book gets the tournament's fee back. A seat at another table must not change that.</summary>
    [Fact]
    public async Task A_place_that_is_kept_stays_in_the_book_when_the_player_sits_down_elsewhere()
    {
        using var accounts = new TestAccounts();
        var (visitors, rooms) = (accounts.Get<Visitors>(), new LocalRooms());
        var entrance = new RoomEntrance(rooms.Hall, rooms, new RoomPost(), visitors, Faults, accounts.Get<AddressLimits>(), accounts.Clock);
        var visits = ((string[])["first", "second"]).Select(line => new RoomVisit(entrance, line, static _ => Task.CompletedTask, static () => { })).ToArray();
        await Sit(visits[0], "ann", placeKeptMilliseconds: 300_000);
        await Sit(visits[1], "ann", placeKeptMilliseconds: 0);
        await visits[0].End();
        // Ending the first line changes nothing, as its place is kept for 5 minutes. The second
        // seat has no such time and goes with its line, without taking the player's other seat
        // along.
        Assert.Equal(2, visitors.Seats.Count);
        await visits[1].End();
        Assert.Single(visitors.Seats);
    }

    /// <summary>Only the old connection's machine knows how many messages have arrived. This number decides how many chips the player gets back.</summary>
    [Fact]
    public async Task Whoever_is_back_over_another_machine_is_paid_by_what_the_old_line_has_passed_on()
    {
        using var accounts = new TestAccounts();
        var (ann, bob, database, rooms) = (accounts.NewPlayer(), accounts.NewPlayer(), accounts.Get<Database>(), new LocalRooms());
        var silence = new Silence(accounts.Clock);
        var visitors = new Visitors(silence, accounts.Clock);
        var first = new Machine(accounts, rooms, silence, visitors, new House(visitors, accounts.Get<HouseLimits>(), database, accounts.Clock));
        // Both machines share rooms and database, but not their visitors. This one uses the parts
        // of `accounts`, which also answer the requests, so what the first machine knows of its
        // line gets here through the database.
        var second = new Machine(accounts, rooms, accounts.Get<Silence>(), accounts.Get<Visitors>(), accounts.Get<House>());
        var old = first.Connect("old");
        await Sit(old, ann, placeKeptMilliseconds: 0);
        // This is the one message that counts for the payout, so entry "1" with 300 chips applies
        // below, and not entry "0" with 10. Signing in and creating the room are not counted.
        await old.Receive(new RoomEvent(RoomEvent.ComesBack, 1, null).ToBytes());
        await first.Book.GoOnce();
        var room = visitors.Seats.Single().Room;

        foreach (var player in (string[])[bob, ann])
        {
            var visit = second.Connect(player);
            await visit.Receive(new SignIn(player, "128").ToBytes());
            await visit.Receive(new JoinRoom(room, IsReturn: false, "Guest", new Dictionary<string, object?>()).ToBytes());
        }

        await second.Book.GoOnce();
        var request = Events.Stake(room, 1000).Set("line", "old").Set("chipsByWords", new JsonObject { ["0"] = 10, ["1"] = 300 });
        // The old line is still open and could pass on more, so no amount is final yet. The same
        // request is paid once that line has ended and the first machine's book has made its
        // round.
        Assert.Equal(AccountErrors.Busy, Assert.Throws<RefusedException>(() => accounts.Ask(ann, request)).Code);

        await old.End();
        await first.Book.GoOnce();
        var chips = accounts.Chips(ann);
        accounts.Do(ann, request);
        Assert.Equal(chips + 300, accounts.Chips(ann));
        // Both players' seats must be stored, in case the second machine is lost now.
        await second.Book.GoOnce();
        Assert.Equal(2, Seats(database));
    }

    /// <summary>The machine of the player's old connection is lost. The table is on another machine, and has kept the place.</summary>
    [Fact]
    public async Task Whoever_is_back_in_a_tournament_plays_on_for_its_prizes_and_has_no_fee_back()
    {
        using var accounts = new TestAccounts();
        var (ann, rooms, silence) = (accounts.NewPlayer(), new LocalRooms(), new Silence(accounts.Clock));
        var visitors = new Visitors(silence, accounts.Clock);
        var lost = new Machine(accounts, rooms, silence, visitors, new House(visitors, accounts.Get<HouseLimits>(), accounts.Get<Database>(), accounts.Clock));
        var old = lost.Connect("old");
        await Sit(old, ann, placeKeptMilliseconds: 300_000);
        await lost.Book.GoOnce();
        var room = visitors.Seats.Single().Room;
        // No round follows the end of this line, so the book still shows the seat as it was
        // before.
        await old.End();

        accounts.Clock.Now += TimeSpan.FromSeconds(16);
        // Building the machine gives a sign of life for the parts that answer requests. Only 16
        // seconds of the 5 minutes have passed, so the place is still there to return to.
        var visit = new Machine(accounts, rooms, accounts.Get<Silence>(), accounts.Get<Visitors>(), accounts.Get<House>()).Connect("new");
        await visit.Receive(new SignIn(ann, "128").ToBytes());
        await visit.Receive(new JoinRoom(room, IsReturn: true, "Ann", new Dictionary<string, object?>()).ToBytes());
        Assert.Equal(AccountErrors.State, accounts.Ask(ann, Events.Stake(room, 1000)).ErrorCode);
    }

    /// <summary>The table's machine is lost. The player was connected to another machine.</summary>
    [Fact]
    public async Task Whoever_is_away_from_a_tournament_when_its_machine_is_lost_has_the_fee_back_once()
    {
        using var accounts = new TestAccounts();
        var (ann, rooms, visitors) = (accounts.NewPlayer(), new LocalRooms(), accounts.Get<Visitors>());
        // The tables stay in the same hall, but the machine reaches them through a wrapper that
        // can declare their host lost.
        var tables = new OtherMachine(rooms.Hall);
        var machine = new Machine(accounts, rooms, accounts.Get<Silence>(), visitors, accounts.Get<House>(), tables);
        var visit = machine.Connect("line");
        await Sit(visit, ann, placeKeptMilliseconds: 300_000);
        await machine.Book.GoOnce();
        var room = visitors.Seats.Single().Room;
        await visit.End();
        // The table's machine is still there during this round, so the player's departure alone
        // must not settle the fee.
        await machine.Book.GoOnce();

        tables.IsLost = true;
        // The service answers "busy" until the seat book has stored that the table's machine is lost.
        Assert.Equal(AccountErrors.Busy, Assert.Throws<RefusedException>(() => accounts.Ask(ann, Events.Stake(room, 1000))).Code);
        await machine.Book.GoOnce();
        var chips = accounts.Chips(ann);
        // The first request uses up the claim and the second is refused, so the balance may grow
        // by 1000 only once.
        string[] answers = [accounts.Ask(ann, Events.Stake(room, 1000)).ErrorCode, accounts.Ask(ann, Events.Stake(room, 1000)).ErrorCode];
        Assert.Equal(["", AccountErrors.State], answers);
        Assert.Equal(chips + 1000, accounts.Chips(ann));
    }

    /// <summary>
    /// Signs in first, because the room is created for the player of that line. Each call opens a
    /// new room with the player in it. `placeKeptMilliseconds` decides whether the seat outlives
    /// the line: with 0 it goes at once.
    /// </summary>
    private static async Task Sit(RoomVisit visit, string player, int placeKeptMilliseconds)
    {
        await visit.Receive(new SignIn(player, "128").ToBytes());
        await visit.Receive(new CreateRoom(4, placeKeptMilliseconds, new Dictionary<string, object?>(), [], "Ann", new Dictionary<string, object?>()).ToBytes());
    }

    private static long Seats(WebApplication service, string which = "TRUE") => Seats(service.Services.GetRequiredService<Database>(), which);

    /// <summary>
    /// `which` becomes the whole condition of the query, so it has to be complete: "TRUE" counts
    /// all rows, "hands_paid = 1" only those with one paid hand.
    /// </summary>
    private static long Seats(Database database, string which = "TRUE")
    {
        using var view = database.Glance();
        return view.First<long>("SELECT COUNT(*) FROM seats WHERE " + which);
    }

    /// <summary>
    /// Builds on the settings of the same folder each time, so the second service of a test finds
    /// what the first has stored. The caller has to dispose the service.
    /// </summary>
    private async Task<WebApplication> Start()
    {
        var service = OnlineService.Build(folder.Settings);
        await service.StartAsync(TestContext.Current.CancellationToken);
        return service;
    }

    /// <summary>
    /// The folder is named after the player. A game of the same name finds it again after the
    /// restart, and the tests count on its being the same account.
    /// </summary>
    private TestGame Game(WebApplication service, string name) => new(new Uri(service.Urls.First()), Path.Combine(folder.Path, name));

    /// <summary>A machine of a cluster, with the same accounts and rooms as the others.</summary>
    private sealed class Machine
    {
        private readonly RoomEntrance entrance;

        public Machine(TestAccounts accounts, LocalRooms rooms, Silence silence, Visitors visitors, House house, IRoomHosts? hosts = null)
        {
            silence.Break();
            entrance = new(hosts ?? rooms.Hall, rooms, new RoomPost(), visitors, Faults, accounts.Get<AddressLimits>(), accounts.Clock);
            Book = new(visitors, house, accounts.Get<Database>(), accounts.Get<Clerks>(), accounts.Clock, NullLogger<SeatBook>.Instance);
            // The sign of life goes through the shared database, so it has to be committed before
            // other machines can see it.
            using var transaction = accounts.Get<Database>().Begin("seats");
            house.SignOfLife(transaction);
            transaction.Commit();
        }

        /// <summary>
        /// The book is not started here. It works only when a test calls `GoOnce`, which lets the
        /// test fix the order of rounds and departures.
        /// </summary>
        public SeatBook Book { get; }

        public RoomVisit Connect(string line) => new(entrance, line, static _ => Task.CompletedTask, static () => { });
    }

    /// <summary>The machine that runs the tables, until it is lost.</summary>
    private sealed class OtherMachine(IRoomHosts rooms) : IRoomHosts
    {
        public bool IsLost { get; set; }

        /// <summary>
        /// Implemented explicitly, because a class can't have a property and a method of the same
        /// name. The answer is the same whichever machine is asked about.
        /// </summary>
        bool IRoomHosts.IsLost(string machine) => IsLost;

        /// <summary>
        /// Calls still reach the real rooms after the loss; only the answer of `IsLost` changes.
        /// </summary>
        public Task<string?> Tell(RoomAddress room, Visitor visitor, RoomMessage message) => rooms.Tell(room, visitor, message);

        public Task<Departure> Lose(RoomAddress room, Visitor visitor) => rooms.Lose(room, visitor);

        public Task LeaveOthers(RoomAddress room, Visitor visitor) => rooms.LeaveOthers(room, visitor);

        public Task EnterLobby(string gameVersion, Visitor visitor) => rooms.EnterLobby(gameVersion, visitor);

        public Task LeaveLobby(string gameVersion, Visitor visitor) => rooms.LeaveLobby(gameVersion, visitor);
    }
}
