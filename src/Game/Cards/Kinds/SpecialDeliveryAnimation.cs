using System.Collections;
using System.Numerics;

namespace Faceoff.GameCore.Cards;

/// <summary>A parcel falls onto the table, shakes and bursts open. It disappears when the last card has flown out of it.</summary>
public sealed class SpecialDeliveryAnimation : ActionCardAnimationBase
{
    private const float FallTime = 0.5f;
    private const float ShiverTime = 0.95f;
    private const float BurstTime = 0.1f;
    private const float ShiverAngle = 0.09f;
    private const float ShiversASecond = 12f;

    /// <summary>Where the special delivery card's parcel lands.</summary>
    internal static Vector3 Place => AtTable(-0.32f, -0.15f);

    protected override IEnumerator Steps(object? otherData) => OnStage(Deliver((Func<bool>)otherData!));

    private IEnumerator Deliver(Func<bool> isDelivered)
    {
        using var parcel = (PackageProp)Take(PropList.Package, topCenterOffScreen.GetWorldVirtualOffsetPosition());
        MyTween.Wait(this, FallTime / 2f, static () => SimpleSoundManager.Play(SpecialDeliverySounds.PARCEL_IN));
        yield return Motion.MoveTo(parcel, Place, FallTime, ease: MyTween.Ease.OutBounce);
        SimpleSoundManager.Play(SpecialDeliverySounds.PARCEL_SPIN);
        yield return Motion.ValueTo(0f, 1f, ShiverTime, done => parcel.Object.Rotation = Shiver(done));
        SimpleSoundManager.Play(SpecialDeliverySounds.PARCEL_POP);
        SimpleSoundManager.Play(SpecialDeliverySounds.PARCEL_MAGIC);
        parcel.SparksPlay();
        yield return parcel.Open(BurstTime);
        InvokeNextIntermediateAction();
        while (!isDelivered()) yield return null;
        yield return Motion.ScaleTo(parcel, default, genericExitTime, MyTween.Ease.InBack);
    }

    /// <summary>The parcel shivers more and more until it bursts.</summary>
    private static Quaternion Shiver(float done) =>
        Quaternion.CreateFromAxisAngle(Vector3.UnitZ, done * ShiverAngle * MathF.Sin(done * ShiverTime * ShiversASecond * MathF.Tau));
}
