namespace Faceoff.GameCore.Foundation;

/// <summary>Moves or scales an object along one axis. Other code may change the other two axes meanwhile.</summary>
internal sealed class PoseAxisTween(PoseValue value, MyTween.VectorComponent axis, float end, TweenPace pace) : MovingTween(pace)
{
    private float start;
    private MyTween.FloatEasingFunction? curve;

    protected override bool Begin()
    {
        start = value.Now[(int)axis];
        curve = MyTween.GetFloatEasingFunction(Ease);
        return curve is not null;
    }

    protected override void Apply(float fraction)
    {
        var now = value.Now;
        now[(int)axis] = curve!(start, end, fraction);
        value.Now = now;
    }
}
