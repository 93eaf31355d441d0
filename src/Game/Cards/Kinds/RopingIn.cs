using System.Collections;

namespace Faceoff.GameCore.Cards;

/// <summary>Exchanges hole cards for the deck's next ones.</summary>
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
                if (cardsLeft < Data.y) ExplainChoice(cardsLeft);
                yield return ChooseCard(OfferedCards, HoleCardCommand);
                var newCard = Table.ReplaceHoleCardFromPlayer(LocalSeatIndex, (Card)ChosenCard!.cardBase!);
                yield return Wait.For(done => ChosenCard.SpinCardOnItselfAndChnage(newCard, done));
            }
        }
        finally
        {
            SwapChooseCardsFanToPrimaryFan();
        }

        LocalAvatarAnimatedReaction("happy");
    }
}
