/*
 * Opens a RoomVisit for each SignalR connection, passes it the client's messages, and ends it on
 * disconnect.
 */
using Faceoff.Online.Hosting;
using Faceoff.Online.Protocol.Rooms;
using Microsoft.AspNetCore.SignalR;

namespace Faceoff.Online.Rooms;

/// <summary>The hub for the room connections of games in other processes.</summary>
internal sealed class RoomHub(RoomEntrance entrance, RoomLines lines) : Hub
{
    /// <summary>
    /// SignalR creates a new hub object for each call, so a field would lose the visit; the
    /// connection's Items keep it.
    /// </summary>
    private RoomVisit Visit
    {
        get => (RoomVisit)Context.Items[nameof(Visit)]!;
        set => Context.Items[nameof(Visit)] = value;
    }

    public override Task OnConnectedAsync()
    {
        var connection = Context.ConnectionId;
        Visit = new RoomVisit(entrance, connection, message => lines.Send(connection, message), Context.Abort, address: Context.Address());
        return Task.CompletedTask;
    }

    /// <summary>
    /// Null goes on as an empty message, which still counts towards the sending limit.
    /// </summary>
    [HubMethodName(RoomHubNames.Send)]
    public Task Send(byte[]? message) => Visit.Receive(message ?? []);

    public override Task OnDisconnectedAsync(Exception? exception) => Visit.End();
}
