using System.Collections;
using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Cards;

/// <summary>An arrow of the Rain of Arrows card. It sets a card on fire, or falls off the table if it misses.</summary>
public sealed class ArrowProp : ActionCardPropHelper
{
    private const float HitScaleSize = 0.6f;
    private const float FadeTime = 2f;
    private const float FallTime = 0.2f;
    private const float QuiverAngle = 7f;
    private const float QuiverTime = 0.45f;
    private const float Quivers = 5f;

    public UiSprite meshObj { get; set; } = null!;

    public UiSprite fire { get; set; } = null!;

    private SceneObject Flame => fire.Object.Parent!;

    /// <summary>Lets the arrow fly to the left until it strikes something.</summary>
    /// <param name="target">The point to strike, in world coordinates.</param>
    /// <param name="time">The seconds that the flight takes.</param>
    public IEnumerator Fly(Vector3 target, float time)
    {
        var size = Object.LocalScale;
        // Mirrored, as the arrow's picture points to the right.
        Object.LocalScale = size * new Vector3(-1f, 1f, 1f);
        return Motion.All(
            this, Motion.MoveTo(this, target, time, ease: MyTween.Ease.Linear),
            Motion.ScaleTo(this, size * new Vector3(-HitScaleSize, HitScaleSize, 1f), time, MyTween.Ease.Linear));
    }

    /// <summary>Burns the card that this arrow has hit, while the arrow's flame goes out.</summary>
    public IEnumerator Burn(CardViewBase? card)
    {
        card?.Burn(null);
        var flame = Flame.LocalScale;
        return Motion.All(this, Quiver(), Motion.ValueTo(1f, 0f, FadeTime, left =>
        {
            Flame.LocalScale = flame * left;
            meshObj.Alpha = MathF.Min(1f, 2f * left);
        }));
    }

    /// <summary>Lets the arrow drop to the ground.</summary>
    public IEnumerator Fall(Vector3 ground)
    {
        Flame.IsActive = false;
        return Motion.All(
            this, Motion.MoveTo(this, ground, FallTime, ease: MyTween.Ease.InCubic),
            Motion.ValueTo(0f, 360f, FallTime, angle => Object.Rotation = Angles.ToRotation(new(0f, 0f, angle))));
    }

    public override void Reset()
    {
        base.Reset();
        (Flame.IsActive, Flame.LocalScale, meshObj.Alpha) = (true, Vector3.One, 1f);
    }

    private IEnumerator Quiver() => Motion.ValueTo(1f, 0f, QuiverTime, left => Object.Rotation = Angles.ToRotation(
        new(0f, 0f, QuiverAngle * left * MathF.Sin(left * Quivers * MathF.Tau))));
}
