/*
 * Checks the decisions of bots and the estimate of a hand's strength behind them. Deal prepares a
 * bot that has to act before the flop, and Bet plays a hand up to a bet on the flop that the bot
 * must answer. Both set a seed, so that a decision can be repeated, and the tests count folds over
 * many seeds where one decision proves little. A decision is only stored in Mind at first;
 * DoLastDecision and some playing time carry it out.
 */
namespace Holdem.Tests;

/// <summary>What bots think of their cards and do with them.</summary>
public sealed class BotTests : TableRun
{
    [Theory]
    [InlineData("2S 8D", true)]
    [InlineData("3S 3D", false)]
    [InlineData("AS KD", false)]
    public void Two_low_cards_are_given_up_before_the_flop(string cards, bool isGivenUp)
    {
        var folds = 0;
        for (var i = 0; i < 50; i++)
        {
            var bot = Deal(cards, i);
            bot.Mind.DoAIThinking();
            if (bot.Mind.LastActionIsFold) folds++;
        }

        // Low cards must be folded with all 50 seeds. For the other hands it is enough that one
        // seed doesn't fold.
        Assert.Equal(isGivenUp, folds == 50);
    }

    [Fact]
    public void Nobody_folds_what_is_free()
    {
        for (var i = 0; i < 50; i++)
        {
            var bot = Deal(i % 2 == 0 ? "2S 7D" : "JS TD", i);
            // This makes the bot's bet equal to the amount to call, so that it owes nothing and
            // could check.
            bot.amountAddedToPotThisBettingRound = Pot.amountToCall;
            bot.Mind.DoAIThinking();
            Assert.False(bot.Mind.LastActionIsFold);
            bot.Mind.DoLastDecision();
            Play(2);
            Assert.Equal((false, false), (bot.IsFolded, bot.isWaitingForTurn));
        }
    }

    /// <summary>A bluff as high as the pot earns chips if bots fold more than half of the time.</summary>
    [Theory]
    [InlineData(0.5, 0.41)]
    [InlineData(1, 0.5)]
    public void Bets_are_called_often_enough(double partOfPot, double most)
    {
        const int Bets = 800;
        var folds = 0;
        Seat(CashTable, 1, 1);
        Table[1].SetAsBot(Player.BOT_OFFSET_INDEX);
        for (var i = 0; i < Bets; i++)
        {
            // The table is seated once, and Bet sets both stacks anew before each hand, so earlier
            // results don't carry over.
            var bot = Bet(i, partOfPot, stack: 5000);
            if (bot.Mind.LastActionIsFold) folds++;
        }

        // The lower limit matters too: bots that hardly ever fold would fail as well. Of 800 bets,
        // at least 80 must make the bot fold.
        Assert.InRange((double)folds / Bets, 0.1, most);
    }

    /// <summary>A bot with few chips left should usually stay in for a large pot: it can lose no more than these, however high the bet is.</summary>
    [Fact]
    public void Nobody_runs_from_a_pot_for_the_last_chips()
    {
        const int Bets = 200;
        var folds = 0;
        Seat(CashTable, 1, 1);
        Table[1].SetAsBot(Player.BOT_OFFSET_INDEX);
        for (var i = 0; i < Bets; i++)
        {
            // The ante of 12 and the big blind of 50 leave the bot 18 of its 80 chips, against a
            // pot of 124 before the bet.
            if (Bet(i, partOfPot: 1, stack: 80).Mind.LastActionIsFold) folds++;
        }

        Assert.InRange((double)folds / Bets, 0, 0.35);
    }

    /// <summary>With the card that the player has peeked at, the bot would have three of a kind.</summary>
    [Fact]
    public void A_bot_counts_no_card_that_only_the_player_has_looked_under()
    {
        Seat(CashTable, 1000, 1000, 1000, 1000);
        Table[1].SetHoleCards(Card.Create("2S"), Card.Create("2D"));
        var board = Table.getCommunityCards();
        board.Clear();
        foreach (var card in (string[])["AH", "KD", "QC", "2C", "7S"]) board.Add(Card.Create(card));
        for (var i = 0; i < 3; i++) board.TurnCardOver(i, onComplete: null);
        // The first three cards are turned over for everyone. This one is only made visible, and
        // must not count as part of the bot's hand.
        board.getCard(3).IsFaceUp = true;
        Assert.False(Table[1].Mind.LikesItsHand);
    }

