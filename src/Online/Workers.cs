namespace Faceoff.Online;

/// <summary>
/// Runs slow work, such as checking passwords, on threads of its own, so that the tables don't have to wait. The clients' IP addresses are served in turn:
/// many requests from one address don't delay the others.
/// </summary>
public sealed class Workers : IDisposable
{
    /// <summary>How long a closing program waits for each thread to finish its work.</summary>
    private static readonly TimeSpan LongestEnd = TimeSpan.FromSeconds(5);

    private readonly Dictionary<string, Queue<Action>> waiting = [];
    private readonly Queue<string> turns = [];
    private readonly Thread[] all;
    private bool isEnding;

    public Workers(string name, int threads)
    {
        all = [.. Enumerable.Range(0, threads).Select(_ => new Thread(Work) { IsBackground = true, Name = name })];
        foreach (var thread in all) thread.Start();
    }

    /// <param name="address">The IP address that the work is for; empty for the service itself.</param>
    public Task<T> Run<T>(string address, Func<T> work)
    {
        var done = new TaskCompletionSource<T>(TaskCreationOptions.RunContinuationsAsynchronously);
        lock (turns)
        {
            ObjectDisposedException.ThrowIf(isEnding, this);
            if (!waiting.TryGetValue(address, out var own))
            {
                waiting[address] = own = [];
                turns.Enqueue(address);
            }

            own.Enqueue(() =>
            {
                try
                {
                    done.SetResult(work());
                }
                catch (Exception exception)
                {
                    done.SetException(exception);
                }
            });
            Monitor.Pulse(turns);
        }

        return done.Task;
    }

    /// <summary>Waits until the queued work is done: otherwise it would be lost with the program, or find the database closed.</summary>
    public void Dispose()
    {
        lock (turns)
        {
            isEnding = true;
            Monitor.PulseAll(turns);
        }

        foreach (var thread in all) thread.Join(LongestEnd);
    }

    private void Work()
    {
        while (Next() is { } work) work();
    }

    private Action? Next()
    {
        lock (turns)
        {
            string? address;
            while (!turns.TryDequeue(out address))
            {
                if (isEnding) return null;
                Monitor.Wait(turns);
            }

            var own = waiting[address];
            var next = own.Dequeue();
            if (own.Count > 0) turns.Enqueue(address);
            else waiting.Remove(address);
            return next;
        }
    }
}
