using System.Collections;
using System.Numerics;

namespace Faceoff.GameCore.Cards;

/// <summary>A sledgehammer comes down on the table. The blow nails the cards down.</summary>
public sealed class NailedDownAnimation : ActionCardAnimationBase
{
    private const float StruckAngle = -82f;

    /// <summary>How far the hammer is drawn back before it strikes, in degrees.</summary>
    private const float DrawnAngle = 18f;

    private const float DrawTime = 0.35f;

    /// <summary>The sledgehammer's scale at the seat of the card's owner, where it starts and ends.</summary>
    private const float SizeInHand = 0.3f;

    /// <summary>When the hammer first touches the table, as a share of the blow's time.</summary>
    private const float FirstTouch = 0.37f;

    /// <summary>
    /// Where the hammer's handle is during the blow: its head then strikes the table right below the community cards, and doesn't cover the sum of the pot.
    /// </summary>
    private static Vector3 Grip => AtTable(-0.84f, -0.23f);

    protected override IEnumerator Steps(object? otherData) => OnStage(Strike());

    private IEnumerator Strike()
    {
        // The hammer comes from the owner's seat; for an ability, from the enlarged hero in front of the table.
        var hand = isHeroAbility ? Grip : Seat(currentActionCard.LocalSeatIndex).HeroHome;
        using var hammer = (SladgeHammerProp)Take(PropList.SladgeHammer, hand);
        var size = hammer.Object.LocalScale;
        if (!isHeroAbility) hammer.Object.LocalScale = size * SizeInHand;
        yield return Motion.All(
            this, Swing(hammer, 0f, DrawnAngle, DrawTime, MyTween.Ease.OutCubic), Motion.MoveTo(hammer, Grip, DrawTime), Motion.ScaleTo(hammer, size, DrawTime));
        SimpleSoundManager.Play(NailedDownSounds.HAMMER);
        MyTween.Wait(hammer, FirstTouch * (genericAnimTime - DrawTime), hammer.dustPs.Play);
        yield return Swing(hammer, DrawnAngle, StruckAngle, genericAnimTime - DrawTime, MyTween.Ease.OutBounce);
        InvokeNextIntermediateAction();
        SimpleSoundManager.Play(CommonSounds.CHECK_CALL_KNOCK);
        yield return Motion.All(this, [.. HopOfBoard()]);
        yield return Wait.Seconds(genericAnimTime);
        yield return Swing(hammer, StruckAngle, 0f, genericAnimTime, MyTween.Ease.InSine);
        if (!isHeroAbility) yield return Motion.All(this, Motion.MoveTo(hammer, hand, DrawTime), Motion.ScaleTo(hammer, size * SizeInHand, DrawTime));
    }

    private static IEnumerator Swing(ActionCardPropHelper hammer, float from, float to, float time, MyTween.Ease ease) => Motion.ValueTo(
        from, to, time, angle => hammer.Object.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, float.DegreesToRadians(angle)), ease);
}
