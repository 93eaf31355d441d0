/*
 * Checks how rows of text cells become card data and the bags from which random cards are drawn.
 * ParseData needs a row for every kind, so Rows first supplies a plain Common one for each and
 * then adds the test's own lines. A later line for the same kind replaces the earlier one, which
 * lets a test state only the cards that matter to it.
 */
using Faceoff.GameCore.Assets;

namespace Faceoff.GameCore.Tests.Cards;

/// <summary>Tests how the data of each action card, such as its rarity, is read.</summary>
public sealed class CardDataTests : GameRun
{
    public CardDataTests() => GameAssets.AddTo(World.Resources);

    [Fact]
    public void Empty_cells_stand_for_what_a_card_mostly_is()
    {
        // The spaces around Rare and the carriage return after the last cell must be ignored.
        CardData.ParseData(Rows("Tell,2, Rare ,False,,,,3,2,,4,,,1\r"));
        var card = CardData.Get(CardType.Tell);
        Assert.Equal((RarityType.Rare, 1, 0, false, false, 1), (card.rarity, card.minDiceValue, card.y, card.modifiesHoldemCards, card.canBeUsedPreflop, card.tier));
    }

    [Fact]
    public void Packs_hold_each_kind_as_often_as_it_weighs_but_none_that_all_players_own()
    {
        // Brawl weighs 2 and Hotel 1, so three draws empty the bag. Tell weighs 5 but must not
        // appear.
        CardData.ParseData(Rows("Tell,1,Rare,False,,,,3,5,,4,,,1", "Brawl,,Rare,False,,,,3,2,,4,,,1", "Hotel,9,Rare,False,,,,3,1,,4,,,1"));
        // Each pass must give the same three cards, which shows that the bag is filled anew once
        // it is empty. The draws are sorted, as their order is random.
        for (var pass = 0; pass < 3; pass++)
        {
            CardType[] drawn = [.. Enumerable.Range(0, 3).Select(static _ => CardData.GetRandomCardForRarity(RarityType.Rare)).Order()];
            Assert.Equal([CardType.Hotel, CardType.Brawl, CardType.Brawl], drawn);
        }
    }

    [Fact]
    public void What_names_no_kind_is_reported_and_a_missing_kind_stops_the_game()
    {
        CardData.ParseData(Rows("Nonsense,1,Rare,False,,,,3,5,,4,,,1"));
        Assert.Equal(CardType.Tell, CardData.GetCardFromName("tell"));
        // Enum parsing in .NET would accept "7" as a number, so digits must be turned away
        // explicitly. The result is then MAX, which stands for no kind.
        Assert.Equal(CardType.MAX, CardData.GetCardFromName("7"));
        // One error comes from the Nonsense row and one from "7"; "tell" is found in spite of its
        // small letter.
        Assert.Equal(2, TakeLines(LogLevel.Error).Length);
        Assert.Throws<AssertionFailedException>(static () => CardData.ParseData([]));
    }

    /// <summary>Returns valid data for every kind of action card, followed by these lines.</summary>
    private static List<string[]> Rows(params string[] lines) =>
    [
        .. Enum.GetValues<CardType>()[..(int)CardType.MAX].Select(static kind => TextTable.Cells($"{kind},1,Common,False,,,,1,1,,1,,,1")),
        .. lines.Select(TextTable.Cells),
    ];
}
