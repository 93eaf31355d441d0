using System.Numerics;

namespace Faceoff.GameCore.Foundation;

/// <summary>Changes a vector from one value to another, and passes each step to a callback.</summary>
internal sealed class VectorTween(Vector3 from, Vector3 to, Action<Vector3> onUpdate, TweenPace pace) : MovingTween(pace)
{
    private MyTween.Vector3EasingFunction? curve;

    protected override bool CompletesOnceThere => true;

    protected override bool Begin() => (curve = MyTween.GetVector3EasingFunction(Ease)) is not null;

    protected override void Apply(float fraction) => onUpdate(curve!(from, to, fraction));
}
