using System.Collections.Concurrent;
using Faceoff.Online.Protocol.Rooms;
using Microsoft.AspNetCore.SignalR;
using Microsoft.AspNetCore.SignalR.Protocol;

namespace Faceoff.Online.Rooms;

/// <summary>The connections of the <see cref="RoomHub"/>. A message to all members of a room is serialised once, and not for each of them.</summary>
internal sealed class RoomLines(ILogger<DefaultHubLifetimeManager<RoomHub>> logger) : DefaultHubLifetimeManager<RoomHub>(logger)
{
    // The last serialised message, to be used again: a room sends the same bytes to one member after the other.
    [ThreadStatic]
    private static (byte[] Bytes, SerializedHubMessage Message) last;

    private readonly ConcurrentDictionary<string, HubConnectionContext> lines = new();

    public override Task OnConnectedAsync(HubConnectionContext connection)
    {
        lines[connection.ConnectionId] = connection;
        return base.OnConnectedAsync(connection);
    }

    public override Task OnDisconnectedAsync(HubConnectionContext connection)
    {
        lines.TryRemove(connection.ConnectionId, out _);
        return base.OnDisconnectedAsync(connection);
    }

    /// <summary>Sends a message. Ends when the connection has taken it, or is gone.</summary>
    public Task Send(string connection, byte[] message)
    {
        if (!lines.TryGetValue(connection, out var line)) return Task.CompletedTask;
        if (last.Bytes != message) last = (message, new SerializedHubMessage(new InvocationMessage(RoomHubNames.Receive, [message])));
        return line.WriteAsync(last.Message).AsTask();
    }
}
