using System.Collections.Concurrent;
using Faceoff.Online.Storage;

namespace Faceoff.Online.Accounts;

/// <summary>
/// Sends waiting messages to the games that are connected to this machine of the service. A game ignores messages that it has received before.
/// </summary>
internal sealed class MessageDelivery(Mailbox mailbox, Clerks clerks)
{
    private readonly ConcurrentDictionary<AccountSession, string> players = new();

    public void Enter(AccountSession session, string accountId) => players[session] = accountId;

    public void Leave(AccountSession session) => players.TryRemove(session, out _);

    /// <summary>Sends the waiting messages to all players who are connected to this machine.</summary>
    public async Task DeliverAll()
    {
        // Don't wait for each game: a slow one must not hold up the others.
        var pushes = new List<Task>();
        // List the connections before reading messages, to leave out the new connection of a game that restarts meanwhile. The game may have shown these
        // messages already, and must not get them again.
        foreach (var player in players.ToArray().GroupBy(static player => player.Value, static player => player.Key))
        {
            var messages = await clerks.Read(() => mailbox.Waiting(player.Key));
            pushes.AddRange(player.Select(session => session.Push(messages)));
        }

        await Task.WhenAll(pushes);
    }
}
