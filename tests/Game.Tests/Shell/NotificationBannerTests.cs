/*
 * Follows the banner through short steps of game time at a cash table, since what happens to a
 * message depends on how long it has been visible. Say starts a message, and leaving the table, a
 * condition or a save that fails then decides whether it goes, stays or returns.
 */
using Faceoff.GameCore.Tests.GameFlow;

namespace Faceoff.GameCore.Tests.Shell;

/// <summary>The notification banner's short messages.</summary>
public sealed class NotificationBannerTests : HandRun
{
    /// <summary>A message that was hidden before it could be read is usually shown again.</summary>
    [Fact]
    public void Advice_for_a_table_is_not_repeated_to_who_has_left_it()
    {
        var banner = Interface.Get<NotificationBanner>().Object;
        Open(CashTable, 1000, 1000, 1000);
        Play(10, 0.1);
        NotificationBanner.Say("You can leave in a moment");
        // Half a second is too short for reading, so the message would normally be due for another
        // showing.
        Play(5, 0.1);
        Assert.True(banner.IsActive);
        Game.OnLeftTable();
        Play(10, 0.1);
        Assert.False(banner.IsActive);
    }

    [Fact]
    public void Without_a_text_the_last_is_said_again()
    {
        var banner = Interface.Get<NotificationBanner>();
        Open(CashTable, 1000, 1000, 1000);
        Play(10, 0.1);
        NotificationBanner.Say("The disk is full");
        Play(40, 0.1);
        Assert.False(banner.Object.IsActive);
        // The notification carries no text, so the banner takes the last one, although that has
        // already run its full time.
        NotificationCenter.Post(NotificationType.ShowNotificationBanner);
        Play(5, 0.1);
        Assert.Equal((true, "The disk is full"), (banner.Object.IsActive, banner.label.Text));
    }

    [Fact]
    public void What_is_said_again_after_the_table_is_shown_there()
    {
        var banner = Interface.Get<NotificationBanner>().Object;
        Open(CashTable, 1000, 1000, 1000);
        Play(10, 0.1);
        NotificationBanner.Say("The disk is full");
        Play(5, 0.1);
        Game.OnLeftTable();
        // Leaving drops what was said at the table. The same words said afterwards count as a new
        // message and must not be dropped with the old one.
        NotificationBanner.Say("The disk is full");
        Play(15, 0.1);
        Assert.True(banner.IsActive);
    }

    [Fact]
    public void A_note_goes_as_soon_as_it_is_no_longer_true()
    {
        var banner = Interface.Get<NotificationBanner>().Object;
        var isOver = false;
        Open(CashTable, 1000, 1000, 1000);
        Play(10, 0.1);
        // The condition is checked again while the banner is visible, so the note can go before
        // its time is up.
        NotificationBanner.Say("You can leave in a moment", () => isOver);
        Play(5, 0.1);
        Assert.True(banner.IsActive);
        isOver = true;
        Play(10, 0.1);
        Assert.False(banner.IsActive);
    }

    /// <summary>The full disk may be the reason why the account is missing. So the banner stays.</summary>
    [Fact]
    public void Without_an_account_the_full_disk_is_named_until_there_is_room()
    {
        var banner = Interface.Get<NotificationBanner>().Object;
        // A folder with the name of the new preferences file keeps Save from writing that file,
        // much as a full disk would.
        var obstacle = Directory.CreateDirectory(HxPrefs.GetFilePath() + ".new");
        HxPrefs.Instance.SetInt("level", 3);
        HxPrefs.Instance.Save();
        // A virus scanner may have locked the file, so no warning comes in the first two seconds.
        Play(15, 0.1);
        Assert.False(banner.IsActive);
        Play(10, 0.1);
        // Ten seconds are far longer than one showing. The check in each second makes sure that
        // the warning does not go in between.
        for (var i = 0; i < 10; i++)
        {
            Play(10, 0.1);
            Assert.True(banner.IsActive);
        }

        obstacle.Delete();
        Play(60, 0.1);
        Assert.False(banner.IsActive);
        // The whole time without room may leave only one error in the log.
        Assert.Single(TakeLines(LogLevel.Error));
    }
}
