using System.Collections;

namespace Faceoff.GameCore.Cards;

/// <summary>Gives its owner a third hole card. Then one of the three has to burn.</summary>
public sealed class AceInTheHole : AbilityCard
{
    private const int Extra = 2;

    public override bool IsAppliedOnAnOpponent => false;

    internal override bool SuitsBot => !Owner.Mind.LikesItsHand;

    protected override bool HasCloseButton => false;

    protected override bool IsSpentWhenCancelled => true;

    protected override IEnumerator Play()
    {
        var hand = Owner.GetHoleCards();
        Game.dealer.DealExtraHoleCardToPlayer(LocalSeatIndex);
        var extra = hand.getCard(Extra);
        SwapPrimaryFanToChooseCardsFan(Game.avatars[LocalSeatIndex].holeCardsFan);
        try
        {
            yield return ChooseCard(OfferedCards, HoleCardCommand);
            hand.Remove((Card)ChosenCard!.cardBase!);
            yield return Wait.For(ChosenCard.Burn);
            ChosenCard.DeleteCard(withAnimation: false, playSound: false);
            ShowAndLogNextInstruction();
        }
        finally
        {
            // An owner who has burnt no card must not keep three hole cards. So remove the extra card if it is still in the hand.
            if (!HasChosen && IsAtTable && ReferenceEquals(hand[Extra], extra))
            {
                hand.Remove(Extra);
                extra.view?.DeleteCard(withAnimation: true);
            }

            SwapChooseCardsFanToPrimaryFan();
        }

        LocalAvatarAnimatedReaction("happy-1");
    }
}
