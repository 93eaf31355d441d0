using System.Diagnostics;

namespace Faceoff.Online.Tests;

/// <summary>Waits for what happens in real time, between threads and programs. How long that takes is the machine's business.</summary>
internal static class Patience
{
    /// <summary>When a test gives up: long after the busiest machine would have done.</summary>
    public static readonly TimeSpan Limit = TimeSpan.FromMinutes(10);

    /// <param name="holds">What is to happen.</param>
    /// <param name="meanwhile">What has to be done again and again until it does.</param>
    public static async Task Until(Func<bool> holds, Action? meanwhile = null)
    {
        for (var start = Stopwatch.GetTimestamp(); !holds(); await Task.Delay(5, TestContext.Current.CancellationToken))
        {
            Assert.True(Stopwatch.GetElapsedTime(start) < Limit, "It never happened.");
            meanwhile?.Invoke();
        }
    }
}
