/*
 * Checks how action cards are dealt, held and refused, and how the board, the choice of a target
 * and the time bank behave. Most tests fill the shared Table through Seat and then call the table
 * or its decks directly. Where blinds and hole cards matter, StartHand comes first, and each
 * EndBettingRound after it opens the next community cards. Tests that provoke a logged error
 * collect it with TakeLines and check that there was just one.
 */
using Faceoff.GameCore.Tests;

namespace Holdem.Tests;

/// <summary>How action cards come to the seats, and what they can ask of the table.</summary>
public sealed class SeatCardTests : TableRun
{
    /// <summary>
    /// Must stay in ascending order, because the dealt cards are sorted before they are compared
    /// with this list.
    /// </summary>
    private static readonly byte[] TenKinds = [0, 1, 2, 3, 4, 5, 6, 7, 11, 12];

    [Fact]
    public void A_tournament_goes_through_each_deck_once()
    {
        Seat(TestTable.SitAndGo(), 1000, 1000);
        foreach (var player in Table) player.Deck.PrepareDeckForHand(TenKinds);
        var counts = new List<int>();
        for (var hand = 1; hand <= 10; hand++)
        {
            Table.StartNextMatch(shouldIncreaseBlinds: false);
            Table.GeneratePlayersHoleAndActionCards(isFirstMatch: hand == 1);
            counts.Add(Table[1].actionCards.Count);
        }

        // The first hand brings two cards and each later one adds a card, which makes ten at hand
        // 9. Hand 10 adds none, as the deck is used up.
        Assert.Equal([2, 3, 4, 5, 6, 7, 8, 9, 10, 10], counts);
        Assert.Equal(TenKinds, Table[1].actionCards.Select(static card => card.GetActionCardByteCode()).Order());
        Assert.Equal(0, Table[1].Deck.ActionCardsLeftInDeck);
    }

    [Fact]
    public void A_cash_game_deals_three_new_cards_a_hand_without_doubles()
    {
        Seat(TestTable.CashGame(), 1000, 1000);
        foreach (var player in Table) player.Deck.PrepareDeckForHand(TenKinds);
        // Thirty hands of three need 90 cards from only ten kinds, so kinds must come round again
        // without two alike in one hand.
        for (var hand = 1; hand <= 30; hand++)
        {
            Table.StartNextMatch(shouldIncreaseBlinds: false);
            Table.GeneratePlayersHoleAndActionCards(isFirstMatch: hand == 1);
            Assert.Equal(3, Table[1].actionCards.Select(static card => card.Type).Distinct().Count());
            Assert.Equal(3, Table[1].numActionCardsAddedForNewHand);
        }
    }

    [Fact]
    public void A_script_deals_its_last_card_for_ever()
    {
        Seat(CashTable, 1000, 1000);
        var deck = Table.GetActionDeck();
        deck.Override([" Lasso ", "BeanStew_3"]);
        // Two names give 102 cards: the first once, the last 101 times. Spaces around a name are
        // ignored, and "_3" sets the dice override to 3.
        Assert.Equal(102, deck.Count);
        Assert.Equal(CardType.Lasso, deck.Deal(faceUp: true).Type);
        Assert.All(Enumerable.Range(0, 101), _ => Assert.Equal(3, deck.Deal(faceUp: true).diceOverrideForTesting));
        // The 1 + 101 deals above used up the script, so the deck now gives each kind once in
        // CardType.MAX deals.
        Assert.Equal((int)CardType.MAX, Enumerable.Range(0, (int)CardType.MAX).Select(_ => deck.Deal().Type).Distinct().Count());
    }

    [Fact]
    public void Bots_carry_ten_kinds_of_their_tables_tier()
    {
        Seat(CashTable, 1000, 1000);
        Assert.All(ActionDeck.GetAICollectionData(), static kind => Assert.Equal(1, CardData.Get((CardType)kind).tier));
        Assert.Equal(10, ActionDeck.GetAIDeckData().Distinct().Count());
        // Compares order as well as content, so a deck drawn anew on each call would fail.
        Assert.Equal(ActionDeck.GetAIDeckData(), ActionDeck.GetAIDeckData());
        Menu.currentTableData!.tableNumber = 16;
        Assert.Equal((int)CardType.MAX, ActionDeck.GetAICollectionData().Length);
        Assert.Equal([0, 1, 2, 3, 4, 6, 7, 11, 12], ActionDeck.GetDeckDataFTUE(TenKinds));
    }

