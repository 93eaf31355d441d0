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
    public bool Allows(string who, int amount = 1) => Take(who, amount, mayWait: false) == TimeSpan.Zero;

    /// <summary>Done when whoever it is has waited long enough for it.</summary>
    public Task Wait(string who, int amount, CancellationToken end)
    {
        var left = Take(who, amount, mayWait: true);
        return left == TimeSpan.Zero ? Task.CompletedTask : Task.Delay(left, clock, end);
    }

    /// <returns>For how long it is too early. It is given all the same to those who wait for it.</returns>
    private TimeSpan Take(string who, int amount, bool mayWait)
    {
        if (who == "") return TimeSpan.Zero;
        lock (rested)
        {
            var now = clock.GetElapsedTime(start);
            if (rested.Count > mostRemembered) Forget(now);
            var next = (rested.GetValueOrDefault(who) is var last && last > now ? last : now) + (amount * pace);
            var early = next - now - (atOnce * pace);
            if (early > TimeSpan.Zero && !mayWait) return early;
            rested[who] = next;
            return early > TimeSpan.Zero ? early : TimeSpan.Zero;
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
