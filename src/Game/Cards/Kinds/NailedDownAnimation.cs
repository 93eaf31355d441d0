using System.Collections;
using System.Numerics;

namespace Faceoff.GameCore.Cards;

/// <summary>A sledgehammer comes down on the table. With the blow the cards are fast.</summary>
public sealed class NailedDownAnimation : ActionCardAnimationBase
{
    private const float StruckAngle = -82f;

    /// <summary>It draws back a little before it strikes.</summary>
    private const float DrawnAngle = 18f;

    private const float DrawTime = 0.35f;

    /// <summary>Where the hand would be: so that the head comes down beside the community cards.</summary>
    private static readonly Vector3 Grip = new(-0.55f, -0.42f, 0f);

    protected override IEnumerator Steps(object? otherData)
    {
        using var performer = isHeroAbility ? new HeroAbilityAnimationHelper(Seat(currentActionCard.LocalSeatIndex)) : null;
        if (performer is not null) yield return performer.TriggerIntroAnimation();
        using (var hammer = Take(PropList.SladgeHammer, Grip))
        {
            yield return Swing(hammer, 0f, DrawnAngle, DrawTime, MyTween.Ease.OutCubic);
            GameController.PlaySound(NailedDownSounds.HAMMER);
            yield return Swing(hammer, DrawnAngle, StruckAngle, genericAnimTime - DrawTime, MyTween.Ease.OutBounce);
            InvokeNextIntermediateAction();
            yield return Wait.Seconds(genericAnimTime);
            yield return Swing(hammer, StruckAngle, 0f, genericAnimTime, MyTween.Ease.InSine);
        }

        if (performer is not null) yield return performer.TriggerExitAnimation();
    }

    private static IEnumerator Swing(ActionCardPropHelper hammer, float from, float to, float time, MyTween.Ease ease) => Motion.ValueTo(
        from, to, time, angle => hammer.Object.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, float.DegreesToRadians(angle)), ease);
}
