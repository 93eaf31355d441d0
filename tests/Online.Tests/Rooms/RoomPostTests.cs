/*
 * Checks which connection a RoomPost hangs up on when deliveries pile up: Deliver returns tasks
 * that stay unfinished until the test completes them, and hungUp records who was cut off.
 */
using Faceoff.Online.Rooms;

namespace Faceoff.Online.Tests.Rooms;

public class RoomPostTests
{
    private readonly byte[] message = new byte[1024 * 1024];
    private readonly List<TaskCompletionSource> waiting = [];
    private readonly List<string> hungUp = [];

    [Fact]
    public async Task Only_who_never_listens_is_hung_up_on()
    {
        var post = new RoomPost();
        foreach (var (connection, address) in new[] { ("slow", "school"), ("busy", "home"), ("deaf", "school"), ("deafer", "school") })
            post.Add(connection, address, Deliver, () => hungUp.Add(connection));

        for (var pauses = 0; pauses < 3; pauses++)
        {
            // The connection gets 60 MiB in all, but each 20 MiB are delivered before the next
            // come, so it must stay.
            for (var i = 0; i < 20; i++) post.Send("slow", message);
            post.GiveUpOnTheDeaf();
            // Use Task.Run: in the test's own synchronisation context, the RoomPost could notice these deliveries too late.
            await Task.Run(() => waiting.ForEach(delivery => delivery.TrySetResult()), TestContext.Current.CancellationToken);
        }

        Assert.Empty(hungUp);
        foreach (var (connection, count) in new[] { ("slow", 5), ("busy", 40), ("deaf", 20), ("deafer", 30) })
        {
            for (var i = 0; i < count; i++) post.Send(connection, message);
        }

        // "busy" has the largest backlog, 40 MiB, but is alone at its address. The three at
        // "school" have 5 + 20 + 30 = 55 MiB together, and only the largest of them must go.
        post.GiveUpOnTheDeaf();
        Assert.Equal(["deafer"], hungUp);
    }

    private Task Deliver(byte[] message)
    {
        waiting.Add(new TaskCompletionSource());
        return waiting[^1].Task;
    }
}
