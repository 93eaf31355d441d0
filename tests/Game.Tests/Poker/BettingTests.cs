/*
 * Plays single steps of a hand and compares stacks, pot and turn with exact amounts. A test first
 * seats players with given stacks, then starts a hand, and takes moves from whoever NextPlayer
 * returns. Seats count from 0, and the first hand has its dealer at seat 0. The amounts follow
 * from the two tables: the cash table takes an ante of 12 and blinds of 25 and 50, the tournament
 * starts with blinds of 50 and 100 and no ante. A change to either table changes the expected
 * numbers.
 */
namespace Holdem.Tests;

/// <summary>What each move does to stacks, pot and turn.</summary>
public sealed class BettingTests : TableRun
{
    [Fact]
    public void Blinds_and_ante_open_the_hand()
    {
        Seat(CashTable, 1000, 1000, 1000);
        StartHand();
        Assert.Equal((0, 1, 2), (Table.DealerPosition, Table.SmallBlindPos, Table.BigBlindPos));
        // All pay the ante of 12, then B pays 25 and C pays 50: 36 + 75 = 111 in the pot. The ante
        // doesn't count towards the 50 to call.
        Assert.Equal([988, 963, 938], Table.Select(static player => player.ChipStack));
        Assert.Equal((111, 50), (Pot.Amount, Pot.amountToCall));
        Assert.False(Table.IsRoundOver());
        Assert.Equal("A", NextPlayer().Name);
    }

    /// <summary>A hand has no players left if all who have not folded leave the table.</summary>
    [Fact]
    public void A_hand_without_players_is_over_but_nobody_has_won_it()
    {
        Seat(CashTable, 1000, 1000);
        StartHand();
        // The first value is true only while exactly one player is left, who then wins. The second
        // stays true when nobody is left, so it can't be used to find a winner.
        List<(bool, bool)> ends = [(Table.EveryoneElseFolded(), Table.IsUncontested)];
        foreach (var player in Table)
        {
            player.Fold(logAction: false, isFoldedByActionCard: true);
            ends.Add((Table.EveryoneElseFolded(), Table.IsUncontested));
        }

        Assert.Equal([(false, false), (true, true), (false, true)], ends);
    }

    [Fact]
    public void Heads_up_the_dealer_pays_the_small_blind()
    {
        Seat(CashTable, 1000, 0, 1000);
        // The empty seat between the two players must be skipped by the blinds and get no cards.
        Table[1].GotBusted();
        StartHand();
        Assert.Equal((0, 2), (Table.SmallBlindPos, Table.BigBlindPos));
        Assert.Equal("A", NextPlayer().Name);
        Assert.Equal(0, Table[1].GetHoleCards().CountInUse);
    }

    [Fact]
    public void The_dealer_moves_on_from_the_second_hand()
    {
        Seat(CashTable, 1000, 0, 1000);
        // The first hand leaves the dealer at seat 0. The second moves on past seat 1, which has
        // no chips, to seat 2.
        Table.StartNextMatch(shouldIncreaseBlinds: false);
        Assert.Equal(0, Table.DealerPosition);
        Table.StartNextMatch(shouldIncreaseBlinds: false);
        Assert.Equal(2, Table.DealerPosition);
    }

    [Fact]
    public void Blinds_rise_on_past_their_ladder_and_cost_shots()
    {
        Seat(SitAndGoTable, 1000, 1000);
        Table.StartNextMatch(shouldIncreaseBlinds: false);
        // The elements are evaluated from left to right: the first blind is read before the Select
        // starts four more hands, each with an increase.
        int[] blinds = [Table.BigBlindAmount, .. Enumerable.Range(0, 4).Select(_ =>
        {
            Table.StartNextMatch(shouldIncreaseBlinds: true);
            return Table.BigBlindAmount;
        })];
        Assert.Equal([100, 200, 400, 600, 800], blinds);
        Assert.Equal(6, Table[1].ShotsLeft);
    }

