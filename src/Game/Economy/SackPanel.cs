using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Economy;

/// <summary>The shop's panel for one kind of loot sack: for sale in the cabinet, or the player's own on the counter, to be opened.</summary>
public class SackPanel : Component
{
    /// <summary>Whether a sack is being opened. No other can be opened meanwhile.</summary>
    public static bool IsOpeningSack
    {
        get => Opening.Instance.IsUnderWay;
        set => Opening.Instance.IsUnderWay = value;
    }

    /// <summary>What a sack of this kind may hold; null if it isn't known.</summary>
    public SackProbabilityData? SackData { get; private set; }

    public SackView sackView { get; set; } = null!;

    /// <summary>The label of the button: "Open", or the price.</summary>
    public UiLabel buttonLabel { get; set; } = null!;

    public UnclaimedSackCount? unclaimedSackCount { get; set; }

    public RarivorShop rarivorShop { get; set; } = null!;

    /// <summary>Whether the panel has the player's own sacks, which can be opened.</summary>
    public bool toOpen { get; set; }

    /// <summary>How many sacks the panel stands for.</summary>
    public int MergedSacksAmount
    {
        get;
        set
        {
            field = value;
            unclaimedSackCount?.RefreshUnclaimedSacks(value);
        }
    }

    public void Init(SackProbabilityData? sackData)
    {
        SackData = sackData;
        if (sackData is not null) sackView.Init(sackData.RarityStr);
        Setup();
    }

    public void Setup()
    {
        if (toOpen)
        {
            buttonLabel.Key = "shop.open";
            return;
        }

        var price = SackData?.PriceInGold ?? 0;
        buttonLabel.Text = price < 1 ? "?" : price.WithCommas();
        if (price < 1) HxDebug.LogError("This should bnever happen... check vGoods prices.");
    }

    /// <summary>Opens one of the player's own sacks, or shows the dialog that sells sacks.</summary>
    public void OnBuyButtonMsg()
    {
        if (SackData is not { } data)
        {
            HxDebug.LogError("Did not get Sack data from Server");
            return;
        }

        if (toOpen)
        {
            AutoOpenSack();
            return;
        }

        rarivorShop.SackContentInfoDialog.Show(data, isBought =>
        {
            if (isBought) sackView.PlayPurchaseAnimation();
        });
    }

    /// <summary>Opens one of the player's sacks, unless another is being opened.</summary>
    public void AutoOpenSack()
    {
        if (IsOpeningSack || SackData is not { } data) return;
        HxDebug.LogSF("Open Sack of type: {0}", data.RarityStr);
        IsOpeningSack = true;
        sackView.AutoDragAndOpen();
    }

    /// <summary>Reduces the number of sacks after one was opened.</summary>
    public void OnOpenedThisSack()
    {
        MergedSacksAmount--;
        if (MergedSacksAmount < 1) Object.IsActive = false;
    }

    /// <summary>Tells whether a sack is being opened.</summary>
    private sealed class Opening : HxInstance<Opening>
    {
        public bool IsUnderWay { get; set; }
    }
}
