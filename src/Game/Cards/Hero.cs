namespace Faceoff.GameCore.Cards;

/// <summary>The sixteen characters that players can choose. Seats, collections and accounts name a hero by this number.</summary>
public enum Hero : byte
{
    Cowgirl = 0,
    ScoutMale = 1,
    Doctor = 2,
    UnionSoldier = 3,
    ScoutFemale = 4,
    Mayor = 5,
    Hero = 6,
    Gunslinger = 7,
    GoldDigger = 8,
    Undertaker = 9,
    Granny = 10,
    Sheriff = 11,
    Rarivor = 12,
    Swindler = 13,
    CanCanGirl = 14,
    Django = 15,

    /// <summary>The number of heroes.</summary>
    MAX = 16,

    /// <summary>No hero: an empty seat, or the dealer.</summary>
    UNKNOWN = 255,
}
