using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Scenes;

/// <summary>
/// Rotates the picture on a slider's thumb, the cylinder of a revolver, while the player moves the thumb. It turns in steps of a sixth of a full turn.
/// </summary>
public sealed class SliderCylinder : Component
{
    private const float Click = 60f;
    private const int ClicksOnTheWay = 24;
    private const float DegreesPerSecond = 700f;

    private float angle;

    public UiSlider Slider { get; set; } = null!;

    protected override void OnUpdate()
    {
        var target = -Click * MathF.Round(Slider.Value * (Slider.Steps > 1 ? Slider.Steps - 1 : ClicksOnTheWay));
        if (angle == target) return;
        // After a long movement, show only the last two steps. Nobody sees the difference, as the cylinder looks the same after each step.
        angle = Math.Clamp(angle, target - 2f * Click, target + 2f * Click);
        var step = DegreesPerSecond * Clock.UnscaledDelta;
        angle = MathF.Abs(target - angle) <= step ? target : angle + MathF.CopySign(step, target - angle);
        Object.LocalAngles = new(0f, 0f, angle);
    }
}
