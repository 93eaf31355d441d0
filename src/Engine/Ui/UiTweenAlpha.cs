namespace Faceoff.Engine.Ui;

/// <summary>Makes the widget on the same object blink between two alphas while this component is enabled.</summary>
public sealed class UiTweenAlpha : Component
{
    private UiWidget? widget;
    private float passed;

    public float From { get; set; } = 1f;

    public float To { get; set; }

    /// <summary>The seconds for each change from <see cref="From"/> to <see cref="To"/>, or back.</summary>
    public float Seconds { get; set; } = 1f;

    protected internal override void OnCreate() => widget = Object.Get<UiWidget>();

    protected internal override void OnEnable() => passed = 0f;

    protected internal override void OnUpdate()
    {
        if (widget is null) return;
        passed += Clock.UnscaledDelta / Seconds;
        widget.Alpha = float.Lerp(From, To, 1f - MathF.Abs(1f - passed % 2f));
    }
}
