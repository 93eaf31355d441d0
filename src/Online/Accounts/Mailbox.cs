using Faceoff.Online.Economy;
using Faceoff.Online.Storage;

namespace Faceoff.Online.Accounts;

/// <summary>Looks up the messages that wait for a player. On the last day of a week, adds a warning that the leaderboards are about to close.</summary>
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
