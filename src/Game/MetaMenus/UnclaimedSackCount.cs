namespace Faceoff.GameCore.MetaMenus;

/// <summary>The number of sacks that wait to be opened.</summary>
public class UnclaimedSackCount : UnseenCountLabel
{
    public void RefreshUnclaimedSacks(int unclaimedSackCount) => RefreshUnseenLabel(unclaimedSackCount);
}
