using System.Collections.Concurrent;

namespace Faceoff.Online.Rooms;

/// <summary>Sends messages to the connections of this machine, and closes those that don't read them.</summary>
internal sealed class RoomPost
{
    /// <summary>The most bytes of messages that may wait for the connections of one IP address. In memory, they take up twice as much.</summary>
    private const long MostWaitingBytes = 50 * 1024 * 1024;

    private readonly ConcurrentDictionary<string, Listener> listeners = new();

    /// <param name="address">The client's IP address, which several connections can share.</param>
    /// <param name="deliver">Writes a message to the connection, and ends when the connection has taken it.</param>
    public void Add(string connection, string address, Func<byte[], Task> deliver, Action hangUp) =>
        listeners[connection] = new Listener(address, deliver, hangUp);

    public void Remove(string connection) => listeners.TryRemove(connection, out _);

    /// <summary>Sends a message without waiting for slow members. Messages for one connection leave in the order of the calls.</summary>
    public void Send(string connection, byte[] message)
    {
        if (listeners.TryGetValue(connection, out var listener)) listener.Send(message);
    }

    /// <summary>
    /// If too many bytes wait to be sent to one IP address, closes the connections with the most waiting bytes. The other connections stay open, as a whole
    /// school may share the address. To be called every two seconds.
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
