using System.Collections;

namespace Faceoff.GameCore.Cards;

/// <summary>A figure in a hat rises behind the chosen player, looks at the cards and disappears. For a hero's ability, the hero comes instead.</summary>
public sealed class TellAnimation : ActionCardAnimationBase
{
    private const float TimeToLook = 0.5f;
    private const float KissTime = 0.5f;
    private const float KissAngle = 25f;

    /// <summary>The distance between the hero Lola and the hero whose cards she looks at, at normal size.</summary>
    private const float Aside = 50f;

    protected override IEnumerator Steps(object? otherData)
    {
        var selectedAvatar = Seat(((Player)otherData!).localSeatIndex);
        // The side of the player's cards: 1 for right, -1 for left.
        var side = MathF.Sign(selectedAvatar.holeCardsFan.Object.Position.X - selectedAvatar.HeroHome.X);
        return isHeroAbility ? HeroAbilityAnimaion(selectedAvatar, side) : NormalAnimation(selectedAvatar, side);
    }

    private static IEnumerator NormalAnimation(TableAvatar selectedAvatar, float side)
    {
        using var shadyCharProp = (ShadyCharacterProp)Take(PropList.ShadyCharacter, default);
        shadyCharProp.HideBehind(selectedAvatar, side);
        SimpleSoundManager.Play(TellSounds.PEEKING);
        yield return shadyCharProp.Rise(genericAnimTime);
        yield return shadyCharProp.Lean(genericAnimTime);
        yield return Wait.Seconds(TimeToLook);
        yield return shadyCharProp.StandUp(genericAnimTime);
        yield return shadyCharProp.Sink(genericAnimTime);
    }

    private IEnumerator HeroAbilityAnimaion(TableAvatar selectedAvatar, float side)
    {
        var owner = Seat(currentActionCard.LocalSeatIndex);
        using var performer = new HeroAbilityAnimationHelper(owner);
        yield return performer.DisappearThroughRing();
        SimpleSoundManager.Play(TellSounds.PEEKING);
        yield return performer.ReappearInRing(selectedAvatar.bustAnchor.Position, genericExitTime, new(side * Aside, 0f, 0f));
        owner.currentBust?.PlayCharacterSound(HeroesSounds.VOICE_GENERAL);
        yield return GiveKiss(performer, side);
        yield return performer.DisappearThroughRing();
        yield return performer.ReappearInRing(genericExitTime);
    }

    /// <summary>Turns the hero Lola to the chosen player's cards, and then to that player's hero.</summary>
    private static IEnumerator GiveKiss(HeroAbilityAnimationHelper performer, float side)
    {
        yield return Turn(0f, side * KissAngle);
        yield return Wait.Seconds(KissTime);
        yield return Turn(side * KissAngle, -side * KissAngle);
        yield return Turn(-side * KissAngle, 0f);

        IEnumerator Turn(float from, float to) => Motion.ValueTo(from, to, KissTime, performer.RotateWholeBust, MyTween.Ease.InOutSine);
    }
}
