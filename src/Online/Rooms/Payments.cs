using System.Collections.Concurrent;

namespace Faceoff.Online.Rooms;

/// <summary>How many hands each table has paid, on the way into the <see cref="PaymentBook"/>.</summary>
/// <param name="timeToHear">How long they wait for that.</param>
public sealed class Payments(TimeProvider clock, TimeSpan? timeToHear = null)
{
    /// <summary>
    /// By then everybody at the table knows, and the next hand has not begun. If the service ends before, all have their bets back, and no winner is left with
    /// nothing.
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
