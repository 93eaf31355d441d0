using System.Collections.Concurrent;

namespace Faceoff.Online.Rooms;

/// <summary>Brings messages to connections, and gives up on those that ask but never listen.</summary>
/// <param name="deliver">Writes a message to a connection; done when the connection has taken it.</param>
internal sealed class RoomPost(Func<string, byte[], Task> deliver)
{
    private const int MaxWaitingBytes = 4 * 1024 * 1024;

    private readonly ConcurrentDictionary<string, Listener> listeners = new();

    public void Add(string connection, Action hangUp) => listeners[connection] = new Listener(hangUp);

    public void Remove(string connection) => listeners.TryRemove(connection, out _);

    /// <summary>Doesn't wait: one slow member must not hold up the others. Messages for one connection leave in the order of the calls.</summary>
    public void Send(string connection, byte[] message)
    {
        var delivery = deliver(connection, message);
        if (!delivery.IsCompleted && listeners.TryGetValue(connection, out var listener)) _ = listener.Wait(delivery, message.Length);
    }

    private sealed class Listener(Action hangUp)
    {
        private int waitingBytes;

        public async Task Wait(Task delivery, int bytes)
        {
            if (Interlocked.Add(ref waitingBytes, bytes) > MaxWaitingBytes) hangUp();
            await delivery.ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
            Interlocked.Add(ref waitingBytes, -bytes);
        }
    }
}
