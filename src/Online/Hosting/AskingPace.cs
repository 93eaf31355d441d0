namespace Faceoff.Online.Hosting;

/// <summary>A rate limit for each account or address: allows some requests or bytes at once, and from then on more at a steady pace.</summary>
/// <param name="pace">The time after which one more request or byte is allowed.</param>
internal sealed class AskingPace(TimeProvider clock, int atOnce, TimeSpan pace)
{
    private const int FewToRemember = 10_000;

    private readonly long start = clock.GetTimestamp();

    /// <summary>The time at which each account or address has regained its full allowance of requests or bytes.</summary>
    private readonly Dictionary<string, TimeSpan> rested = [];

    private int mostRemembered = FewToRemember;

    /// <param name="who">The account or address; empty for no limits.</param>
    public bool Allows(string who) => Take(who, 1, TimeSpan.Zero) is not null;

    /// <param name="patience">The longest time that the request or message can wait.</param>
    /// <returns>How long the request or message has to wait; null if that is longer than <paramref name="patience"/>.</returns>
    public TimeSpan? Take(string who, int amount, TimeSpan patience)
    {
        if (who == "") return TimeSpan.Zero;
        lock (rested)
        {
            var now = clock.GetElapsedTime(start);
            if (rested.Count > mostRemembered) Forget(now);
            var next = (rested.GetValueOrDefault(who) is var last && last > now ? last : now) + (amount * pace);
            var wait = next - now - (atOnce * pace);
            if (wait > patience) return null;
            rested[who] = next;
            return wait > TimeSpan.Zero ? wait : TimeSpan.Zero;
        }
    }

    private void Forget(TimeSpan now)
    {
        foreach (var (who, end) in rested)
        {
            if (end < now) rested.Remove(who);
        }

        // Clean up the list again only when it has doubled, as searching a long one at each call is slow.
        mostRemembered = Math.Max(FewToRemember, 2 * rested.Count);
    }
}
