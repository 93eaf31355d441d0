namespace Faceoff.Online.Protocol;

/// <summary>Wakes the one who waits for it, or who comes to wait next. However often it has rung by then, that is once.</summary>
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

    /// <param name="atMost">How long to wait if it doesn't ring; none for ever.</param>
    /// <param name="end">Ends the wait with an exception.</param>
    public Task Wait(CancellationToken end, TimeSpan? atMost = null) => rung.WaitAsync(atMost ?? Timeout.InfiniteTimeSpan, end);
}
