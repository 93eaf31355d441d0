namespace Faceoff.GameCore.Economy;

/// <summary>Where the tables stand. Each area has a weekly board.</summary>
public enum TableAreaType
{
    Outdoor = 0,
    Saloon = 1,
    Boat = 2,
    Posh = 3,

    /// <summary>The number of areas.</summary>
    Max = 4,
}
