using System.Numerics;
using Faceoff.Engine.Device;

namespace Faceoff.GameCore.UiToolkit;

/// <summary>
/// A joystick on the touch screen. Its centre is where the player presses the screen, and it points to where the finger has moved from there.
/// </summary>
public abstract class AbstractAnalogStickBase : Component
{
    private Vector2 firstTouchPixelPos;
    private bool trackingTouch;

    private Pointer Pointer => World.Machine.Pointer;

    /// <summary>Called in every frame in which the stick is held.</summary>
    protected abstract void WhileTracking(AnalogStickData data);

    protected abstract void OnStoppedTracking();

    protected override void OnUpdate()
    {
        CheckForTouch();
        CheckForRelease();
        if (trackingTouch) WhileTracking(TrackMouseDataFromOrigine());
    }

    protected override void OnDisable() => trackingTouch = false;

    private void CheckForTouch()
    {
        if (trackingTouch || !Pointer.WentDown()) return;
        (trackingTouch, firstTouchPixelPos) = (true, Pointer.Position);
    }

    private void CheckForRelease()
    {
        if (!trackingTouch || Pointer.IsDown()) return;
        trackingTouch = false;
        OnStoppedTracking();
    }

    private AnalogStickData TrackMouseDataFromOrigine() =>
        new(Vector2.Distance(firstTouchPixelPos, Pointer.Position), MathUtils.AimAtTarget2D(firstTouchPixelPos, Pointer.Position));
}
