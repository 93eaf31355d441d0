/*
 * Lets the card's owner pick a community card, then plays the shot at it. Play hands Animate a
 * callback, which burns the card in the course of the animation.
 */
using System.Collections;

namespace Faceoff.GameCore.Cards;

/// <summary>Shoots a hole into a community card, which then counts for nobody.</summary>
public sealed class DirtyTrick : AbilityCard
{
    private const int MostDestroyedCards = 2;

    public override bool IsAppliedOnAnOpponent => false;

    protected override bool CanUseNowExtraCheck =>
        ExtraCheck.HasCommunityCardsOnTable() && ExtraCheck.NumberOfCommunityCardsDestroyedIsLess(MostDestroyedCards) &&
        ExtraCheck.HasAvailableCardsToShot();

    protected override IEnumerator Play()
    {
        yield return ChooseCommunityCard();
        var target = (CardView)ChosenCard!;
        yield return Animate(target, () =>
        {
            // Mark the card before UpdateTip, so that the tip is worked out with the card already
            // burnt.
            target.IsBurnt = true;
            Game.UpdateTip();
            ShowNextInstruction();
        });
        NoteInLog();
        AvatarsAnimatedReactions("smile-1", "sad");
    }
}
