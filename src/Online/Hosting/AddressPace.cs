namespace Faceoff.Online.Hosting;

/// <summary>How often one address may have something: a number of times at once, and from then on at a pace.</summary>
internal sealed class AddressPace(TimeProvider clock, int atOnce, TimeSpan pace)
{
    private const int MostRemembered = 10_000;

    private readonly long start = clock.GetTimestamp();

    /// <summary>When each address can have as much again as one that was never here.</summary>
    private readonly Dictionary<string, TimeSpan> rested = [];

    /// <param name="address">Empty for the game that the service is part of, which may do what it likes.</param>
    public bool Allows(string address)
    {
        if (address == "") return true;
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

            var next = (rested.GetValueOrDefault(address) is var last && last > now ? last : now) + pace;
            if (next - now > atOnce * pace) return false;
            rested[address] = next;
            return true;
        }
    }
}
