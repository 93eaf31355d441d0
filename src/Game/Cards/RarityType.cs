namespace Faceoff.GameCore.Cards;

/// <summary>How rare an action card is in the packs that players open.</summary>
public enum RarityType
{
    Common = 0,
    Rare = 1,
    Epic = 2,
    Legendary = 3,

    /// <summary>The number of rarities; no card has it.</summary>
    Max = 4,
}
