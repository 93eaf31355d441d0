using System.Collections;
using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Cards;

/// <summary>A gatling gun that turns from one target to the next.</summary>
public sealed class GatlingGunController : ActionCardPropHelper
{
    private const float RestAngle = MathF.PI * 0.55f;
    private const float ShotsASecond = 12f;
    private const float TurnsOfBarrelsASecond = 30f;
    private const float Kick = 6f;
    private const float MuzzleDistance = 222f;
    private const float WordTime = 0.6f;

    /// <summary>The seconds for which the gun's barrels turn before it fires.</summary>
    private const float SpinUpTime = 1f;

    private float angle;
    private float reach;
    private bool isSpinning;
    private float timeSpinning;
    private LoopingSound? shots;

    /// <summary>The part of the gun that turns to the target.</summary>
    public SceneObject turret { get; set; } = null!;

    /// <summary>The part of the gun that jumps back with each shot.</summary>
    public SceneObject barrel { get; set; } = null!;

    /// <summary>The pictures of the gun's turning barrels, one after the other.</summary>
    public UiSprite[] barrels { get; set; } = [];

    public UiSprite muzzleFlash { get; set; } = null!;

    public SceneObject tracer { get; set; } = null!;

    public UiSprite word { get; set; } = null!;

    public UiParticles bulletEmitter { get; set; } = null!;

    /// <summary>The stars that appear where the bullets hit.</summary>
    public UiParticles hits { get; set; } = null!;

    /// <summary>Whether the gun fires. The barrels first have to reach their full speed.</summary>
    public bool IsFiring => shots is not null;

    /// <summary>Starts to turn the barrels, and then fires. Disposing of the result stops the gun.</summary>
    public IDisposable Fire() => new Burst(this);

    /// <summary>Turns the gun to a target, given in world coordinates.</summary>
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
        Rest();
        Turn(RestAngle);
        hits.Clear();
        bulletEmitter.Clear();
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        Rest();
        Turn(RestAngle);
    }

    protected override void OnUpdate()
    {
        if (!isSpinning) return;
        timeSpinning += Clock.Delta;
        var timeFiring = timeSpinning - SpinUpTime;
        // The seconds for which the barrels have turned. Seconds before full speed count less, as the barrels turn more slowly then.
        var turns = timeFiring < 0f ? timeSpinning * timeSpinning / (2f * SpinUpTime) : timeFiring + (SpinUpTime / 2f);
        ShowBarrels((int)(turns * TurnsOfBarrelsASecond) % barrels.Length);
        if (timeFiring < 0f) return;
        if (!IsFiring) Open();
        var shot = timeFiring * ShotsASecond;
        var isFlashing = shot % 1f < 0.5f;
        muzzleFlash.Object.IsActive = isFlashing;
        barrel.LocalPosition = new(isFlashing ? -Kick : 0f, 0f, 0f);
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

    private void Open()
    {
        shots = new(GatlingGunSounds.GATLING_SHOOT);
        tracer.IsActive = word.Object.IsActive = true;
        bulletEmitter.Play();
        if (reach > 0f) hits.Play();
    }

    private void Rest()
    {
        shots?.Dispose();
        (shots, isSpinning, timeSpinning, reach) = (null, false, 0f, 0f);
        muzzleFlash.Object.IsActive = tracer.IsActive = word.Object.IsActive = false;
        barrel.LocalPosition = default;
        ShowBarrels(0);
        bulletEmitter.Stop();
        hits.Stop();
    }

    private sealed class Burst : IDisposable
    {
        private readonly GatlingGunController gun;

        public Burst(GatlingGunController gun)
        {
            this.gun = gun;
            gun.isSpinning = true;
            SimpleSoundManager.Play(GatlingGunSounds.GATLING_START);
        }

        public void Dispose()
        {
            gun.Rest();
            SimpleSoundManager.Play(GatlingGunSounds.GATLING_FINISH);
        }
    }
}
