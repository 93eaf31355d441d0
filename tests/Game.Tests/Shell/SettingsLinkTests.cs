/*
 * Drives the settings dialog through its handlers and reads the outcome from its widgets. The
 * privacy page and the social network are supplied by the tests, so a reply comes when a test
 * gives it. Play lets the scene take in a change before its widgets are checked.
 */
using Faceoff.Engine.Ui;
using Faceoff.GameCore.Scenes.Gallery;
using Faceoff.GameCore.Tests.Backend;

namespace Faceoff.GameCore.Tests.Shell;

public class SettingsLinkTests() : ExhibitRun(new Settings("", 2))
{
    [Fact]
    public void What_others_know_of_the_player_is_asked_for_once_at_a_time_and_again_after_a_failure()
    {
        Play(60);
        var dialog = Interface.Get<SettingsDialog>();
        var (questions, fails) = (0, default(Action<string>));
        // Counts the questions and keeps the failure callback without calling it, so the first
        // question stays open during the second press.
        AnalyticsManager.Instance.privacyPage = (_, onFailure) => (questions, fails) = (questions + 1, onFailure);
        dialog.OnEnginePrivacyPolicyButton();
        dialog.OnEnginePrivacyPolicyButton();
        Assert.Equal(1, questions);
        // The failure ends the open question, which is why the next press raises the count from 1
        // to 2.
        fails!("nobody there");
        Assert.Equal(["Could Not Find Url: nobody there"], TakeLines(LogLevel.Error));
        dialog.OnEnginePrivacyPolicyButton();
        Assert.Equal(2, questions);
    }

    /// <summary>The paper grows with the open section, which the test makes higher by <paramref name="more"/>.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(54)]
    public void The_paper_stays_on_the_screen_however_much_there_is_to_set(int more)
    {
        var dialog = Interface.Get<SettingsDialog>();
        Play(20);
        dialog.sectionGameFeatures.languangeAccordionElement.sizeY += more;
        Play(100);
        Assert.True(dialog.accordion.accordionInfo[2].accordionDrawer.IsOpen);
        var (frame, screen) = (dialog.frame, UiRoot.ScreenHeight / 2f);
        // The frame's position is its middle, so half its height is added for the upper edge and
        // subtracted for the lower one.
        Assert.InRange(PlaceOf(frame.Object).Y + frame.Height / 2f, -screen, screen);
        Assert.InRange(PlaceOf(frame.Object).Y - frame.Height / 2f, -screen, screen);
    }

    [Fact]
    public void Whoever_is_connected_to_a_social_network_can_leave_it()
    {
        Play(60);
        var profile = Interface.Get<SettingsDialog>().sectionUserProfile;
        Assert.Equal((true, false), (profile.FBButtonConnect.IsActive, profile.FBButtonDisconnect.IsActive));
        OnlineServices.Instance.Connect(new FriendlyNetwork { IsLoggedIn = true });
        // The buttons are compared one step after the connection changes, not at once.
        Play(1);
        Assert.Equal((false, true), (profile.FBButtonConnect.IsActive, profile.FBButtonDisconnect.IsActive));
        profile.OnFBButtonDisconnect();
        Play(1);
        Assert.True(profile.FBButtonConnect.IsActive);
    }
}
