/*
 * Switches a barrel between two states, whole and exploding, and animates the explosion. OnCreate
 * and Reset hide the explosion's parts; Explode hides the barrel, shows those parts and runs fire,
 * word, camera shake and flying pieces side by side. The parts are assigned from outside and must
 * be set before OnCreate, as Show uses them.
 */
using System.Collections;
using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Cards;

/// <summary>A barrel of dynamite, and the effects of its explosion.</summary>
public sealed class ExplosiveBarrelProp : ActionCardPropHelper
{
    private const float FlightTime = 1.3f;
    private const float FlashTime = 0.08f;
    private const float FireTime = 0.4f;
    private const float WordTime = 0.9f;
    private const float ShakeTime = 0.5f;
    private const float ShakeWidth = 10f;
    private const float TremblesASecond = 14f;
    private const float TrembleAngle = 50f;

    public SceneObject whole { get; set; } = null!;

    /// <summary>The spark, which burns its way down the fuse.</summary>
    public SceneObject spark { get; set; } = null!;

    public Splinter[] pieces { get; set; } = [];

    /// <summary>The fire of the explosion. It lies on the felt, under cards and chips.</summary>
    public UiPanel blast { get; set; } = null!;

    public UiParticles smoke { get; set; } = null!;

    public UiPanel word { get; set; } = null!;

    public IEnumerator Explode()
    {
        whole.IsActive = false;
        blast.Object.SetLayerOfAll(Layer.Game);
        smoke.Object.Parent!.SetLayerOfAll(Layer.Game);
        Show(true);
        smoke.Play();
        // The last value runs from 0 to 1.3 in 1.3 seconds, so Fly receives the seconds since the
        // blast. It is the longest of the four; the word takes 1.18.
        yield return Motion.All(this, Burn(), Shout(), Shake(), Motion.ValueTo(0f, FlightTime, FlightTime, Fly));
    }

    /// <summary>
    /// Undoes what Explode has changed, so that the prop can explode again. Show doesn't touch the
    /// whole barrel, which is therefore switched on here.
    /// </summary>
    public override void Reset()
    {
        base.Reset();
        smoke.Clear();
        whole.IsActive = true;
        Show(false);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        Show(false);
    }

    /// <summary>
    /// Floor makes the spark jump instead of turn: 14 times a second, by 50 degrees. At 0.5 seconds
    /// it stands at 7 × 50 = 350.
    /// </summary>
    protected override void OnUpdate() => spark.LocalAngles = new(0f, 0f, TrembleAngle * MathF.Floor(TremblesASecond * (float)Clock.Time));

    private static IEnumerator Shake()
    {
        var camera = World.Current.Stage.MainCamera;
        // Read the camera's place and zoom before the first shake, as each shift starts from them
        // and the end restores them.
        var (home, halfHeight) = (camera.Object.LocalPosition, camera.HalfHeight);
        try
        {
            yield return Motion.ValueTo(1f, 0f, ShakeTime, force =>
            {
                var angle = World.Current.Random.NextSingle() * MathF.Tau;
                // At a force of 0.5, the camera is 5 × UiRoot.Scale away from home. The half
                // height shrinks by the same length, so the view doesn't reach beyond its usual
                // top or bottom.
                var way = force * ShakeWidth * UiRoot.Scale;
                camera.Object.LocalPosition = home + (new Vector3(MathF.Cos(angle), MathF.Sin(angle), 0f) * way);
                // Zoom in, or the shaking camera would show the background's edge.
                camera.HalfHeight = halfHeight - way;
            });
        }
        finally
        {
            (camera.Object.LocalPosition, camera.HalfHeight) = (home, halfHeight);
        }
    }

    private void Show(bool isExploding)
    {
        blast.Object.IsActive = word.Object.IsActive = isExploding;
        foreach (var piece in pieces) piece.IsShown = isExploding;
    }

    private IEnumerator Burn()
    {
        // An earlier explosion has left the fire at an alpha of 0.
        blast.Alpha = 1f;
        yield return Motion.ValueTo(0.3f, 1f, FlashTime, size => blast.Object.LocalScale = new(size));
        yield return Wait.Seconds(FlashTime);
        yield return Motion.ValueTo(1f, 0f, FireTime, alpha => blast.Alpha = alpha);
    }

    private IEnumerator Shout()
    {
        // Starting at 0.6 also brings back a word that the last explosion shrank to 0.
        yield return Motion.ValueTo(0.6f, 0.88f, FlashTime, size => word.Object.LocalScale = new(size), MyTween.Ease.OutBack);
        yield return Wait.Seconds(WordTime);
        yield return Motion.ValueTo(0.88f, 0f, FireTime / 2f, size => word.Object.LocalScale = new(size), MyTween.Ease.InBack);
    }

    private void Fly(float time)
    {
        foreach (var piece in pieces) piece.Fly(time);
    }
}
