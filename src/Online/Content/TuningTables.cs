using System.Globalization;

namespace Faceoff.Online.Content;

/// <summary>The tables that ship with the game, read from the same files.</summary>
public sealed class TuningTables(string folder)
{
    /// <summary>A table's rows of cells, the header first; none when the game ships no such table.</summary>
    public List<string[]>? Rows(string table)
    {
        var file = Path.Combine(folder, table + ".csv");
        return File.Exists(file) ? File.ReadAllText(file).TrimEnd().Split('\n').Select(line => line.Split(',', StringSplitOptions.TrimEntries)).ToList() : null;
    }

    public List<CardKind> Cards()
    {
        const string table = "CardsData";
        var rows = Rows(table) ?? throw new ContentException(Path.Combine(folder, table), 0, "the table is missing.");
        var cards = new List<CardKind>();
        for (var line = 1; line < rows.Count; line++)
        {
            if (rows[line] is not [var name, var level, var rarityName, ..] || !Enum.TryParse<Rarity>(rarityName, out var rarity))
                throw new ContentException(Path.Combine(folder, table), line + 1, "a card needs a name, an unlock level and a rarity.");
            cards.Add(new CardKind(name, rarity, int.TryParse(level, CultureInfo.InvariantCulture, out var number) ? number : 0));
        }

        return cards;
    }
}
