namespace Holdem;

/// <summary>The types of tables.</summary>
public enum TableType
{
    CashGame = 0,
    SitAndGo = 1,
    Tournament = 2,

    /// <summary>The number of table types.</summary>
    Max = 3,
}
