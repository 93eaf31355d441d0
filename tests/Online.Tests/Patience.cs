using System.Diagnostics;

namespace Faceoff.Online.Tests;

/// <summary>Waits in real time for other threads and programs. How long they take depends on the machine.</summary>
internal static class Patience
{
    /// <summary>The time-out for a whole game or another program: far more than even a busy machine needs.</summary>
    public static readonly TimeSpan Limit = TimeSpan.FromMinutes(10);

    // The longest that a single thing took on a machine with ten times its load was 16 seconds.
    private static readonly TimeSpan LongestWait = TimeSpan.FromMinutes(2);

    /// <param name="holds">Returns true when the wait is over.</param>
    /// <param name="meanwhile">Is called again and again during the wait.</param>
    public static async Task Until(Func<bool> holds, Action? meanwhile = null)
    {
        for (var start = Stopwatch.GetTimestamp(); !holds(); await Task.Delay(5, TestContext.Current.CancellationToken))
        {
            Assert.True(Stopwatch.GetElapsedTime(start) < LongestWait, "It never happened.");
            meanwhile?.Invoke();
        }
    }
}
