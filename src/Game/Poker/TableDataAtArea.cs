namespace Holdem;

/// <summary>The data that the menu shows of one table of an area.</summary>
public sealed class TableDataAtArea
{
    public readonly TableType tableType;
    public readonly int bigBlind;
    public readonly MinMaxBuyinData? minMaxBuyin;
    public readonly int sitAndGoBuyin;

    public TableDataAtArea(TableData table)
    {
        tableType = table.type;
        bigBlind = table.bigBlinds[0];
        if (table.type == TableType.SitAndGo) sitAndGoBuyin = table.sitAndGoBuyin;
        else minMaxBuyin = new(table.MinBuyIn, table.MaxBuyIn);
    }
}
