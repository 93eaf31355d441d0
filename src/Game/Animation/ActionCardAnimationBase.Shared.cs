using System.Collections;
using System.Numerics;

namespace Faceoff.GameCore.Animation;

/// <content>Animation steps that several kinds of action cards share.</content>
public abstract partial class ActionCardAnimationBase
{
    private const float DrinkRadius = 0.2f;

    /// <summary>The distance from a drinker's mouth down to the middle of the glass.</summary>
    private const float RimHeight = 0.1f;
    private const float GlassOnStage = 2f;
    private const float HopTime = 0.35f;
    private const float HopHeight = 16f;
    private const float HopAngle = 10f;

    /// <summary>
    /// The mechanical arm carries a bag of chips from a player to the card's owner. The real stacks have already changed: only the shown ones follow now.
    /// </summary>
    protected IEnumerator StealChips(int targetAvatarLocalSeatIndex, int amount)
    {
        var (robbed, thief) = (Seat(targetAvatarLocalSeatIndex), Seat(currentActionCard.LocalSeatIndex));
        using var loot = new Loot(robbed.Player, thief.Player, amount);
        using var chipBag = (ChipBagProp)Take(PropList.ChipBag, robbed.HeroHome);
        using var arm = MechanicalArm.Take();
        yield return arm.StealObjectAndGiveItToSomeoneElse(
            chipBag, robbed, thief, genericAnimTime, AtTable(-0.1f, 0.1f), AtTable(0f, -0.3f),
            () =>
            {
                loot.Take();
                robbed.PlayFaceAnimation("sad");
            },
            loot.Deliver);
    }

    /// <summary>Shows an animation; for a hero's ability, with the enlarged hero in front of the table.</summary>
    protected IEnumerator OnStage(IEnumerator show)
    {
        using var performer = isHeroAbility ? new HeroAbilityAnimationHelper(Seat(currentActionCard.LocalSeatIndex)) : null;
        if (performer is not null) yield return performer.TriggerIntroAnimation();
        yield return show;
        if (performer is not null) yield return performer.TriggerExitAnimation();
    }

    /// <summary>
    /// A mechanical arm gives the card's owner something to drink. If the card performs a hero's ability, the hero and the arm are enlarged.
    /// </summary>
    /// <param name="drink">The prop that the arm brings.</param>
    /// <param name="sounds">How the drinker sounds.</param>
    /// <param name="afterDrinking">Called when the glass is empty.</param>
    protected IEnumerator BringDrink(PropList drink, IDrinkAnimationSound sounds, Action? afterDrinking = null)
    {
        return OnStage(Drink());

        IEnumerator Drink()
        {
            var drinker = Seat(currentActionCard.LocalSeatIndex);
            using var glass = (DrinkProp)Take(drink, leftOffScreenPos.GetWorldVirtualOffsetPosition());
            if (isHeroAbility) glass.Object.LocalScale *= GlassOnStage;
            using var arm = MechanicalArm.Take();
            yield return arm.GiveToDrink(glass, MouthOf(drinker) + AtTable(0f, -RimHeight), genericAnimTime, sounds, isHeroAbility ? AlignBust.scaleMultiplier : 1f, afterDrinking);
        }
    }

    protected static Vector3 MouthOf(TableAvatar avatar) => avatar.currentBust?.Joint3JointWorldPosition ?? avatar.HeroHome;

    /// <summary>Returns a hero's voice clip: 0 for a woman, 1 for a man, -1 for an empty seat.</summary>
    protected static int VoiceOf(TableAvatar avatar) => avatar.currentBust is { } bust ? bust.isMale ? 1 : 0 : -1;

    /// <summary>Returns one routine for each community card, to make it jump.</summary>
    protected static IEnumerable<IEnumerator> HopOfBoard() => GameController.Instance.dealer.communityCardsGrid.cards.Select(Hop);

    /// <summary>A drink flies to a hero's mouth by itself, is emptied, and flies away.</summary>
    /// <param name="drink">The drink.</param>
    /// <param name="initPos">Where the drink starts, in the world. If that is on the left, the drink is mirrored.</param>
    /// <param name="exitPos">Where the empty glass flies to, in the world.</param>
    /// <param name="targetDeliveryPos">The drinker's mouth.</param>
    /// <param name="soundData">How the drinker sounds.</param>
    /// <param name="afterDrink">Called when the glass is lowered.</param>
    protected IEnumerator DeliverDrinksNoArm(
        PropList drink, Vector3 initPos, Vector3 exitPos, Vector3 targetDeliveryPos, IDrinkAnimationSound soundData, Action? afterDrink = null)
    {
        using var prop = Take(drink, initPos);
        var glass = (DrinkProp)prop;
        var side = initPos.X < 0f ? -1f : 1f;
        glass.Object.LocalScale *= new Vector3(side, 1f, 1f);
        var mouth = targetDeliveryPos - AtTable(0f, DrinkRadius / 2f);
        var before = targetDeliveryPos - AtTable(0f, DrinkRadius);
        yield return Motion.MoveTo(glass, before, genericAnimTime, ease: MyTween.Ease.InOutSine);
        glass.Empty(soundData, earliestSigh: 1f);
        yield return Motion.All(
            this,
            Motion.MoveTo(glass, mouth, DrinkProp.SipTime, ease: MyTween.Ease.InOutSine),
            Motion.ValueTo(0f, DrinkProp.FullTilt, DrinkProp.TiltTime, Tilt, MyTween.Ease.InOutSine));
        yield return Motion.All(
            this,
            Motion.MoveTo(glass, before, DrinkProp.TiltTime, ease: MyTween.Ease.InOutSine),
            Motion.ValueTo(DrinkProp.FullTilt, 0f, DrinkProp.TiltTime, Tilt, MyTween.Ease.InOutSine));
        yield return Wait.Seconds(genericExitTime);
        afterDrink?.Invoke();
        SimpleSoundManager.Play(HopJuiceSounds.BEER_OUT);
        yield return Motion.MoveTo(glass, exitPos, genericExitTime, ease: MyTween.Ease.InOutSine);

        void Tilt(float angle) => glass.Object.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, float.DegreesToRadians(side * angle));
    }

    private static IEnumerator Hop(CardViewBase card)
    {
        var (what, home, angle) = (card.Object, card.Object.LocalPosition, HopAngle * ((2f * card.World.Random.NextSingle()) - 1f));
        try
        {
            yield return Motion.ValueTo(0f, MathF.PI, HopTime, part =>
            {
                var height = MathF.Sin(part);
                (what.LocalPosition, what.LocalAngles) = (home + new Vector3(0f, HopHeight * height, 0f), new(0f, 0f, angle * height));
            });
        }
        finally
        {
            (what.LocalPosition, what.LocalAngles) = (home, default);
        }
    }
}
