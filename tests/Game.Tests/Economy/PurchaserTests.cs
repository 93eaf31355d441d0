/*
 * Sells packs through a small store of its own, Till, and checks the gold, the chips, the messages
 * and which purchases were confirmed. Begin starts the game, connects the till and waits for the
 * account. Sell then hands a receipt to the listener, the service judges it, and
 * ConfirmPendingPurchase notes each purchase that the game is done with.
 */
using System.Text.Json.Nodes;
using Faceoff.GameCore.Tests.Backend;
using Faceoff.Online.Protocol.Store;

namespace Faceoff.GameCore.Tests.Economy;

/// <summary>What becomes of a purchase whose receipt the service does not accept.</summary>
public class PurchaserTests : AccountRun
{
    private readonly Till till = new();

    [Fact]
    public void A_forged_receipt_buys_nothing_and_is_done_with()
    {
        Begin();
        till.Sell("gold_vip");
        PlayUntil(() => till.Confirmed.Count > 0);
        // The gold is still the 150 of the start and the player got one message. The purchase is
        // confirmed nevertheless, so a refused receipt is settled and does not stay open.
        Assert.Equal((150, 1), (PlayerData.currency.gold!.serverCachedVal, Messages.Count));
        Assert.Contains("signature", Assert.Single(TakeLines(LogLevel.Error), static line => line.StartsWith("Validation")));
        Assert.DoesNotContain(Lines, static line => line.Message.Contains(Till.Secret));
    }

    [Fact]
    public void A_receipt_that_nobody_has_looked_at_stays_in_the_store()
    {
        Begin();
        // No request gets an answer. That is not a refusal, so the purchase must stay unconfirmed,
        // and the player must not see any chips yet.
        Line.IsSilent = static _ => true;
        IAPShop.Instance.purchaser.BuyProductID("chips_rare");
        PlayFor(5);
        Assert.Empty(till.Confirmed);
        Assert.Equal(10000, Chips.visualVal);
    }

    [Fact]
    public void A_pack_whose_answer_was_lost_with_the_game_comes_once_and_nobody_reads_of_a_failure()
    {
        Begin();
        till.Sign = SignReceipt;
        // The service has carried out the request when this runs, but the game never hears of it.
        Line.OnCarriedOut = () => Line.IsDead = true;
        till.Sell("gold_rare");
        PlayUntil(() => Line.IsDead);
        Begin();
        // The same order comes again after the restart. The service has already booked it, so the
        // gold grows only once, from 150 by 320 to 470, and the purchase still has to be
        // confirmed.
        till.Sell("gold_rare");
        PlayUntil(() => till.Confirmed.Count > 0);
        PlayUntil(() => Line.IsIdle);
        Assert.Equal((470, 470), (PlayerData.currency.gold!.visualVal, PlayerData.currency.gold.serverCachedVal));
        Assert.Empty(Messages);
        TakeLines(LogLevel.Error);
    }

    [Fact]
    public void Without_a_store_only_developers_get_packs()
    {
        StartGame();
        PlayUntil(() => IsLoaded);
        IAPShop.Instance.purchaser.BuyProductID("gold_rare");
        Assert.Equal((150, 1), (PlayerData.currency.gold!.visualVal, Messages.Count));
        using var purchaser = new EditorPurchaser();
        // The amounts are given here, because this purchaser has no store behind it: 320 gold and
        // 5,000 chips on top of 150 and 10,000.
        purchaser.GetCurrencyPacksFromBackend(new Dictionary<string, int> { ["gold_rare"] = 320, ["chips_rare"] = 5000 });
        purchaser.BuyProductID("gold_rare");
        purchaser.BuyProductID("chips_rare");
        PlayUntil(() => Line.IsIdle);
        Assert.Equal((470, 15000, 15000), (PlayerData.currency.gold!.visualVal, Chips.visualVal, ChipsAtServer()));
    }

    private void Begin()
    {
        StartGame();
        OnlineServices.Instance.Connect(till);
        PlayUntil(() => IsLoaded);
    }

    /// <summary>A store whose receipts have a false signature, unless a test sets <see cref="Sign"/>.</summary>
    private sealed class Till : IStore
    {
        public const string Secret = "Zm9yZ2Vk";

        /// <summary>
        /// Set by Initialize, so Sell works only after Begin has connected the till.
        /// </summary>
        private IStoreListener listener = null!;

        public List<StorePurchase> Confirmed { get; } = [];

        public Func<string, string> Sign { get; set; } = static _ => Secret;

        public void Initialize(IReadOnlyCollection<string> productIds, IStoreListener listener)
        {
            this.listener = listener;
            listener.OnInitialized();
        }

        public StoreProduct? Product(string id) => new(id, id, 1m, "EUR");

        public void InitiatePurchase(StoreProduct product) => Sell(product.Id);

        public void Sell(string id)
        {
            // The signature is made over this exact string, so the same string has to go into the
            // receipt. The order id is the same for each sale, which makes a second sale of a
            // product a repeat of the first.
            var order = new JsonObject { ["orderId"] = "1", ["productId"] = id }.ToJsonString();
            var payload = new JsonObject { ["json"] = order, ["signature"] = Sign(order) };
            listener.ProcessPurchase(new(Product(id)!, "1", new JsonObject { ["Payload"] = payload.ToJsonString() }.ToJsonString()));
        }

        public void ConfirmPendingPurchase(StorePurchase purchase) => Confirmed.Add(purchase);

        public void Dispatch() { }

        public void Dispose() { }
    }
}
