using System.Collections.Concurrent;

namespace Faceoff.Online.Rooms;

/// <summary>Sends messages to the connections of this machine, and closes those that don't read them.</summary>
internal sealed class RoomPost
{
    /// <summary>The most that may wait for the connections of one address. In memory it is twice as much.</summary>
    private const long MostWaitingBytes = 50 * 1024 * 1024;

    private readonly ConcurrentDictionary<string, Listener> listeners = new();

    /// <param name="address">The client's IP address, which all connections can share.</param>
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
    /// Closes connections of an address for which too much waits, those with the most first: it may be the address of a whole school. To be called every other
    /// second.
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