    /// <summary>An all-in for the ante must not count as the local player's move, as the player's turn has not begun.</summary>
    [Fact]
    public void An_ante_that_takes_the_whole_stack_is_nobodys_turn()
    {
        Seat(CashTable, 10, 1000, 1000);
        StartHand();
        Assert.True(Table[0].IsAllIn);
        Assert.False(Game.localPlayerHasDonePokerAction);
        Assert.True(Table[1].isWaitingForTurn && Table[2].isWaitingForTurn);
        // The first player can pay only 10 of the ante of 12. The others pay it in full, and the
        // blinds add 25 + 50.
        Assert.Equal((10 + 12 + 12 + 75, 50), (Pot.Amount, Pot.amountToCall));
        // An ante is no bet: the clients collect antes in different orders, and would disagree on the last bettor.
        Assert.Equal(-1, Table.lastPlayerIdWhoMadeBet);
    }

    [Fact]
    public void A_round_of_bets_ends_when_all_have_paid()
    {
        Seat(SitAndGoTable, 1000, 1000, 1000);
        StartHand();
        NextPlayer().RaiseTo(300, logAction: false);
        NextPlayer().Fold(logAction: false);
        // C has paid only the big blind of 100 and still owes 200 of the raise to 300.
        Assert.False(Table.IsRoundOver());
        NextPlayer().Call(logAction: false);
        Assert.True(Table.IsRoundOver());
        EndBettingRound();
        Assert.Equal(3, Table.getCommunityCards().CountInUse);
        var next = NextPlayer();
        Assert.Equal("C", next.Name);
        // C has 700 left, so the bet of 2000 becomes an all-in for 700. After A's call, the pot
        // holds 1000 from each of them and the small blind of 50 that B gave up.
        next.Bet(2000, logAction: false);
        Assert.True(next.IsAllIn && Table.AreHoldemCardsFrozen);
        NextPlayer().Call(logAction: false);
        Assert.Equal((2050, true), (Pot.Amount, Table.CheckForAutoFaceOff()));
    }

    [Fact]
    public void A_fold_out_of_turn_takes_no_turn_away()
    {
        Seat(CashTable, 1000, 1000, 1000, 1000);
        StartHand();
        var onTurn = NextPlayer();
        Assert.Equal(3, onTurn.localSeatIndex);
        // The flag is set by hand, as if the game were waiting for a remote player. The fold of
        // seat 1 must leave it alone, and only the call by the player on turn clears it.
        Game.WaitingForRemotePokerAction = true;
        Table[1].Fold(logAction: false, isFoldedByActionCard: true);
        Assert.True(Game.WaitingForRemotePokerAction && onTurn.isWaitingForTurn);
        Assert.Equal((true, false), (Table[1].IsFolded, Table[1].isWaitingForTurn));
        onTurn.Call(logAction: false);
        Assert.False(Game.WaitingForRemotePokerAction);
    }

    [Fact]
    public void Every_missed_turn_folds_and_the_second_costs_the_local_player_the_seat()
    {
        Seat(CashTable, 1000, 1000, 1000);
        for (var hand = 1; hand <= 3; hand++)
        {
            StartHand();
            // A forced sit-out counts as a missed turn and folds the hand. Coming back ends the
            // sit-out but keeps the count, which reaches 3 after three hands.
            Table[1].SitOut(isSitOut: true, logAction: false, isForced: true);
            Assert.True(Table[1].IsFolded && Table[1].IsSittingOut);
            Table[1].SitOut(isSitOut: false, logAction: false);
            Assert.Equal((hand, false), (Table[1].numberOfTimeOuts, Table[1].IsSittingOut));
        }

        // A player who sits out on request misses no turn.
        Table[0].IsSitOutRequest = true;
        for (var hand = 0; hand < 2; hand++)
        {
            StartHand();
            Table[0].SitOut(isSitOut: true, logAction: false);
        }

        // From here on the sit-outs count again. The first leaves the player at the table and the
        // next hand brings them back in; the second closes the table. Had the two requested ones
        // counted, the table would be gone too early.
        Table[0].IsSitOutRequest = false;
        StartHand();
        Table[0].SitOut(isSitOut: true, logAction: false);
        Play(60);
        Assert.NotNull(Game.pokerTable);
        StartHand();
        Assert.False(Table[0].IsSittingOut);
        Table[0].SitOut(isSitOut: true, logAction: false);
        Play(60);
        Assert.Null(Game.pokerTable);
    }

