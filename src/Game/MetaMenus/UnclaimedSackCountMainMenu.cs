namespace Faceoff.GameCore.MetaMenus;

/// <summary>All sacks that wait to be opened.</summary>
public sealed class UnclaimedSackCountMainMenu : NewsCountLabel
{
    protected override int Unseen => IAPShop.Instance.sackManager.TotalSacksOwnedCount();
}
