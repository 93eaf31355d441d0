using System.Text.Json.Nodes;
using Faceoff.Online.Economy;
using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.Online.Tests.Economy;

public sealed class ReceiptTests : IDisposable
{
    private readonly TestAccounts accounts = new();
    private readonly string player;

    public ReceiptTests() => player = accounts.NewPlayer();

    public void Dispose() => accounts.Dispose();

    [Fact]
    public void An_order_is_credited_once_whoever_hands_it_in_and_however_often()
    {
        var gold = accounts.Gold(player);
        var (signed, signature) = Order("gold_rare");

        var reply = accounts.Ask(player, new GooglePlayPurchase(signature, signed));
        Assert.Equal("""{"gold":320}""", reply.CurrenciesAdded.ToJsonString());
        Assert.Equal("5", Error(new GooglePlayPurchase(signature, signed)));
        var payload = new JsonObject { ["json"] = signed, ["signature"] = signature }.ToJsonString();
        Assert.Equal("5", Error(new IosPurchase(payload, sandbox: true)));
        Assert.Equal(gold + 320, accounts.Gold(player));
    }

    [Fact]
    public void A_receipt_that_the_store_did_not_write_credits_nothing()
    {
        var before = accounts.Ask(player, new AccountDetails()).Currencies.ToJsonString();
        var (signed, signature) = Order("chips_common");

        Assert.Equal("2", Error(new GooglePlayPurchase(signature, signed.Replace("chips_common", "chips_vip", StringComparison.Ordinal))));
        Assert.Equal("2", Error(new GooglePlayPurchase("no signature", signed)));
        Assert.Equal("2", Error(new IosPurchase("{}", sandbox: true)));
        Assert.Equal("2", Error(new IosPurchase("[[[", sandbox: true)));
        (signed, signature) = Order("whole_saloon");
        Assert.Equal("1", Error(new GooglePlayPurchase(signature, signed)));
        Assert.Equal(before, accounts.Ask(player, new AccountDetails()).Currencies.ToJsonString());
    }

    private string Error(AccountRequest purchase) => accounts.Ask(player, purchase).Errors!["verificationError"]!.GetValue<string>();

    private (string Signed, string Signature) Order(string product)
    {
        var signed = new JsonObject { ["orderId"] = Guid.NewGuid().ToString(), ["productId"] = product }.ToJsonString();
        return (signed, accounts.Get<StoreKey>().Sign(signed));
    }
}
