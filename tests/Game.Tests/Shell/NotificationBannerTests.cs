using Faceoff.GameCore.Tests.GameFlow;

namespace Faceoff.GameCore.Tests.Shell;

/// <summary>What is told in passing at a table.</summary>
public sealed class NotificationBannerTests : HandRun
{
    /// <summary>A note that a window covered too soon comes again, but not in the menus.</summary>
    [Fact]
    public void Advice_for_a_table_is_not_repeated_to_who_has_left_it()
    {
        var banner = Interface.Get<NotificationBanner>().Object;
        Open(CashTable, 1000, 1000, 1000);
        Play(10, 0.1);
        NotificationBanner.Say("You can leave in a moment");
        Play(5, 0.1);
        Assert.True(banner.IsActive);
        Game.OnLeftTable();
        Play(10, 0.1);
        Assert.False(banner.IsActive);
    }
}
