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
        foreach (var connection in new[] { "slow", "deaf" }) post.Add(connection, Deliver, () => hungUp.Add(connection));

        for (var pauses = 0; pauses < 3; pauses++)
        {
            for (var i = 0; i < 3; i++) post.Send("slow", message);
            // Off the test's own context, what waits for a delivery goes on before this returns.
            await Task.Run(() => waiting.ForEach(delivery => delivery.TrySetResult()), TestContext.Current.CancellationToken);
        }

        Assert.Empty(hungUp);
        for (var i = 0; i < 5; i++) post.Send("deaf", message);
        Assert.Equal(["deaf"], hungUp);
    }

    private Task Deliver(byte[] message)
    {
        waiting.Add(new TaskCompletionSource());
        return waiting[^1].Task;
    }
}
