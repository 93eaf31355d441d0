using Faceoff.Online.Economy;
using Faceoff.Online.Storage;

namespace Faceoff.Online.Accounts;

/// <summary>
/// Looks up the messages that wait for a player. The warning on the last day of a week is only written now, as the player is there to read it.
/// </summary>
public sealed class Mailbox(Database database, WeekChange weeks, TimeProvider clock)
{
    public List<string> Waiting(string accountId)
    {
        var now = clock.GetUtcNow();
        weeks.Warn(accountId, now);
        using var view = database.Glance();
        return Outbox.Waiting(view, accountId, now);
    }
}
