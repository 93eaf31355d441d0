/*
 * Lets the card's owner pick the next community card from several dealt ones. Play runs
 * ChooseNextCard within LayOutNewCards. Only after the choice is stored does it end the peek at
 * the old card and show the new one.
 */
using System.Collections;

namespace Faceoff.GameCore.Cards;

/// <summary>Lets its owner choose the next community card.</summary>
public sealed class BullsEye : AbilityCard
{
    public override bool IsAppliedOnAnOpponent => false;

    protected override bool IsSpentWhenCancelled => true;

    protected override bool CanUseNowExtraCheck => !ExtraCheck.IsInRiverOrFaceoff();

    protected override IEnumerator Play()
    {
        yield return LayOutNewCards(ChooseNextCard);
        yield return Wait.For(static done => Game.dealer.EndPeekAtOldCard(Table.GetNextPreHandCard(0).view!, done));
        Game.dealer.ShowNextCommunityCardToPlayer(LocalSeatIndex, null);
        LocalAvatarAnimatedReaction("wink");
    }

    private IEnumerator ChooseNextCard(CardsFan fan)
    {
        var nextCards = Game.dealer.DealCommunityCardsToChooseFrom(Data.y, faceUp: LocalSeatIndex == 0, fan);
        // The command ends in the card's index among those dealt: "-1" for the second.
        yield return ChooseCard(nextCards, view => $"{CommandCode.ChooseNewCard}-{Array.IndexOf(nextCards, view)}");
        ShowAndLogNextInstruction();
        Table.SetNextPrehandCard((Card)ChosenCard!.cardBase!);
        try
        {
            yield return Wait.For(done => ChosenCard.MoveCardTo(Game.dealer.pokerCardDeckTransform.Position, 1f, onComplete: done));
        }
        finally
        {
            // The view only served the choice, so it goes even if its flight to the deck is cut
            // short.
            ChosenCard.DeleteCard(withAnimation: false, playSound: false);
        }
    }
}
