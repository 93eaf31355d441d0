using Faceoff.Engine.Cameras;

namespace Faceoff.GameCore.Shell;

/// <summary>Blurs the game and blocks the pointer there while a dialog or a choice is open. One request to unblur cancels all requests to blur.</summary>
public sealed class GameBlur : Component
{
    private const float FullSize = 2f;
    private const float Seconds = 0.25f;

    private Camera gameCamera = null!;
    private int blurAnimId = -1;
    private float target;

    /// <summary>Whether another player is on turn. Then the game isn't blurred, so that the local player can watch.</summary>
    internal static bool IsWatchingTable => GameController.InstanceIfAny is { pokerTable: not null, IsLocalPlayerPlaying: false };

    protected override void OnStart()
    {
        gameCamera = Object.Require<Camera>();
        this.Hear(NotificationType.BlurGame, OnBlur);
        this.Hear(NotificationType.UnblurGame, OnUnblur);
        this.Hear(NotificationType.CancelledAction, OnUnblur);
    }

    private void OnBlur(Notification note)
    {
        HxDebug.Log("Blurring");
        if (IsWatchingTable) return;
        gameCamera.TakesInput = false;
        gameCamera.IsBlurred = true;
        BlurTo(note.data is float size ? size : FullSize);
    }

    private void OnUnblur(Notification note)
    {
        if (gameCamera.TakesInput) return;
        HxDebug.Log("Unblurring");
        // Stay blurred for a moment, if another message follows.
        BlurTo(0f, MenuManager.HasMoreToTell ? DarkBetweenBoxes.Patience : note.data is float delay ? delay : 0f);
    }

    private void BlurTo(float size, float delay = 0f)
    {
        target = size;
        MyTween.StopAnimation(this, blurAnimId);
        blurAnimId = MyTween.ValueTo(this, gameCamera.BlurSize, size, Seconds, now => gameCamera.BlurSize = now, delay, onComplete: OnBlurSettled);
    }

    /// <summary>Lets the game take clicks again after a blur. Does nothing if a new blur has begun: a stopped tween may still call this.</summary>
    private void OnBlurSettled()
    {
        if (target > 0f) return;
        gameCamera.TakesInput = true;
        gameCamera.IsBlurred = false;
    }
}
