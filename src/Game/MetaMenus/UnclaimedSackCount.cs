namespace Faceoff.GameCore.MetaMenus;

/// <summary>The number of unopened loot sacks of one rarity.</summary>
public class UnclaimedSackCount : UnseenCountLabel
{
    public void RefreshUnclaimedSacks(int unclaimedSackCount) => RefreshUnseenLabel(unclaimedSackCount);
}
