/*
 * Turns comma-separated files from one folder into rows of trimmed cells, and two of these tables
 * into typed lists of cards and card packs. Cards and CardPacks get their rows through Needed,
 * which turns the null that Rows returns for a missing file into an exception. Both skip the
 * header and stop at the first row that they can't read. Nothing is cached: each call reads the
 * file again.
 */
using System.Globalization;

namespace Faceoff.Online.Content;

/// <summary>Reads the tables with the game's balance values, from the same files as the game.</summary>
public sealed class TuningTables(string folder)
{
    /// <summary>Returns the rows of a table, the header first; null if the game has no such table.</summary>
    public List<string[]>? Rows(string table)
    {
        var file = Path.Combine(folder, table + ".csv");
        // TrimEnd keeps a final line break from adding an empty row, and TrimEntries also removes
        // the carriage return of Windows line ends. Quotes have no meaning here: a comma always
        // ends a cell.
        return File.Exists(file) ? File.ReadAllText(file).TrimEnd().Split('\n').Select(line => line.Split(',', StringSplitOptions.TrimEntries)).ToList() : null;
    }

    /// <summary>Returns the rows of a table. Throws an exception if the table is missing.</summary>
    public List<string[]> Needed(string table) => Rows(table) ?? throw new ContentException(Path.Combine(folder, table), 0, "the table is missing.");

    public List<CardKind> Cards()
    {
        const string table = "CardsData";
        var rows = Needed(table);
        var cards = new List<CardKind>();
        for (var line = 1; line < rows.Count; line++)
        {
            if (rows[line] is not [var name, var level, var rarityName, _, _, _, _, _, var buyProbability, ..]
                || !Enum.TryParse<Rarity>(rarityName, out var rarity) || !byte.TryParse(buyProbability, CultureInfo.InvariantCulture, out var times))
                throw new ContentException(Path.Combine(folder, table), line + 1, "a card needs a name, an unlock level, a rarity and a buy probability from 0 to 255.");
            // An unlock level that isn't a number doesn't fail the row, but counts as 0.
            cards.Add(new CardKind(name, rarity, int.TryParse(level, CultureInfo.InvariantCulture, out var number) ? number : 0, times));
        }

        // Cards with 0 in TimesInBag stay in the list, but don't count here: a rarity that has
        // only such cards is refused.
        if (Enum.GetValues<Rarity>().Except(from card in cards where card.TimesInBag > 0 select card.Rarity).Any())
            throw new ContentException(Path.Combine(folder, table), 1, "packs need a card of each rarity that players don't own from the first level on.");
        return cards;
    }

    /// <summary>One pack for each rarity, Common first.</summary>
    public List<CardPack> CardPacks()
    {
        const string table = "CardPackData";
        var rows = Needed(table);
        var packs = new List<CardPack>();
        for (var line = 1; line < rows.Count; line++)
        {
            // The rarity's enum value must equal the number of packs read so far, so the list can
            // be indexed by rarity: Rare (1) is accepted only as the second pack.
            if (Read(rows[line]) is not { } pack || (int)pack.Rarity != packs.Count)
                throw new ContentException(Path.Combine(folder, table), line + 1, "a pack needs its rarity, Common first, that of its sure card, three chances, the number of cards and their worth.");
            packs.Add(pack);
        }

        return packs;

        // Returns null unless there are exactly seven readable cells. An empty cell for the sure
        // card means Common.
        static CardPack? Read(string[] cells) =>
            cells is [var rarity, var forSure, var rare, var epic, var legendary, var cards, var gold]
            && Enum.TryParse<Rarity>(rarity, out var own) && Enum.TryParse<Rarity>(forSure.Length == 0 ? nameof(Rarity.Common) : forSure, out var first)
            && Number(rare, out var rareChance) && Number(epic, out var epicChance) && Number(legendary, out var legendaryChance)
            && int.TryParse(cards, CultureInfo.InvariantCulture, out var count) && int.TryParse(gold, CultureInfo.InvariantCulture, out var worth) && count > 0 && worth > 0
                ? new(own, first, rareChance, epicChance, legendaryChance, count, worth)
                : null;

        static bool Number(string text, out double number) => double.TryParse(text, CultureInfo.InvariantCulture, out number);
    }
}
