namespace Faceoff.Online.Hosting;

/// <summary>How often an account, or an address, may have something: a number of times at once, and from then on at a pace.</summary>
internal sealed class AskingPace(TimeProvider clock, int atOnce, TimeSpan pace)
{
    private const int MostRemembered = 10_000;

    private readonly long start = clock.GetTimestamp();

    /// <summary>When each can have as much again as one that was never here.</summary>
    private readonly Dictionary<string, TimeSpan> rested = [];

    /// <param name="who">Empty for the game that the service is part of, which may do what it likes.</param>
    public bool Allows(string who)
    {
        if (who == "") return true;
        lock (rested)
        {
            var now = clock.GetElapsedTime(start);
            if (rested.Count > MostRemembered)
            {
                foreach (var (other, end) in rested)
                {
                    if (end < now) rested.Remove(other);
                }
            }

            var next = (rested.GetValueOrDefault(who) is var last && last > now ? last : now) + pace;
            if (next - now > atOnce * pace) return false;
            rested[who] = next;
            return true;
        }
    }
}
