/*
 * Plays cards that take, destroy, bring or offer cards on a dealt flop, then compares the card
 * lists with expected counts. A test first calls Deal, then fills the hands with Give or LayDown,
 * and only then plays a card: in one go with Play, or with Begin and PlayUntil if it has to look
 * at a state in the middle. Several tests read both the table's own lists and what is drawn, such
 * as the fan of an avatar, because the two have to agree.
 */
namespace Faceoff.GameCore.Tests.Cards;

/// <summary>Cards that take, destroy or bring action cards.</summary>
public sealed class TakingTests : CardRun
{
    /// <summary>
    /// The expected counts in the first test are reckoned from these three cards, so another length
    /// here changes its numbers.
    /// </summary>
    private static readonly CardType[] Hand = [CardType.FairPlay, CardType.Bandana, CardType.Hotel];

    /// <summary>The opponent begins with one secret card and three others. The test counts both players' cards afterwards.</summary>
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
        // Seat 1 starts with one secret and three cards, seat 0 with none besides the one it
        // plays. StickUp moves one card out of the hand (1, 2, 1), Lasso takes the secret as well
        // (0, 2, 2), and Jamoka leaves the opponent alone (1, 3, 1).
        Assert.Equal((secrets, cards, gained), (Table[1].deployedSecretCards.Count, Table[1].actionCards.Count, Table[0].actionCards.Count));
        Assert.Equal(cards, Game.avatars[1].tableCustomDeck.GetFan().Count);
        // A card that changed hands must also know its new seat and be drawn as the player's own.
        // Where nothing is gained the list is empty and this passes.
        Assert.All(Table[0].actionCards, static card => Assert.True(card.isAvailable && card.LocalSeatIndex == 0 && card.view is ActionCardView { IsMine: true }));
    }

    /// <summary>StickUp must refuse a target without action cards, which another client could send.</summary>
    [Fact]
    public void Whoever_has_nothing_to_take_is_no_target()
    {
        Deal(PokerStageType.Flop, turnOf: 0, 1000, 1000, 1000);
        Give(CardType.FairPlay, seat: 1);
        var card = Give(CardType.StickUp);
        card.overriddenDiceValueToActivate = 1;
        Begin(card);
        PlayUntil(() => card.IsAsking, within: 10);
        // The choice is posted directly, without a click. Seat 1 holds a card, so StickUp has
        // somebody to rob, but seat 2 was given none.
        NotificationCenter.Post(NotificationType.SelectedPlayer, 2);
        PlayUntil(() => !IsAtWork, within: 10);
        Assert.True(card.isAvailable);
    }

    [Fact]
    public void Everybody_reads_which_card_is_stolen_while_it_lies_there()
    {
        Deal(PokerStageType.Flop, turnOf: 0, 1000, 1000, 1000);
        foreach (var other in Hand) Give(other, seat: 1);
        var card = Give(CardType.StickUp);
        card.overriddenDiceValueToActivate = 1;
        Begin(card);
        // Also stops if the card finishes early, and then the counts below decide. At this point
        // the stolen card must still be in the hand of its owner, with all three cards laid out in
        // TempFan.
        PlayUntil(() => IsOver() || card.InstructionBannerHelper.instructionIndex == 2, within: 30);
        Assert.Equal((Hand.Length, Hand.Length), (Table[1].actionCards.Count, ActionCardWithLocalSelection.TempFan.Count));
    }

    [Fact]
    public void Everybody_sees_which_secret_was_beaten_out_of_a_player()
    {
        Deal(PokerStageType.Flop, turnOf: 0, 1000, 1000, 1000);
        var secret = LayDown(CardType.Snatch, seat: 1);
        // Kept now, because the card lets go of its view when it is beaten, and the test has to
        // watch that view afterwards.
        var view = (ActionCardView)secret.view!;
        var brawl = Give(CardType.Brawl);
        brawl.overriddenDiceValueToActivate = 1;
        Begin(brawl);
        PlayUntil(() => IsOver() || secret.view is null, within: 60);
        PlayUntil(() => view.frontDetails.IsActive, within: 1);
        Assert.True(view.IsSpawned);
    }

    [Theory]
    [InlineData(0.02)]
    [InlineData(0.2)]
    public void A_card_that_is_taken_from_under_the_pointer_lies_small_in_its_new_hand(double frame)
    {
        Deal(PokerStageType.Flop, turnOf: 1, 1000, 1000, 1000);
        var card = Give(CardType.Tell);
        var view = card.view!;
        Play(frames: 10);
        PointAt(view.Object);
        Play(frames: 20);
        Assert.True(view.GetIsZooming);
        // Called directly, so that the card changes hands while it is still zoomed. The four
        // frames that follow are short or long, and neither may leave the card at its zoomed
        // scale.
        StickUp.TakeCard(Table[0], card, Table[1]);
        Play(frames: 4, frame);
        Play(frames: 90);
        // The fan is read only now, so its scale is that of the hand in which the card ended up.
        Assert.Equal(view.fan!.scale, view.Object.LocalScale.X);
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
        // Wait until the cards above the limit have burned.
        PlayUntil(() => Game.avatars[0].tableCustomDeck.GetFan().Count == GameConstants.MAXIMUM_ACTION_CARDS_IN_HAND);
        // The wait above looked at the drawn fan; the table's own list must have shrunk to the
        // same limit.
        Assert.Equal(GameConstants.MAXIMUM_ACTION_CARDS_IN_HAND, Table[0].actionCards.Count);
    }

    [Fact]
    public void Coffee_for_two_cards_offers_twice()
    {
        Deal(PokerStageType.Flop, turnOf: 0, 1000, 1000, 1000);
        PlayTwice(CardType.Jamoka, static (data, times) => data.y = times);
        Assert.Equal(2, Table[0].actionCards.Count);
        Assert.Equal(0, Game.dealer.chooseCardsGrid.Count);
    }

    [Fact]
    public void Dream_catcher_draws_for_the_same_place_until_its_owner_has_no_more_wishes()
    {
        Deal(PokerStageType.Flop, turnOf: 0, 1000, 1000, 1000);
        var (board, cards) = (Table.getCommunityCards(), Table.GetDeck().Count);
        var (next, last) = (board.getCard(3), board.getCard(4));
        PlayTwice(CardType.DreamCatcher, static (data, times) => data.z = times);
        // Both draws replace the card at index 3, the turn, so the deck is two cards shorter and
        // the river at index 4 is still the same.
        Assert.Equal((cards - 2, last), (Table.GetDeck().Count, board.getCard(4)));
        Assert.NotSame(next, board.getCard(3));
        Assert.True(board.getCard(3) is { IsFaceUp: false, view.isBeingPeeked: true });
    }

    /// <summary>Plays a card that lets its owner choose twice.</summary>
    private void PlayTwice(CardType kind, Action<CardData, int> setTimes)
    {
        // The setter changes the data that the game itself reads for this kind. It is put back to
        // 1 even if the play fails, or later tests would find 2. So this suits only cards whose
        // usual number is 1.
        setTimes(CardData.Get(kind), 2);
        try
        {
            Play(kind);
        }
        finally
        {
            setTimes(CardData.Get(kind), 1);
        }
    }
}
