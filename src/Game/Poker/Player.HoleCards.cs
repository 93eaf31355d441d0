namespace Holdem;

/// <content>The player's hole cards, and the hands that they make with the community cards.</content>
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

    /// <summary>Returns the hole cards and the open community cards, without burnt ones.</summary>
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

    /// <summary>Returns the player's best five cards; an empty hand if he or she is not in the hand.</summary>
    public Hand GetBestHand() => IsInHand ? HandCombination.getBestHand(GetAllUnburntCards()) : new Hand();

    /// <summary>Whether the owner of an action card has already seen one of this player's hole cards.</summary>
    public bool OneOfTheHoleCardsIsVisibleToPlayer(int cardOwnerSeatIndex)
    {
        HxDebug.AssertSF(
            IsPlaying, "Player {0} with local seat index: {1} is not playing yet. Make sure to check for Hero.UNKOWN", Name, localSeatIndex);
        // There are no hole cards between two hands.
        if (holeCards.CountInUse == 0) return false;
        var other = Table[cardOwnerSeatIndex];
        if (other.IsBot) return other.Mind.playersWhichBotViewedACard.Contains(localSeatIndex);
        // If a human opponent owns the action card, return false: this client doesn't know which cards he or she has seen.
        return cardOwnerSeatIndex == 0 && (holeCards.getCard(0).IsFaceUp || holeCards[1] is { IsFaceUp: true });
    }
}
