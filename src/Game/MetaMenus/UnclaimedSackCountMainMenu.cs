namespace Faceoff.GameCore.MetaMenus;

/// <summary>The number of all unopened loot sacks.</summary>
public sealed class UnclaimedSackCountMainMenu : NewsCountLabel
{
    protected override int Unseen => IAPShop.Instance.sackManager.TotalSacksOwnedCount();
}
