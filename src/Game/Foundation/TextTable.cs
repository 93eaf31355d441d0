using System.Globalization;

namespace Faceoff.GameCore.Foundation;

/// <summary>Reads the game's balance tables: plain lines of cells with commas between them, the first of which names the columns.</summary>
public static class TextTable
{
    /// <summary>The rows of a table among the game's data files, their cells without surrounding blanks.</summary>
    public static List<string[]> Load(string name) => Parse(World.Current.Resources.Text("Data/" + name) ?? "");

    public static List<string[]> Parse(string text) =>
        [.. text.Split('\n').Skip(1).Where(static line => !string.IsNullOrWhiteSpace(line)).Select(Cells)];

    public static string[] Cells(string line) => line.Split(',', StringSplitOptions.TrimEntries);

    public static int Int(string cell) => int.Parse(cell, CultureInfo.InvariantCulture);

    public static float Float(string cell) => float.Parse(cell, CultureInfo.InvariantCulture);
}
