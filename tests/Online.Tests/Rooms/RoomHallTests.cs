/*
 * Tests how a RoomHall counts places in rooms for each IP address, and that its clean-up spares a
 * room that is just opening. The tests send requests through Tell, where null means a refusal,
 * report broken connections through Lose, and let Run forget what has expired. What the hall sends
 * to players is thrown away, as only the answers matter.
 */
using Faceoff.Online.Hosting;
using Faceoff.Online.Local;
using Faceoff.Online.Protocol.Rooms.Messages;
using Faceoff.Online.Rooms;

namespace Faceoff.Online.Tests.Rooms;

public sealed class RoomHallTests
{
    private static readonly Dictionary<string, object?> Nothing = [];

    /// <summary>A disconnected player's place still takes up memory.</summary>
    [Fact]
    public async Task A_place_in_a_room_counts_for_its_address_until_it_is_forgotten()
    {
        var clock = new SteppedClock();
        var hall = new RoomHall(static (_, _) => { }, clock, new RoomSettings(AnyoneMayLead: static () => false), new Payments(clock), new Places(forOne: 2));
        Assert.True(await Open("first", "home"));
        Assert.True(await Open("second", "home"));
        Assert.False(await Open("third", "home"));
        Assert.True(await Open("fourth", "school"));

        // Leaving frees the place at once, so "third" now fits beside "second" at "home".
        await hall.Tell(new RoomAddress("128", "first"), new Visitor("first", "first", "home"), new LeaveRoom());
        Assert.True(await Open("third", "home"));
        // A lost connection keeps its place for the 60,000 ms given in CreateRoom. "home"
        // therefore still has two places in use and "fifth" must wait.
        await hall.Lose(new RoomAddress("128", "second"), new Visitor("second", "second", "home"));
        Assert.False(await Open("fifth", "home"));
        clock.Advance(TimeSpan.FromMinutes(1));
        hall.Run();
        Assert.True(await Open("fifth", "home"));

        async Task<bool> Open(string player, string address) =>
            await hall.Tell(new RoomAddress("128", player), new Visitor(player, player, address), new CreateRoom(4, 60_000, Nothing, [], player, Nothing)) is not null;
    }

    [Fact]
    public async Task Nobody_who_looks_over_the_rooms_takes_one_away_as_it_opens()
    {
        var hall = Hall(new AddressLimits(TimeProvider.System).Members);
        using var isOver = new CancellationTokenSource();
        // The loop never pauses, so it asks for a thread of its own rather than holding one of the
        // pool.
        var watchman = Task.Factory.StartNew(
            () =>
            {
                while (!isOver.IsCancellationRequested) hall.Run();
            },
            TaskCreationOptions.LongRunning);
        try
        {
            for (var i = 0; i < 100_000; i++)
            {
                var room = new RoomAddress("128", $"{i}");
                await hall.Tell(room, new Visitor("host", "ann"), new CreateRoom(4, 0, Nothing, [], "Ann", Nothing));
                // Run may look at the room at any moment between these calls. If it took the room
                // away, the guest's request would return null.
                Assert.NotNull(await hall.Tell(room, new Visitor("guest", "bob"), new JoinRoom(room.Name, false, "Bob", Nothing)));
                // Places are kept for 0 ms here, so each round also leaves an emptied room for the
                // clean-up to deal with.
                foreach (var member in new[] { "host", "guest" }) await hall.Lose(room, new Visitor(member, ""));
            }
        }
        finally
        {
            // Stop the loop even if an assertion fails, or it would run on behind the other tests.
            // Awaiting it also brings an exception from Run into this test.
            await isOver.CancelAsync();
            await watchman;
        }
    }

    [Fact]
    public async Task A_place_counts_where_its_player_is_now()
    {
        var hall = Hall(new Places(1));
        var (table, other) = (new RoomAddress("128", "table"), new RoomAddress("128", "other"));
        Assert.True(await Open(table, "ann", "school"));
        await hall.Lose(table, new Visitor("ann at school", "ann"));
        Assert.False(await Open(other, "bob", "school"));

        // Bob takes the only place of the IP address "home": Ann can't move there, but must keep her old place.
        Assert.True(await Open(other, "bob", "home"));
        // Both requests must fail, as a new player and as a returning one. The second runs only
        // because the first gives false.
        Assert.False(await Join("home", isReturn: false) || await Join("home", isReturn: true));
        await hall.Lose(other, new Visitor("bob at home", "bob"));
        hall.Run();
        Assert.True(await Join("home", isReturn: true));
        // Ann's place now counts for "home" alone. If it still counted for "school" too, Bob would
        // be refused here.
        Assert.True(await Open(other, "bob", "school"));

        // Only "table" keeps the places of lost players. In "other" they are kept for 0 ms, so
        // Bob's lost connection frees "home" without moving a clock.
        async Task<bool> Open(RoomAddress room, string player, string at) =>
            await hall.Tell(room, new Visitor($"{player} at {at}", player, at), new CreateRoom(4, room == table ? 60_000 : 0, Nothing, [], "", Nothing)) is not null;

        async Task<bool> Join(string at, bool isReturn) =>
            await hall.Tell(table, new Visitor($"ann at {at}", "ann", at), new JoinRoom(table.Name, isReturn, "", Nothing)) is not null;
    }

    private static RoomHall Hall(Places places) => new(
        static (_, _) => { }, TimeProvider.System, new RoomSettings(AnyoneMayLead: static () => false), new Payments(TimeProvider.System), places);
}
