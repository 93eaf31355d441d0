namespace Faceoff.GameCore.Economy;

/// <summary>What can be won beside the tables. The first three have a rarity.</summary>
public enum RewardType
{
    Sack = 0,
    Card = 1,
    Hero = 2,
    XP = 3,
    Chips = 4,
    Gold = 5,
}
