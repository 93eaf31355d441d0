using System.Collections.Concurrent;

namespace Faceoff.Online;

/// <summary>
/// Threads of their own for work that waits for a disk or takes long on purpose. All connections share the others, and no table may stand
/// still because somebody buys a sack.
/// </summary>
public sealed class Workers : IDisposable
{
    /// <summary>However long the last work takes, a program that is told to end does so.</summary>
    private static readonly TimeSpan LongestEnd = TimeSpan.FromSeconds(5);

    private readonly BlockingCollection<Action> waiting = [];
    private readonly Thread[] all;

    public Workers(string name, int threads)
    {
        all = [.. Enumerable.Range(0, threads).Select(_ => new Thread(Work) { IsBackground = true, Name = name })];
        foreach (var thread in all) thread.Start();
    }

    public Task<T> Run<T>(Func<T> work)
    {
        var done = new TaskCompletionSource<T>(TaskCreationOptions.RunContinuationsAsynchronously);
        waiting.Add(() =>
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
        return done.Task;
    }

    /// <summary>Returns when all that waits is done. It would be lost with the program, or find its storage closed.</summary>
    public void Dispose()
    {
        waiting.CompleteAdding();
        foreach (var thread in all) thread.Join(LongestEnd);
    }

    private void Work()
    {
        foreach (var work in waiting.GetConsumingEnumerable()) work();
    }
}
