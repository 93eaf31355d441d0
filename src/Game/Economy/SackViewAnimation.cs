using System.Collections;
using System.Numerics;

namespace Faceoff.GameCore.Economy;

/// <summary>How a sack is carried before the player, and how it swells until it can't any more.</summary>
public sealed class SackViewAnimation(SackView sack, SackStage stage)
{
    private const float TimeToBurst = 0.8f;
    private const float SwingTime = 0.5f / 6f;
    private const float SwingAngle = 10f;
    private const float SwellScale = 1.5f;

    /// <summary>The sack grows heavier before it leaves the bar, and lands with a thump.</summary>
    public IEnumerator Lift(float time)
    {
        var view = sack.Object;
        view.SetParent(stage.openSackTransform);
        view.SetLayerOfAll(Layer.UI);
        sack.SetDepth(SackStage.Depth + 1);
        SimpleSoundManager.Play(CommonSounds.BAG_PICKUP);
        yield return Motion.ScaleTo(sack, view.LocalScale * new Vector3(1.12f, 0.82f, 1f), 0.1f);
        yield return Motion.All(
            sack, Motion.MoveTo(sack, Vector3.Zero, time, MyTween.CoordinateSystem.Local, MyTween.Ease.InOutCubic),
            Motion.RotateTo(sack, Quaternion.Identity, time, MyTween.CoordinateSystem.Local), Motion.ScaleTo(sack, Vector3.One, time, MyTween.Ease.OutBack));
        SimpleSoundManager.Play(CommonSounds.BAG_DROP);
    }

    /// <summary>Something in it wants to get out.</summary>
    public IEnumerator OpenSackAnimation()
    {
        var picture = sack.sackSprite.Object;
        using var fuse = new LoopingSound(ExplosiveBarrelSounds.FUSE);
        yield return Motion.All(
            sack, Motion.ValueTo(1f, SwellScale, TimeToBurst, scale => picture.LocalScale = new(scale), MyTween.Ease.OutCubic),
            Motion.ValueTo(0f, TimeToBurst / SwingTime, TimeToBurst, swings => picture.LocalAngles = new(0f, 0f, SwingAngle * MathF.Sin(swings * MathF.PI))));
        sack.sackSprite.Alpha = 0f;
    }
}
