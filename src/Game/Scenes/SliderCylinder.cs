using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Scenes;

/// <summary>Rotates the revolver cylinder on a slider's thumb while the thumb moves, a sixth of a turn at a time.</summary>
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
        // After a long movement of the slider, turn the revolver cylinder by two steps at most: it looks the same after each.
        angle = Math.Clamp(angle, target - 2f * Click, target + 2f * Click);
        var step = DegreesPerSecond * Clock.UnscaledDelta;
        angle = MathF.Abs(target - angle) <= step ? target : angle + MathF.CopySign(step, target - angle);
        Object.LocalAngles = new(0f, 0f, angle);
    }
}
