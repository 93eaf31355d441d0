/*
 * Buys virtual goods with gold and checks the reply, the balance and the goods owned. One test
 * follows a purchase that succeeds; the other sends purchases that must be refused, and compares
 * the account before and after.
 */
using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.Online.Tests.Economy;

public sealed class GoodsTests : IDisposable
{
    private readonly TestAccounts accounts = new();

    public void Dispose() => accounts.Dispose();

    [Fact]
    public void Goods_cost_what_the_price_list_says()
    {
        var player = accounts.NewPlayer();
        accounts.Do(player, Events.Gold(1000));
        var gold = accounts.Gold(player);

        var reply = accounts.Ask(player, new BuyVirtualGoods("sack_rare", "gold", 3));

        // The price is taken from the list that the service sends to the game, so the test still
        // holds when the price changes.
        var price = accounts.Ask(player, new AccountDetails()).ScriptData!["virtualGoodsAllData"]!["sack_rare"]!.GetValue<int>();
        Assert.Equal((3 * price, "gold"), (reply.CurrencyConsumed, reply.CurrencyShortCode));
        Assert.Equal("""[{"shortCode":"sack_rare","quantity":3}]""", reply.BoughtItems.ToJsonString());
        Assert.Equal(gold - (3 * price), accounts.Gold(player));
        Assert.Equal("""{"sack_rare":3}""", accounts.Ask(player, new AccountDetails()).VirtualGoods.ToJsonString());
    }

    [Theory]
    [InlineData("avatar_cowgirl", "gold", 1, AccountErrors.State)] // owned already
    [InlineData("speechBubble_0", "gold", 1, AccountErrors.State)] // free for everyone
    [InlineData("avatar_mayor", "gold", 2, AccountErrors.State)]
    [InlineData("sack_rare", "gold", 0, AccountErrors.Unknown)]
    [InlineData("sack_rare", "gold", -5, AccountErrors.Unknown)]
    [InlineData("sack_rare", "chips", 1, AccountErrors.Unknown)]
    [InlineData("sack_golden", "gold", 1, AccountErrors.Unknown)]
    [InlineData("sack_legendary", "gold", 900, AccountErrors.Funds)]
    public void A_purchase_that_makes_no_sense_changes_nothing(string shortCode, string currency, int quantity, string error)
    {
        var player = accounts.NewPlayer();
        // The gold is meant to cover the other rows, so that only the 900 sacks fail for lack of
        // funds. The hero bought next makes the first row a second purchase of the same hero, and
        // the state to compare with is read only after that.
        accounts.Do(player, Events.Gold(2000));
        accounts.Do(player, new BuyVirtualGoods("avatar_cowgirl", "gold", 1));
        var before = accounts.Ask(player, new AccountDetails());

        Assert.Equal(error, accounts.Ask(player, new BuyVirtualGoods(shortCode, currency, quantity)).ErrorCode);

        var after = accounts.Ask(player, new AccountDetails());
        Assert.Equal(before.Currencies.ToJsonString(), after.Currencies.ToJsonString());
        Assert.Equal(before.VirtualGoods.ToJsonString(), after.VirtualGoods.ToJsonString());
    }
}
