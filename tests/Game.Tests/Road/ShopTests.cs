/*
 * Plays through the shop as a player would: the tests tap, drag and wait in a running game, then
 * compare what the screen shows with what the account holds. A test begins with Start, whose
 * argument sets how slowly the account service answers, and enters the menu before it touches the
 * shop. Much depends on timing, so fixed waits aim at a moment within an animation or before an
 * answer, while Until waits for a result. A new player has 150 gold and 10,000 chips, and the
 * expected sums are counted from there. The helpers at the end bring the game to a common starting
 * point, such as a hero whose purchase is still unanswered.
 */
using System.Numerics;
using Faceoff.Engine.Device;

namespace Faceoff.GameCore.Tests.Road;

/// <summary>What players do in the shop.</summary>
public class ShopTests(House house) : LocalRoadRun(house)
{
    /// <summary>
    /// Looked up afresh at each use, because some tests start the game again midway and a kept
    /// reference would belong to the earlier run.
    /// </summary>
    private static SackManager Sacks => IAPShop.Instance.sackManager;

    /// <summary>
    /// Can be read only while the dialog with the sack's contents is there and has filled its rows.
    /// </summary>
    private static SackContentInfoElement FirstPerhaps => Interface.Get<SackContentInfoDialog>().probabilityElements.rows[0];

    private static SackView CommonSack => MenuManager.Instance.rarivorShop.sackPanels[(int)RarityType.Common].sackView;

    /// <summary>
    /// The client's copy of the balance at the server. The figure the player sees is visualVal,
    /// which may lag behind while prizes are still being shown, so several tests compare the two.
    /// </summary>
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
        // The dialog starts at one sack and More makes it two: 150 - 2 × 40 = 70 gold.
        Assert.Equal((2, 70), (Sacks.TotalSacksOwnedCount(), Gold));
        Wait(1);
        Look("shop-own");

