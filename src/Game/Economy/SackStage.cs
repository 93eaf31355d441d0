using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Economy;

/// <summary>The place where sacks are opened, in front of the dark and blurred shop.</summary>
public sealed class SackStage : Component
{
    public const int Depth = 950;

    private Vector3? home;

    /// <summary>The part of the stage that shakes when a sack or parcel bursts.</summary>
    public SceneObject middle { get; set; } = null!;

    /// <summary>The place of the sack. Its parcels land around it.</summary>
    public SceneObject openSackTransform { get; set; } = null!;

    /// <summary>The button that takes all remaining prizes.</summary>
    public UIElementTransition openPrizesDoneButton { get; set; } = null!;

    public UiLabel doneLabel { get; set; } = null!;

    public SackBurst burst { get; set; } = null!;

    /// <summary>The dark layer over the shop.</summary>
    public UIElementTransition cover { get; set; } = null!;

    public void Show()
    {
        Object.IsActive = true;
        NotificationCenter.Post(NotificationType.HideInfoBar);
        NotificationCenter.Post(NotificationType.BlurGame);
        cover.Show();
    }

    public void Hide()
    {
        burst.Dim();
        openPrizesDoneButton.Hide();
        NotificationCenter.Post(NotificationType.UnblurGame);
        NotificationCenter.Post(NotificationType.ShowInfoBar);
        cover.Hide(() => Object.IsActive = burst.Object.IsActive = false);
    }

    /// <summary>Briefly shakes the place where sacks are opened.</summary>
    internal void Shake(float force)
    {
        home ??= middle.LocalPosition;
        MyTween.ValueTo(this, force, 0f, 0.4f, now =>
        {
            var (y, x) = MathF.SinCos(World.Random.NextSingle() * MathF.Tau);
            middle.LocalPosition = home.Value + new Vector3(x, y, 0f) * now;
        });
    }
}
