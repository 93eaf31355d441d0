using System.Collections.Concurrent;
using Faceoff.Online.Storage;

namespace Faceoff.Online.Accounts;

/// <summary>Pushes what waits for a player to the player's game, if it is connected here. The game skips what it has had already.</summary>
internal sealed class MessageDelivery(Mailbox mailbox, Clerks clerks)
{
    private readonly ConcurrentDictionary<AccountSession, string> players = new();

    public void Enter(AccountSession session, string accountId) => players[session] = accountId;

    public void Leave(AccountSession session) => players.TryRemove(session, out _);

    /// <summary>Brings everybody what has come without their asking, from whichever machine.</summary>
    public async Task DeliverAll()
    {
        // Whoever doesn't listen holds up nobody else.
        var pushes = new List<Task>();
        // Only to those who were there before it was looked up: a game that has just been started again may have had it in its last run.
        foreach (var player in players.ToArray().GroupBy(static player => player.Value, static player => player.Key))
        {
            var messages = await clerks.Read(() => mailbox.Waiting(player.Key));
            pushes.AddRange(player.Select(session => session.Push(messages)));
        }

        await Task.WhenAll(pushes);
    }
}
