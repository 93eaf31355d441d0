using System.Globalization;
using System.Text.Json;

namespace Holdem;

/// <summary>One table of the catalogue: its area, type, stakes and prizes.</summary>
public sealed class TableData
{
    /// <summary>The names of the areas' pictures, by area number.</summary>
    public static readonly string[] areaThumbnailImagesNames = ["Outdoor", "Saloon", "Boat", "Posh"];

    /// <summary>The number of seats that fit on the screen.</summary>
    private const int Seats = 5;

    /// <summary>The most chips for a buy-in, starting stack or blind: five such stacks must fit into an int.</summary>
    private const int MostChips = int.MaxValue / Seats;

    private static readonly string[] Columns =
    [
        "Area", "TableName", "NumSeats", "Type", "HasActionCards", "MinBuyInBigBlinds", "MaxBuyInBigBlinds", "AntePercentage", "CurrencyForBuyin",
        "SitAndGoPrice", "SitAndGoChips", "Unlocked", "XP multiplier", "bigBlind", "SitAndGo1stPrize", "SitAndGo2ndPrize", "Background", "backgroundSound",
    ];

    public int tableArea;
    public string tableName;
    public string tableBackground;
    public byte numSeats;
    public bool hasActionCards;
    public TableType type;

    /// <summary>Whether the buy-in is paid in chips, and not in gold.</summary>
    public bool useChipsToBuyIn;

    public int minBuyInBigBlinds;
    public int maxBuyInBigBlinds;

    /// <summary>The ante, as a fraction of the big blind.</summary>
    public float antePercentage;

    /// <summary>The least level of a player who can choose the table.</summary>
    public int unlockedAtLevel;

    public float xpMultiplier;

    /// <summary>The big blinds in the order in which they rise.</summary>
    public int[] bigBlinds;

    public int sitAndGoBuyin;
    public int sitAndGoStartingChips;
    public int sitAndGoFirstPrize;
    public int sitAndGoSecondPrize;

    /// <summary>The table's number in the catalogue, counted from 1, by which all clients identify it.</summary>
    public int tableNumber;

    /// <summary>Whether this is a tutorial's table, which exists only on this machine.</summary>
    public bool isLocalTable;

    /// <summary>The name of the table's music, which is also the name of its area.</summary>
    public string backgroundMusic;

    /// <summary>The least buy-in at a cash game, in chips.</summary>
    public int MinBuyIn => bigBlinds[0] * minBuyInBigBlinds;

    /// <summary>The highest buy-in at a cash game, in chips.</summary>
    public int MaxBuyIn => bigBlinds[0] * maxBuyInBigBlinds;

    /// <summary>The fee of a tournament in chips; 0 if it is paid in gold.</summary>
    public int FeeInChips => type == TableType.SitAndGo && useChipsToBuyIn ? sitAndGoBuyin : 0;

    /// <summary>Whether the player's level is high enough to choose this table.</summary>
    public bool IsUnlocked => unlockedAtLevel <= PlayerData.LevelGet();

    /// <summary>Whether each big blind in the list is higher than the one before.</summary>
    private bool AreBlindsRising => bigBlinds.Length > 1 && bigBlinds.Zip(bigBlinds.Skip(1)).All(static step => step.First < step.Second);

    private bool IsPlayable =>
        numSeats is >= 2 and <= Seats && tableArea >= 0 && tableArea < areaThumbnailImagesNames.Length && xpMultiplier is >= 0f and <= 100f
        && Array.TrueForAll(bigBlinds, static blind => blind is > 1 and <= MostChips)
        && (type == TableType.SitAndGo
            ? AreBlindsRising && sitAndGoStartingChips is > 0 and <= MostChips && Math.Min(sitAndGoBuyin, Math.Min(sitAndGoFirstPrize, sitAndGoSecondPrize)) >= 0
            : antePercentage is >= 0f and <= 1f && minBuyInBigBlinds > 0 && minBuyInBigBlinds <= maxBuyInBigBlinds
                && (long)maxBuyInBigBlinds * bigBlinds[0] <= MostChips);

