using System.Collections;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Shell;

/// <summary>Keeps the main menu dark between two message boxes, so that it doesn't flash.</summary>
internal sealed class DarkBetweenBoxes : Component
{
    /// <summary>The seconds for which the menu stays dark after a message box, if no other box opens.</summary>
    public const float Patience = 0.35f;

    private const float FadeTime = 0.2f;

    private Routine? bridge;

    public UiSprite shade { get; set; } = null!;

    protected override void OnCreate()
    {
        shade.Object.IsActive = false;
        this.Hear(NotificationType.DialogClosed, OnDialogClosed);
    }

    /// <returns>The brightness of the screen behind a message box, from 0 to 1.</returns>
    private static float LightBehind(Dialog? box) =>
        box is { Object.IsActive: true } && box.Object.Descendant(DialogParts.DarkName)?.Get<UiSprite>() is { } dark ? 1f - dark.Alpha : 1f;

    private void OnDialogClosed(Notification note)
    {
        if (!MenuManager.HasMoreToTell) return;
        bridge?.Stop();
        bridge = StartRoutine(Bridge((Dialog)note.data!));
    }

    private IEnumerator Bridge(Dialog leaving)
    {
        shade.Object.IsActive = true;
        try
        {
            for (var end = Clock.RealTime + Patience; Clock.RealTime < end || Dialog.CurrentDialog is not null;)
            {
                var coming = Dialog.CurrentDialog;
                if (coming is { ScreenBase.IsShowing: true }) yield break;
                var light = LightBehind(leaving) * (coming == leaving ? 1f : LightBehind(coming));
                shade.Alpha = 1f - MathF.Min(1f, (1f - DialogParts.Darkness) / light);
                yield return null;
            }

            yield return Motion.ValueTo(shade.Alpha, 0f, FadeTime, alpha => shade.Alpha = alpha);
        }
        finally
        {
            shade.Object.IsActive = false;
        }
    }
}
