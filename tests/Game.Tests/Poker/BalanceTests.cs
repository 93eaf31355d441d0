/*
 * Compares the data of tables, bots, cards and heroes with the rules that the game's code relies
 * on. The tests read this data directly and play no hand. Where a flag or an amount belongs to
 * certain kinds only, the check works in both directions: a listed kind must have it and an
 * unlisted kind must not. A new kind of card or hero that needs such a value must therefore be
 * added to the lists here too.
 */
namespace Holdem.Tests;

/// <summary>Checks what the rest of the game expects of the balance tables.</summary>
public sealed class BalanceTests : TableRun
{
    /// <summary>
    /// These kinds, and no others, must have modifiesHoldemCards set. A kind added to only one of
    /// the two places fails the card test below.
    /// </summary>
    private static readonly CardType[] ChangePlayingCards =
    [
        CardType.DirtyTrick, CardType.RopingIn, CardType.BullsEye, CardType.OldTrick, CardType.AceInTheHole, CardType.CrookedDealer,
        CardType.Winchester, CardType.ExplosiveBarrel, CardType.DreamCatcher, CardType.SleightOfHand,
    ];

    /// <summary>
    /// These kinds must have a y above zero, and all others must not.
    /// </summary>
    private static readonly CardType[] ReadTheirAmount =
    [
        CardType.FairPlay, CardType.Snatch, CardType.GatlingGun, CardType.RopingIn, CardType.BullsEye, CardType.Winchester, CardType.Jamoka,
        CardType.Lasso, CardType.Tomahawk, CardType.SleightOfHand, CardType.DreamCatcher, CardType.TarantulaJuice, CardType.GiddyUp,
        CardType.Bandana, CardType.LiquidCourage, CardType.AmmoBelt, CardType.BeanStew, CardType.HopJuice,
    ];

    [Fact]
    public void Each_area_offers_a_cash_game_then_a_tournament()
    {
        // GroupBy keeps the areas in the order in which they first appear, so the next check also
        // covers their order in the data.
        var areas = TableData.GetAllTableData().GroupBy(static table => table.tableArea).ToArray();
        Assert.Equal([0, 1, 2, 3], areas.Select(static area => area.Key));
        Assert.Equal(20, TableData.GetAllTableData().Length);
        foreach (var area in areas)
        {
            // Bots get better cards every five tables, which must be at the start of an area.
            Assert.Equal(Enumerable.Range((area.Key * 5) + 1, 5), area.Select(static table => table.tableNumber));
            // TableAreaRank works out the buy-ins of a whole area from its five tables, and both
            // results must be whole thousands.
            var rank = new TableAreaRank([.. area]);
            Assert.Equal([TableType.CashGame, TableType.SitAndGo], area.Take(2).Select(static table => table.type));
            Assert.All(rank.GetMinMaxBuyins().buyinAmount, static buyin => Assert.Equal(0, buyin % 1000));
            Assert.Equal(0, rank.GetSitAndGoBuyin() % 1000);
        }

        // At least one cash table must seat just two players.
        Assert.Contains(TableData.GetAllTableData(), static table => table is { type: TableType.CashGame, numSeats: 2 });
    }

    [Fact]
    public void Every_table_can_be_played()
    {
        var tables = TableData.GetAllTableData();
        Assert.All(tables, static table =>
        {
            // The smallest table still allows a hand between two players.
            Assert.InRange(table.numSeats, 2, 5);
            Assert.Contains(table.backgroundMusic, (string[])["Outdoors", "SaloonArea", "Riverboat", "Posh"]);
            Assert.NotEmpty(table.tableBackground);
            Assert.True(table.xpMultiplier > 0 && table.unlockedAtLevel > 0);
            if (table.type == TableType.CashGame)
            {
                Assert.True(table.minBuyInBigBlinds > 0 && table.maxBuyInBigBlinds > table.minBuyInBigBlinds);
                Assert.InRange(table.antePercentage, 0f, 0.5f);
                return;
            }

            // Comparing the blinds with their sorted copy proves that they never fall from one
            // level to the next. Equal neighbours would pass.
            Assert.True(table.bigBlinds.Length >= 2 && table.bigBlinds.SequenceEqual(table.bigBlinds.Order()));
            // With a first big blind of 100, for example, each player must start with at least
            // 2000 chips.
            Assert.True(table.sitAndGoStartingChips >= 20 * table.bigBlinds[0]);

            // The second prize covers the buy-in, and the players' buy-ins cover all prizes.
            Assert.True(table.sitAndGoSecondPrize >= table.sitAndGoBuyin && table.sitAndGoFirstPrize > table.sitAndGoSecondPrize);
            Assert.True(table.sitAndGoFirstPrize + table.sitAndGoSecondPrize <= table.sitAndGoBuyin * table.numSeats);
        });
        // A new player at level 1 needs an open table of each type. The area test shows that the
        // first two are a cash game and a tournament.
        Assert.True(tables[0].unlockedAtLevel == 1 && tables[1].unlockedAtLevel == 1);
    }

