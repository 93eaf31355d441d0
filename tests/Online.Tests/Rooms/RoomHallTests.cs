using Faceoff.Online.Hosting;
using Faceoff.Online.Protocol.Rooms.Messages;
using Faceoff.Online.Rooms;

namespace Faceoff.Online.Tests.Rooms;

public sealed class RoomHallTests
{
    private static readonly Dictionary<string, object?> Nothing = [];

    [Fact]
    public async Task Nobody_who_looks_over_the_rooms_takes_one_away_as_it_opens()
    {
        var hall = new RoomHall(
            static (_, _) => { }, TimeProvider.System, new RoomSettings(AnyoneMayLead: static () => false), new Payments(TimeProvider.System),
            new AddressLimits(TimeProvider.System).Members);
        using var isOver = new CancellationTokenSource();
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
                Assert.NotNull(await hall.Tell(room, new Visitor("guest", "bob"), new JoinRoom(room.Name, false, "Bob", Nothing)));
                foreach (var member in new[] { "host", "guest" }) await hall.Lose(room, new Visitor(member, ""));
            }
        }
        finally
        {
            await isOver.CancelAsync();
            await watchman;
        }
    }
}