    [Fact]
    public void A_card_that_cannot_be_played_says_why()
    {
        Seat(CashTable, 1000, 1000);
        StartHand();
        Table.CurrentSeatIndex = 0;
        var card = ActionCard.CreateCard(CardType.Informant)!;
        Table[0].AddActionCard(card);
        Assert.False(card.CanUseNow);
        Assert.Equal("Informant.cannotUseNow", card.InstructionBannerHelper.cannotUseNowMsg);
        // Nothing else changes here, so the lack of shots must take precedence over the card's own
        // reason.
        Table[0].ShotsLeft = 1;
        Assert.False(card.CanUseNow);
        Assert.Contains("notEnoughShots", card.InstructionBannerHelper.cannotUseNowMsg);
        Assert.Null(ActionCard.CreateCard(CardType.MAX));
        Assert.Single(TakeLines(LogLevel.Error));
    }

    /// <summary>A bot's turn goes on when its action card is done. A secret card is done as soon as it is deployed.</summary>
    [Fact]
    public void Only_a_card_at_work_keeps_a_bot_waiting()
    {
        Seat(CashTable, 1000, 1000);
        StartHand();
        // Enter a room in which this client isn't the master client.
        var room = MultiplayerManager.Instance;
        room.Stay.MoveTo(StayPhase.Looking);
        room.Stay.MoveTo(StayPhase.Gathering);
        // The assignment inside the indexer gives seat 1 the turn and selects its player in one
        // step.
        var bot = Table[Table.CurrentSeatIndex = 1];
        bot.SetActorId(Player.BOT_OFFSET_INDEX);
        new Tell { LocalSeatIndex = 1 }.StartActionCard(static () => { });
        Assert.True(bot.BotAction.isWaitingForAnActionToFinish);
        new PokerFace { LocalSeatIndex = 1 }.StartActionCard(static () => { });
        Assert.False(bot.BotAction.isWaitingForAnActionToFinish);
        // Sets the wait again by hand, so that the last assertion depends on the new hand clearing
        // it.
        bot.BotAction.IfRemoteBotSetWaitingForAnActionToFinish = true;
        StartHand();
        Assert.False(bot.BotAction.isWaitingForAnActionToFinish);
    }

    [Fact]
    public void Cards_change_the_board_and_hands_with_the_decks_next_cards()
    {
        Seat(CashTable, 1000, 1000, 1000);
        StartHand();
        EndBettingRound();
        // After one betting round only cards 0 to 2 are open, so card 4 is still hidden and can't
        // be replaced.
        var hidden = Table.getCommunityCards().getCard(4);
        Assert.Null(Table.ReplaceCardWithRandomNewCard(hidden));
        var next = Table.GetDeck().Peek();
        Assert.Same(next, Table.ReplaceCardWithRandomNewCard(Table.getCommunityCards().getCard(1)));
        Assert.Equal(1, Table.GetCommunityCardIndex(next));
        // The first replacement took the card seen before, so the deck must be peeked at again.
        next = Table.GetDeck().Peek();
        Assert.Same(next, Table.ReplaceHoleCardFromPlayer(2, 0));
        Assert.Equal((2, false), (next.LocalSeatIndex, next.IsFaceUp));
        Assert.Same(Table[2], Table.GetPlayerWithHoleCard(next, out var index));
        Assert.Equal(0, index);
    }

    [Fact]
    public void A_target_is_never_the_player_who_asks_if_anybody_else_will_do()
    {
        Seat(CashTable, 1000, 1000, 0);
        StartHand();
        Table[2].GotBusted();
        // The choice is random, hence 50 tries. With seat 2 busted, seat 1 is the only other
        // candidate until it folds.
        Assert.All(Enumerable.Range(0, 50), _ => Assert.Same(Table[1], Table.GetRandomPlayingPlayerExcept(0)));
        Table[1].Fold(logAction: false);
        Assert.Same(Table[0], Table.GetRandomPlayingPlayerExcept(0));
    }

    [Fact]
    public void A_time_bank_keeps_what_is_left()
    {
        var bank = new TimeBank(60);
        bank.StartCounting(100);
        bank.StopCounting(130);
        // The bank is already stopped, so this logs an error and must not charge the time again:
        // 60 - (130 - 100) leaves 30 seconds, which run out at 200 + 30 = 230.
        bank.StopCounting(150);
        Assert.Single(TakeLines(LogLevel.Error));
        bank.StartCounting(200);
        Assert.Equal((30, false, true), (bank.timeLeft, bank.CheckIfTimesUp(229), bank.CheckIfTimesUp(230)));
    }

    [Fact]
    public void Only_the_cards_opened_last_can_be_shot()
    {
        Seat(CashTable, 1000, 1000);
        StartHand();
        Assert.False(ExtraCheck.HasAvailableCardsToShot());
        EndBettingRound();
        Assert.True(ExtraCheck.HasAvailableCardsToShot());
        EndBettingRound();
        // Card 3 is the only one opened last. Once it is burnt nothing can be shot, although the
        // three cards opened before it still lie there.
        Table.getCommunityCards().getCard(3).isBurnt = true;
        Assert.False(ExtraCheck.HasAvailableCardsToShot());
    }
}
