namespace Faceoff.Online;

/// <summary>
/// Threads of their own for work that waits for a disk or takes long on purpose. All connections share the others, and no table may stand
/// still because somebody buys a sack. Each address has its turn, so that nobody waits for more than one piece of another's work.
/// </summary>
public sealed class Workers : IDisposable
{
    /// <summary>However long the last work takes, a program that is told to end does so.</summary>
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

    /// <param name="address">Who waits for it; empty for the service itself.</param>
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

    /// <summary>Returns when all that waits is done. It would be lost with the program, or find its storage closed.</summary>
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
