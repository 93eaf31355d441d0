using System.Numerics;

namespace Faceoff.GameCore.Foundation;

/// <summary>Turns an object the shortest way to a new rotation, and never past it, even if the easing overshoots.</summary>
internal sealed class TurnTween(SceneObject target, Quaternion end, MyTween.CoordinateSystem system, Action? onLoopSwitch, TweenPace pace)
    : MovingTween(pace)
{
    private Quaternion start;
    private MyTween.FloatEasingFunction? curve;

    private bool IsGlobal => system == MyTween.CoordinateSystem.Global;

    protected override bool Begin()
    {
        start = IsGlobal ? target.Rotation : target.LocalRotation;
        curve = MyTween.GetFloatEasingFunction(Ease);
        return curve is not null;
    }

    protected override void Apply(float fraction)
    {
        var now = Quaternion.Slerp(start, end, Math.Clamp(curve!(0f, 1f, fraction), 0f, 1f));
        if (IsGlobal) target.Rotation = now;
        else target.LocalRotation = now;
    }

    protected override void OnLoopSwitch() => onLoopSwitch?.Invoke();
}
