namespace Faceoff.Online.Hosting;

/// <summary>How much an account, or an address, may have of something: so much at once, and from then on at a pace.</summary>
/// <param name="pace">For each of it.</param>
internal sealed class AskingPace(TimeProvider clock, int atOnce, TimeSpan pace)
{
    private const int FewToRemember = 10_000;

    private readonly long start = clock.GetTimestamp();

    /// <summary>When each can have as much again as one that was never here.</summary>
    private readonly Dictionary<string, TimeSpan> rested = [];

    private int mostRemembered = FewToRemember;

    /// <param name="who">Empty for the game that the service is part of, which may do what it likes.</param>
    public bool Allows(string who) => Take(who, 1, TimeSpan.Zero) is not null;

    /// <param name="patience">For how long somebody would wait for it.</param>
    /// <returns>How long that has to be; null when it is longer, and there is nothing to be had.</returns>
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

        // A crowd that is still here would be gone through at each call.
        mostRemembered = Math.Max(FewToRemember, 2 * rested.Count);
    }
}
