using System.Collections;
using System.Numerics;

namespace Faceoff.GameCore.Economy;

/// <summary>The animations of a sack: it moves to the middle of the screen, and swells until it bursts.</summary>
public sealed class SackViewAnimation(SackView sack, SackStage stage)
{
    private const float TimeToBurst = 0.8f;
    private const float SwingTime = 0.5f / 6f;
    private const float SwingAngle = 10f;
    private const float SwellScale = 1.5f;

    /// <summary>Lifts the sack off the counter, and drops it in the middle of the stage.</summary>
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

    /// <summary>The sack swells and swings until it bursts.</summary>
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
