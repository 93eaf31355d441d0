/*
 * Plays purchases through the game's own shop dialog and compares the gold credited with what the
 * packs bring. After Start, ConnectStore comes before the menu or splash screen is passed, and the
 * first purchase waits until the purchaser is initialized. The test without a store leaves
 * ConnectStore out.
 */
namespace Faceoff.GameCore.Tests.Road;

/// <summary>Buying packs from the real service's test store.</summary>
public class StoreTests(House house) : RoadRun(house)
{
    private static int Gold => PlayerData.currency.gold!.serverCachedVal;

    [Fact]
    public void Where_there_is_no_store_nothing_lies_on_the_counter()
    {
        Start(0);
        EnterMenu("Jo");
        IAPShop.Instance.ShowGoldDialog();
        Wait(1);
        Look("buy-nothing");
        Assert.Equal((false, true), (CanTap("buygold_common"), Says("buyCurrency.noStore")));
    }

    [Fact]
    public void Whoever_buys_a_pack_again_because_the_line_was_out_pays_once()
    {
        Start(4);
        ConnectStore();
        EnterMenu("Jo");
        Until(() => IAPShop.Instance.purchaser.IsInitialized, "The store");
        IAPShop.Instance.ShowGoldDialog();
        Wait(1);
        Tap("buygold_common");
        Wait(0.5);
        ConnectivityPollManager.Instance.HasInternet = false;
        Tap("buygold_common");
        Until(() => Gold == 250, "The gold");
        // The gold has only just reached 250, so a second credit needs time to show up before the
        // amount is checked again.
        Wait(5);
        Assert.Equal(250, Gold);
    }

    [Fact]
    public void A_pack_is_paid_for_and_credited_once_also_if_the_game_is_killed_in_between()
    {
        Start(0);
        ConnectStore();
        EnterMenu("Jo");
        Until(() => IAPShop.Instance.purchaser.IsInitialized, "The store");
        IAPShop.Instance.ShowGoldDialog();
        Wait(1);
        Look("buy-gold");
        Tap("buygold_common");
        Until(() => Gold == 250, "The gold");
        Wait(1);
        Look("buy-gold-after");
        Wait(1);
        AssertInMenu();
        Assert.Equal(250, PlayerData.currency.gold!.visualVal);

        // Paid, but the game is gone before anybody has looked at the receipt.
        Accounts.IsGone = true;
        IAPShop.Instance.purchaser.BuyProductID("gold_rare");
        Wait(2);
        StartAgain();
        Start(0);
        ConnectStore();
        TapSplash();
        // 250 from the first pack and 320 from gold_rare make 570. IsLoaded comes first, so that
        // Gold isn't read before there is an account.
        Until(() => IsLoaded && Gold == 570, "The gold of the last time");
        Wait(1);
        // Another start shows that the recovered purchase isn't credited a second time: the gold
        // must still be 570.
        StartAgain();
        Start(0);
        ConnectStore();
        Until(() => IsLoaded, "The account");
        Wait(2);
        Assert.Equal(570, Gold);
        TakeLines(LogLevel.Error);
    }
}
