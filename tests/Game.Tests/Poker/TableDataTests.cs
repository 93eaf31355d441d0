/*
 * Checks how table rows are parsed from comma-separated text and from JSON, and which rows are
 * refused. The constructor registers the asset folder before each test, since xUnit creates a new
 * instance for each one. Tests of the whole catalogue then go through TableData's static methods,
 * while the row test builds single tables directly.
 */
using Faceoff.GameCore.Tests;

namespace Holdem.Tests;

/// <summary>How the catalogue of tables is read and changed.</summary>
public sealed class TableDataTests : GameRun
{
    public TableDataTests() => World.Resources.AddFolder(Path.Combine(AppContext.BaseDirectory, "Assets"));

    [Fact]
    public void A_row_is_read_by_its_type()
    {
        // The sevens fill columns that only a tournament uses, so they must be read as 0. The
        // spaces and the carriage return check that the last two columns are trimmed.
        var cash = new TableData("1,Any,5,CashGame,YES,20,100,0.25,chips,7,7,3,1.5,40,7,7, bg_posh , Posh\r");
        Assert.True(cash.hasActionCards && !cash.useChipsToBuyIn);
        Assert.Equal((20, 100, 0.25f, 0, 0), (cash.minBuyInBigBlinds, cash.maxBuyInBigBlinds, cash.antePercentage, cash.sitAndGoBuyin, cash.sitAndGoFirstPrize));
        Assert.Equal(("bg_posh", "Posh"), (cash.tableBackground, cash.backgroundMusic));
        var sitAndGo = new TableData("1,Any,5,SitAndGo,y,20,100,0.25,Chips,1000,2000,3,1.5,40|80|160,3000,1000,bg_posh,Posh");
        Assert.True(!sitAndGo.hasActionCards && sitAndGo.useChipsToBuyIn);
        Assert.Equal((0, 0, 0f, 1000, 3000), (sitAndGo.minBuyInBigBlinds, sitAndGo.maxBuyInBigBlinds, sitAndGo.antePercentage, sitAndGo.sitAndGoBuyin, sitAndGo.sitAndGoFirstPrize));
        Assert.Equal([40, 80, 160], sitAndGo.bigBlinds);
    }

    /// <summary>
    /// A half is dropped: (1000 + 2001) / 2 = 1500.5 gives 1500, and (0 + 1) / 2 gives 0.
    /// </summary>
    [Theory]
    [InlineData(1000, 2001, 1500)]
    [InlineData(0, 1, 0)]
    public void The_middle_buy_in_lies_between_the_others(int min, int max, int middle) =>
        Assert.Equal([min, middle, max], new MinMaxBuyinData(min, max).buyinAmount);

    /// <summary>The PLAY menu finds a cash table by the buy-in that the player chooses, so each table must accept one of the offered buy-ins.</summary>
    [Fact]
    public void Every_cash_table_takes_a_stake_that_its_area_offers()
    {
        Assert.All(TableData.GetAllTableData().GroupBy(static table => table.tableArea), static area =>
        {
            // The stakes are computed from all tables of the area, tournaments included, but only
            // cash tables have to accept one.
            var stakes = new TableAreaRank([.. area]).GetMinMaxBuyins().buyinAmount;
            Assert.All(area.Where(static table => table.type == TableType.CashGame), table => Assert.Contains(stakes, stake => stake >= table.MinBuyIn && stake <= table.MaxBuyIn));
        });
    }

    [Fact]
    public void The_tuning_sheet_replaces_the_first_rows()
    {
        // Fetched before the update, so that the last assertion can show that two rows leave the
        // third table object in place.
        var third = TableData.GetTable(3);
        const string row = """{"Area":0,"TableName":"New","NumSeats":3,"Type":"CashGame","HasActionCards":"yes","MinBuyInBigBlinds":1,"MaxBuyInBigBlinds":2,"AntePercentage":0.5,"CurrencyForBuyin":"Chips","Unlocked":4,"XP multiplier":"1.5","bigBlind":"10|20","Background":"bg_posh","backgroundSound":"Posh"}""";
        TableData.UpdateTablesDataFromGoogle($"[{row},{row}]");
        // Both rows are identical, so table number 2 can only come from the row's position.
        Assert.Equal(("New", 2, 0.5f, 1.5f), (TableData.GetTable(2).tableName, TableData.GetTable(2).tableNumber, TableData.GetTable(2).antePercentage, TableData.GetTable(2).xpMultiplier));
        Assert.Same(third, TableData.GetTable(3));
    }

    /// <summary>A tournament whose blinds can't rise would fail in a later hand.</summary>
    [Theory]
    [InlineData("100|200", true)]
    [InlineData("100", false)]
    [InlineData("100|200|150", false)]
    public void A_tournament_is_played_only_if_its_blinds_can_rise(string blinds, bool isPlayable)
    {
        // Only the blinds vary: "100" has no second step, and "100|200|150" falls at its last one,
        // so both must end in a FormatException.
        var rows = $$"""[{"Area":0,"TableName":"New","NumSeats":3,"Type":"SitAndGo","CurrencyForBuyin":"Chips","SitAndGoPrice":100,"SitAndGoChips":2000,"SitAndGo1stPrize":200,"SitAndGo2ndPrize":100,"Unlocked":4,"XP multiplier":"1.5","bigBlind":"{{blinds}}","Background":"bg_posh","backgroundSound":"Posh"}]""";
        var refusal = Record.Exception(() => TableData.UpdateTablesDataFromGoogle(rows));
        Assert.Equal(isPlayable ? null : typeof(FormatException), refusal?.GetType());
    }
}
