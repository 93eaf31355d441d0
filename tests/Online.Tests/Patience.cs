using System.Diagnostics;

namespace Faceoff.Online.Tests;

/// <summary>Waits for what happens in real time, between threads and programs. How long that takes is the machine's business.</summary>
internal static class Patience
{
    /// <summary>When a test gives up on a whole game or a program: long after the busiest machine would have done.</summary>
    public static readonly TimeSpan Limit = TimeSpan.FromMinutes(10);

    // The longest that a single thing took on a machine with ten times its load was 16 seconds.
    private static readonly TimeSpan LongestWait = TimeSpan.FromMinutes(2);

    /// <param name="holds">What is to happen.</param>
    /// <param name="meanwhile">What has to be done again and again until it does.</param>
    public static async Task Until(Func<bool> holds, Action? meanwhile = null)
    {
        for (var start = Stopwatch.GetTimestamp(); !holds(); await Task.Delay(5, TestContext.Current.CancellationToken))
        {
            Assert.True(Stopwatch.GetElapsedTime(start) < LongestWait, "It never happened.");
            meanwhile?.Invoke();
        }
    }
}
