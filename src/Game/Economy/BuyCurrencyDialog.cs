namespace Faceoff.GameCore.Economy;

/// <summary>
/// Sells packs of chips or gold for money. The dialog closes when a pack has been credited, so that the player sees the new balance. If the server has no
/// store, a message says how else to get chips or gold.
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
