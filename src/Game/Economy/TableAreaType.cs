namespace Faceoff.GameCore.Economy;

/// <summary>The areas in which the tables stand. Each has weekly leaderboards.</summary>
public enum TableAreaType
{
    Outdoor = 0,
    Saloon = 1,
    Boat = 2,
    Posh = 3,

    /// <summary>The number of table areas.</summary>
    Max = 4,
}
