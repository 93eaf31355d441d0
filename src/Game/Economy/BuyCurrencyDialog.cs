namespace Faceoff.GameCore.Economy;

/// <summary>
/// Sells packs for money. Once one is credited, the window makes way for the sum that has grown, and for whatever was too dear before. On a server
/// without a store it tells where else the currency comes from.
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
