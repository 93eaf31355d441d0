namespace Faceoff.GameCore.Tests.Road;

/// <summary>What players do in the shop.</summary>
public class ShopTests(House house) : LocalRoadRun(house)
{
    private static SackManager Sacks => IAPShop.Instance.sackManager;

    private static int Gold => PlayerData.currency.gold!.serverCachedVal;

    [Fact]
    public void A_sack_is_bought_opened_and_gone_and_all_that_was_in_it_is_the_player_s()
    {
        Start(0.1);
        EnterMenu("Jo");
        Tap("shop");
        Wait(2.5);
        Look("shop");
        Tap("buyCommon");
        Wait(0.6);
        Look("shop-contents");
        Tap("More");
        Tap("buySacks");
        Until(() => CanTap("openCommon"), "The sacks on the bar");
        Assert.Equal((2, 70), (Sacks.TotalSacksOwnedCount(), Gold));
        Wait(1);
        Look("shop-own");

        Tap("openCommon");
        Until(() => CanTap("shop.done"), "The prizes");
        Look("sack");
        Tap("shop.done");
        Until(() => !SackPanel.IsOpeningSack, "The end of the sack");
        Wait(2);
        Look("shop-after");
        Assert.Equal(1, Sacks.TotalSacksOwnedCount());
        Assert.Equal((ChipsAtServer, ChipsAtServer), (Chips, PlayerData.currency.chips!.visualVal));
        Tap("backButton");
        Until(() => CanTap("Play"), "The main menu");
        Wait(2);
        Look("shop-left");
        AssertInMenu();
    }
}
