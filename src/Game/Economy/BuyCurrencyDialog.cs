namespace Faceoff.GameCore.Economy;

/// <summary>Sells packs for money. On a server without a store it tells where else the currency comes from.</summary>
public abstract class BuyCurrencyDialog(string title) : Dialog
{
    public override void Show()
    {
        if (IAPShop.Instance.purchaser.IsInitialized) base.Show();
        else ModalDialogInfo.Tell(title, "buyCurrency.noStore");
    }
}
