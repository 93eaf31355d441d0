using Faceoff.Online.Hosting;
using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.Online.Accounts;

/// <summary>
/// Checks passwords on their own threads, as that takes long on purpose. Each address has a few places and its turn, so that attempts to guess don't keep
/// others waiting.
/// </summary>
internal sealed class PasswordQueue : IDisposable
{
    private readonly Workers workers = new("passwords", Math.Max(1, Environment.ProcessorCount / 4));
    private readonly Places places = new(forOne: 4);

    /// <exception cref="RefusedException">The address has no place left.</exception>
    public async Task<T> Run<T>(string address, Func<T> work)
    {
        using var place = places.Take(address)
            ?? throw new RefusedException(AccountErrors.Busy, "Too many players are signing in from your address. Please try again in a moment.");
        return await workers.Run(address, work);
    }

    public void Dispose() => workers.Dispose();
}
