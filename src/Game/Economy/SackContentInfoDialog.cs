using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Economy;

/// <summary>Shows what a loot sack always holds and what it may hold. The player can buy several sacks at once.</summary>
public sealed class SackContentInfoDialog : Dialog
{
    private const float ListsTop = 224f;
    private const float ListsBottom = -244f;
    private const float LeastGap = 16f;

    private SackProbabilityData sackData = null!;
    private Action<bool>? onPurchaseResult;

    public UiLabel titleLabel { get; set; } = null!;

    public UiLabel quantityLabel { get; set; } = null!;

    public UiLabel totalPriceLabel { get; set; } = null!;

    public UiSprite sackSprite { get; set; } = null!;

    /// <summary>The items that every sack of this kind holds.</summary>
    public SackContentList containsElements { get; set; } = null!;

    /// <summary>Items that the sack may or may not hold.</summary>
    public SackContentList probabilityElements { get; set; } = null!;

    /// <summary>The number of sacks to buy.</summary>
    public int Quantity
    {
        get;
        set
        {
            field = Math.Clamp(value, 1, Math.Max(1, maxQuantity));
            quantityLabel.Text = "x" + field.ToString(GameCulture.Numbers);
            totalPriceLabel.Text = ((long)sackData.PriceInGold * field).WithCommas();
        }
    }

    /// <summary>How many sacks the player can pay for with gold that the service has confirmed.</summary>
    private int maxQuantity => sackData.PriceInGold > 0 ? (PlayerData.currency.gold?.serverCachedVal ?? 0) / sackData.PriceInGold : 1;

    /// <param name="sackData">The kind of sack.</param>
    /// <param name="onPurchaseResult">Called after an order: true if the sacks were bought, false if the order failed.</param>
    public void Show(SackProbabilityData sackData, Action<bool> onPurchaseResult)
    {
        (this.sackData, this.onPurchaseResult) = (sackData, onPurchaseResult);
        titleLabel.Key = sackData.RarityStr.ToLowerInvariant() + "Sack";
        sackSprite.SpriteName = "SackShopIcon_" + sackData.RarityStr;
        Quantity = 1;
        ShowContent();
        Show();
    }

    public void OnAddQuantityButtonMsg() => Quantity++;

    public void OnSubtractQuantityButtonMsg() => Quantity--;

    public void OnBuyButtonMsg()
    {
        if (sackData.PriceInGold < 1)
        {
            Purchaser.ShowPurchaseErrorDialog();
            return;
        }

        IAPShop.Instance.sackManager.BuySacks(sackData, Quantity, purchase =>
        {
            onPurchaseResult?.Invoke(purchase is not null);
            Close();
        });
    }

    /// <summary>Lists what the sack surely contains and what it may contain, with rows that shrink to fit into the dialog.</summary>
    private void ShowContent()
    {
        ParcelProbabilityData[] always = [.. sackData.ParcelsData.Where(static parcel => parcel.IsForSure).Take(SackContentList.MostRows)];
        ParcelProbabilityData[] perhaps =
            [.. sackData.ParcelsData.Where(static parcel => parcel is { IsForSure: false, Probability: > 0f }).Take(SackContentList.MostRows)];
        var room = ListsTop - ListsBottom - LeastGap - 2f * SackContentList.TitleHeight;
        var scale = MathF.Min(1f, room / ((always.Length + perhaps.Length) * SackContentInfoElement.Height));
        containsElements.Show(always, ListsTop, scale);
        probabilityElements.Show(perhaps, ListsBottom + SackContentList.TitleHeight + perhaps.Length * scale * SackContentInfoElement.Height, scale);
    }
}
