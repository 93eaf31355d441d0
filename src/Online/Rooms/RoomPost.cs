using System.Collections.Concurrent;
using Faceoff.Online.Protocol.Rooms;
using Microsoft.AspNetCore.SignalR;

namespace Faceoff.Online.Rooms;

/// <summary>Brings messages to connections, and gives up on those that send but never listen.</summary>
internal sealed class RoomPost(IHubContext<RoomHub> hub)
{
    private const int maxWaitingBytes = 4 * 1024 * 1024;

    private readonly ConcurrentDictionary<string, Listener> listeners = new();

    public void Add(HubCallerContext connection) => listeners[connection.ConnectionId] = new Listener(connection.Abort);

    public void Remove(string connection) => listeners.TryRemove(connection, out _);

    /// <summary>Doesn't wait: one slow member must not hold up the others. Messages for one connection leave in the order of the calls.</summary>
    public void Send(string connection, byte[] message)
    {
        var sending = hub.Clients.Client(connection).SendAsync(RoomHubNames.Receive, message);
        if (!sending.IsCompleted && listeners.TryGetValue(connection, out var listener)) _ = listener.Wait(sending, message.Length);
    }

    private sealed class Listener(Action abort)
    {
        private int waitingBytes;

        public async Task Wait(Task sending, int bytes)
        {
            if (Interlocked.Add(ref waitingBytes, bytes) > maxWaitingBytes) abort();
            await sending.ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
            Interlocked.Add(ref waitingBytes, -bytes);
        }
    }
}
