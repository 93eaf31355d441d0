using System.Collections.Concurrent;

namespace Faceoff.Online.Rooms;

/// <summary>Keeps the number of pots that each table has paid, until the <see cref="PaymentBook"/> has stored it.</summary>
/// <param name="timeToHear">The time for all players to hear of a payment before it is stored; null for one second.</param>
public sealed class Payments(TimeProvider clock, TimeSpan? timeToHear = null)
{
    /// <summary>
    /// How long a payment waits before it is stored. By then, all players at the table know of it, and the next hand has not begun. If the service ends
    /// earlier, all players get their bets back.
    /// </summary>
    private readonly TimeSpan timeToHear = timeToHear ?? TimeSpan.FromSeconds(1);

    private readonly ConcurrentDictionary<string, Payment> last = new();

    internal Payment[] Heard => [.. last.Values.Where(payment => clock.GetElapsedTime(payment.At) >= timeToHear)];

    public void Note(string room, int hands) => last[room] = new(room, hands, clock.GetTimestamp());

    internal void Forget(Payment[] written)
    {
        foreach (var payment in written) last.TryRemove(new(payment.Room, payment));
    }

    internal sealed record Payment(string Room, int Hands, long At);
}
