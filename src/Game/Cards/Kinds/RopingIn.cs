/*
 * Runs Data.y rounds, each of which waits for a choice, replaces that hole card at the table and
 * then spins the chosen view to show the new card.
 */
using System.Collections;

namespace Faceoff.GameCore.Cards;

/// <summary>Lets its owner exchange hole cards for new ones from the deck.</summary>
public sealed class RopingIn : AbilityCard
{
    public override bool IsAppliedOnAnOpponent => false;

    internal override bool SuitsBot => !Owner.Mind.LikesItsHand;

    protected override bool CanUseNowExtraCheck => ExtraCheck.HasHoleCardToSwap(Owner);

    protected override void Prepare() => InstructionBannerHelper.TextData.AddOtherParameters(Data.y);

    protected override IEnumerator Play()
    {
        NoteInLog();
        SwapPrimaryFanToChooseCardsFan(Game.avatars[LocalSeatIndex].holeCardsFan);
        try
        {
            for (var cardsLeft = Data.y; cardsLeft > 0; cardsLeft--)
            {
                // The first round skips this. If Data.y is 2, it runs once, with cardsLeft at 1.
                if (cardsLeft < Data.y) ExplainChoice(cardsLeft);
                yield return ChooseCard(OfferedCards, HoleCardCommand);
                var newCard = Table.ReplaceHoleCardFromPlayer(LocalSeatIndex, (Card)ChosenCard!.cardBase!);
                yield return Wait.For(done => ChosenCard.SpinCardOnItselfAndChnage(newCard, done));
            }
        }
        finally
        {
            // This also runs if the routine throws or is disposed of during a choice, so the
            // primary fan comes back.
            SwapChooseCardsFanToPrimaryFan();
        }

        LocalAvatarAnimatedReaction("happy");
    }
}
