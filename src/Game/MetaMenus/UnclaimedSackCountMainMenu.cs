namespace Faceoff.GameCore.MetaMenus;

/// <summary>The label in the main menu with the number of the player's unopened loot sacks.</summary>
public sealed class UnclaimedSackCountMainMenu : NewsCountLabel
{
    protected override int Unseen => IAPShop.Instance.sackManager.TotalSacksOwnedCount();
}
