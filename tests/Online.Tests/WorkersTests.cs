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
            _ = workers.Run(() =>
            {
                Thread.Sleep(2);
                return Interlocked.Increment(ref done);
            });
        }

        workers.Dispose();
        Assert.Equal(20, done);
    }
}
