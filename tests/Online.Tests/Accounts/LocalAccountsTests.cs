/*
 * Connects two games to one TestAccounts inside the process and checks that replies and events
 * wait until the game calls Dispatch. Both handlers and all reply callbacks write to one list, so
 * its order is the order of delivery.
 */
using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.Online.Tests.Accounts;

public sealed class LocalAccountsTests : IDisposable
{
    private readonly TestAccounts accounts = new();

    public void Dispose() => accounts.Dispose();

    [Fact]
    public void Games_in_one_process_are_answered_a_frame_later_and_have_accounts_of_their_own()
    {
        using var first = accounts.Connect("first");
        using var second = accounts.Connect("second");
        var seen = new List<string>();
        first.AvailabilityChanged += available => seen.Add($"available {available}");
        first.AchievementEarned += earned => seen.Add(earned.ShortCode);
        first.Start();
        first.Send(new AccountDetails(), reply => seen.Add(reply.ErrorCode));
        first.Send(new DeviceAuthentication(), reply => seen.Add($"in {!reply.HasErrors}"));
        first.Send(Events.Progress("achievement_winGames_5", 5), _ => seen.Add("told"));
        // Start and Send must only queue. A callback that ran inside them would already have
        // filled the list.
        Assert.Empty(seen);
        first.Dispatch();
        first.Dispatch();
        // The first request goes out before the sign-in, so it is answered with "state". The later
        // ones succeed.
        Assert.Equal(["available True", "state", "in True", "told", "achievement_winGames_5"], seen);
        Assert.Empty(accounts.Messages(first.SessionToken));

        second.Send(new DeviceAuthentication());
        second.Dispatch();
        Assert.NotEqual(first.SessionToken, second.SessionToken);
    }
}
