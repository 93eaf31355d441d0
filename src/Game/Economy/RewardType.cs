namespace Faceoff.GameCore.Economy;

/// <summary>The kinds of rewards for goals and leaderboards. The first three have a rarity.</summary>
public enum RewardType
{
    Sack = 0,
    Card = 1,
    Hero = 2,
    XP = 3,
    Chips = 4,
    Gold = 5,
}
