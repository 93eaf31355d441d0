using static Faceoff.GameCore.GameFlow.GameController;

namespace Faceoff.GameCore.Tests.Cards;

/// <summary>Cards that take, destroy or bring action cards.</summary>
public sealed class TakingTests : CardRun
{
    private static readonly CardType[] Hand = [CardType.FairPlay, CardType.Bandana, CardType.Hotel];

    /// <summary>A player with a secret card and three others meets the card; how many of the four are left, and how many has the local player got.</summary>
    [Theory]
    [InlineData(CardType.Tomahawk, 0, 2, 0)]
    [InlineData(CardType.Brawl, 0, 3, 0)]
    [InlineData(CardType.RainOfArrows, 0, 3, 0)]
    [InlineData(CardType.StickUp, 1, 2, 1)]
    [InlineData(CardType.Lasso, 0, 2, 2)]
    [InlineData(CardType.Jamoka, 1, 3, 1)]
    public void A_card_takes_what_it_says(CardType kind, int secrets, int cards, int gained)
    {
        Deal(PokerStageType.Flop, turnOf: 0, 1000, 1000, 1000);
        LayDown(CardType.Snatch, seat: 1);
        foreach (var other in Hand) Give(other, seat: 1);
        Play(kind);
        Assert.Equal((secrets, cards, gained), (Table[1].deployedSecretCards.Count, Table[1].actionCards.Count, Table[0].actionCards.Count));
        Assert.Equal(cards, Game.avatars[1].tableCustomDeck.GetFan().Count);
        Assert.All(Table[0].actionCards, static card => Assert.True(card.isAvailable && card.LocalSeatIndex == 0 && card.view is ActionCardView { IsMine: true }));
    }

    [Theory]
    [InlineData(CardType.Lasso, 4)]
    [InlineData(CardType.SpecialDelivery, 3)]
    public void A_hand_keeps_as_many_cards_as_are_seen_in_it(CardType kind, int cards)
    {
        Deal(PokerStageType.Flop, turnOf: 0, 1000, 1000, 1000);
        foreach (var other in Hand) Give(other, seat: 1);
        for (var i = 0; i < cards; i++) Give(CardType.Bandana);
        Play(kind);
        // What is too much burns in its own time.
        PlayUntil(() => Game.avatars[0].tableCustomDeck.GetFan().Count == GameConstants.MAXIMUM_ACTION_CARDS_IN_HAND);
        Assert.Equal(GameConstants.MAXIMUM_ACTION_CARDS_IN_HAND, Table[0].actionCards.Count);
    }

    [Fact]
    public void Dream_catcher_puts_the_decks_next_card_in_the_place_of_one_to_come()
    {
        Deal(PokerStageType.Flop, turnOf: 0, 1000, 1000, 1000);
        var (next, others) = (Table.GetDeck().Peek(), Table.getCommunityCards().getCard(4));
        Play(CardType.DreamCatcher);
        Assert.Equal((next, others), (Table.getCommunityCards().getCard(3), Table.getCommunityCards().getCard(4)));
        Assert.True(next.view is { isBeingPeeked: true, cardBase.IsFaceUp: false });
    }
}
