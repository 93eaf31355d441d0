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

    public async Task Deliver(IEnumerable<string> connections, List<string> messages)
    {
        foreach (var connection in connections)
        {
            foreach (var message in messages) await hub.Clients.Client(connection).SendAsync(AccountHubNames.Push, message);
        }
    }

    /// <summary>Brings everybody what has come without their asking, from whichever machine.</summary>
    public async Task DeliverAll()
    {
        // Only to those who were there before it was looked up: a game that has just been started again may have had it in its last run.
        foreach (var player in players.ToArray().GroupBy(static player => player.Value, static player => player.Key))
            await Deliver(player, await clerks.Read(() => mailbox.Waiting(player.Key)));
    }
}
