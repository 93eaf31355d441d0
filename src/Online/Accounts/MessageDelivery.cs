using Faceoff.Online.Protocol.Accounts;
using Faceoff.Online.Storage;
using Microsoft.AspNetCore.SignalR;

namespace Faceoff.Online.Accounts;

/// <summary>Pushes what waits for a player to the player's game, if it is connected. The game skips what it has had already.</summary>
internal sealed class MessageDelivery(Database database, TimeProvider clock, IHubContext<AccountHub> hub)
{
    public async Task Deliver(string accountId)
    {
        List<string> waiting;
        using (var transaction = database.Look())
            waiting = Outbox.Waiting(transaction, accountId, clock.GetUtcNow());
        foreach (var message in waiting)
            await hub.Clients.Group(accountId).SendAsync(AccountHubNames.Push, message);
    }
}
