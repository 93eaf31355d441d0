/*
 * Runs one parcel from its flight to the taken prize. Init readies the reused view and fetches its
 * hidden prize, Show flies it to its place and then turns on tapping, and Open swaps the barrel
 * for flying pieces and reveals the prize. The sack view hears of the burst, and later of the
 * prize being taken. Whether the parcel is open or taken is kept in the ParcelData, so Init must
 * come before Show and Open.
 */
using System.Collections;
using System.Numerics;
using Faceoff.Engine.Input;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Economy;

/// <summary>A parcel from a loot sack: a small barrel of dynamite. When the player taps it, it bursts and shows the prize.</summary>
public sealed partial class ParcelView : PoolObject, IParcel
{
    private const float Turns = 1080f;
    private const float ShadowBelow = 58f;
    private const float FlightHeight = 60f;
    private const float BurstTime = 0.6f;
    private const float TimeToNextHop = 1.6f;

    private SackView sackView = null!;
    private ParcelData parcelData = null!;
    private IPrize? prize;

    public BoxCollider boxCollider { get; set; } = null!;

    public UiSprite barrel { get; set; } = null!;

    public UiSprite shadow { get; set; } = null!;

    /// <summary>The pieces of the burst barrel.</summary>
    public UiSprite[] staves { get; set; } = [];

    public UiSprite smoke { get; set; } = null!;

    public void Init(SackView sackView, ParcelData parcelData)
    {
        (this.sackView, this.parcelData) = (sackView, parcelData);
        Object.Name = "ParcelView_" + parcelData.TypeName;
        Object.SetLayerOfAll(Layer.UI);
        (Object.LocalPosition, Object.LocalScale) = (Vector3.Zero, Vector3.Zero);
        boxCollider.Enabled = false;
        ShowBarrel(true);
        prize = PrizeFactory.ProducePrize(parcelData, Object);
        // Must follow ProducePrize, which clears the listener of a reused prize.
        prize.ListenToRedeem(OnPrizeRedeemed);
    }

    /// <summary>Lets the parcel fly to its place. It can be tapped when it has landed.</summary>
    public void Show(Vector3 localCoords, float time)
    {
        StartRoutine(Fly());

        IEnumerator Fly()
        {
            yield return Motion.ValueTo(0f, 1f, time, part =>
            {
                Object.LocalPosition = localCoords * part;
                Object.LocalScale = new(MathF.Min(1f, 2f * part));
                var height = MathF.Sin(part * MathF.PI);
                // Only the barrel rises; the shadow stays down, shrinks and pales. At part 0.5,
                // height is 1: the barrel is 60 up, and the shadow has alpha 0.14 and half its
                // size.
                barrel.Object.LocalPosition = new(0f, height * FlightHeight, 0f);
                // The angle shrinks to 0 at part 1, so the barrel lands upright after three turns.
                barrel.Object.LocalAngles = new(0f, 0f, Turns * (1f - part) * MathF.CopySign(1f, -localCoords.X));
                (shadow.Alpha, shadow.Object.LocalScale) = (0.35f * (1f - 0.6f * height), new(1f - 0.5f * height));
            }, MyTween.Ease.OutCubic);
            SimpleSoundManager.Play(CommonSounds.BAG_DROP)?.SetRandomPitch(0.15f);
            boxCollider.Enabled = true;
            yield return Squash(0.3f);
            while (true)
            {
                // Waits between 0.8 and 2.4 seconds, at random, so that parcels don't hop in step.
                yield return Wait.Seconds(TimeToNextHop * (0.5f + World.Random.NextSingle()));
                yield return Squash(0.12f);
            }
        }
    }

    public void Open()
    {
        if (IsOpen()) return;
        parcelData.isOpen = true;
        boxCollider.Enabled = false;
        // Ends the endless hopping, which would otherwise keep changing the barrel's scale during
        // the burst.
        StopRoutines();
        StartRoutine(Burst());
    }

    public bool IsOpen() => parcelData.isOpen;

    /// <summary>
    /// Becomes true only after the prize's exit animation, not at the tap.
    /// </summary>
    public bool IsRedeemed() => parcelData.isReedemed;

    public void ForceRedeem() => prize!.ForceVisualRedeem();

    public override void Despawn()
    {
        // Lets go of the prize first, as it was spawned under this parcel's object.
        prize?.Despawn();
        prize = null;
        base.Despawn();
    }

    private void ShowBarrel(bool isWhole)
    {
        barrel.Object.IsActive = shadow.Object.IsActive = isWhole;
        smoke.Object.IsActive = !isWhole;
        foreach (var stave in staves) stave.Object.IsActive = !isWhole;
        (barrel.Object.LocalPosition, barrel.Object.LocalScale, barrel.Object.LocalAngles) = (Vector3.Zero, Vector3.One, Vector3.Zero);
    }

    /// <summary>Squashes the barrel for a moment, as if something moved inside.</summary>
    private IEnumerator Squash(float depth)
    {
        yield return Motion.ValueTo(0f, 1f, 0.35f, part =>
        {
            // Swings through three half-waves that die down to zero, so the barrel ends in its
            // normal shape. With depth 0.3 and part 1/6, low is 0.25: the barrel is 1.25 wide and
            // 0.75 high.
            var low = depth * MathF.Sin(part * 3f * MathF.PI) * (1f - part);
            barrel.Object.LocalScale = new(1f + low, 1f - low, 1f);
            barrel.Object.LocalAngles = new(0f, 0f, 14f * low * MathF.Sin(part * 20f));
        });
    }

    private IEnumerator Burst()
    {
        yield return Motion.ValueTo(1f, 1.25f, 0.09f, scale => barrel.Object.LocalScale = new(scale));
        SimpleSoundManager.Play(SpecialDeliverySounds.PARCEL_POP)?.SetRandomPitch(0.1f);
        SimpleSoundManager.Play(CommonSounds.GUN_SHOT)?.SetVolume(0.35f);
        ShowBarrel(false);
        sackView.OnParcelBurst();
        prize!.Show();
        yield return Motion.ValueTo(0f, 1f, BurstTime, Scatter, MyTween.Ease.OutCubic);
        smoke.Object.IsActive = false;
        foreach (var stave in staves) stave.Object.IsActive = false;
    }

    private void Scatter(float part)
    {
        (smoke.Alpha, smoke.Object.LocalScale) = (1f - part, new(0.8f + 1.4f * part));
        for (var i = 0; i < staves.Length; i++)
        {
            // Spreads the pieces evenly round a circle, while the squared term below pulls them
            // down. With six pieces, the first starts off at 18 degrees and ends near (124, -26).
            var (y, x) = MathF.SinCos(MathF.Tau * (i + 0.3f) / staves.Length);
            staves[i].Object.LocalPosition = new(x * 130f * part, y * 110f * part - 60f * part * part, 0f);
            staves[i].Object.LocalAngles = new(0f, 0f, part * (i % 2 == 0 ? 400f : -330f));
            // Stays opaque for two thirds of the way, then fades to zero.
            staves[i].Alpha = MathF.Min(1f, 3f * (1f - part));
        }
    }

    private void OnPrizeRedeemed() => sackView.OnParcelRedeemed();
}
