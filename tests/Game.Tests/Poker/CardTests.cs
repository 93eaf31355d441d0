/*
 * Checks single cards without a table: their codes, names and sprites, how they compare, and when
 * they notify or thaw. Cards are made from a code of rank and suit, and the tests then change one
 * property and look at the effect.
 */
using Faceoff.GameCore.Tests;

namespace Holdem.Tests;

/// <summary>What a playing card is called, shows and compares like.</summary>
public sealed class CardTests : GameRun
{
    private int updates;

    /// <summary>
    /// A sprite name joins the number of the suit and that of the rank, in which an ace counts 14.
    /// </summary>
    [Theory]
    [InlineData("AS", "Ace of Spades", "4-14")]
    [InlineData("TD", "10 of Diamonds", "1-10")]
    [InlineData("9C", "9 of Clubs", "2-9")]
    [InlineData("JH", "Jack of Hearts", "3-11")]
    public void A_code_makes_a_card_and_back(string code, string name, string sprite)
    {
        var card = Card.Create(code);
        Assert.Equal(code, card.ToShortString());
        Assert.Equal(name, card.ToString());
        Assert.Equal("cardBg", card.GetSpriteName());
        card.IsFaceUp = true;
        Assert.Equal(sprite, card.GetSpriteName());
    }

    [Fact]
    public void Ranks_compare_and_suits_tell_cards_apart()
    {
        var spades = Card.Create("AS");
        var hearts = Card.Create("AH");
        Assert.True(spades == hearts && !spades.IsSameAsCard(hearts));
        Assert.True(Card.Create("KS") < hearts);
        // The refused calls must leave the card as it was, which the last line checks.
        Assert.Throws<ArgumentOutOfRangeException>(() => spades.SetCard(15, 1));
        Assert.Throws<ArgumentOutOfRangeException>(() => spades.SetCard(14, 5));
        Assert.Equal("AS", spades.ToShortString());
    }

    [Fact]
    public void Turning_a_card_tells_the_views_once()
    {
        NotificationCenter.AddListener(CountUpdate, NotificationType.UpdateCards);
        var card = Card.Create("AS");
        // A new card is already face down, so this changes nothing and must not notify.
        card.IsFaceUp = false;
        Assert.Equal(0, updates);
        card.IsFaceUp = true;
        card.IsFaceUp = true;
        Assert.Equal(1, updates);
    }

    [Fact]
    public void A_frozen_card_thaws_when_it_comes_to_a_seat()
    {
        // Seat -1 keeps the card frozen; only a real seat thaws it.
        var card = new Card(Rank.ACE, Suit.SPADES) { IsFrozen = true, LocalSeatIndex = -1 };
        Assert.True(card.IsFrozen);
        card.LocalSeatIndex = 2;
        Assert.False(card.IsFrozen);
    }

    private void CountUpdate(Notification note) => updates++;
}
