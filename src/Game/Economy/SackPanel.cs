using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Economy;

/// <summary>A kind of sack in the shop: one to buy in the cabinet, or the player's own on the bar, to be opened.</summary>
public class SackPanel : Component
{
    /// <summary>A sack is being opened, and no other can be.</summary>
    public static bool IsOpeningSack
    {
        get => Opening.Instance.IsUnderWay;
        set => Opening.Instance.IsUnderWay = value;
    }

    /// <summary>What such a sack may hold.</summary>
    public SackProbabilityData? SackData { get; private set; }

    public SackView sackView { get; set; } = null!;

    /// <summary>Says "Open", or the price.</summary>
    public UiLabel buttonLabel { get; set; } = null!;

    public UnclaimedSackCount? unclaimedSackCount { get; set; }

    public RarivorShop rarivorShop { get; set; } = null!;

    /// <summary>Whether the sacks are the player's own, to be opened.</summary>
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

    /// <summary>Shows what may be in a sack and sells it, or opens one.</summary>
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

    /// <summary>Counts one sack less after it was opened.</summary>
    public void OnOpenedThisSack()
    {
        MergedSacksAmount--;
        if (MergedSacksAmount < 1) Object.IsActive = false;
    }

    /// <summary>What belongs to one run of the game.</summary>
    private sealed class Opening : HxInstance<Opening>
    {
        public bool IsUnderWay { get; set; }
    }
}
