namespace Faceoff.GameCore.Economy;

/// <summary>
/// The player's unopened loot sacks, and what sacks may hold. When a sack is opened, the server draws its items and gives them to the player at once. The game
/// only shows them afterwards, and tells the server when the player has seen them.
/// </summary>
public sealed class SackManager
{
    private int[]? sacksOwned;

    /// <summary>Called whenever the player has more sacks than before.</summary>
    public Action? onBoughtNewSack { get; set; }

    /// <summary>What sacks may hold, by rarity.</summary>
    public SackProbabilityData[] SackProbabilityData { get; private set; } = [];

    /// <summary>The sack that the player was opening when the program ended; null if there is none. Its items already belong to the player.</summary>
    public SackData? LostSackData { get; private set; }

    [System.Diagnostics.CodeAnalysis.MemberNotNullWhen(true, nameof(LostSackData))]
    public bool HasLostSack => LostSackData is not null;

    /// <summary>Loads what an account's sacks may hold, and resets <see cref="LostSackData"/>.</summary>
    public void Init(SackProbabilityData[] sackProbabilityData) => (SackProbabilityData, LostSackData) = (sackProbabilityData, null);

    /// <summary>Takes over the numbers of unopened sacks from the server.</summary>
    public void LoadFromServer(int[] sacksOwned)
    {
        var hadFewer = this.sacksOwned is { } before && before.Sum() < sacksOwned.Sum();
        this.sacksOwned = sacksOwned;
        if (hadFewer) onBoughtNewSack?.Invoke();
    }

    /// <summary>The number of unopened sacks of each rarity.</summary>
    public int[] GetOwnedSacks()
    {
        HxDebug.Assert(sacksOwned is not null, "SacksOwned was not setup. Please make sure that at some point you call LoadFromServer()");
        return sacksOwned;
    }

    public int TotalSacksOwnedCount() => GetOwnedSacks().Sum();

    /// <summary>Adds sacks that the server has already given the player.</summary>
    public void OwnedSacksLocalUpdate(RarityType sackRarity, int amount)
    {
        HxDebug.LogSF("Saving Purchased Sack of type: {0} with amount: {1}", sackRarity, amount);
        ModifyLocalOwnedSacks(sackRarity, amount);
        onBoughtNewSack?.Invoke();
    }

    public void ModifyLocalOwnedSacks(RarityType sackRarity, int amount)
    {
        var owned = GetOwnedSacks();
        if ((int)sackRarity >= owned.Length) HxDebug.LogErrorSF("Could not find sack of type: {0}", sackRarity);
        else owned[(int)sackRarity] = Math.Max(0, owned[(int)sackRarity] + amount);
    }

    /// <summary>Returns the price of a sack in gold; -1 if there is none.</summary>
    public static int GetSackGoldPrice(string rarityStr) =>
        IAPShop.Instance.purchaser.GetGoldPriceAmountForProductId(SackDataBase.ProduceShortCode(rarityStr));

    /// <summary>Buys sacks for gold, or opens the gold dialog for a player who has too little.</summary>
    /// <param name="sackData">The kind of sack.</param>
    /// <param name="quantity">The number of sacks.</param>
    /// <param name="onResult">Called with the purchase; null if the server refuses. Not called if the player can't pay.</param>
    public void BuySacks(SackDataBase sackData, int quantity, Action<HxServerVirtualGoodsData?> onResult)
    {
        if (PlayerData.currency.gold is not { } gold || gold.serverCachedVal < sackData.PriceInGold)
        {
            IAPShop.Instance.OfferGoldFor(sackData.PriceInGold);
            return;
        }

        HxDebug.Log("Buying with Gold");
        IAPShop.Buy(sackData.Rarity, bought => HxServerManager.Instance.virtualGoods.BuySacks(sackData.RarityStr, quantity, bought), purchase =>
        {
            onResult(purchase);
            if (purchase is null) return;
            AnalyticsManager.Instance.ItemAcquired(nameof(SackManager), purchase.CurrencyConsumed, purchase.VirtualGoodShortCode, gold.serverCachedVal, "SACK");
            SimpleSoundManager.Play(CommonSounds.SUCCESSFUL_PURCHASE);
            OwnedSacksLocalUpdate(sackData.Rarity, quantity);
        });
    }

    /// <summary>Opens one of the player's sacks.</summary>
    /// <param name="sackRarity">The rarity of the sack.</param>
    /// <param name="onResult">Called with the opened sack; null if it couldn't be opened. The player then keeps it.</param>
    public void RedeemOwnedSack(RarityType sackRarity, Action<SackData?> onResult)
    {
        HxDebug.LogSF("Removing and Saving Opened Sack of type: {0} with amount: {1}", sackRarity, -1);
        HxServerManager.Instance.sacks.RedeemOwnedSack(sackRarity.ToString(), sack =>
        {
            if (sack is not null) ModifyLocalOwnedSacks(sackRarity, -1);
            onResult(sack);
        });
    }

    /// <summary>Tells the server that the player has seen all that was in a sack.</summary>
    public void SuccessfullyOpenedSack()
    {
        BackendManager.Instance.eventHandler.sackRequests.SuccessfullyOpenedSack();
        if (!HasLostSack) return;
        // Subtract the sack whose opening was interrupted: it was only added so that the shop could open it again.
        ModifyLocalOwnedSacks(LostSackData.Rarity, -1);
        LostSackData = null;
    }

    /// <summary>
    /// Offers to show a sack that was being opened when the program ended. Until the player answers, the balance leaves out the sack's chips and gold.
    /// </summary>
    public void SackWasLost(SackData lostSackData)
    {
        LostSackData = lostSackData;
        var (chips, gold) = (lostSackData.AmountOf(ParcelDataBase.Chips), lostSackData.AmountOf(ParcelDataBase.Gold));
        // Don't show the sack's chips and gold in the balance yet.
        PlayerData.currency.chips?.visualVal -= chips;
        PlayerData.currency.gold?.visualVal -= gold;
        MenuManager.WhenInMainMenu(() =>
        {
            if (LostSackData != lostSackData) return;
            _ = new ModalDialogInfo(
                "openSackError.title", "openSackError.text", "openSackError.button.openNow", "openSackError.button.autoRedeem",
                ReplayRedeem, () => AutoRedeemLostSack(chips, gold));
        });
    }

    public SackData GetLostSack()
    {
        HxDebug.Assert(LostSackData is not null, "LostSack data is Null...");
        return LostSackData;
    }

    /// <summary>Opens the shop, which shows the opening of the sack in <see cref="LostSackData"/>. The player already has the items.</summary>
    public void ReplayRedeem()
    {
        ModifyLocalOwnedSacks(GetLostSack().Rarity, 1);
        MenuManager.Instance.OnBuyFromShopButtonMsg();
    }

    /// <summary>Adds a sack's chips and gold to the displayed balance after the sack's opening was interrupted.</summary>
    public void AutoRedeemLostSack(int chipsAmount, int goldAmount)
    {
        if (chipsAmount > 0) PlayerData.currency.chips?.ModifyVisualValue(chipsAmount);
        if (goldAmount > 0) PlayerData.currency.gold?.ModifyVisualValue(goldAmount);
        ModifyLocalOwnedSacks(GetLostSack().Rarity, 1);
        SuccessfullyOpenedSack();
    }
}
