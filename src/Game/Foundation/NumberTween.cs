namespace Faceoff.GameCore.Foundation;

/// <summary>Counts from one number to another, and passes each value to a callback.</summary>
internal sealed class NumberTween(float from, float to, Action<float> onUpdate, TweenPace pace) : MovingTween(pace)
{
    private MyTween.FloatEasingFunction? curve;

    protected override bool CompletesOnceThere => true;

    protected override bool Begin() => (curve = MyTween.GetFloatEasingFunction(Ease)) is not null;

    protected override void Apply(float fraction) => onUpdate(curve!(from, to, fraction));
}
