using Faceoff.Online.Protocol.Rooms;
using Microsoft.AspNetCore.SignalR;

namespace Faceoff.Online.Rooms;

/// <summary>Where the game's room client connects.</summary>
internal sealed class RoomHub(IRoomHosts hosts, ISessionTokens tokens, RoomPost post, Doorkeeper door, TimeProvider clock) : Hub
{
    private RoomSession Session
    {
        get => (RoomSession)Context.Items[nameof(Session)]!;
        set => Context.Items[nameof(Session)] = value;
    }

    private SendingPace Pace
    {
        get => (SendingPace)Context.Items[nameof(Pace)]!;
        set => Context.Items[nameof(Pace)] = value;
    }

    public override Task OnConnectedAsync()
    {
        Pace = new SendingPace(clock);
        post.Add(Context.ConnectionId, Context.Abort);
        Session = new RoomSession(Context.ConnectionId, hosts, tokens, post.Send);
        door.Enter(Session, Context.Abort);
        return Task.CompletedTask;
    }

    [HubMethodName(RoomHubNames.Send)]
    public async Task Send(byte[]? message)
    {
        message ??= [];
        await Pace.Wait(message.Length);
        try
        {
            await Session.Receive(message);
        }
        catch
        {
            // The game relies on the room having heard everything.
            Context.Abort();
            throw;
        }
    }

    public override Task OnDisconnectedAsync(Exception? exception)
    {
        post.Remove(Context.ConnectionId);
        door.Leave(Session);
        return Session.End();
    }
}
