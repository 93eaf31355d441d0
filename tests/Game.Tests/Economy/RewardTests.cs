/*
 * Checks how the server's short texts become rewards and ranks, and how these are told in the
 * chosen language. Each test adds the game's assets and sets a language before it asks for any
 * text.
 */
using System.Text;
using Faceoff.GameCore.Assets;

namespace Faceoff.GameCore.Tests.Economy;

public class RewardTests : GameRun
{
    [Fact]
    public void Rewards_are_read_from_the_servers_short_form_and_told_in_words()
    {
        GameAssets.AddTo(World.Resources);
        LanguageManager.SetLanguage("English", false);
        // Underscores part the rewards, a dash leads to the rarity, and upper or lower case makes
        // no difference. A missing number counts as 0, so "Gold" becomes 0 gold.
        var rewards = Reward.ParseMultiple("2sack-rare_1500chips_100XP-Epic_Gold_1Card-Epic_1Hero");
        Assert.Equal(
            [
                new(2, RewardType.Sack, RarityType.Rare), new(1500, RewardType.Chips), new(100, RewardType.XP), new(0, RewardType.Gold),
                new(1, RewardType.Card, RarityType.Epic), new(1, RewardType.Hero),
            ],
            rewards);
        Assert.Equal(["2 rare sacks", "1,500 chips", "100 XP", "0 gold", "1 epic card", "1 hero"], rewards.Select(static reward => reward.GetDescription()));
        // An empty text, an unknown type and an unknown rarity are all refused rather than
        // skipped.
        Assert.All(["", "5Horses", "1Sack-Shiny"], static text => Assert.Throws<FormatException>(() => Reward.ParseMultiple(text)));
    }

    [Fact]
    public void Whoever_has_all_cards_of_a_kind_is_told_of_the_gold_in_their_place()
    {
        GameAssets.AddTo(World.Resources);
        LanguageManager.SetLanguage("English", false);
        // With each card before MAX unlocked, no legendary card is left to give, so its place is
        // taken by gold.
        foreach (var kind in Enum.GetValues<CardType>()[..(int)CardType.MAX]) PlayerData.unlockCardsManager.AddUnlockedCard(kind);
        Assert.Equal("140 gold", new Reward(1, RewardType.Card, RarityType.Legendary).GetDescription());
    }

    [Theory]
    [InlineData("English", "2nd to 3rd", "11th")]
    [InlineData("Italian", "2o al 3o", "11o")]
    public void Ranks_are_told_as_the_language_has_them(string language, string range, string eleventh)
    {
        GameAssets.AddTo(World.Resources);
        LanguageManager.SetLanguage(language, false);
        var text = new StringBuilder();
        LeaderboardRewards.AppendRewardGroup(text, new LeaderboardRewards("2_3-20Gold").Groups[0], ", ");
        Assert.Contains($"]{range}[", text.ToString(), StringComparison.Ordinal);
        // Eleven is the exception in English, where the last digit alone would give "11st".
        Assert.Equal(eleventh, LeaderboardsManagerNotifications.GetOrdinalNumber(11));
    }
}
