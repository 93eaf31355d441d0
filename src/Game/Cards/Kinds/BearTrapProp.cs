/*
 * Shuts and opens the trap by animating one angle that Turn applies to both jaws, which must be
 * assigned first.
 */
using System.Collections;
using System.Numerics;

namespace Faceoff.GameCore.Cards;

/// <summary>A trap with two jaws.</summary>
public sealed class BearTrapProp : ActionCardPropHelper
{
    private const float ShutAngle = 56f;

    public SceneObject left { get; set; } = null!;

    public SceneObject right { get; set; } = null!;

    public IEnumerator Shut(float time) => Motion.ValueTo(0f, ShutAngle, time, Turn, MyTween.Ease.InCubic);

    public IEnumerator Open(float time) => Motion.ValueTo(ShutAngle, 0f, time, Turn, MyTween.Ease.OutBack);

    public override void Reset()
    {
        base.Reset();
        Turn(0f);
    }

    private void Turn(float angle)
    {
        right.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, float.DegreesToRadians(angle));
        // The left jaw gets the opposite turn: at 56 degrees on the right, it stands at -56. Zero
        // is the open position, to which Reset returns.
        left.LocalRotation = Quaternion.Inverse(right.LocalRotation);
    }
}
