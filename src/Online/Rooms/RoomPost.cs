using System.Collections.Concurrent;

namespace Faceoff.Online.Rooms;

/// <summary>Brings messages to connections, each in its own way, and gives up on those that ask but never listen.</summary>
internal sealed class RoomPost
{
    /// <summary>For all connections of one address. In memory it is twice as much.</summary>
    private const long MostWaitingBytes = 50 * 1024 * 1024;

    private readonly ConcurrentDictionary<string, Listener> listeners = new();

    /// <param name="address">Where it is; all of them may be at the same.</param>
    /// <param name="deliver">Writes a message to the connection; done when the connection has taken it.</param>
    public void Add(string connection, string address, Func<byte[], Task> deliver, Action hangUp) =>
        listeners[connection] = new Listener(address, deliver, hangUp);

    public void Remove(string connection) => listeners.TryRemove(connection, out _);

    /// <summary>Doesn't wait: one slow member must not hold up the others. Messages for one connection leave in the order of the calls.</summary>
    public void Send(string connection, byte[] message)
    {
        if (listeners.TryGetValue(connection, out var listener)) listener.Send(message);
    }

    /// <summary>
    /// Hangs up where too much waits. To be called every other second. Of an address, which may be that of a whole school, those go first for whom most
    /// is waiting: they listen least.
    /// </summary>
    public void GiveUpOnTheDeaf()
    {
        foreach (var neighbours in listeners.Values.Where(static listener => listener.WaitingBytes > 0).GroupBy(static listener => listener.Address))
        {
            var waiting = neighbours.Sum(static listener => (long)listener.WaitingBytes);
            foreach (var listener in neighbours.OrderByDescending(static listener => listener.WaitingBytes))
            {
                if (waiting <= MostWaitingBytes) break;
                waiting -= listener.WaitingBytes;
                listener.HangUp();
            }
        }
    }

    private sealed class Listener(string address, Func<byte[], Task> deliver, Action hangUp)
    {
        private int waitingBytes;

        public string Address => address;

        public int WaitingBytes => Volatile.Read(ref waitingBytes);

        public void Send(byte[] message)
        {
            var delivery = deliver(message);
            if (!delivery.IsCompleted) _ = Wait(delivery, message.Length);
        }

        public void HangUp() => hangUp();

        private async Task Wait(Task delivery, int bytes)
        {
            Interlocked.Add(ref waitingBytes, bytes);
            await delivery.ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
            Interlocked.Add(ref waitingBytes, -bytes);
        }
    }
}
