using System.Collections;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Shell;

/// <summary>Tells the player something in passing, such as an achievement, and goes away by itself.</summary>
public sealed class NotificationBanner : Component
{
    private const float Seconds = 3f;

    private ScreenBase screen = null!;

    public UiLabel label { get; set; } = null!;

    protected override void OnCreate()
    {
        screen = Object.Require<ScreenBase>();
        this.Hear(NotificationType.ShowNotificationBanner, OnShowBanner);
    }

    private void OnShowBanner(Notification note)
    {
        if (note.data is string text) label.Text = text;
        screen.Show();
        StartRoutine(HideLater());
    }

    private IEnumerator HideLater()
    {
        yield return Wait.Seconds(Seconds);
        screen.Hide();
    }
}
