using System.Globalization;

namespace Faceoff.GameCore.Foundation;

/// <summary>
/// Reads the game's data tables, such as those of cards and levels: text files with commas between the cells. The first line names the columns.
/// </summary>
public static class TextTable
{
    /// <summary>Returns the rows of one of the game's data files, without blanks around the cells.</summary>
    /// <exception cref="FormatException">A row doesn't fit the columns.</exception>
    public static List<string[]> Load(string name)
    {
        var text = World.Current.Resources.Text("Data/" + name) ?? "";
        var (rows, columns) = (Parse(text), Cells(text.Split('\n')[0]).Length);
        if (rows.Find(cells => cells.Length != columns) is { } odd)
            throw new FormatException($"Data/{name}.csv: the row '{odd[0]}' has {odd.Length} cells, not {columns}");
        return rows;
    }

    public static List<string[]> Parse(string text) =>
        [.. text.Split('\n').Skip(1).Where(static line => !string.IsNullOrWhiteSpace(line)).Select(Cells)];

    public static string[] Cells(string line) => line.Split(',', StringSplitOptions.TrimEntries);

    public static int Int(string cell) => int.Parse(cell, CultureInfo.InvariantCulture);

    public static float Float(string cell) => float.Parse(cell, CultureInfo.InvariantCulture);
}
