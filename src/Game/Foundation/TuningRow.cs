using System.Globalization;
using System.Text.Json;

namespace Faceoff.GameCore.Foundation;

/// <summary>
/// A row of the developers' "tuning sheet": a spreadsheet with new values for the game's data tables. Each method returns the value of a cell; if the value
/// isn't allowed, it throws a <see cref="FormatException"/> that names the column.
/// </summary>
public readonly struct TuningRow
{
    private readonly Dictionary<string, JsonElement> cells;

    private TuningRow(Dictionary<string, JsonElement> cells) => this.cells = cells;

    /// <summary>Reads a JSON list of rows. Each row is an object whose members are the cells.</summary>
    public static TuningRow[] ReadAll(string json) =>
        Array.ConvertAll(JsonSerializer.Deserialize<Dictionary<string, JsonElement>[]>(json) ?? [], static cells => new TuningRow(cells));

    public string Text(string column) => Find(column, JsonValueKind.String)?.GetString() ?? throw Fault(column);

    /// <summary>Returns the enumeration value that is named in this column (case-sensitive).</summary>
    /// <param name="column">The name of the column.</param>
    /// <param name="end">Enumeration values from this one on are refused.</param>
    public T Name<T>(string column, T end)
        where T : struct, Enum
    {
        var name = Text(column);
        return Enum.IsDefined(typeof(T), name) && Enum.Parse<T>(name) is var value && value.CompareTo(end) < 0 ? value : throw Fault(column);
    }

    public int Number(string column, int least, int most) => NumberIfAny(column, least, most) ?? throw Fault(column);

    /// <summary>Returns the number in this column, written as a number or as text.</summary>
    public int WrittenNumber(string column, int least, int most) =>
        Find(column, JsonValueKind.String) is not { } cell ? Number(column, least, most)
        : int.TryParse(cell.GetString(), NumberStyles.None, CultureInfo.InvariantCulture, out var number) && number >= least && number <= most ? number
        : throw Fault(column);

    /// <summary>Returns the whole number in this column of the row; null if there is none.</summary>
    public int? NumberIfAny(string column, int least, int most)
    {
        if (Find(column, JsonValueKind.Number) is not { } cell || !cell.TryGetInt64(out var number)) return null;
        return number >= least && number <= most ? (int)number : throw Fault(column);
    }

    /// <summary>Returns the true or false in this column of the row; null if there is neither.</summary>
    public bool? FlagIfAny(string column) => (Find(column, JsonValueKind.True) ?? Find(column, JsonValueKind.False))?.GetBoolean();

    private JsonElement? Find(string column, JsonValueKind kind) => cells.TryGetValue(column, out var cell) && cell.ValueKind == kind ? cell : null;

    private FormatException Fault(string column) =>
        new($"'{column}' can't be {(cells.TryGetValue(column, out var cell) ? cell.GetRawText() : "empty")}");
}
