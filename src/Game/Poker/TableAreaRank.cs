namespace Holdem;

/// <summary>A table area in the menu. Its first table is a cash game, and its second one a Sit&amp;Go.</summary>
public sealed class TableAreaRank(IReadOnlyList<TableData> tables)
{
    public readonly int area = tables[0].tableArea;
    public readonly string areaName = tables[0].backgroundMusic;
    public readonly TableDataAtArea[] tableDataAtArea = [.. tables.Take(3).Select(static table => new TableDataAtArea(table))];

    public MinMaxBuyinData GetMinMaxBuyins() => tableDataAtArea[0].minMaxBuyin!;

    public int GetSitAndGoBuyin() => tableDataAtArea[1].sitAndGoBuyin;
}
