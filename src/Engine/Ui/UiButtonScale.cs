using System.Numerics;
using Faceoff.Engine.Input;

namespace Faceoff.Engine.Ui;

/// <summary>Makes its object shrink a little while it is pressed. Used for buttons that have no second sprite for that.</summary>
public class UiButtonScale : Component, IPressHandler
{
    private const float Seconds = 0.08f;

    private Vector3 resting;
    /// <summary>How far the object has shrunk, from 0 to 1.</summary>
    private float shrunk;
    private bool isDown;

    public float PressedScale { get; set; } = 0.94f;

    public void OnPress(bool down)
    {
        if (down && shrunk == 0f) resting = Object.LocalScale;
        isDown = down;
    }

    protected internal override void OnUpdate()
    {
        var target = isDown ? 1f : 0f;
        if (shrunk == target) return;
        var step = Clock.UnscaledDelta / Seconds;
        shrunk = Math.Clamp(shrunk + (isDown ? step : -step), 0f, 1f);
        Object.LocalScale = resting * float.Lerp(1f, PressedScale, shrunk);
    }

    protected internal override void OnDisable()
    {
        if (shrunk > 0f) Object.LocalScale = resting;
        (shrunk, isDown) = (0f, false);
    }
}
