using System.Collections;
using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Cards;

/// <summary>A gatling gun that sweeps the table. It fires for as long as somebody holds what <see cref="Fire"/> returns.</summary>
public sealed class GatlingGunController : ActionCardPropHelper
{
    private const float RestAngle = MathF.PI * 0.55f;
    private const float ShotsASecond = 12f;
    private const float TurnsOfBarrelsASecond = 30f;
    private const float Kick = 6f;
    private const float MuzzleDistance = 222f;
    private const float WordTime = 0.6f;

    private float angle;
    private float reach;
    private float timeFiring;

    /// <summary>Turns to the target.</summary>
    public SceneObject turret { get; set; } = null!;

    /// <summary>Kicks back with each shot.</summary>
    public SceneObject barrel { get; set; } = null!;

    /// <summary>The barrels as they follow each other in a turn.</summary>
    public UiSprite[] barrels { get; set; } = [];

    public UiSprite muzzleFlash { get; set; } = null!;

    public SceneObject tracer { get; set; } = null!;

    public UiSprite word { get; set; } = null!;

    public UiParticles bulletEmitter { get; set; } = null!;

    /// <summary>Where the bullets end.</summary>
    public UiParticles hits { get; set; } = null!;

    private bool IsFiring { get; set; }

    /// <summary>Fires until what it returns is disposed of.</summary>
    public IDisposable Fire() => new Burst(this);

    /// <summary>Turns to a place in the world.</summary>
    public IEnumerator Aim(Vector3 target, float time)
    {
        var way = Object.ToLocalPoint(target);
        hits.Stop();
        yield return Motion.ValueTo(angle, MathF.Atan2(way.Y, way.X), time, Turn, MyTween.Ease.InOutCubic);
        reach = new Vector2(way.X, way.Y).Length();
        hits.Object.Position = target;
        if (IsFiring) hits.Play();
    }

    public IEnumerator TurnBack(float time) => Motion.ValueTo(angle, RestAngle, time, Turn, MyTween.Ease.InOutCubic);

    public override void Reset()
    {
        base.Reset();
        SetFire(false);
        Turn(RestAngle);
        hits.Clear();
        bulletEmitter.Clear();
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        SetFire(false);
        Turn(RestAngle);
    }

    protected override void OnUpdate()
    {
        if (!IsFiring) return;
        timeFiring += Clock.Delta;
        var shot = timeFiring * ShotsASecond;
        var isFlashing = shot % 1f < 0.5f;
        muzzleFlash.Object.IsActive = isFlashing;
        barrel.LocalPosition = new(isFlashing ? -Kick : 0f, 0f, 0f);
        ShowBarrels((int)(timeFiring * TurnsOfBarrelsASecond) % barrels.Length);
        tracer.LocalPosition = new(float.Lerp(MuzzleDistance, MathF.Max(reach, MuzzleDistance), shot % 1f), 0f, 0f);
        word.FillAmount = Math.Min(timeFiring / WordTime, 1f);
    }

    private void Turn(float now)
    {
        angle = now;
        turret.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, now);
    }

    private void ShowBarrels(int shown)
    {
        for (var i = 0; i < barrels.Length; i++) barrels[i].Object.IsActive = i == shown;
    }

    private void SetFire(bool start)
    {
        (IsFiring, timeFiring, reach) = (start, 0f, 0f);
        muzzleFlash.Object.IsActive = tracer.IsActive = word.Object.IsActive = start;
        barrel.LocalPosition = default;
        ShowBarrels(0);
        if (start)
        {
            bulletEmitter.Play();
            return;
        }

        bulletEmitter.Stop();
        hits.Stop();
    }

    private sealed class Burst : IDisposable
    {
        private readonly GatlingGunController gun;
        private readonly LoopingSound sound;

        public Burst(GatlingGunController gun)
        {
            this.gun = gun;
            SimpleSoundManager.Play(GatlingGunSounds.GATLING_START);
            sound = new(GatlingGunSounds.GATLING_SHOOT);
            gun.SetFire(true);
        }

        public void Dispose()
        {
            sound.Dispose();
            gun.SetFire(false);
            SimpleSoundManager.Play(GatlingGunSounds.GATLING_FINISH);
        }
    }
}
