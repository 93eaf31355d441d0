using Faceoff.Online.Hosting;
using Faceoff.Online.Protocol;
using Microsoft.Extensions.Logging.Abstractions;

namespace Faceoff.Online.Tests;

public sealed class RoundsTests
{
    /// <summary>While the database fails, new data must not shorten the pause between two tries: a failed try costs more than a successful one.</summary>
    [Fact]
    public async Task What_has_failed_is_not_hurried_by_news()
    {
        using var rounds = new FailingRounds(new Bell());
        await rounds.StartAsync(TestContext.Current.CancellationToken);
        await Patience.Until(() => rounds.Tries > 0);
        await Task.Delay(200, TestContext.Current.CancellationToken);
        await rounds.StopAsync(TestContext.Current.CancellationToken);
        Assert.Equal(1, rounds.Tries);
    }

    private sealed class FailingRounds(Bell news) : Rounds(TimeSpan.FromMinutes(1), NullLogger.Instance, news)
    {
        private readonly Bell bell = news;

        public int Tries { get; private set; }

        protected override Task Go(CancellationToken stoppingToken)
        {
            Tries++;
            bell.Ring();
            throw new InvalidOperationException("The storage is away");
        }
    }
}
