using Faceoff.Online.Hosting;
using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.Online.Accounts;

/// <summary>
/// Checks passwords on its own threads, as each check is slow. Each IP address gets one check in turn, so that many guesses from one don't delay the others.
/// </summary>
internal sealed class PasswordQueue : IDisposable
{
    private readonly Workers workers = new("passwords", Math.Max(1, Environment.ProcessorCount / 4));
    private readonly Places places = new(forOne: 4);

    /// <exception cref="RefusedException">Too many password checks for this address are waiting.</exception>
    public async Task<T> Run<T>(string address, Func<T> work)
    {
        using var place = places.Take(address)
            ?? throw new RefusedException(AccountErrors.Busy, "Too many players are signing in from your address. Please try again in a moment.");
        return await workers.Run(address, work);
    }

    public void Dispose() => workers.Dispose();
}
