using Faceoff.Online.Protocol.Rooms;
using Microsoft.AspNetCore.SignalR;

namespace Faceoff.Online.Rooms;

/// <summary>Where the game's room client connects.</summary>
internal sealed class RoomHub(IRoomHosts hosts, ISessionTokens tokens, RoomPost post) : Hub
{
    private RoomSession Session
    {
        get => (RoomSession)Context.Items[nameof(Session)]!;
        set => Context.Items[nameof(Session)] = value;
    }

    public override Task OnConnectedAsync()
    {
        post.Add(Context.ConnectionId, Context.Abort);
        Session = new RoomSession(Context.ConnectionId, hosts, tokens, post.Send);
        return Task.CompletedTask;
    }

    [HubMethodName(RoomHubNames.Send)]
    public Task Send(byte[] message) => Session.Receive(message);

    public override Task OnDisconnectedAsync(Exception? exception)
    {
        post.Remove(Context.ConnectionId);
        return Session.End();
    }
}
