namespace Holdem;

/// <summary>What is played for at a table.</summary>
public enum TableType
{
    CashGame = 0,
    SitAndGo = 1,
    Tournament = 2,

    /// <summary>The number of types.</summary>
    Max = 3,
}