    /// <summary>Returns a player's prize for a place in the tournament. Players who share a place share the prizes of all places that they take up.</summary>
    public int PrizeOf(int place, int sharers = 1) =>
        Enumerable.Range(place, sharers).Sum(taken => taken switch { 1 => sitAndGoFirstPrize, 2 => sitAndGoSecondPrize, _ => 0 }) / sharers;

    /// <summary>Reads the table from its row in the catalogue.</summary>
    public TableData(string row)
        : this(TextTable.Cells(row))
    {
    }

    private TableData(string[] cells)
    {
        tableArea = TextTable.Int(cells[0]);
        tableName = cells[1];
        numSeats = byte.Parse(cells[2], CultureInfo.InvariantCulture);
        type = Enum.Parse<TableType>(cells[3]);
        hasActionCards = cells[4].Equals("yes", StringComparison.OrdinalIgnoreCase);
        switch (type)
        {
            case TableType.CashGame or TableType.Tournament:
                minBuyInBigBlinds = TextTable.Int(cells[5]);
                maxBuyInBigBlinds = TextTable.Int(cells[6]);
                antePercentage = TextTable.Float(cells[7]);
                break;
            case TableType.SitAndGo:
                sitAndGoBuyin = TextTable.Int(cells[9]);
                sitAndGoStartingChips = TextTable.Int(cells[10]);
                sitAndGoFirstPrize = TextTable.Int(cells[14]);
                sitAndGoSecondPrize = TextTable.Int(cells[15]);
                break;
            default:
                HxDebug.LogErrorSF("Do not know how to handle table {0}", type);
                break;
        }

        useChipsToBuyIn = cells[8] == "Chips";
        unlockedAtLevel = TextTable.Int(cells[11]);
        xpMultiplier = TextTable.Float(cells[12]);
        bigBlinds = Array.ConvertAll(cells[13].Split('|'), TextTable.Int);
        tableBackground = cells[16];
        backgroundMusic = cells[17];
    }

    public static TableData GetTable(int tableNumber) => GetAllTableData()[tableNumber - 1];

    public static TableData[] GetAllTableData() => Catalogue.Instance.Tables;

    /// <summary>Returns the number of tables that the player can choose.</summary>
    public static int GetNumUnlockedTables() => GetAllTableData().Count(static table => table.IsUnlocked);

    /// <summary>Loads the game's own poker tables again, without the changes from the developers' tuning sheet.</summary>
    public static void Init() => Catalogue.Instance.Tables = Load();

    /// <summary>Replaces the poker tables by those in the developers' tuning sheet. Throws a <see cref="FormatException"/> if one is not playable.</summary>
    public static void UpdateTablesDataFromGoogle(string jsonData)
    {
        var tables = GetAllTableData();
        using var rows = JsonDocument.Parse(jsonData);
        var updated = rows.RootElement.EnumerateArray().Take(tables.Length).Select(static row => new TableData(
            Array.ConvertAll(Columns, column => row.TryGetProperty(column, out var cell) ? cell.ToString().Trim() : ""))).ToArray();
        if (Array.Find(updated, static table => !table.IsPlayable) is { } odd) throw new FormatException($"Nobody can play at '{odd.tableName}'");
        foreach (var (index, table) in updated.Index())
        {
            table.tableNumber = index + 1;
            tables[index] = table;
        }

        NotificationCenter.Post(NotificationType.RefreshPlayerData);
    }

    private static TableData[] Load() =>
        [.. TextTable.Load("Tables").Select(static (cells, index) => new TableData(cells) { tableNumber = index + 1 })];

    /// <summary>All poker tables, with the changes from the developers' tuning sheet in this run of the game.</summary>
    private sealed class Catalogue : HxInstance<Catalogue>
    {
        public TableData[] Tables { get; set; } = Load();
    }
}