        // A sack that is dropped beside the stage goes back to the bar.
        Drag("CommonSack", MenuManager.Instance.rarivorShop.buyPanels[^1].Object);
        Wait(1);
        // The drop beside the stage must not count as opening. Without this check, the next drag
        // could pass for the wrong reason.
        Assert.False(SackPanel.IsOpeningSack);
        Drag("CommonSack", MenuManager.Instance.rarivorShop.sackStage.openSackTransform);
        Until(() => CanTap("shop.done"), "The prizes");
        Look("sack");
        Tap("shop.done");
        // The button may or may not ask for a second tap, so this one is optional.
        TapIfThere("shop.done");
        Until(() => !SackPanel.IsOpeningSack, "The end of the sack");
        // The info bar must count the new chips up only once.
        var purse = new List<int>();
        // Forty readings, 0.05 seconds apart, follow the counter for two seconds.
        for (; purse.Count < 40; Wait(0.05)) purse.Add(MenuManager.Instance.infoBar.chipsInfoBarElement.value);
        // A sorted copy equals the list only if the value never falls. Chips added twice and then
        // corrected, as in 10,000, 10,400, 10,200, would fail here.
        Assert.Equal(purse.Order(), purse);
        Look("shop-after");
        Assert.Equal(1, Sacks.TotalSacksOwnedCount());
        // Compares the client's chips and the displayed chips with the server's in one go, so a
        // failure shows both values.
        Assert.Equal((ChipsAtServer, ChipsAtServer), (Chips, PlayerData.currency.chips!.visualVal));
        Tap("backButton");
        Until(() => CanTap("Play"), "The main menu");
        Wait(2);
        Look("shop-left");
        AssertInMenu();
    }

    /// <summary>
    /// Interrupts the sack in four states: bouncing, held, let go during the closing, and gliding
    /// back. The steps share one sack, so each relies on the one before having left it at rest.
    /// </summary>
    [Fact]
    public void Whoever_leaves_the_shop_while_a_sack_moves_finds_it_on_the_bar_as_ever()
    {
        BuySacks();
        // Leave while the new sack bounces on the bar.
        Wait(0.35);
        AssertUnmoved();
        // Leave while the player holds the sack. The second time, let go of it while the shop closes.
        Take(CommonSack.Object);
        AssertUnmoved();
        Take(CommonSack.Object);
        // After 0.1 seconds the shop is still closing, whereas the default of two seconds lets go
        // when it has long closed.
        AssertUnmoved(untilLetGo: 0.1);
        // Leave the shop while a dropped sack moves back to the bar.
        Drag("CommonSack", MenuManager.Instance.rarivorShop.buyPanels[^1].Object);
        AssertUnmoved();

        // Leaves by Escape, lets go of the pointer, comes back and checks that the sack lies
        // exactly in its slot at full size. The release matters after Take, which leaves the
        // pointer pressed.
        void AssertUnmoved(double untilLetGo = 2)
        {
            Strike(Key.Escape);
            Wait(untilLetGo);
            World.Machine.Pointer.Release();
            Wait(2);
            Tap("shop");
            Wait(2);
            // The sprite has a scale of its own, so the sack could look shrunken even if its
            // parent were back to normal.
            Assert.Equal((Vector3.Zero, Vector3.One, Vector3.One), (CommonSack.Object.LocalPosition, CommonSack.Object.LocalScale, CommonSack.sackSprite.Object.LocalScale));
        }
    }

    [Fact]
    public void A_sack_can_be_taken_as_it_falls_and_opened_as_it_goes_back()
    {
        BuySacks();
        Wait(0.3);
        // The sack is still falling 0.3 seconds after it was bought, so the drag starts from the
        // place where it is at this moment.
        Drag(PlaceOf(CommonSack.Object), Vector2.Zero);
        Wait(1);
        Assert.Equal(Vector3.Zero, CommonSack.Object.LocalPosition);
        Drag("CommonSack", MenuManager.Instance.rarivorShop.buyPanels[^1].Object);
        // No wait comes before this tap, so that it meets the sack on its way back to the bar.
        TapIfThere("openCommon");
        Until(() => CanTap("shop.done"), "The prizes");
        // At a lower depth, the stage's dark layer would cover the sack.
        Assert.True(CommonSack.GetDepth() > SackStage.Depth);
    }

    /// <summary>
    /// The dialog is already open when the gold arrives. At 40 gold a sack, the first 150 would pay
    /// for three, so reaching six shows that the limit follows the new balance.
    /// </summary>
    [Fact]
    public void Gold_that_comes_while_a_sack_is_looked_at_buys_more_of_them()
    {
        Start(0);
        EnterMenu("Jo");
        Tap("shop");
        Tap("buyCommon");
        Wait(0.6);
        PlayerData.currency.gold!.TryModifyVisualAndServer(1000);
        Until(static () => Gold == 1150, "The gold");
        // Five taps on top of the one sack the dialog starts with make six.
        for (var more = 0; more < 5; more++) Tap("More");
        Assert.Equal(6, Interface.Get<SackContentInfoDialog>().Quantity);
    }

    /// <summary>
    /// Without delay the purchase can be answered before the third tap, 0.1 seconds later; with
    /// half a second it is still pending then. Neither case may charge twice.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(0.5)]
    public void Whoever_has_all_common_cards_is_offered_gold_in_their_place_and_pays_once_however_often_he_taps(double delay)
    {
        Start(delay);
        EnterMenu("Jo");
        // MAX itself is left out, since the range starts at 0 and has MAX entries.
        foreach (var card in Enumerable.Range(0, (int)CardType.MAX).Where(static card => CardData.Get((CardType)card).rarity == RarityType.Common))
            PlayerData.unlockCardsManager.AddUnlockedCard((CardType)card);
        Tap("shop");
        Tap("buyCommon");
        Wait(0.6);
        Look("shop-contents-gold");
        // With no common card left to win, the first row of the odds must show 10 gold instead of
        // a card.
        Assert.Equal(("goldCurrency", "10"), (FirstPerhaps.iconSprite.SpriteName, FirstPerhaps.textLabel.Text));
        Tap("buySacks");
        TapIfThere("buySacks");
        Wait(0.1);
        TapIfThere("buySacks");
        Until(() => CanTap("openCommon"), "The sack on the bar");
        Wait(2);
        // One sack leaves 150 - 40 = 110 gold; a second charge would leave 70.
        Assert.Equal((1, 110), (Sacks.TotalSacksOwnedCount(), Gold));
    }

    /// <summary>When the connection is back, the busy overlay closes, though the purchase isn't answered yet.</summary>
    [Fact]
    public void Whoever_buys_again_because_the_line_was_out_pays_once()
    {
        // Four seconds leave time to lose the line and tap again before the first purchase is
        // answered.
        Start(4);
        EnterMenu("Jo");
        Tap("shop");
        Buy();
        // Nothing in the test sets this back to true; the game has to find out for itself that the
        // line is there.
        ConnectivityPollManager.Instance.HasInternet = false;
        Tap("buySacks");
        Wait(0.5);
        Look("bought-again");
        Until(() => CanTap("openCommon"), "The sack on the bar");
        Wait(5);
        Assert.Equal((1, 110), (Sacks.TotalSacksOwnedCount(), Gold));
        // A later purchase must still go through, 110 - 40 = 70, so whatever holds back the
        // repeated one may not outlast its answer.
        Buy();
        Until(static () => Gold == 70, "Another sack");

        void Buy()
        {
            Tap("buyCommon");
            Tap("buySacks");
        }
    }

    /// <summary>The busy overlay closes before the service answers, so the player can go on.</summary>
    [Fact]
    public void Whoever_goes_on_while_a_hero_is_hired_is_not_called_back()
    {
        var hero = HireOverBrokenLine();
        Tap("backButton");
        Tap("shop");
        MeetHired(hero);
        // The player must still be in the shop after closing the hero's window, and the new hero
        // must not have been made the favourite.
        Assert.True(CanTap("buyCommon"));
        Assert.NotEqual(hero, HeroBustManager.FavoriteHeroPref);
        Tap("backButton");
        Until(() => CanTap("Play"), "The main menu");
        Wait(1);
        AssertInMenu();
    }

    /// <summary>The new hero's window could cover the player's turn, or the button that cancels the search.</summary>
    [Fact]
    public void A_hero_who_comes_on_the_way_to_a_table_waits_for_the_player_in_the_menu()
    {
        // Seven seconds instead of four, so that the hero arrives when the search for a table has
        // already begun.
        var hero = HireOverBrokenLine(delay: 7);
        Tap("backButton");
        ChooseTable("Min");
        Until(() => PlayerData.boughtHeroes.Contains((int)hero), "The hero");
        Wait(1);
        // The player hasn't reached the table, the search is still showing, and the hero's words
        // are held back.
        Assert.Equal((false, true, false), (MultiplayerManager.IsAway, MenuManager.throbbler.IsShowing, Says($"hero.{hero}")));
    }

    [Fact]
    public void The_book_no_longer_offers_a_hero_who_comes_while_it_is_open()
    {
        var hero = HireOverBrokenLine();
        Tap("backButton");
        Tap("collection");
        // The name comes from the enum, so renaming the member changes the tap as well.
        Tap(nameof(CardsViewerDialog.Viewing.Lore));
        // Makes sure that the book does offer the hero first; otherwise the change to the hired
        // text would prove nothing.
        Find("buyHero");
        MeetHired(hero);
        Assert.True(Says("lore.hired"));
    }

    [Fact]
    public void Whoever_is_asked_for_the_price_of_a_hero_who_has_just_come_need_not_answer()
    {
        var hero = HireOverBrokenLine();
        // Asks for the price of the same hero again while the first purchase is pending. MeetHired
        // then checks that the gold was taken once.
        Tap("selectAndBuyButton");
        MeetHired(hero);
        Assert.Null(Message);
        AssertInMenu();
    }

    /// <summary>
    /// Both answers must end with the same balances. Opening now leads through the prizes in the
    /// shop, while redeeming leads straight to the menu.
    /// </summary>
    [Theory]
    [InlineData("openSackError.button.openNow")]
    [InlineData("openSackError.button.autoRedeem")]
    public void A_sack_that_was_open_when_the_game_ended_is_offered_again(string answer)
    {
        Start(0.1);
        EnterMenu("Jo");
        Tap("shop");
        Tap("buyRare");
        Tap("buySacks");
        Tap("openRare");
        Until(() => CanTap("shop.done"), "The prizes");
        // The server has already added the prizes at this point, though the player hasn't
        // collected them.
        var chips = ChipsAtServer;

        StartAgain();
        Start(0.1);
        TapSplash();
        Until(() => CanTap(answer), "The offer to open it");
        Look("half-open");
        // The display still shows the 10,000 from before the sack, so the prizes aren't given away
        // before the player answers.
        Assert.Equal((10000, chips), (PlayerData.currency.chips!.visualVal, Chips));
        Tap(answer);
        if (answer.EndsWith("openNow"))
        {
            Tap("shop.done");
            SeeTheRest();
            Wait(2);
            Tap("backButton");
        }

        Until(() => CanTap("Play"), "The main menu");
        Wait(2);
        AssertInMenu();
        // Equal to the amount from before the restart, so the sack's chips were not paid a second
        // time.
        Assert.Equal((chips, chips, 0), (ChipsAtServer, PlayerData.currency.chips!.visualVal, Sacks.TotalSacksOwnedCount()));
        Assert.Equal(Gold, PlayerData.currency.gold!.visualVal);
        Assert.False(Sacks.HasLostSack);
    }

    /// <summary>The offer to return to a tournament must not cover the shop, where the player is still opening the sack.</summary>
    [Fact]
    public void A_kept_place_is_offered_when_the_player_has_seen_what_was_in_a_half_open_sack()
    {
        Start(0);
        EnterMenu("Jo");
        Tap("shop");
        Tap("buyRare");
        Tap("buySacks");
        Tap("openRare");
        Until(() => CanTap("shop.done"), "The prizes");
        // Kept before the restart, so that the next start has two things to offer: the sack and
        // the place at the table.
        KeptPlace.Keep("a room", TableData.GetTable(2));

        StartAgain();
        Start(0);
        TapSplash();
        Until(() => CanTap("openSackError.button.openNow"), "The offer to open it");
        Wait(1);
        Tap("openSackError.button.openNow");
        Tap("shop.done");
        SeeTheRest();
        Tap("backButton");
        // Comes after the shop has been left, as the offer must have waited until then.
        Tap("roomServerError.tableLost.stay");
    }

    /// <summary>
    /// With answers half a second late, zero seconds leaves before the opening is answered, and one
    /// and four seconds leave at later stages.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(4)]
    public void Whoever_leaves_the_shop_while_a_sack_is_opened_has_all_that_was_in_it(double seconds)
    {
        Start(0.5);
        EnterMenu("Jo");
        Tap("shop");
        Tap("buyRare");
        Tap("buySacks");
        Tap("openRare");
        Wait(seconds);
        MenuManager.Instance.rarivorShop.Hide();
        Wait(5);
        Assert.Equal((0, false), (Sacks.TotalSacksOwnedCount(), SackPanel.IsOpeningSack));
        Assert.Equal((ChipsAtServer, ChipsAtServer, Gold), (Chips, PlayerData.currency.chips!.visualVal, PlayerData.currency.gold!.visualVal));
        // The comparisons above would also hold if the sack had paid nothing, so the chips must
        // have changed too.
        Assert.NotEqual(10000, Chips);
    }

    [Fact]
    public void Prizes_can_be_burst_out_and_taken_one_by_one()
    {
        Start(0.1);
        EnterMenu("Jo");
        PlayerData.currency.gold!.TryModifyVisualAndServer(1000);
        Until(() => Gold == 1150, "The gold coming in");
        Tap("shop");
        Tap("buyLegendary");
        Tap("buySacks");
        Tap("openLegendary");
        Until(() => CanTap("shop.done"), "The prizes");
        // Copied to an array because the same parcels are gone through twice, first to burst them
        // and then to take what was inside.
        var parcels = MenuManager.Instance.rarivorShop.currentOpenedSack!.parcelViews.Select(static parcel => parcel.Object).ToArray();
        Look("legendary");
        foreach (var parcel in parcels) Tap(parcel.Name);
        Wait(1.5);
        Look("legendary-open");
        var owned = PlayerData.UnlockedCards.Count;
        // Read while the sack is still open, since the shop's current sack can be null afterwards.
        var found = MenuManager.Instance.rarivorShop.currentOpenedSack!.currentSackData!.ParcelsData;
        // The prize is looked up inside its parcel, so this pass depends on the first one having
        // burst them.
        foreach (var parcel in parcels) Tap(parcel.GetInChildren<PrizeViewBase>()!.Object.Name);
        SeeTheRest();
        // A single card counts as one. From a pack, only cards without gold count, because a card
        // the player already had is turned into gold and adds nothing to the collection.
        var cards = found.Count(static parcel => parcel.TypeName == ParcelDataBase.ActionCard) + found.Sum(static parcel => parcel.Cards.Count(static card => card.Gold == 0));
        Assert.Equal(owned + cards, PlayerData.UnlockedCards.Count);
        Wait(2);
        Assert.Equal((ChipsAtServer, Gold), (PlayerData.currency.chips!.visualVal, PlayerData.currency.gold!.visualVal));
    }

    [Fact]
    public void The_cards_of_a_pack_are_turned_over_and_those_that_were_there_leave_gold()
    {
        Start(0.1);
        EnterMenu("Jo");
        PlayerData.currency.gold!.TryModifyVisualAndServer(10_000);
        Until(() => Gold == 10_150, "The gold coming in");
        Tap("shop");
        ParcelData? pack = null;
        // What a sack holds is not fixed, so legendary ones are bought until one has a pack. The
        // 10,150 gold pays for the attempts.
        while (pack is null)
        {
            Tap("buyLegendary");
            Tap("buySacks");
            Tap("openLegendary");
            Until(() => CanTap("shop.done"), "The prizes");
            var sack = MenuManager.Instance.rarivorShop.currentOpenedSack!.currentSackData!;
            pack = Array.Find(sack.ParcelsData, static parcel => parcel.TypeName == ParcelDataBase.CardPack);
            Tap("shop.done");
            // A sack without a pack simply ends, while a pack stops at its button, which is where
            // the loop leaves the game.
            Until(() => !SackPanel.IsOpeningSack || CanTap("button.ok"), "The end of the sack");
        }

        // Taken after the last purchase and before the pack pays out, so the difference later is
        // the gold of its cards alone.
        var gold = PlayerData.currency.gold.visualVal;
        Wait(1);
        Look("pack");
        Tap("UnpackedActionCard_" + pack.Cards[0].Kind);
        Wait(1.2);
        Look("pack-card");
        Wait(3);
        Tap("button.ok");
        Wait(3);
        Look("pack-open");
        Assert.Equal(gold + pack.Cards.Sum(static card => card.Gold), PlayerData.currency.gold.visualVal);
        SeeTheRest();
        Wait(2);
        Look("pack-over");
        Assert.All(pack.Cards, static card => Assert.True(PlayerData.unlockCardsManager.IsUnlocked((byte)card.Kind)));
        Assert.Equal((ChipsAtServer, Gold), (PlayerData.currency.chips!.visualVal, PlayerData.currency.gold.visualVal));
        Tap("backButton");
        Until(() => CanTap("Play"), "The main menu");
        AssertInMenu();
    }

    [Fact]
    public void A_hero_out_of_a_sack_can_be_chosen_by_whoever_has_looked_at_the_heroes_before()
    {
        Start(0.1);
        EnterMenu("Jo");
        Tap("heroes");
        Until(() => CanTap("speechBubbleMenuButton"), "The heroes");
        var row = MenuManager.Instance.heroBustManager.heroSelectorMenu.scrollView.gridExtension;
        // The same medallion is asked again at the end, so it must notice the change itself when
        // the menu is reopened.
        var won = row.GetChildList().Select(static medallion => medallion.Require<HeroSelector>()).First(static selector => selector.IsLocked);
        Tap("backButton");
        Until(() => CanTap("Play"), "The main menu");
        // Unlocks the hero directly, in place of a sack that happens to contain one.
        HxServerVirtualGoods.Unlock(HxServerVirtualGoods.HeroPrefix, won.HeroIndex);
        Tap("heroes");
        Until(() => CanTap("speechBubbleMenuButton"), "The heroes again");
        Assert.False(won.IsLocked);
    }

    [Fact]
    public void The_mark_beside_the_chips_leads_to_those_that_cost_nothing()
    {
        Start(1);
        Until(() => IsThere("Tap to Continue"), "The splash screen leading on");
        // The account isn't loaded yet, so it couldn't receive the chips for an advert.
        Assert.False(AdManager.Instance.IsAdAvailableRewarded());
        EnterMenu("Jo");
        Until(() => CanTap("Play"), "The main menu");
        Tap(MenuManager.Instance.infoBar.chipsInfoBarElement.actionButton.Object);
        Wait(0.6);
        Look("free-chips");
        // This test has no store that sells chips.
        Assert.False(CanTap("freeChips.packs"));
        Tap("freeChips.watch");
        Until(static () => Chips == 15_000, "The chips for waiting");
        Wait(2);
        AssertInMenu();
    }

    [Fact]
    public void Whoever_can_t_pay_for_any_seat_waits_for_ten_seconds_and_sits_down()
    {
        StartWith(500, 0.1);
        ChooseTable("Min");
        Wait(0.6);
        Look("broke");
        Tap("freeChips.watch");
        Wait(3);
        Look("advert");
        Until(() => Chips == 5500, "The chips for waiting");
        Wait(2);
        Look("advert-over");
        Assert.Equal(5500, ChipsAtServer);
        Tap("Min");
        Until(() => GameController.Instance.pokerTable is not null, "The table");
    }

    /// <summary>
    /// Closing the advert early leaves the chips at 10,000 and starts no pause, as the next can be
    /// watched at once. That one pays 5,000, and then the button gives way to the note that says
    /// later.
    /// </summary>
    [Fact]
    public void An_advert_that_is_skipped_pays_nothing_and_one_that_is_seen_is_followed_by_a_pause()
    {
        Start(0.1);
        EnterMenu("Jo");
        Tap("shop");
        Tap("freeChips.watch");
        Wait(2);
        Tap("closeButton");
        Wait(2);
        Assert.Equal(10000, Chips);
        Tap("freeChips.watch");
        Until(() => Chips == 15000, "The chips for waiting");
        Wait(2);
        Look("shop-seen");
        Assert.False(CanTap("freeChips.watch"));
        Assert.True(Says("freeChips.later"));
    }

    [Fact]
    public void Whoever_logs_out_after_an_advert_is_not_paid_for_another_within_the_hour()
    {
        Start(0.1);
        EnterMenu("Jo");
        Watch(15_000);
        // Wipes what the device remembers, so the game offers an advert again and the refusal has
        // to come from the account service.
        HxPrefs.Instance.DeleteAll();

        StartAgain();
        Start(0.1);
        TapSplash();
        // The same sum as before the restart: the advert runs to its end but adds nothing.
        Watch(15_000);
        Look("shop-refused");
        Assert.Equal(World.Localisation.Get("freeChips.later"), World.FindAll<NotificationBanner>().Single().label.Text);
        Assert.Single(TakeLines(LogLevel.Error));
        Tap("backButton");
        // Fifty minutes more are enough for the next advert to pay, from 15,000 to 20,000.
        Calendar.Now += TimeSpan.FromMinutes(50);
        Watch(20_000);

        void Watch(int chips)
        {
            Tap("shop");
            Tap("freeChips.watch");
            Wait(13);
            Assert.Equal((chips, chips), (Chips, ChipsAtServer));
        }
    }

    [Fact]
    public void Nobody_is_paid_for_another_advert_before_the_chips_for_the_last_one_are_there()
    {
        StartWith(500, 1);
        Tap("shop");
        Tap("freeChips.watch");
        Until(static () => !AdManager.Instance.IsAdActive, "The end");
        // Half of the one-second delay, so the advert is over but its chips are still on their way
        // when the button is tried again.
        Wait(0.5);
        TapIfThere("freeChips.watch");
        Wait(15);
        // 500 + 5,000; a second payment would make it 10,500.
        Assert.Equal((5500, 5500), (Chips, ChipsAtServer));
    }

    [Fact]
    public void Whoever_has_all_chips_on_a_table_or_on_their_way_home_is_not_broke()
    {
        StartWith(1100, 0.1);
        GoToTable("Min");
        // The seat takes 1,000 of the 1,100 chips. The 100 left couldn't buy another, yet the
        // chips on the table keep the player from being broke.
        Until(static () => Chips == 100, "The buy-in");
        Assert.False(AdProviderEngine.IsBroke);
        var player = GameController.Instance.LocalPlayer;
        player.isBusted = true;
        Assert.True(AdProviderEngine.IsBroke);
        player.isBusted = false;

        // With the service gone, the chips from the table can't be credited yet. The balance stays
        // at 100, and they must still count as the player's.
        Accounts.IsGone = true;
        GameController.Instance.LeaveTable();
        Until(static () => GameController.Instance.pokerTable is null, "Leaving");
        Assert.Equal((100, false), (Chips, AdProviderEngine.IsBroke));
    }

    /// <summary>Hires a hero, and loses the connection for a moment before the service answers.</summary>
    private Hero HireOverBrokenLine(double delay = 4)
    {
        Start(delay);
        EnterMenu("Jo");
        PlayerData.currency.gold!.TryModifyVisualAndServer(5000);
        Until(static () => Gold == 5150, "The gold");
        Tap("heroes");
        var heroes = MenuManager.Instance.heroBustManager.heroSelectorMenu;
        while (!HeroBustManager.IsHeroLocked((int)heroes.currentSelected)) Tap("Arrow Left");
        Tap("selectAndBuyButton");
        Tap("button.ok");
        // Set after the purchase is confirmed, so the request is already under way when the line
        // drops.
        ConnectivityPollManager.Instance.HasInternet = false;
        return heroes.currentSelected;
    }

    /// <summary>
    /// Waits for the hero and closes the window that announces it. Expects the 5,150 gold of
    /// HireOverBrokenLine less one price, so a double charge fails here.
    /// </summary>
    private void MeetHired(Hero hero)
    {
        Until(() => PlayerData.boughtHeroes.Contains((int)hero), "The hero");
        Wait(1);
        Tap("button.ok");
        Wait(1.5);
        Assert.Equal(5150 - IAPShop.Instance.GetHeroPrice((int)hero), Gold);
    }

    /// <summary>Enters the menu as a new player who has only this many chips left.</summary>
    private void StartWith(int chips, double delay)
    {
        Start(delay);
        EnterMenu("Jo");
        // Changes the balance by the difference: for 500 chips, 500 - 10,000 = -9,500.
        PlayerData.currency.chips!.TryModifyVisualAndServer(chips - Chips);
        Until(() => Chips == chips, "Losing nearly everything");
        Wait(2);
    }

    /// <summary>Turns over the cards of all packs that are still to come.</summary>
    private void SeeTheRest()
    {
        // Gives up after 60 rounds of half a second, about 30 seconds of game time, so that a sack
        // that never ends fails the test instead of hanging it.
        for (var looks = 0; SackPanel.IsOpeningSack; looks++)
        {
            Assert.True(looks < 60, "The sack doesn't end");
            TapIfThere("button.ok");
            Wait(0.5);
        }
    }

    private void BuySacks()
    {
        Start(0.3);
        EnterMenu("Jo");
        Tap("shop");
        Wait(2.5);
        Tap("buyCommon");
        Wait(0.6);
        Tap("More");
        Tap("buySacks");
        // Returns as soon as the sacks are owned, while the new one is still falling; the callers'
        // short waits count from here.
        Until(() => Sacks.TotalSacksOwnedCount() > 0, "The sacks");
    }

    /// <summary>Drags an object to the middle of the screen, without letting go.</summary>
    private void Take(SceneObject target)
    {
        // The pointer stays pressed on return, so the caller has to release it.
        Press(PlaceOf(target));
        World.Machine.Pointer.MoveTo(MiddleOfScreen);
        Wait(0.5);
    }
}
