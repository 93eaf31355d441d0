/*
 * Checks two ways of ranking a hand against each other and against known figures. HandCombination
 * picks the best five cards and gives them a title and a list of values, while HandStrength turns
 * a CardSet into one comparable number. Packed converts the list into the form of that number, so
 * that random hands can be compared. The last tests check the winning chances that WinChance
 * computes from hole cards, a board and opponents. Cards and Set build the input from short codes
 * such as "AS KD".
 */
using Faceoff.GameCore.Assets;
using Faceoff.GameCore.Tests;

namespace Holdem.Tests;

/// <summary>Which hand is best, what it is called, and that <see cref="HandStrength"/> ranks hands in the same way.</summary>
public sealed class HandCombinationTests : GameRun
{
    public HandCombinationTests() => GameAssets.AddTo(World.Resources);

    /// <summary>
    /// The value starts with the category, from 1 for a high card to 10 for a royal flush, followed
    /// by the ranks that decide, with the ace as 14. Nines full of fives are 7, 9, 5. In a straight
    /// from ace to five the ace counts low, so the value is 5, 5 and the ace comes last.
    /// </summary>
    [Theory]
    [InlineData("AS KD QH JC 9C 3D 2S", "ASKDQHJC9C", "Ace High", "Carta alta: asso", 1, 14, 13, 12, 11, 9)]
    [InlineData("9D KS 4H KD 2C 7S 3H", "KSKD9D7S4H", "Pair of Kings, 9 kicker", "Coppia di re, kicker 9", 2, 13, 9, 7, 4)]
    [InlineData("KS KD QH QC JH JS 2D", "KSKDQHQCJH", "Two Pair: Kings over Queens, Jack kicker", "Doppia coppia: re e donne, kicker fante", 3, 13, 12, 11)]
    [InlineData("4S 4H 4D AC KD 9S 2H", "4S4H4DACKD", "Three 4s, Ace kicker", "Tris di 4, kicker asso", 4, 4, 14, 13)]
    [InlineData("2D AS 3H 5C 4D KS KH", "5C4D3H2DAS", "5 High Straight", "Scala al 5", 5, 5)]
    [InlineData("AS KD QH JC TC 3D 3S", "ASKDQHJCTC", "Ace High Straight", "Scala all'asso", 5, 14)]
    [InlineData("2H 9H 4H KH 7H JH AH", "AHKHJH9H7H", "Ace High Flush", "Colore all'asso", 6, 14, 13, 11, 9, 7)]
    [InlineData("9S 5H 9D 5C 9C 5D 2H", "9S9D9C5H5C", "9s Full of 5s", "Full di 9 e 5", 7, 9, 5)]
    [InlineData("8S 8H 8D 8C AH AD AC", "8S8H8D8CAH", "Quad 8s, Ace kicker", "Poker di 8, kicker asso", 8, 8, 14)]
    [InlineData("AC 2H 4H AH 5H 3H KS", "5H4H3H2HAH", "5 High Straight Flush", "Scala colore al 5", 9, 5)]
    [InlineData("KD QS QD JS TS 9S 8S", "QSJSTS9S8S", "Queen High Straight Flush", "Scala colore alla donna", 9, 12)]
    [InlineData("AC KC AD KD QD JD TD", "ADKDQDJDTD", "Royal Flush", "Scala reale", 10)]
    public void The_best_five_cards_are_found_named_and_valued(string cards, string best, string name, string italian, params int[] value)
    {
        var hand = HandCombination.getBestHand(Cards(cards));
        Assert.Equal(best, hand.ToShortString());
        // Select is lazy, so each title is read right after its language has been chosen and
        // before the next one is.
        Assert.Equal([name, italian], new[] { "English", "Italian" }.Select(language =>
        {
            World.Localisation.Select(language);
            return hand.Title;
        }));
        Assert.Equal(value, hand.getValue());
    }

