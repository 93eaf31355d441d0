using System.Collections;
using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Animation;

/// <summary>A revolver. Its position is that of the grip, its z axis points at the target, and its picture always shows it from the side.</summary>
public sealed class GunController : ActionCardPropHelper
{
    private const float SpinTime = 0.5f;
    private const float TriggerTime = 0.45f;
    private const float CockTime = 0.15f;
    private const float DrawTime = 0.25f;
    private const float AimTime = 0.5f;
    private const float KickTime = 0.06f;
    private const float SettleTime = 0.3f;
    private const float OpenTime = 0.3f;

    // The angles by which the revolver's parts turn, in degrees. Only KickBack and OpenCrane are distances.
    private const float CockedHammer = 32f;
    private const float PulledTrigger = -15f;
    private const float KickAngle = 24f;
    private const float KickBack = 22f;
    private const float OpenCrane = 38f;
    private const float Chamber = 60f;
    private const float PictureAngle = 20f;

    private static readonly string[] Cylinders = ["revolver-cylinder-1", "revolver-cylinder-2", "revolver-cylinder-3"];

    private Vector3 craneHome;
    private float cocked;
    private float pulled;
    private float kicked;
    private float opened;
    private float turned;

    /// <summary>The picture of the whole revolver, which turns around the grip.</summary>
    public SceneObject body { get; set; } = null!;

    public SceneObject hammer { get; set; } = null!;

    public SceneObject trigger { get; set; } = null!;

    /// <summary>The revolver's crane: the arm on which the cylinder swings out.</summary>
    public UiSprite loadingMech { get; set; } = null!;

    public UiSprite spinner { get; set; } = null!;

    public UiSprite muzzleFlash { get; set; } = null!;

    public UiParticles sparks { get; set; } = null!;

    /// <summary>The empty cartridges that drop out of the revolver's open cylinder.</summary>
    public UiParticles bullets { get; set; } = null!;

    /// <summary>Fires without aiming, and then drops the empty cartridges.</summary>
    /// <param name="onComplete">Called at the shot.</param>
    public void FireGun(Action? onComplete)
    {
        StartRoutine(Run());

        IEnumerator Run()
        {
            yield return Fire(onComplete);
            yield return Wait.Seconds(AimTime);
            yield return OpenBarrelAndDropBullets();
        }
    }

    /// <summary>Draws the gun, aims, fires and puts it away, as a step of a routine.</summary>
    /// <param name="hip">Where the gun is fired from, in the world.</param>
    /// <param name="target">Where to aim, in the world.</param>
    /// <param name="onFire">Called at the shot.</param>
    public IEnumerator FireGun(Vector3 hip, Vector3 target, Action onFire)
    {
        var holster = Object.Position;
        yield return Motion.MoveTo(this, hip, DrawTime);
        yield return Motion.RotateTo(this, Angles.ToRotation(MathUtils.AimAtTarget(Object.Position, target)), AimTime);
        yield return Fire(onFire);
        yield return Wait.Seconds(AimTime);
        yield return Motion.MoveTo(this, holster, DrawTime, ease: MyTween.Ease.InCubic);
    }

    public void CockHammer()
    {
        SimpleSoundManager.Play(CommonSounds.GUN_COCKING);
        MyTween.ValueTo(this, cocked, CockedHammer, CockTime, now => cocked = now, ease: MyTween.Ease.OutBack);
    }

    /// <summary>Lowers the hammer without a shot.</summary>
    public void ReleaseHammer() => MyTween.ValueTo(this, cocked, 0f, CockTime, now => cocked = now);

    public override void Reset()
    {
        base.Reset();
        (cocked, pulled, kicked, opened, turned) = (0f, 0f, 0f, 0f, 0f);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        craneHome = loadingMech.Object.Parent!.LocalPosition;
    }

    protected override void OnLateUpdate()
    {
        var aim = Vector3.Transform(Vector3.UnitZ, Object.Rotation);
        var side = aim.X < 0f ? -1f : 1f;
        var angle = side * (MathF.Atan2(aim.Y, MathF.Abs(aim.X)) + float.DegreesToRadians(kicked * KickAngle));
        body.LocalScale = new(side, 1f, 1f);
        body.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, angle);
        body.Position = Object.Position - (new Vector3(side * MathF.Cos(angle), side * MathF.Sin(angle), 0f) * (kicked * KickBack * Object.Scale.Y));
        Turn(hammer, cocked);
        Turn(trigger, pulled);
        loadingMech.Enabled = opened > 0f;
        loadingMech.Object.Parent!.LocalPosition = craneHome - new Vector3(0f, opened * OpenCrane, 0f);
        spinner.SpriteName = Cylinders[(int)(turned / PictureAngle) % Cylinders.Length];
        muzzleFlash.Enabled = kicked > 0.6f;
        // Turn the cartridges against the gun's angle, so that they drop straight down. A mirrored picture needs the opposite angle.
        bullets.Object.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, -side * angle);

        static void Turn(SceneObject part, float angle) =>
            part.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, float.DegreesToRadians(angle));
    }

    private IEnumerator Fire(Action? onFire)
    {
        SimpleSoundManager.Play(CommonSounds.GUN_SPIN);
        Spin(2f * 360f, SpinTime);
        yield return Wait.Seconds(SpinTime);
        CockHammer();
        Spin(Chamber, CockTime);
        MyTween.ValueTo(this, 0f, PulledTrigger, TriggerTime, now => pulled = now, ease: MyTween.Ease.InCubic);
        yield return Wait.Seconds(TriggerTime);
        SimpleSoundManager.Play(CommonSounds.GUN_SHOT);
        SimpleSoundManager.Play(CommonSounds.GUN_SHELL);
        (cocked, pulled) = (0f, 0f);
        sparks.Play();
        MyTween.ValueTo(this, 0f, 1f, KickTime, Kick, ease: MyTween.Ease.OutCubic, onComplete: () =>
            MyTween.ValueTo(this, 1f, 0f, SettleTime, Kick, ease: MyTween.Ease.OutBack));
        onFire?.Invoke();

        void Kick(float now) => kicked = now;
    }

    private IEnumerator OpenBarrelAndDropBullets()
    {
        yield return Motion.ValueTo(0f, 1f, OpenTime, Swing, MyTween.Ease.OutBack);
        bullets.Play();
        yield return Wait.Seconds(OpenTime);
        yield return Motion.ValueTo(1f, 0f, OpenTime, Swing, MyTween.Ease.InCubic);

        void Swing(float now) => opened = now;
    }

    private void Spin(float angle, float time)
    {
        var from = turned % 360f;
        MyTween.ValueTo(this, from, from + angle, time, now => turned = now, ease: MyTween.Ease.OutCubic);
    }
}
