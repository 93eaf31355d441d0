using System.Collections;
using System.Numerics;
using Faceoff.Engine.Art;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Animation;

/// <summary>A revolver, held at its grip. It aims along its depth axis; what is seen is its side, laid along that.</summary>
public sealed partial class GunController : ActionCardPropHelper
{
    private const float SpinTime = 0.5f;
    private const float TriggerTime = 0.45f;
    private const float KickAngle = 0.42f;
    private const float GripToMiddle = 0.5f;
    private const float KickTime = 0.08f;
    private const float DrawTime = 0.25f;
    private const float AimTime = 0.5f;

    private static readonly AnimationPositioning Hip = new(AnchorSide.Bottom, new(0f, 90f, 0f));

    private float kick;

    public UiSprite picture { get; set; } = null!;

    public UiParticles muzzleFlash { get; set; } = null!;

    /// <summary>Spins the cylinder and fires where the gun is.</summary>
    /// <param name="onComplete">Called at the shot.</param>
    public void FireGun(Action? onComplete) => StartRoutine(Fire(onComplete));

    /// <summary>Draws the gun, aims, fires and puts it away, as a step of a routine.</summary>
    /// <param name="target">Where to aim, in the world.</param>
    /// <param name="onFire">Called at the shot.</param>
    public IEnumerator FireGun(Vector3 target, Action onFire)
    {
        var holster = Object.Position;
        yield return Motion.MoveTo(this, Hip.GetWorldVirtualOffsetPosition(), DrawTime);
        yield return Motion.RotateTo(this, Angles.ToRotation(MathUtils.AimAtTarget(Object.Position, target)), AimTime);
        yield return Fire(onFire);
        yield return Wait.Seconds(AimTime);
        yield return Motion.MoveTo(this, holster, DrawTime, ease: MyTween.Ease.InCubic);
    }

    protected override void OnLateUpdate()
    {
        var aim = Vector3.Transform(Vector3.UnitZ, Object.Rotation);
        var side = aim.X < 0f ? -1f : 1f;
        var angle = MathF.Atan2(aim.Y, MathF.Abs(aim.X)) + kick;
        var along = new Vector3(side * MathF.Cos(angle), MathF.Sin(angle), 0f);
        var across = new Vector3(-side * along.Y, side * along.X, 0f);
        var size = new Vector2(picture.Width, picture.Height) * picture.Object.Scale.Y;
        picture.Flip = side < 0f ? Flip.Horizontal : Flip.None;
        picture.Object.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, side * angle);
        picture.Object.Position = Object.Position + (along * size.X * GripToMiddle);
        muzzleFlash.Object.Position = picture.Object.Position + (along * size.X * 0.5f) + (across * size.Y * 0.28f);
    }

    /// <summary>One that is put away while it kicks lies still in the next hand.</summary>
    protected override void OnDisable() => kick = 0f;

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
