/*
 * Gives each connection its own AccountSession, passes the requests to it, and aborts the
 * connection if a request is too long or the session has no reply.
 */
using Faceoff.Online.Hosting;
using Faceoff.Online.Protocol.Accounts;
using Microsoft.AspNetCore.SignalR;

namespace Faceoff.Online.Accounts;

/// <summary>The hub for the account requests of games in other processes.</summary>
internal sealed class AccountHub(AccountDesk desk, MessageDelivery delivery, IHubContext<AccountHub> hub, FaultLog faults) : Hub
{
    private AccountSession Session
    {
        // SignalR makes a new hub object for each call, so the session lives in the connection's
        // items.
        get => (AccountSession)Context.Items[nameof(Session)]!;
        set => Context.Items[nameof(Session)] = value;
    }

    public override Task OnConnectedAsync()
    {
        // Messages are pushed between calls too, when this hub object is gone, so they go through
        // the hub context.
        var game = hub.Clients.Client(Context.ConnectionId);
        Session = new AccountSession(desk, delivery, faults, Context.Address(), message => game.SendAsync(AccountHubNames.Push, message));
        return Task.CompletedTask;
    }

    [HubMethodName(AccountHubNames.Resume)]
    public Task<bool> Resume(string? token) => Session.Resume(token);

    [HubMethodName(AccountHubNames.Send)]
    public async Task<string> Send(string? text)
    {
        if (text is not { Length: > AccountHubNames.LongestRequest } && await Session.Answer(text) is { } reply) return reply;
        Context.Abort();
        return "";
    }

    public override Task OnDisconnectedAsync(Exception? exception)
    {
        Session.End();
        return Task.CompletedTask;
    }
}
