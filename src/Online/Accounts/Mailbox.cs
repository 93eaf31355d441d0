using Faceoff.Online.Economy;
using Faceoff.Online.Storage;

namespace Faceoff.Online.Accounts;

/// <summary>Looks up what waits for a player. What depends on the day is only written when somebody is there to read it.</summary>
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
