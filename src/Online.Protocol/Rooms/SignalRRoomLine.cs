/*
 * Passes byte messages between a SignalR hub and the callbacks given to Open, which must complete
 * before Send.
 */
using Microsoft.AspNetCore.SignalR.Client;

namespace Faceoff.Online.Protocol.Rooms;

/// <summary>A connection to the room service in another process.</summary>
internal sealed class SignalRRoomLine(HubConnection hub, WayBack wayBack) : IRoomLine
{
    public Task Open(Action<byte[]> receive, Action hangUp, CancellationToken end)
    {
        // Register both handlers before the start, or an early message could be missed.
        hub.On(RoomHubNames.Receive, receive);
        hub.Closed += _ =>
        {
            hangUp();
            return Task.CompletedTask;
        };
        return hub.StartAsync(end);
    }

    public Task Send(byte[] message, CancellationToken end) => hub.SendAsync(RoomHubNames.Send, message, end);

    public ValueTask DisposeAsync()
    {
        // End WayBack's retries first, so that none opens another socket while the hub stops.
        wayBack.Dispose();
        return hub.DisposeAsync();
    }
}
