namespace Faceoff.GameCore.Economy;

/// <summary>
/// Sells packs of a currency for money. It closes once a pack is credited, so that the player sees the new balance, and what was too expensive before. On a
/// server without a store, a message says where else the currency comes from.
/// </summary>
public abstract class BuyCurrencyDialog(string title) : Dialog
{
    public override void Show()
    {
        if (IAPShop.Instance.purchaser.IsInitialized) base.Show();
        else ModalDialogInfo.Tell(title, "buyCurrency.noStore");
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        this.Hear(NotificationType.PurchaseSuccessful, _ => ClosedByPlayerMsg());
    }
}