    /// <summary>
    /// With 300 in the pot, the first three offers are a quarter, a half and all of it. With an
    /// empty pot, only the big blind of 50 remains. The fourth is the whole stack of 400 in the
    /// second case, and -1 for the larger stacks.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 1000, "50 0 0 -1")]
    [InlineData(0, 0, 400, "50 0 0 400")]
    [InlineData(300, 0, 1000, "75 150 300 -1")]
    public void Bets_are_offered_up_to_the_pot(int pot, int toCall, int stack, string options)
    {
        Seat(CashTable, stack, 1000);
        (Pot.Amount, Pot.amountToCall) = (pot, toCall);
        Assert.Equal(options, string.Join(' ', Table[0].Offer.GetBetOptions()));
    }

    /// <summary>
    /// The first two offers are two and three times the 150 to call. The third would be 625, but a
    /// stack of 600 caps it, and it then equals the all-in.
    /// </summary>
    [Theory]
    [InlineData(400, 150, 2000, "300 450 625 -1")]
    [InlineData(400, 150, 600, "300 450 600 600")]
    public void Raises_are_offered_up_to_the_pot(int pot, int toCall, int stack, string options)
    {
        Seat(CashTable, stack, 1000);
        (Pot.Amount, Pot.amountToCall) = (pot, toCall);
        Assert.Equal(options, string.Join(' ', Table[0].Offer.GetRaiseOptions()));
    }

    /// <summary>
    /// Only whole big blinds of 50 are added, up to 5000 chips. From 4330, 13 of the 20 ordered
    /// fit, which makes 4980; a fourteenth would make 5030. A stack already at 5000 gets nothing.
    /// </summary>
    [Theory]
    [InlineData(4330, 20, 4980)]
    [InlineData(1000, 10, 1500)]
    [InlineData(5000, 10, 5000)]
    public void Chips_bought_during_a_hand_come_with_the_next_up_to_the_limit(int stack, int bigBlinds, int expected)
    {
        Seat(CashTable, 1000, stack);
        Table[1].TopUp.bigBlindsToAddNextHand = bigBlinds;
        Table[1].TopUp.AddChipsIfNeeded();
        Assert.Equal(expected, Table[1].ChipStack);
    }

    /// <summary>A busted player who buys in again must not also pay for chips ordered earlier.</summary>
    [Fact]
    public void Whoever_loses_everything_has_no_chips_on_order_any_more()
    {
        Seat(CashTable, 1000, 0);
        Table[1].TopUp.bigBlindsToAddNextHand = 10;
        Table[1].GotBusted();
        Table[1].BustedReset();
        // The new stack is set after the reset, as if the player had bought in again. An order
        // that survived would raise it to 1500.
        Table[1].ChipStack = 1000;
        Table[1].TopUp.AddChipsIfNeeded();
        Assert.Equal(1000, Table[1].ChipStack);
    }

    [Fact]
    public void A_share_of_the_pot_is_taken_from_everyone_in_proportion()
    {
        Seat(CashTable, 1000, 1000, 1000);
        (Table[0].AmountInPot, Table[2].AmountInPot) = (104, 57);
        // A tenth of 104 and of 57 is 10 and 6 in whole chips, so 16 leave the pot of 161 and 145
        // remain.
        Assert.Equal(16, Table.StealPercentageAndAdjustBetsAfterStealing(0.1f, 0));
        Assert.Equal((145, 94, 0, 51), (Pot.Amount, Table[0].AmountInPot, Table[1].AmountInPot, Table[2].AmountInPot));
        // Equal bets must stay equal: a difference of two chips would make a side pot.
        foreach (var player in Table) player.AmountInPot = 206;
        // Five percent of 206 is 10.3, and each bet gives 10. The rest of the total of 30.9 must
        // not be charged to a single player.
        Table.StealPercentageAndAdjustBetsAfterStealing(0.05f, 0);
        Assert.Equal([196, 196, 196], Table.Select(static player => player.AmountInPot));
    }
}
