/*
 * Begin stores the start value and the easing curve, from which Apply computes each new value.
 */
using System.Numerics;

namespace Faceoff.GameCore.Foundation;

/// <summary>Moves or scales an object.</summary>
internal sealed class PoseTween(PoseValue value, Vector3 end, TweenPace pace) : MovingTween(pace)
{
    private Vector3 start;
    private MyTween.Vector3EasingFunction? curve;

    protected override bool Begin()
    {
        // Read at Begin, not at construction, so the motion starts from the object's value at that
        // moment.
        start = value.Now;
        curve = MyTween.GetVector3EasingFunction(Ease);
        return curve is not null;
    }

    protected override void Apply(float fraction) => value.Now = curve!(start, end, fraction);
}
