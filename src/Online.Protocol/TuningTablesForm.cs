namespace Faceoff.Online.Protocol;

/// <summary>
/// The format in which the service sends the tuning tables: after <see cref="Start"/>, each table's name between <see cref="NameStart"/> and
/// <see cref="NameEnd"/>, and its rows as JSON text.
/// </summary>
public static class TuningTablesForm
{
    /// <summary>Asks for all tuning tables, such as those with the values of cards, heroes and bots.</summary>
    public const string GetAllTables = "getAllTables";

    public const string Start = "TBLS_DATA";
    public const string NameStart = "TYPE_";
    public const string NameEnd = "_ENDTYPE\n";
}
