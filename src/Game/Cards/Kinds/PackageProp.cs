using System.Collections;
using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Cards;

/// <summary>A cardboard box whose flaps fly open.</summary>
public sealed class PackageProp : ActionCardPropHelper
{
    private const float OpenAngle = 128f;
    private const float BowTime = 0.45f;
    private const float BowAngle = 200f;

    private static readonly Vector2 BowJump = new(-150f, 60f);

    /// <summary>The box's left and right flap, each on its hinge.</summary>
    public SceneObject[] flaps { get; set; } = [];

    public SceneObject shine { get; set; } = null!;

    /// <summary>The sparks that fly out when the box bursts open.</summary>
    public UiParticles sparksPS { get; set; } = null!;

    /// <summary>The bow that holds the box shut, and jumps off when it opens.</summary>
    public SceneObject bow { get; set; } = null!;

    /// <summary>Where the ribbon is tied on the box.</summary>
    internal static Vector2 Knot { get; } = new(0f, 66f);

    public IEnumerator Open(float time)
    {
        shine.IsActive = true;
        StartRoutine(Motion.ValueTo(0f, 1f, BowTime, MoveBow));
        return Motion.ValueTo(0f, OpenAngle, time, TurnFlaps, MyTween.Ease.OutBack);
    }

    public void SparksPlay() => sparksPS.Play();

    public override void Reset()
    {
        base.Reset();
        shine.IsActive = false;
        TurnFlaps(0f);
        MoveBow(0f);
    }

    /// <summary>Moves the ribbon up, over the edge of the box, and down beside it.</summary>
    private void MoveBow(float part)
    {
        bow.LocalPosition = new(Knot + new Vector2(BowJump.X * part, (BowJump.Y * 4f * part * (1f - part)) - ((Knot.Y + 50f) * part * part)), 0f);
        bow.LocalAngles = new(0f, 0f, BowAngle * part);
    }

    private void TurnFlaps(float angle)
    {
        for (var side = 0; side < flaps.Length; side++)
        {
            flaps[side].LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, float.DegreesToRadians(side == 0 ? angle : -angle));
        }
    }
}
