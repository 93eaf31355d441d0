namespace Holdem;

/// <content>The seat's playing cards, and what they make with the board's.</content>
public sealed partial class Player
{
    private readonly Hand holeCards = new();

    public Hand GetHoleCards() => holeCards;

    public void ClearHoleCards() => holeCards.Clear();

    public void SetHoleCards(Card card1, Card card2)
    {
        HxDebug.Assert(card1 is not null && card2 is not null, "Trying to set Null Cards");
        ClearHoleCards();
        AddHoleCard(card1);
        AddHoleCard(card2);
    }

    public void AddHoleCard(Card card)
    {
        HxDebug.Assert(holeCards.CountInUse < 3, "Players Hole cards should never exceed 2");
        card.LocalSeatIndex = localSeatIndex;
        holeCards.Add(card);
    }

    public void ReplaceHoleCard(int index, Card card)
    {
        holeCards.Replace(index, card);
        card.LocalSeatIndex = localSeatIndex;
    }

    /// <summary>What the seat can make a hand of: its own cards, then the board's open ones.</summary>
    public Hand GetAllUnburntCards()
    {
        var cards = new Hand();
        AddUnburnt(holeCards);
        AddUnburnt(Table.getCommunityCards());
        return cards;

        void AddUnburnt(Hand hand)
        {
            for (var i = 0; i < hand.CountInUse; i++)
            {
                if (!hand.getCard(i).isBurnt) cards.Add(hand.getCard(i));
            }
        }
    }

    /// <summary>The seat's best five cards; an empty hand when it is out of play.</summary>
    public Hand GetBestHand() => IsInHand ? HandCombination.getBestHand(GetAllUnburntCards()) : new Hand();

    /// <summary>Whether another seat already knows one of this player's hole cards.</summary>
    public bool OneOfTheHoleCardsIsVisibleToPlayer(int cardOwnerSeatIndex)
    {
        HxDebug.AssertSF(
            IsPlaying, "Player {0} with local seat index: {1} is not playing yet. Make sure to check for Hero.UNKOWN", Name, localSeatIndex);
        // Between two hands.
        if (holeCards.CountInUse == 0) return false;
        var other = Table[cardOwnerSeatIndex];
        if (other.IsBot) return other.Mind.playersWhichBotViewedACard.Contains(localSeatIndex);
        // What another human has seen, only his or her own game knows.
        return cardOwnerSeatIndex == 0 && (holeCards.getCard(0).IsFaceUp || holeCards[1] is { IsFaceUp: true });
    }
}
