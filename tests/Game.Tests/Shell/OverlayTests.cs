/*
 * Uses the message box, the waiting overlay and the banner as the game builds them, with real
 * assets and English texts. Input goes through the machine's pointer and keyboard, so the routing
 * to the buttons is tested too. Banner tests count time in steps of 0.1 seconds, because the order
 * and length of showings is what they check.
 */
using System.Numerics;
using Faceoff.Engine.Device;
using Faceoff.Engine.Ui;
using Faceoff.GameCore.Assets;

namespace Faceoff.GameCore.Tests.Shell;

/// <summary>The shell's overlays as the game builds them, used with the pointer.</summary>
public class OverlayTests : GameRun
{
    public OverlayTests()
    {
        GameAssets.AddTo(World.Resources);
        World.Localisation.Select("English");
        UiRoot.Create();
        new SceneObject("states").Add<StateManager>();
    }

    /// <summary>
    /// Positions are measured from the middle of the screen. The first two are the agreeing and
    /// refusing buttons, and the third is the cross, which refuses too. The middle of the box and a
    /// point outside it must give no answer.
    /// </summary>
    [Theory]
    [InlineData(-123f, -86f, "agreed")]
    [InlineData(123f, -86f, "refused")]
    [InlineData(296f, 180f, "refused")]
    [InlineData(0f, 0f, "")]
    [InlineData(600f, 300f, "")]
    public void The_buttons_of_a_message_answer_it(float x, float y, string expected)
    {
        var answer = "";
        Interface.Get<ModalDialog>();
        _ = new ModalDialogInfo("title", "text", onOk: () => answer += "agreed", onCancel: () => answer += "refused");
        Play(60);
        Click(x, y);
        // Answers are appended, so a second click that still counted would give "agreedagreed".
        Click(x, y);
        Assert.Equal(expected, answer);
    }

    /// <summary>The pointer rests far from the box.</summary>
    [Theory]
    [InlineData(Key.Enter, true, "agreed")]
    [InlineData(Key.Escape, true, "refused")]
    [InlineData(Key.Escape, false, "agreed")]
    public void A_message_with_one_button_can_be_answered_with_keys(Key key, bool hasCross, string expected)
    {
        var answer = "";
        Interface.Get<ModalDialog>();
        // Escape refuses only if there is a cross to stand for it. Without cross and cancel
        // button, the single button is the only way out, so Escape agrees.
        _ = new ModalDialogInfo(
            "title", "text", cancelButtonTextKey: null, onOk: () => answer += "agreed", onCancel: () => answer += "refused", showClosebutton: hasCross);
        Play(60);
        World.Machine.Keyboard.Press(key);
        Play(1);
        World.Machine.Keyboard.Release(key);
        Play(60);
        Assert.Equal(expected, answer);
    }

    [Fact]
    public void A_wait_that_is_over_at_once_leaves_no_overlay()
    {
        var overlay = MenuManager.throbbler;
        Play(3);
        overlay.InitiatePurchase();
        Play(1);
        // After one frame the overlay already catches the pointer in the middle of the screen.
        // Once hidden it must let the pointer through again.
        Assert.NotNull(World.Router.ObjectAt(Vector2.Zero));
        overlay.Hide();
        Play(60);
        Assert.Null(World.Router.ObjectAt(Vector2.Zero));
        TakeLines(LogLevel.Error);
    }

    [Fact]
    public void The_overlay_says_what_the_player_waits_for()
    {
        var overlay = MenuManager.throbbler;
        overlay.Connect();
        Play(30);
        Assert.True(overlay.IsShowing);
        // The counts 3 and 5 and the 4 seconds each fill a line under the heading, while a delay
        // of null adds none.
        overlay.JoinRoomLableUpdate(tableNumber: 1, delay: null, 3, 5, secondsToStart: 4);
        Assert.Equal("Finding your seat...\n3 of 5 players here\nBegins in 4 s", World.Find<Throbbler>()!.Object.GetInChildren<UiLabel>()!.Text);
        // A new reason replaces the text of the overlay that is already open.
        overlay.ConnectToBackend();
        Assert.Equal("Fetching your chips...", overlay.LocalizedMsg);
        Play(600);
        TakeLines(LogLevel.Error);
    }

    [Fact]
    public void Each_text_on_the_banner_can_be_read_for_three_seconds()
    {
        var banner = Interface.Get<NotificationBanner>().Object;
        Play(3);
        NotificationCenter.Post(NotificationType.ShowNotificationBanner, "first");
        NotificationCenter.Post(NotificationType.ShowNotificationBanner, "second");
        // At 2.8 seconds the first text is still there. At 5.6 the second has replaced it, and at
        // 7.6 both have had their time.
        Play(28, 0.1);
        Assert.Equal((true, "first"), (banner.IsActive, banner.GetInChildren<UiLabel>()!.Text));
        Play(28, 0.1);
        Assert.Equal((true, "second"), (banner.IsActive, banner.GetInChildren<UiLabel>()!.Text));
        Play(20, 0.1);
        Assert.False(banner.IsActive);
    }

    [Fact]
    public void Good_news_waits_for_the_open_window_and_holds_up_nothing_else()
    {
        var banner = Interface.Get<NotificationBanner>().Object;
        Interface.Get<ModalDialog>();
        Play(3);
        ModalDialogInfo.Tell("title", "text");
        Play(60);
        // The last argument makes the difference: with this the text waits until the window is
        // closed, with null it is shown over the window. The waiting text must not block the later
        // one.
        NotificationCenter.Post(NotificationType.ShowNotificationBanner, "good news", this);
        NotificationCenter.Post(NotificationType.ShowNotificationBanner, "why not", null);
        Play(10, 0.1);
        Assert.Equal((true, "why not"), (banner.IsActive, banner.GetInChildren<UiLabel>()!.Text));
        Play(40, 0.1);
        Assert.False(banner.IsActive);
        // This is where the window's only button lies.
        Click(0f, -86f);
        Play(10, 0.1);
        Assert.Equal((true, "good news"), (banner.IsActive, banner.GetInChildren<UiLabel>()!.Text));
    }

    [Fact]
    public void A_note_that_a_window_covers_before_it_is_read_comes_again()
    {
        var banner = Interface.Get<NotificationBanner>().Object;
        Interface.Get<ModalDialog>();
        Play(3);
        NotificationCenter.Post(NotificationType.ShowNotificationBanner, "why not");
        // The note has been visible for only half a second when the window covers it. It then
        // starts afresh, so it can still be read three seconds later, when its first showing would
        // have ended.
        Play(5, 0.1);
        ModalDialogInfo.Tell("title", "text");
        Play(30, 0.1);
        Assert.Equal((true, "why not"), (banner.IsActive, banner.GetInChildren<UiLabel>()!.Text));
        Play(15, 0.1);
        Assert.False(banner.IsActive);
    }

    /// <summary>
    /// Clicks at a point measured from the middle of the screen. The pointer counts from a corner,
    /// so half the screen is added: at 1024 by 768, (-123, -86) becomes (389, 298). Press and
    /// release each get a frame of their own, so that both are noticed.
    /// </summary>
    private void Click(float x, float y)
    {
        var pointer = World.Machine.Pointer;
        pointer.MoveTo(new Vector2(x, y) + new Vector2(World.Machine.Screen.Width, World.Machine.Screen.Height) / 2f);
        pointer.Press();
        Play(1);
        pointer.Release();
        Play(1);
    }
}