    /// <summary>The title must name the kicker that decides.</summary>
    [Theory]
    [InlineData("KD 9D", "Pair of 6s, Ace kicker, then King", "TD 9H")]
    [InlineData("KD 9D", "Pair of 6s, Ace kicker, then King, 9", "TD 9H", "KH TC")]
    [InlineData("KD 9D", "Pair of 6s, Ace kicker", "KH 9H", "AD KS")]
    public void Hands_of_one_name_are_told_apart(string own, string title, params string[] others)
    {
        const string Board = " 5H 6D 6C AH 8S";
        World.Localisation.Select("English");
        // Own cards and board make 6 6 A K 9. Against T 9 the king decides, so the title goes as
        // far as the king. K T ties on the king and wins by its ten, so the 9 is named, too. An
        // equal hand or one of another category, such as aces and sixes, adds no kicker.
        Assert.Equal(title, HandCombination.getBestHand(Cards(own + Board)).TitleAmong(others.Select(static cards => HandCombination.getBestHand(Cards(cards + Board)))));
    }

    [Fact]
    public void Four_cards_are_no_hand_and_lose_to_any()
    {
        var four = Cards("AS AD AH AC");
        // With fewer than five cards the same object comes back, not a new hand.
        Assert.Same(four, HandCombination.getBestHand(four));
        Assert.Equal("", four.ToString());
        Assert.Equal(0, four.TotalActualCardsInHand);
        Assert.True(four < HandCombination.getBestHand(Cards("7S 5D 4H 3C 2C")));
    }

    /// <summary>
    /// The operator must compare values: these are two separate objects with equal ranks in
    /// different suits.
    /// </summary>
    [Fact]
    public void Suits_do_not_break_ties() =>
        Assert.True(HandCombination.getBestHand(Cards("AS KD QH JC 9C")) == HandCombination.getBestHand(Cards("AD KS QC JH 9D")));

    [Fact]
    public void Only_the_boards_revealed_cards_count()
    {
        var board = new Hand(Cards("AS KD QH JC 9C"), isCommunityHand: true);
        Assert.Equal(0, board.CountInUse);
        // The five board cards are still face down and add nothing. The two hole cards count
        // although they are face down as well, because their hand is not a community hand.
        Assert.Equal(2, (Cards("2S 3S") + board).CountInUse);
    }

    /// <summary>Counts all possible hands of five cards by category.</summary>
    [Fact]
    public void All_five_card_hands_fall_into_the_known_counts()
    {
        var cards = Array.ConvertAll(new Deck().Cards.ToArray(), CardSet.Of);
        var counts = new int[HandCombination.ROYAL_FLUSH];
        var royals = 0;
        // Each index stays below the one before it, so each of the 2,598,960 hands comes up once
        // and not in several orders.
        for (var a = 0; a < 52; a++)
            for (var b = 0; b < a; b++)
                for (var c = 0; c < b; c++)
                    for (var d = 0; d < c; d++)
                        for (var e = 0; e < d; e++)
                        {
                            var strength = HandStrength.Of(cards[a] + cards[b] + cards[c] + cards[d] + cards[e]);
                            // The category is in the bits from 20 up, and the ranks that decide
                            // follow in groups of four bits.
                            counts[strength >> 20]++;
                            // Here a royal flush is a straight flush, category 9, with the ace
                            // (14, hexadecimal E) on top. The 40 counted below therefore include
                            // the 4 royals.
                            if (strength == 0x9E0000) royals++;
                        }

        Assert.Equal([0, 1302540, 1098240, 123552, 54912, 10200, 5108, 3744, 624, 40], counts);
        Assert.Equal(4, royals);
    }

    /// <summary>Compares the strength of seven cards with that of their best five, and with <see cref="HandCombination"/>.</summary>
    [Fact]
    public void Random_sevens_equal_the_best_of_their_fives_and_the_chosen_hand()
    {
        var random = new SeededRandom(7);
        var deck = new Deck();
        for (var trial = 0; trial < 100_000; trial++)
        {
            // The cards are read without being dealt, so the deck stays complete for the next
            // shuffle. The fixed seed makes a failure repeatable.
            deck.Shuffle(random);
            var hand = new Hand();
            var cards = default(CardSet);
            for (var i = 0; i < 7; i++)
            {
                hand.Add(deck.Cards[i]);
                cards += CardSet.Of(deck.Cards[i]);
            }

            var strength = HandStrength.Of(cards);
            var best = 0u;
            // Leaving out each pair of the seven cards once gives all 21 hands of five.
            for (var a = 0; a < 7; a++)
                for (var b = 0; b < a; b++)
                {
                    best = Math.Max(best, HandStrength.Of(cards - CardSet.Of(deck.Cards[a]) - CardSet.Of(deck.Cards[b])));
                }

            Assert.Equal(best, strength);
            // Only each tenth trial is checked against HandCombination, which makes 10,000
            // comparisons.
            if (trial % 10 == 0) Assert.Equal(strength, Packed(HandCombination.getBestHandEfficiently(hand).getValue()));
        }
    }

