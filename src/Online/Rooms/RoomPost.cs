using System.Collections.Concurrent;

namespace Faceoff.Online.Rooms;

/// <summary>Brings messages to connections, each in its own way, and gives up on those that ask but never listen.</summary>
internal sealed class RoomPost
{
    private const int MaxWaitingBytes = 4 * 1024 * 1024;

    private readonly ConcurrentDictionary<string, Listener> listeners = new();

    /// <param name="deliver">Writes a message to the connection; done when the connection has taken it.</param>
    public void Add(string connection, Func<byte[], Task> deliver, Action hangUp) => listeners[connection] = new Listener(deliver, hangUp);

    public void Remove(string connection) => listeners.TryRemove(connection, out _);

    /// <summary>Doesn't wait: one slow member must not hold up the others. Messages for one connection leave in the order of the calls.</summary>
    public void Send(string connection, byte[] message)
    {
        if (listeners.TryGetValue(connection, out var listener)) listener.Send(message);
    }

    private sealed class Listener(Func<byte[], Task> deliver, Action hangUp)
    {
        private int waitingBytes;

        public void Send(byte[] message)
        {
            var delivery = deliver(message);
            if (!delivery.IsCompleted) _ = Wait(delivery, message.Length);
        }

        private async Task Wait(Task delivery, int bytes)
        {
            if (Interlocked.Add(ref waitingBytes, bytes) > MaxWaitingBytes) hangUp();
            await delivery.ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
            Interlocked.Add(ref waitingBytes, -bytes);
        }
    }
}
