using System.Collections.Concurrent;

namespace Faceoff.Online;

/// <summary>
/// Threads of their own for work that waits for a disk or takes long on purpose. All connections share the others, and no table may stand
/// still because somebody buys a sack.
/// </summary>
public sealed class Workers : IDisposable
{
    private readonly BlockingCollection<Action> waiting = [];

    public Workers(string name, int threads)
    {
        for (var i = 0; i < threads; i++) new Thread(Work) { IsBackground = true, Name = name }.Start();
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

    /// <summary>What waits is still done.</summary>
    public void Dispose() => waiting.CompleteAdding();

    private void Work()
    {
        foreach (var work in waiting.GetConsumingEnumerable()) work();
    }
}
