/*
 * Checks two promises of Workers: Dispose returns only after the waiting jobs have run, and one
 * caller's long queue doesn't hold up another caller's job.
 */
namespace Faceoff.Online.Tests;

public sealed class WorkersTests
{
    [Fact]
    public void What_waits_at_the_end_is_done_before_it()
    {
        var done = 0;
        var workers = new Workers("writers", 2);
        for (var i = 0; i < 20; i++)
        {
            _ = workers.Run("", () =>
            {
                Thread.Sleep(2);
                return Interlocked.Increment(ref done);
            });
        }

        workers.Dispose();
        Assert.Equal(20, done);
    }

    [Fact]
    public async Task Nobody_waits_for_all_that_somebody_else_has_left_behind()
    {
        using var workers = new Workers("writers", 1);
        // Holds the jobs back until all 101 are queued.
        using var start = new ManualResetEventSlim();
        var done = 0;
        var crowd = Enumerable.Range(0, 100).Select(_ => workers.Run("203.0.113.1", Do)).ToArray();
        var player = workers.Run("198.51.100.1", Do);
        start.Set();
        // Each job returns its place in the running order: at most two of the crowd's 100 may come
        // before the player's.
        Assert.InRange(await player, 1, 3);
        await Task.WhenAll(crowd);

        int Do()
        {
            start.Wait();
            return ++done;
        }
    }
}