    [Fact]
    public void More_than_two_hole_cards_still_make_one_hand()
    {
        // Four twos beat the full house of aces and kings, and of the other cards only the
        // highest, an ace, counts: 8, 2, 14, or 0x82E000 when packed.
        Assert.Equal([8, 2, 14], HandCombination.getBestHand(Cards("2S 2H 2D 2C AS AH AD KS KH")).getValue());
        Assert.Equal(0x82E000u, HandStrength.Of(Set("2S 2H 2D 2C AS AH AD KS KH")));
        Assert.Equal(0x9D0000u, HandStrength.Of(Set("2S 3S 5S KS QS JS TS 9S 7S 7D")));
        // Two cards make no hand and get 0, which is below all real categories.
        Assert.Equal(0u, HandStrength.Of(Set("AS AD")));
    }

    /// <summary>The figures for random opponents are well known.</summary>
    [Theory]
    [InlineData("AS AH", "", 1, 0.85)]
    [InlineData("AS AH", "", 4, 0.56)]
    [InlineData("2S 7H", "", 1, 0.35)]
    [InlineData("AS KS", "QS JS TS", 4, 1)]
    [InlineData("2S 3H", "AD KD QD JD TD", 3, 0.25)]
    public void The_chance_to_win_is_that_of_the_books(string own, string board, int opponents, double expected) =>
        Assert.Equal(expected, WinChance.Of(Cards(own), Cards(board), [.. Enumerable.Repeat(new Hand(), opponents)]), 0.03);

    /// <summary>Three kings against a possible flush.</summary>
    [Theory]
    [InlineData("", "", "", 0.975)]
    [InlineData("AS", "", "", 0.905)]
    [InlineData("AS 9S", "", "", 0.745)]
    [InlineData("AS 9S", "4S", "", 0.215)]
    [InlineData("AS 9S", "", "4S 5S 6S", 0.83)]
    public void What_a_card_has_shown_counts_as_well(string opponent, string toCome, string folded, double expected)
    {
        var board = new Hand(isCommunityHand: true);
        foreach (var part in (Hand[])[Cards("KD 7S 2S"), Cards(toCome, isSeen: true), Cards("3S")]) board.Add(part);
        // Only the flop is turned over here. A card in toCome is already face up and thus known,
        // while the 3S stays face down and must not influence the chance, although it would
        // complete the flush.
        for (var i = 0; i < 3; i++) board.TurnCardOver(i, onComplete: null);
        // Face-up cards of opponents and folded hands count as known. Three spades among the
        // folded cards leave fewer for the flush, which raises the chance from 0.745 to 0.83.
        Assert.Equal(expected, WinChance.Of(Cards("KS KH"), board, [Cards(opponent, isSeen: true)], Cards(folded, isSeen: true)), 0.02);
    }

    private static Hand Cards(string codes, bool isSeen = false)
    {
        var hand = new Hand();
        foreach (var code in codes.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            hand.Add(Card.Create(code));
            // The card just added is the last one in use, so it must be added before its side is
            // set.
            hand.getCard(hand.CountInUse - 1).IsFaceUp = isSeen;
        }

        return hand;
    }

    /// <summary>
    /// Unlike Cards, this keeps empty entries, so it needs at least one code and single spaces
    /// between codes.
    /// </summary>
    private static CardSet Set(string codes) =>
        codes.Split(' ').Aggregate(default(CardSet), static (set, code) => set + CardSet.Of(Card.Create(code)));

    /// <summary>
    /// Puts up to six values into four bits each, the first one highest, and fills up with zeros:
    /// [8, 2, 14] becomes 0x82E000. Missing ranks must be filled in, or the category would not end
    /// up in the top group.
    /// </summary>
    private static uint Packed(List<int> value)
    {
        var packed = 0u;
        for (var i = 0; i < 6; i++) packed = (packed << 4) | (uint)(i < value.Count ? value[i] : 0);
        return packed;
    }
}
