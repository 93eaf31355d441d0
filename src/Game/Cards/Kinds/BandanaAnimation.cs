/*
 * Shows a small gun growing in front of the robbed player, then has the mechanical arm carry it to
 * the card's owner. The robbed player arrives as otherData, which must be a Player.
 */
using System.Collections;
using System.Numerics;

namespace Faceoff.GameCore.Cards;

/// <summary>A mechanical arm brings the thief a small revolver, which stands for the stolen shots.</summary>
public sealed class BandanaAnimation : ActionCardAnimationBase
{
    private const float SmallGunScale = 0.8f;

    protected override IEnumerator Steps(object? otherData)
    {
        var (owner, robbed) = (Seat(currentActionCard.LocalSeatIndex), Seat(((Player)otherData!).localSeatIndex));
        using var gun = Take(PropList.Gun, robbed.HeroHome);
        var size = gun.Object.LocalScale * SmallGunScale;
        // The gun starts at zero scale, so its final size has to be read first for ScaleTo to grow
        // it back.
        gun.Object.LocalScale = default;
        gun.Object.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.PI / 2f);
        yield return Motion.All(
            this,
            Motion.ScaleTo(gun, size, genericAnimTime, MyTween.Ease.OutBack),
            Motion.MoveTo(gun, robbed.HeroHome + AtTable(0f, 0.1f), genericAnimTime));
        using var arm = MechanicalArm.Take();
        yield return arm.TakeObjectAndGiveToSomeoneElse(
            gun, owner.HeroHome, genericAnimTime, AtTable(-0.13f, -0.05f),
            () =>
            {
                // This lets the card's own effect happen in mid-animation: Bandana hands its Steal
                // call to Animate.
                InvokeNextIntermediateAction();
                SimpleSoundManager.Play(BandanaSounds.GUN_HANDLING);
                robbed.PlayFaceAnimation("sad");
            },
            () =>
            {
                SimpleSoundManager.Play(BandanaSounds.GUN_HANDLING)?.SetPitch(0.9f);
                owner.PlayFaceAnimation("happy");
                // Shrinks the gun to nothing on delivery, so it is no longer seen while the arm
                // finishes.
                gun.Object.LocalScale = default;
            });
    }
}
