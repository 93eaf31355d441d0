/*
 * Deals Data.y hands into one flat array, waits for the choice of a card, and gives the owner the
 * hand to which that card belongs. Play takes one of two paths: the local player chooses in the
 * hands chooser while the game is blurred, any other player chooses at the seat. Both paths call
 * ChooseHand before TakeHand, because TakeHand reads the cards and the choice that ChooseHand
 * leaves in shared state.
 */
using System.Collections;

namespace Faceoff.GameCore.Cards;

/// <summary>Deals its owner some new hands. The owner chooses one, which replaces the old hand.</summary>
public sealed class SleightOfHand : AbilityCard
{
    private const int CardsInHand = 2;

    private CardView[] cards = [];

    public override bool IsAppliedOnAnOpponent => false;

    internal override bool SuitsBot => !Owner.Mind.LikesItsHand;

    protected override bool IsSpentWhenCancelled => true;

    /// <summary>
    /// Cards 0 and 1 form hand 0, cards 2 and 3 hand 1, so a choice at index 3 gives 3 / 2 = 1.
    /// </summary>
    private int ChosenHand => Array.IndexOf(cards, ChosenCard) / CardsInHand;

    protected override IEnumerator Play()
    {
        LocalAvatarAnimatedReaction("thinking");
        yield return IsLocalPlayerPlaying ? ChooseBeforeTable(Game.handsChooser) : LayOutNewCards(ChooseAtSeat);
        LocalAvatarAnimatedReaction("smirking");
    }

    private IEnumerator ChooseBeforeTable(HandsChooser chooser)
    {
        chooser.SetNumHands(Data.y);
        NotificationCenter.Post(NotificationType.BlurGame);
        try
        {
            using var clear = ClearCards.HandAndBoard();
            yield return ChooseHand(chooser.GetFan);
            chooser.Clear(ChosenHand);
        }
        finally
        {
            if (IsAtTable) chooser.Clear();
            // Posted from the finally block, so the blur also ends if the choice is broken off.
            NotificationCenter.Post(NotificationType.UnblurGame);
        }

        yield return TakeHand();
    }

    private IEnumerator ChooseAtSeat(CardsFan fan)
    {
        yield return ChooseHand(_ => fan);
        yield return TakeHand();
    }

    /// <param name="fanOf">Returns the fan in which a hand's cards lie.</param>
    private IEnumerator ChooseHand(Func<int, CardsFan> fanOf)
    {
        cards = new CardView[CardsInHand * Data.y];
        for (var i = 0; i < cards.Length; i++)
        {
            cards[i] = Game.dealer.SpawnCardToFan(Table.GetDeck().Deal(IsLocalPlayerPlaying), fanOf(i / CardsInHand), forceSkipShowToPlayer: true);
        }

        // Either card stands for its whole hand: indexes 2 and 3 both produce the command for hand
        // 1.
        yield return ChooseCard(cards, view => $"{CommandCode.ChooseNewHand}-{Array.IndexOf(cards, view) / CardsInHand}");
    }

    private IEnumerator TakeHand()
    {
        // For hand 1 this is 2, and the range below takes cards 2 and 3.
        var first = ChosenHand * CardsInHand;
        yield return Wait.For(done => Game.dealer.ReplaceHoleCardsForPlayer(LocalSeatIndex, cards[first..(first + CardsInHand)], done));
        ShowAndLogNextInstruction();
    }
}
