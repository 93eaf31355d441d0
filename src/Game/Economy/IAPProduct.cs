namespace Faceoff.GameCore.Economy;

/// <summary>The store's packs of chips and gold, named by their product ids.</summary>
public enum IAPProduct
{
    chips_common = 0,
    chips_rare = 1,
    chips_epic = 2,
    chips_legendary = 3,
    chips_highroller = 4,
    chips_vip = 5,
    gold_common = 6,
    gold_rare = 7,
    gold_epic = 8,
    gold_legendary = 9,
    gold_highroller = 10,
    gold_vip = 11,
}
