using System.Collections.Concurrent;

namespace Faceoff.Online.Rooms;

/// <summary>How many hands each table has paid, until the <see cref="PaymentBook"/> has written it down.</summary>
/// <param name="timeToHear">How long each number waits until then.</param>
public sealed class Payments(TimeProvider clock, TimeSpan? timeToHear = null)
{
    /// <summary>
    /// After this time all players at the table know of the payment, and the next hand has not begun. If the service ends earlier, all get their bets back, and
    /// no winner is left with nothing.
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