    [Fact]
    public void Bots_neither_fold_everything_nor_bet_at_every_chance()
    {
        foreach (var style in Enum.GetValues<PlayingStyle>())
        {
            // Fold and Call are percentages for one band of cards, and what they leave of 100 is
            // the share of bets. Fold 30 and Call 35, for example, leave 35 for betting.
            var bands = Enumerable.Range(0, 4).Select(band => BotProfiles.Get(style, band)).ToArray();
            Assert.All(bands, static band => Assert.InRange(band.Fold + band.Call, 50, 100));
            Assert.True(bands[0].Fold <= 75);
            // From band 0 to band 3 a bot may fold equally often or less, but never more.
            Assert.True(bands.Select(static band => band.Fold).SequenceEqual(bands.Select(static band => band.Fold).OrderDescending()));
            // In the last band a bot must bet in a quarter to a half of the cases.
            Assert.InRange(100 - bands[3].Fold - bands[3].Call, 25, 50);
        }
    }

    [Fact]
    public void Every_kind_of_card_has_what_its_rules_read()
    {
        Assert.All(CardData.data, static card =>
        {
            Assert.InRange(card.shots, 0, 10);
            Assert.True(card.minDiceValue is 1 or (>= 2 and <= 9), card.name);
            Assert.True(card.weightForCashGames >= 1, card.name);
            Assert.True(ChangePlayingCards.Contains(card.type) == card.modifiesHoldemCards, card.name);
            // The comparison with zero binds more tightly than the equality, so this reads as:
            // listed exactly if y is above zero.
            Assert.True(ReadTheirAmount.Contains(card.type) == card.y > 0, card.name);
            // checkDealersDeck must cover all the cards that the kind takes. A larger number
            // passes, a smaller one fails.
            Assert.True(card.checkDealersDeck >= CardsDrawn(card), card.name);
            Assert.InRange(card.tier, 1, 4);
        });
        Assert.InRange(CardData.Get(CardType.HopJuice).y, 2, 9);
        Assert.True(CardData.Get(CardType.DreamCatcher).z >= 1);
        // Cards of tier 1 alone must be enough to fill a custom deck.
        Assert.True(CardData.data.Count(static card => card.tier == 1) >= GameConstants.MAXIMUM_ACTION_CARDS_IN_CUSTOM_DECK);
    }

    /// <summary>A card that helps with dice does nothing before the player can own a card that rolls them.</summary>
    [Fact]
    public void What_helps_with_dice_comes_after_the_first_card_that_needs_them()
    {
        // Rows with an empty second column are left out, as the numbers in that column are
        // compared below.
        var cards = TextTable.Load("CardsData").FindAll(static cells => cells[1].Length > 0);
        var first = cards.FindAll(static cells => cells[4].Length > 0).Min(static cells => TextTable.Int(cells[1]));
        var helpers = cards.FindAll(static cells => cells[0] is nameof(CardType.LuckyCharms) or nameof(CardType.BeanStew));
        // The comparison is strict: if the first card with dice has the number 3, a helper with 3
        // fails and one with 4 passes.
        Assert.All(helpers, cells => Assert.True(first < TextTable.Int(cells[1]), cells[0]));
    }

    /// <summary>A snatch gives chips to its owner. A gatling gun only moves them into the pot.</summary>
    [Fact]
    public void A_gatling_gun_takes_more_than_a_snatch() =>
        Assert.True(CardData.Get(CardType.GatlingGun).y > CardData.Get(CardType.Snatch).y);

    [Fact]
    public void New_players_own_a_whole_deck_and_packs_hold_every_rarity()
    {
        // A 1 in the second column marks the cards that a new player owns.
        var own = TextTable.Load("CardsData").Where(static cells => cells[1] == "1").Select(static cells => cells[0]).ToArray();
        Assert.True(own.Length >= GameConstants.MAXIMUM_ACTION_CARDS_IN_CUSTOM_DECK);
        Assert.Contains(nameof(CardType.BullsEye), own);
        // The column may be empty but must not hold other text, because the dice test converts
        // whatever is there to a number.
        Assert.All(TextTable.Load("CardsData"), static cells => Assert.True(cells[1].Length == 0 || int.TryParse(cells[1], out _)));
        // Max only marks the end and is no rarity itself. One random card is drawn for each
        // rarity, so a single run doesn't see all cards.
        for (var rarity = RarityType.Common; rarity < RarityType.Max; rarity++)
        {
            var card = CardData.Get(CardData.GetRandomCardForRarity(rarity));
            Assert.Equal(rarity, card.rarity);
            Assert.DoesNotContain(card.name, own);
        }
    }

    [Fact]
    public void Heroes_who_play_a_card_are_bound_like_it()
    {
        Hero[] changers = [Hero.ScoutMale, Hero.UnionSoldier, Hero.Gunslinger, Hero.Rarivor, Hero.Swindler];
        // The loop covers the heroes from Cowgirl up to, but not including, MAX. A hero added in
        // between is checked too, and must be listed above if its ability changes playing cards.
        for (var hero = Hero.Cowgirl; hero < Hero.MAX; hero++)
        {
            var ability = HeroAbilityData.Get(hero);
            Assert.Equal(changers.Contains(hero), ability.modifiesHoldemCards);
            Assert.InRange(ability.shots, 0, 10);
            Assert.True(ability.handsToRecharge >= 1);
        }
    }

    /// <summary>
    /// Says how many cards a kind takes from the deck, using the field in which that kind keeps the
    /// number. A sleight of hand needs two for each point of y, so a y of 2 makes 4. Kinds not
    /// named here count as drawing none.
    /// </summary>
    private static int CardsDrawn(CardData card) => card.type switch
    {
        CardType.SleightOfHand => 2 * card.y,
        CardType.RopingIn or CardType.BullsEye or CardType.Winchester => card.y,
        CardType.DreamCatcher => card.z,
        CardType.AceInTheHole or CardType.CrookedDealer => 1,
        _ => 0,
    };
}
