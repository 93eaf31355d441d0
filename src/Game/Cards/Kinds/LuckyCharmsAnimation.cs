using System.Collections;
using System.Numerics;

namespace Faceoff.GameCore.Cards;

/// <summary>The lucky charm card flies to the card whose dice failed. That card spins, and then the lucky charm card burns.</summary>
public sealed class LuckyCharmsAnimation : ActionCardAnimationBase
{
    /// <summary>How often the card spins: twice would flicker when the game is sped up for bots.</summary>
    private const int Revolutions = 1;

    private const float SpinTime = 1.5f;
    private const float Beside = 0.64f;

    protected override IEnumerator Steps(object? otherData)
    {
        var (saved, charm) = ((ActionCardView)otherData!, (ActionCardView)currentActionCard.view!);
        charm.Object.SetLayerOfAll(Layer.UI);
        SimpleSoundManager.Play(CommonSounds.ACTION_CARD_DESELECT);
        yield return Motion.All(
            this,
            Motion.MoveTo(charm, saved.Object.Position + AtTable(MathF.CopySign(Beside, charm.Object.Position.X), 0f), genericAnimTime, ease: MyTween.Ease.InOutSine),
            Motion.ScaleTo(charm, saved.Object.LocalScale / 2f, genericAnimTime, MyTween.Ease.InOutSine));
        yield return Wait.For(done => saved.SpinCardOnItself(Revolutions, SpinTime, done));
        yield return Wait.For(charm.Burn);
        saved.Object.Rotation = Quaternion.Identity;
    }
}
