namespace Faceoff.GameCore.MetaMenus;

/// <summary>The label with the number of the player's unopened loot sacks of one rarity.</summary>
public class UnclaimedSackCount : UnseenCountLabel
{
    public void RefreshUnclaimedSacks(int unclaimedSackCount) => RefreshUnseenLabel(unclaimedSackCount);
}
