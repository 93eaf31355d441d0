using Faceoff.Online.Hosting;
using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.Online.Accounts;

/// <summary>
/// Passwords take long to check, on purpose. Whoever comes when too many wait is sent away at once, and nobody can take all places from one
/// address.
/// </summary>
internal sealed class PasswordQueue : IDisposable
{
    private readonly Workers workers = new("passwords", Math.Max(1, Environment.ProcessorCount / 4));
    private readonly Places places = new(forOne: 4, forAll: 20);

    /// <exception cref="RefusedException">There is no place left.</exception>
    public async Task<T> Run<T>(string address, Func<T> work)
    {
        using var place = places.Take(address)
            ?? throw new RefusedException(AccountErrors.Busy, "Too many players are signing in. Please try again in a moment.");
        return await workers.Run(address, work);
    }

    public void Dispose() => workers.Dispose();
}