    [Fact]
    public void A_bot_makes_room_for_a_human_as_soon_as_it_can()
    {
        var bot = Deal("AS AD", 1);
        // Aces would hardly be folded for their own sake, so the fold shows that the request was
        // obeyed. It must also be cleared afterwards.
        bot.Mind.FoldingAtNextOpportunity = true;
        bot.Mind.DoAIThinking();
        bot.Mind.DoLastDecision();
        Play(2);
        Assert.Equal((true, false), (bot.IsFolded, bot.Mind.FoldingAtNextOpportunity));
    }

    /// <summary>
    /// The last two numbers limit the estimate. More opponents lower it for the same aces. In the
    /// last case the board itself is the best possible hand, and a sure tie counts as 0.
    /// </summary>
    [Theory]
    [InlineData("AS AD", "", 1, 0.5, 1)]
    [InlineData("AS AD", "", 4, 0.2, 0.6)]
    [InlineData("AS AD", "AH AC 9S", 2, 0.5, 1)]
    [InlineData("2S 7D", "AH KC 9S", 2, 0, 0.1)]
    [InlineData("3S 2D", "AH KH QH JH TH", 2, 0, 0)]
    public void The_estimate_follows_the_cards(string holeCards, string open, int opponents, double least, double most)
    {
        var board = Cards(open);
        // Restore below takes five cards, so sixes fill up the board. Only the number of cards in
        // open is passed as face up, and the sixes behind them must not affect the estimate.
        for (var i = 0; i < 5; i++) board.Add(Card.Create("6" + "DCHS"[i % 4]));
        var faceUp = new Hand(isCommunityHand: true);
        faceUp.Restore(Enumerable.Range(0, 5).Select(board.getCard), open.Split(' ', StringSplitOptions.RemoveEmptyEntries).Length, []);
        Assert.InRange(HandEstimate.Of(Cards(holeCards), faceUp, opponents, seed: 9), least, most);
    }

    [Fact]
    public void What_is_shot_off_the_board_makes_no_hand()
    {
        var board = new Hand(isCommunityHand: true);
        var cards = Cards("8S JH 9D 2C 3C");
        board.Restore(Enumerable.Range(0, 5).Select(cards.getCard), 3, []);
        var before = HandEstimate.Of(Cards("JS 7D"), board, opponents: 1, seed: 9);
        // This burns the jack of hearts and the nine, so the bot's pair of jacks is gone and only
        // a high card remains.
        board.getCard(1).isBurnt = board.getCard(2).isBurnt = true;
        var after = HandEstimate.Of(Cards("JS 7D"), board, opponents: 1, seed: 9);
        Assert.True(after < before - 0.1f, $"{before:0.00} with both jacks, {after:0.00} with one");
    }

    /// <summary>Bets on the flop against a bot that has called.</summary>
    private Player Bet(int seed, double partOfPot, int stack)
    {
        var bot = Table[1];
        (Table[0].ChipStack, bot.ChipStack) = (5000, stack);
        StartHand();
        foreach (var player in Table) player.CallOrCheck();
        Play(2);
        EndBettingRound();
        // The player in seat 0 must be the one to bet, whoever would be first on the flop.
        Table.CurrentSeatIndex = 0;
        Table[0].Bet((int)(partOfPot * Pot.Amount), logAction: false);
        bot.SetAsBot(Player.BOT_OFFSET_INDEX);
        bot.Mind.SetSeed(seed);
        // The decision is an enumerator that does nothing until it is advanced. One step is enough
        // for the callers to read LastActionIsFold.
        bot.Mind.MakeADecision().MoveNext();
        return bot;
    }

    private static Hand Cards(string codes)
    {
        var hand = new Hand();
        foreach (var code in codes.Split(' ', StringSplitOptions.RemoveEmptyEntries)) hand.Add(Card.Create(code));
        return hand;
    }

    /// <summary>Gives a bot these cards and the turn. It has to call the big blind.</summary>
    private Player Deal(string cards, int seed)
    {
        Seat(SitAndGoTable, 1000, 1000, 1000, 1000);
        Table[3].SetAsBot(Player.BOT_OFFSET_INDEX);
        Table[3].Mind.SetSeed(seed);
        StartHand();
        // The hole cards are replaced after the deal, which would otherwise overwrite them. Seat 3
        // comes after the big blind in seat 2, so NextPlayer returns the bot.
        Table[3].SetHoleCards(Card.Create(cards[..2]), Card.Create(cards[3..]));
        return NextPlayer();
    }
}
