/*
 * Checks how data tables for cards, abilities, levels and poker tables are replaced while the game
 * runs. One test pulls them from a running service through the whole download; the others hand
 * JSON straight to the parser with Receive. Describe turns the loaded data into one text, so that
 * comparing the text before and after shows any change in it. A correct table must take effect,
 * and one with a mistake must leave that text as it was.
 */
using Faceoff.GameCore.Assets;
using Faceoff.GameCore.Tests.Road;
using Faceoff.Online.Protocol;

namespace Faceoff.GameCore.Tests.Backend;

/// <summary>Loading data tables from the service, with which developers try out other values for cards, abilities and levels.</summary>
public sealed class TuningTests : GameRun, IClassFixture<House>
{
    private readonly House house;

    public TuningTests(House house)
    {
        this.house = house;
        GameAssets.AddTo(World.Resources);
    }

    [Fact]
    public void The_game_s_own_tables_come_back_from_the_service_as_they_were()
    {
        var isTold = false;
        // The dialog is taken as the sign that the pull has ended, as Pull returns before the
        // tables are there.
        NotificationCenter.Hear(NotificationType.UI_ShowModalDialog, _ => isTold = true);
        MachineSettings.Instance.SetString("tablesId", house.Secrets.TablesId);
        MachineSettings.Instance.SetString("tablesPassword", house.Secrets.TablesPassword);
        OnlineServices.Instance.Connect(house.Address, new RefusingAccounts());
        var (before, table) = (Describe(), TableData.GetTable(1));
        GoogleSheetDataPuller.Instance.Pull();
        // Game frames must run in between for the answer to be handled. 3000 tries of 10 ms give
        // the service at least 30 seconds.
        for (var tries = 0; !isTold; tries++)
        {
            Assert.True(tries < 3000, "Nobody sends the tables");
            Thread.Sleep(10);
            Play(1);
        }

        Assert.Equal(before, Describe());
        // Equal text alone would also result from a pull that changed nothing. A different object
        // proves that the table was really replaced.
        Assert.NotSame(table, TableData.GetTable(1));
    }

    [Fact]
    public void A_table_changes_what_it_names_and_nothing_else()
    {
        Receive(
            "CardsData",
            """
            [{"Type":"Tell","Rarity":"Epic","Chance (X)":3.5,"Y":7,"Buy Probability":1,"Shots (Mana)":9,"Weight For Cash Games":0,"Tier":3},
            {"Type":"Persuader","Rarity":"Legendary","Chance (X)":9,"Buy Probability":1,"Shots (Mana)":8,"Weight For Cash Games":1,"Tier":4}]
            """);
        Receive("HeroAbilitiesData", """[{"Type":"Doctor","Shots (Mana)":4,"Hands to Recharge":6,"Works on Preflop":false}]""");
        Receive("XPToLevelUp2", """[{"xp":11},{"xp":"12"}]""");
        var (card, ability) = (CardData.Get(CardType.Tell), HeroAbilityData.Get(Hero.Doctor));
        // The chance of 3.5 ends up as a minDiceValue of 1, while Persuader's 9 is kept. The row
        // says nothing of use before the flop, and that value is expected to be true.
        Assert.Equal((RarityType.Epic, 1, 7, 9, 0, 3, true), (card.rarity, card.minDiceValue, card.y, card.shots, card.weightForCashGames, card.tier, card.canBeUsedPreflop));
        Assert.Equal(9, CardData.Get(CardType.Persuader).minDiceValue);
        Assert.Equal((4, 6, false), (ability.shots, ability.handsToRecharge, ability.canBeUsedInPreflop));
        // Tell is the only Epic card received, so the random draw has one possible result. The sum
        // is 11 + 12 = 23, which also shows that a number in quotes is accepted.
        Assert.Equal((CardType.Tell, 23), (CardData.GetRandomCardForRarity(RarityType.Epic), XPInfoManager.GetTotalXPRequiredToReachNextLevel(2)));
        // No Common card was received, yet the bag for that rarity must still exist.
        Assert.NotNull(CardData.cardsBagWhenBuying[(int)RarityType.Common]);
    }

    /// <summary>
    /// Among the mistakes are a kind named twice (Doctor and doctor count as the same), a weight of
    /// two billion, an object in place of a list, an XP of 0 or of plain words, and an empty list.
    /// </summary>
    [Theory]
    [InlineData("CardsData", """[{"Type":"Tell","Rarity":"Epic","Buy Probability":1,"Shots (Mana)":9,"Weight For Cash Games":2,"Tier":3},{"Type":"Tell"}]""")]
    [InlineData("CardsData", """[{"Type":"Tell","Rarity":"Epic","Buy Probability":2000000000,"Shots (Mana)":9,"Weight For Cash Games":2,"Tier":3}]""")]
    [InlineData("CardsData", """[{"Type":"Tell","Rarity":"Max","Buy Probability":1,"Shots (Mana)":9,"Weight For Cash Games":2,"Tier":3}]""")]
    [InlineData("HeroAbilitiesData", """[{"Type":"Doctor","Shots (Mana)":4,"Hands to Recharge":6},{"Type":"doctor","Shots (Mana)":4,"Hands to Recharge":6}]""")]
    [InlineData("HeroAbilitiesData", """{"Type":"Doctor"}""")]
    [InlineData("XPToLevelUp", """[{"xp":0}]""")]
    [InlineData("XPToLevelUp", """[{"xp":"many"}]""")]
    [InlineData("XPToLevelUp", "[]")]
    [InlineData("AIProfiles", "[{}]")]
    [InlineData("Tables", """[{"Area":0,"TableName":"Nowhere","NumSeats":9,"Type":"CashGame","MinBuyInBigBlinds":1,"MaxBuyInBigBlinds":2,"AntePercentage":0,"Unlocked":1,"XP multiplier":1,"bigBlind":10}]""")]
    [InlineData("Tables", "[{}]")]
    public void A_table_with_a_mistake_changes_nothing(string name, string json)
    {
        var before = Describe();
        Receive(name, json);
        // Exactly one error line is allowed, and it must name the table.
        Assert.StartsWith($"The table {name} is left as it was", Assert.Single(TakeLines(LogLevel.Error)));
        Assert.Equal(before, Describe());
    }

    private static void Receive(string name, string json) => GoogleSheetDataPuller.Instance.ParseDataFromGoogleDoc(TuningTablesForm.GetAllTables, [name], [json]);

    /// <summary>
    /// Covers the cards, all heroes' abilities, the poker tables and the XP total for level 100.
    /// Static data, such as the bags that cards are drawn from, is not part of the text.
    /// </summary>
    private static string Describe() => string.Join(
        '\n', CardData.data.Select(Fields).Concat(Enumerable.Range(0, (int)Hero.MAX).Select(static hero => Fields(HeroAbilityData.Get((Hero)hero))))
            .Concat(TableData.GetAllTableData().Select(Fields)).Append($"{XPInfoManager.GetTotalXPRequiredToReachNextLevel(100)}"));

    /// <summary>
    /// Reads the public instance fields by reflection, so a new field is compared without a change
    /// here, but a property is not. Arrays of int are joined, as their own text would be just the
    /// type name.
    /// </summary>
    private static string Fields(object record) => string.Join(
        ' ', record.GetType().GetFields().Where(static field => !field.IsStatic).Select(field => field.GetValue(record) is int[] list ? string.Join('|', list) : field.GetValue(record)));
}
