using System.Collections;
using System.Numerics;
using Faceoff.Engine.Art;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Animation;

/// <summary>A revolver. It aims along its depth axis; what is seen is its side, laid along that.</summary>
public sealed partial class GunController : PoolObject
{
    private const float SpinTime = 0.5f;
    private const float TriggerTime = 0.45f;
    private const float KickAngle = 24f;
    private const float KickTime = 0.08f;

    private float kick;

    public UiSprite picture { get; set; } = null!;

    public UiParticles muzzleFlash { get; set; } = null!;

    /// <summary>Spins the cylinder and fires where the gun is.</summary>
    /// <param name="onComplete">Called at the shot.</param>
    public void FireGun(Action? onComplete) => StartRoutine(Fire(onComplete));

    protected override void OnLateUpdate()
    {
        var aim = Vector3.Transform(Vector3.UnitZ, Object.Rotation);
        var pointsLeft = aim.X < 0f;
        var angle = (MathF.Atan2(aim.Y, MathF.Abs(aim.X)) * 180f / MathF.PI) + kick;
        picture.Flip = pointsLeft ? Flip.Horizontal : Flip.None;
        picture.Object.Rotation = Angles.ToRotation(new(0f, 0f, pointsLeft ? -angle : angle));
        muzzleFlash.Object.LocalPosition = new(picture.Width * (pointsLeft ? -0.5f : 0.5f), picture.Height * 0.28f, 0f);
    }

    private IEnumerator Fire(Action? onComplete)
    {
        GameController.PlaySound(CommonSounds.GUN_SPIN);
        yield return Wait.Seconds(SpinTime);
        GameController.PlaySound(CommonSounds.GUN_COCKING);
        yield return Wait.Seconds(TriggerTime);
        GameController.PlaySound(CommonSounds.GUN_SHOT);
        GameController.PlaySound(CommonSounds.GUN_SHELL);
        muzzleFlash.Play();
        MyTween.ValueTo(
            this, 0f, KickAngle, KickTime, now => kick = now, ease: MyTween.Ease.OutCubic, loop: MyTween.Loop.pingPong, numOfLoops: 1);
        onComplete?.Invoke();
    }
}
