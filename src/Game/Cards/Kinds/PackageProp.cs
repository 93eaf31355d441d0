using System.Collections;
using System.Numerics;

namespace Faceoff.GameCore.Cards;

/// <summary>A cardboard box whose flaps fly open.</summary>
public sealed class PackageProp : ActionCardPropHelper
{
    private const float OpenAngle = 128f;

    /// <summary>Left and right, each on its hinge.</summary>
    public SceneObject[] flaps { get; set; } = [];

    public SceneObject shine { get; set; } = null!;

    public IEnumerator Open(float time)
    {
        shine.IsActive = true;
        return Motion.ValueTo(0f, OpenAngle, time, TurnFlaps, MyTween.Ease.OutBack);
    }

    public override void Reset()
    {
        base.Reset();
        shine.IsActive = false;
        TurnFlaps(0f);
    }

    private void TurnFlaps(float angle)
    {
        for (var side = 0; side < flaps.Length; side++)
        {
            flaps[side].LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, float.DegreesToRadians(side == 0 ? angle : -angle));
        }
    }
}
