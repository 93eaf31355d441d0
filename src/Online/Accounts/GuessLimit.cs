using System.Collections.Concurrent;

namespace Faceoff.Online.Accounts;

/// <summary>Stops whoever guesses a password: after some wrong ones, none is looked at for a while.</summary>
internal sealed class GuessLimit(TimeProvider clock)
{
    private const int Most = 10;
    private static readonly TimeSpan Pause = TimeSpan.FromMinutes(5);

    private readonly ConcurrentDictionary<string, (int Count, DateTimeOffset Since)> guesses = new();

    /// <summary>Whether one more password may be tried. It counts as wrong until it turns out right: many may be tried at once.</summary>
    public bool Allows(string accountId)
    {
        var first = (Count: 1, Since: clock.GetUtcNow());
        return guesses.AddOrUpdate(accountId, first, (_, earlier) => first.Since - earlier.Since < Pause ? earlier with { Count = earlier.Count + 1 } : first).Count <= Most;
    }

    public void WasRight(string accountId) => guesses.TryRemove(accountId, out _);
}
