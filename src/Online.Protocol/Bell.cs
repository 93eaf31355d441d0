namespace Faceoff.Online.Protocol;

/// <summary>A signal that wakes the waiting task. If no task is waiting, one signal is kept, and the next <see cref="Wait"/> returns at once.</summary>
public sealed class Bell
{
    private readonly SemaphoreSlim rung = new(0, 1);

    public void Ring()
    {
        lock (rung)
        {
            if (rung.CurrentCount == 0) rung.Release();
        }
    }

    /// <param name="atMost">The longest time to wait for the signal; null for ever.</param>
    /// <param name="end">Cancelling this ends the wait with an exception.</param>
    public Task Wait(CancellationToken end, TimeSpan? atMost = null) => rung.WaitAsync(atMost ?? Timeout.InfiniteTimeSpan, end);
}
