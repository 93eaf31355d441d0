using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.Online.Accounts;

/// <summary>
/// Passwords take long to check, on purpose. Whoever comes when too many wait is sent away at once, and nobody can take all places from one
/// address.
/// </summary>
internal sealed class PasswordQueue : IDisposable
{
    private const int Places = 20;
    private const int PlacesForOne = 4;

    private readonly Workers workers = new("passwords", Math.Max(1, Environment.ProcessorCount / 4));
    private readonly List<string> waiting = [];

    /// <exception cref="RefusedException">There is no place left.</exception>
    public async Task<T> Run<T>(string address, Func<T> work)
    {
        lock (waiting)
        {
            if (waiting.Count >= Places || waiting.Count(other => other == address) >= PlacesForOne)
                throw new RefusedException(AccountErrors.Busy, "Too many players are signing in. Please try again in a moment.");
            waiting.Add(address);
        }

        try
        {
            return await workers.Run(work);
        }
        finally
        {
            lock (waiting) waiting.Remove(address);
        }
    }

    public void Dispose() => workers.Dispose();
}
