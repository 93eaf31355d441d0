using System.Collections.Concurrent;
using Faceoff.Online.Protocol.Accounts;
using Faceoff.Online.Storage;
using Microsoft.AspNetCore.SignalR;

namespace Faceoff.Online.Accounts;

/// <summary>Pushes what waits for a player to the player's game, if it is connected here. The game skips what it has had already.</summary>
internal sealed class MessageDelivery(Mailbox mailbox, Clerks clerks, IHubContext<AccountHub> hub)
{
    private readonly ConcurrentDictionary<string, string> players = new();

    public void Enter(string connection, string accountId) => players[connection] = accountId;

    public void Leave(string connection) => players.TryRemove(connection, out _);

    public async Task Deliver(string accountId, List<string> messages)
    {
        if (messages.Count == 0) return;
        foreach (var (connection, _) in players.Where(player => player.Value == accountId))
        {
            foreach (var message in messages) await hub.Clients.Client(connection).SendAsync(AccountHubNames.Push, message);
        }
    }

    /// <summary>Brings everybody what has come without their asking, from whichever machine.</summary>
    public async Task DeliverAll()
    {
        foreach (var accountId in players.Values.Distinct())
            await Deliver(accountId, await clerks.Read(() => mailbox.Waiting(accountId)));
    }
}
