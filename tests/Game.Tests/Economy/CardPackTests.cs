/*
 * Checks how a card pack turns a random number into a rarity, and that the game's own packs are in
 * order of rarity, chance and price.
 */
using Faceoff.GameCore.Assets;

namespace Faceoff.GameCore.Tests.Economy;

public class CardPackTests : GameRun
{
    public CardPackTests() => GameAssets.AddTo(World.Resources);

    [Fact]
    public void A_pack_holds_its_sure_card_first_and_the_others_by_chance()
    {
        var pack = new CardPackData(RarityType.Epic, RarityType.Rare, 0.5f, 0.2f, 0.05f, 5, 60);
        // A number must be below a limit to win that rarity, and the rarest limit is tried first:
        // 0.04 is below 0.05 and gives Legendary, but 0.05 itself falls through to Epic.
        Assert.Equal(
            [RarityType.Legendary, RarityType.Epic, RarityType.Epic, RarityType.Rare, RarityType.Common],
            new[] { 0.04f, 0.05f, 0.19f, 0.3f, 0.5f }.Select(pack.Draw));
        Assert.Equal((5, RarityType.Rare), (pack.GetRandomCardCategories().Length, pack.GetRandomCardCategories()[0]));
    }

    [Fact]
    public void The_game_s_packs_are_listed_by_rarity_and_rarer_cards_are_worth_more()
    {
        Assert.Equal([RarityType.Common, RarityType.Rare, RarityType.Epic, RarityType.Legendary], CardPackData.Data.Select(static pack => pack.rarity));
        Assert.All(CardPackData.Data, static pack => Assert.True(pack.legendaryPercentage <= pack.epicPercentage && pack.epicPercentage <= pack.rarePercentage));
        // Sorting the prices must change nothing, so a rarer pack never costs less.
        Assert.Equal(CardPackData.Data.Select(static pack => pack.priceInGold).Order(), CardPackData.Data.Select(static pack => pack.priceInGold));
    }
}
