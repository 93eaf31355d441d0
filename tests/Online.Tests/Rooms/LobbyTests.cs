/*
 * Tests what a Lobby sends to waiting players, on a clock that the tests move on themselves. A
 * callback decodes the outgoing bytes, so each test sees what a connection would get. Rooms go in
 * through Show, where null takes one away, and news of them goes out to those who entered on
 * Publish.
 */
using Faceoff.Online.Local;
using Faceoff.Online.Protocol.Rooms;
using Faceoff.Online.Protocol.Rooms.Messages;
using Faceoff.Online.Rooms;

namespace Faceoff.Online.Tests.Rooms;

public class LobbyTests
{
    [Fact]
    public void News_reaches_those_who_wait_though_somebody_comes_in_before_it_is_published()
    {
        var (clock, seen) = (new SteppedClock(), new List<string>());
        var lobby = new Lobby((connection, message) => seen.Add(RoomMessage.FromBytes(message) switch
        {
            RoomList list => $"{connection} sees {list.Rooms.Count}",
            RoomListChange change => $"{connection} hears {string.Join(' ', change.Changed.Select(room => room.Name))}-{string.Join(' ', change.Gone)}",
            _ => $"{connection} in",
        }), clock);
        lobby.Enter("early");
        Show("first");
        // This list already holds the unpublished room, so the next Publish names it to "late" a
        // second time.
        lobby.Enter("late");
        lobby.Publish();
        clock.Advance(TimeSpan.FromSeconds(0.1));
        Show("second");
        lobby.Show("first", null);
        // Nobody has heard of this room, so the news must not call it gone: "second-first" has
        // only "first" after the dash.
        lobby.Show("never seen", null);
        lobby.Publish();
        lobby.Publish();
        Assert.Equal(
            ["early in", "early sees 0", "late in", "late sees 1", "early hears first-", "late hears first-", "early hears second-first", "late hears second-first"],
            seen);

        void Show(string name) => lobby.Show(name, new ListedRoom(name, 1, new Dictionary<string, object?>()));
    }

    /// <summary>If strangers open a thousand rooms and keep changing them, the lobby must not send more than a slow connection can carry.</summary>
    [Fact]
    public void News_of_many_rooms_leaves_a_thin_line_to_those_who_wait()
    {
        var clock = new SteppedClock();
        var (bytes, players) = (0, new Dictionary<string, int>());
        var lobby = new Lobby(
            (_, message) =>
            {
                bytes += message.Length;
                foreach (var room in RoomMessage.FromBytes(message) switch { RoomList list => list.Rooms, RoomListChange change => change.Changed, _ => [] }) players[room.Name] = room.PlayerCount;
            },
            clock);
        Show(1);
        lobby.Publish();
        lobby.Enter("player");
        bytes = 0;
        for (var i = 0; i < 100; i++)
        {
            // The count cycles through 2, 3 and 4, so each round changes all 1000 rooms. Passing
            // on every change would carry 10 million bytes of load in 100 rounds.
            Show(2 + (i % 3));
            lobby.Publish();
            clock.Advance(TimeSpan.FromSeconds(0.1));
        }

        // The rounds span 10 seconds, so this allows 20,000 to 40,000 bytes a second. The lower
        // bound catches a lobby that falls silent.
        Assert.InRange(bytes, 200_000, 400_000);
        Show(5);
        clock.Advance(TimeSpan.FromSeconds(10));
        lobby.Publish();
        // No room showed 5 before the loop ended, so a sum of 5000 proves that the latest count of
        // all 1000 rooms got through.
        Assert.Equal((1000, 5000), (players.Count, players.Values.Sum()));

        void Show(int count)
        {
            for (var i = 0; i < 1000; i++) lobby.Show($"{i}", new ListedRoom($"{i}", count, new Dictionary<string, object?> { ["load"] = new byte[100] }));
        }
    }
}
