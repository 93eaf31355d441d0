/*
 * Drives the game with scripted keys and clicks, and checks where a careless one leads and what it
 * costs. The largest test takes its windows from Windows and Openings. For each of five reflexes
 * it opens the window afresh, lets AnswerTo compare the state before and after, and goes back to
 * the main menu through GoHome. The other tests either go the same way twice, once plainly and
 * once with the reflex, and compare the two places, or check the end directly. Everything runs in
 * game time, so each Wait decides how much the game has done before the next input.
 */
using System.Numerics;
using System.Text;
using System.Text.Json.Nodes;
using Faceoff.Engine.Device;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Tests.Road;

/// <summary>
/// Keys and clicks that players make by reflex, in every window: Enter, Escape, a click beside the window, a double click on a button. To see the results
/// as a table, run the test with -showLiveOutput.
/// </summary>
public class ReflexTests(House house, ITestOutputHelper output) : LocalRoadRun(house)
{
    /// <summary>
    /// In pixels, close to the left edge. It is both the click beside a window and the place to
    /// park the pointer, so that a button left under it by an earlier try does not colour the next
    /// result.
    /// </summary>
    private static readonly Vector2 Beside = new(3f, 300f);

    /// <summary>How to open windows that need data to show. The test opens all others by itself.</summary>
    private static readonly Dictionary<Type, Action> Openings = new()
    {
        // There is no store here, but the window is the same.
        [typeof(BuyChipsDialog)] = static () => Interface.Get<BuyChipsDialog>().ScreenBase.Show(),
        [typeof(BuyGoldDialog)] = static () => Interface.Get<BuyGoldDialog>().ScreenBase.Show(),
        [typeof(CardsViewerDialog)] = static () => Interface.Get<CardsViewerDialog>().OnShowMsg(),
        [typeof(CashGameBustedBuyInDialog)] = static () => GameController.Instance.cashGameBustedBuyInDialog.Offer(),
        [typeof(CashGameTableBuyInDialog)] = static () => Pick(TableType.CashGame),
        [typeof(FaceoffDialog)] = static () => Interface.Get<FaceoffDialog>().ReShow(),
        [typeof(HandRanksDialog)] = static () => Interface.Get<HandRanksDialog>().Open(),
        [typeof(HeroAcquiredDialog)] = static () => NotificationCenter.Post(NotificationType.ShowHeroAcquired, (byte)Hero.Granny),
        [typeof(HouseAdvert)] = static () => Interface.Get<HouseAdvert>().Play(static _ => { }),
        [typeof(LevelUpDialog)] = static () =>
            PlayerData.XpIncriment(XPInfoManager.GetXPRequiredToReachNextLevel(PlayerData.LevelGet()), saveNow: true),
        [typeof(LoginOrRegisterDialog)] = static () => Interface.Get<LoginOrRegisterDialog>().OfferAccount(),
        [typeof(NewCardDialog)] = static () => CoroutineRunner.RunCoroutine(Interface.Get<NewCardDialog>().OpenCardPack(new(new HxServerData(new JsonObject
        {
            ["type"] = ParcelDataBase.CardPack,
            ["rarity"] = nameof(RarityType.Common),
            ["cards"] = new JsonArray(new JsonObject { ["shortCode"] = "actionCard_hotel" }),
        })))),
        [typeof(SackContentInfoDialog)] = static () =>
            Interface.Get<SackContentInfoDialog>().Show(IAPShop.Instance.sackManager.SackProbabilityData[0], static _ => { }),
        [typeof(SitAndGoBustedDialog)] = static () => GameController.Instance.sitAndGoBustedDialog.Show(3),
        [typeof(SitAndGoTableBuyInDialog)] = static () => Pick(TableType.SitAndGo),
        [typeof(UnlockedCardDialog)] = static () => Interface.Get<UnlockedCardDialog>().Show(CardType.Lasso),
    };

    /// <summary>
    /// Open compares the names of these types with the window's name, and sits down at a table
    /// first if one matches.
    /// </summary>
    private static readonly Type[] AtTables =
        [typeof(CashGameBustedBuyInDialog), typeof(FaceoffDialog), typeof(FTUETutorialSelectorDialog), typeof(SitAndGoBustedDialog)];

    /// <summary>
    /// Buttons that already report their clicks. Without this set, AnswerTo would add another
    /// handler to the same button at every try.
    /// </summary>
    private readonly HashSet<UiButton> known = [];
    /// <summary>
    /// Filled by the handlers that AnswerTo adds, and emptied by it just before each reflex.
    /// </summary>
    private readonly List<string> pressed = [];

    /// <summary>All that the player can lose.</summary>
    private static int[] Wealth =>
    [
        PlayerData.currency.chips!.serverCachedVal, PlayerData.currency.gold!.serverCachedVal, IAPShop.Instance.sackManager.TotalSacksOwnedCount(),
        PlayerData.UnlockedCards.Count, PlayerData.boughtHeroes.Count,
    ];

    /// <summary>
    /// Enter has to work without any help from the pointer, so the test cannot use TapSplash, which
    /// clicks.
    /// </summary>
    [Fact]
    public void Enter_leads_in_wherever_the_pointer_is()
    {
        Start(0.1);
        Until(static () => World.Current.Find("Tap to Continue") is not null, "The splash screen leading on");
        // This point is outside the screen, so nothing can be under the pointer when Enter is
        // struck.
        World.Machine.Pointer.MoveTo(new(-50f, -50f));
        Strike(Key.Enter);
        Until(() => CanTap("button.ok"), "The question for the name");
    }

    [Fact]
    public void Nothing_is_paid_or_lost_by_a_reflex_in_any_window()
    {
        Start(0);
        EnterMenu("Jo");
        // With plenty of gold, a purchase made by reflex can go through and show up as a loss,
        // instead of ending at an offer of more gold.
        PlayerData.currency.gold!.TryModifyVisualAndServer(5000);
        Wait(1);
        var table = new StringBuilder("| window | Enter | Escape | beside | its button | the same twice |\n| --- | --- | --- | --- | --- | --- |\n");
        // Sorting reads all of Windows before the first one is opened, so opening them cannot
        // disturb the listing.
        foreach (var (name, open) in Windows().OrderBy(static window => window.Name, StringComparer.Ordinal))
        {
            // Each Try starts from the main menu with a newly opened window, so no reflex sees
            // what the one before it has done.
            var (enter, escape, beside) = (Try(() => Strike(Key.Enter)), Try(() => Strike(Key.Escape)), Try(() => Click(Beside)));
            var (once, twice) = (Try(() => ClickMainButton(1)), Try(() => ClickMainButton(2)));
            table.Append(GameCulture.Numbers, $"| {name} | {enter.Result} | {escape.Result} | {beside.Result} | {once.Result} | {twice.Result} |\n");
            // Losses are never negative, so a sum of zero means that nothing at all was lost; a
            // gain elsewhere cannot hide it. The table up to this window is the message of a
            // failure.
            Assert.All((int[][])[enter.Lost, escape.Lost, beside.Lost], lost => Assert.True(lost.Sum() == 0, table.ToString()));
            // The main button may cost something, but the second click must not add to it. If one
            // click takes 500 gold, two clicks must also take 500, not 1000.
            Assert.True(once.Lost.SequenceEqual(twice.Lost), table.ToString());
            Assert.True(enter.Result.Length > 0 || name is not (nameof(HandRanksDialog) or nameof(FaceoffDialog)), $"{name} is only read, and Enter leaves it open");
            // An Escape without effect is accepted only where a click on the main button has no
            // effect either.
            Assert.True(escape.Result.Length > 0 || once.Result.Length == 0, $"There is no way out of {name} for the Escape key");

            (string Result, int[] Lost) Try(Action reflex)
            {
                Open(name, open);
                // The try before may have left the pointer on a button, so it moves away, and a
                // frame passes before the reflex.
                World.Machine.Pointer.MoveTo(Beside);
                Step();
                var answer = AnswerTo(reflex);
                // The result is complete by now, so what GoHome closes or leaves does not count as
                // an answer to the reflex.
                GoHome();
                return answer;
            }
        }

        output.WriteLine(table.ToString());
    }

    /// <summary>By the second click, another button may be under the pointer.</summary>
    [Theory]
    [InlineData(0.3, "backButton", "heroes")]
    [InlineData(0.3, "backButton", "Play", "cashGame", "gamePreferancesMenu.map")]
    [InlineData(0.1, "closeButton", "collection")]
    [InlineData(0.3, "closeButton", "collection")]
    [InlineData(0.4, "settings.tutorials", "settingsButton", "game")]
    [InlineData(0.4, "button.cancel", "Play", "cashGame", "gamePreferancesMenu.map", "Table 1")]
    public void A_double_click_leads_as_far_as_one_click(double pause, string button, params string[] way)
    {
        Start(0);
        EnterMenu("Jo");
        // The book closes only if the deck is complete.
        PlayerData.customCardsDeck.Add((byte)CardType.BullsEye);
        // PlaceAfter starts the game again, so the added card must be saved before that.
        PlayerData.shouldSavePlayerData!.InstantSave();
        Wait(1);
        Assert.Equal(PlaceAfter(clicks: 1), PlaceAfter(clicks: 2));

        // Starts the game anew for each number of clicks, so that the second run does not begin
        // where the first one ended. The name is known by then, which is why TapSplash is enough
        // here.
        string PlaceAfter(int clicks)
        {
            StartAgain();
            Start(0);
            TapSplash();
            foreach (var step in way) Tap(step);
            Wait(1);
            // The place is looked up once. The second click goes to the same pixel, whatever has
            // come to lie there.
            ClickOften(Find(button), clicks, pause);
            return Describe();
        }
    }

    /// <summary>Letting go of a button must not press it if its window has closed meanwhile.</summary>
    [Theory]
    [InlineData("cashGame", "Play")]
    [InlineData("Arrow Left", "heroes")]
    [InlineData("buySacks", "shop", "buyCommon")]
    public void Whoever_holds_a_button_while_Escape_leads_away_has_only_struck_Escape(string button, params string[] way)
    {
        Start(0);
        EnterMenu("Jo");
        // Both runs share one game, so PlaceAfter has to end in the main menu.
        Assert.Equal(PlaceAfter(isHeld: false), PlaceAfter(isHeld: true));

        string PlaceAfter(bool isHeld)
        {
            foreach (var step in way) Tap(step);
            Wait(1);
            if (isHeld) Press(Find(button));
            Strike(Key.Escape);
            // In the run without a held button this lets go of nothing; in the other it is the
            // moment that could wrongly press the button.
            World.Machine.Pointer.Release();
            Wait(2);
            // Describe names the object under the pointer, and the two runs leave the pointer at
            // different places. Parking it makes their texts comparable.
            World.Machine.Pointer.MoveTo(Beside);
            Step();
            // The extra parts cover what the buttons could change without moving to another place:
            // a sack bought, the next hero selected.
            var place = $"{Describe()} Purse: {string.Join(", ", Wealth)}. Hero: {MenuManager.Instance.heroBustManager.heroSelectorMenu.currentSelected}. Back: {CanTap("backButton")}";
            GoHome();
            return place;
        }
    }

    [Fact]
    public void A_double_click_at_the_door_opens_nothing_behind_it()
    {
        Start(0);
        EnterMenu("Jo");
        // The book's button lies where the splash screen asks for a tap.
        var book = Find("collection");
        StartAgain();
        Start(0);
        Until(() => IsThere("Tap to Continue"), "The splash screen leading on");
        // The first click answers the splash screen; the second falls on the book's place while
        // the menu is coming in.
        ClickOften(book, 2, 0.3);
        AssertInMenu();
    }

    [Fact]
    public void Whoever_clicks_on_at_one_place_gets_to_the_next_picture_each_time()
    {
        Start(0);
        EnterMenu("Jo");
        Tap("settingsButton");
        OpenDrawer("profile");
        // The remainder wraps round the end of the list. With 10 pictures and number 8 chosen, the
        // clicks start on 9, and four of them must end at (8 + 4) % 10 = 2.
        var (first, count) = (PlayerData.IconIndex, IconsManager.Instance.Count);
        // Find runs once, so all four clicks hit one pixel. The row has to bring the next picture
        // there within each pause.
        ClickOften(Find($"playerIcon{(first + 1) % count}"), 4, 0.25);
        Assert.Equal((first + 4) % count, PlayerData.IconIndex);
    }

    /// <summary>
    /// The pause comes on top of the three steps that Click itself takes. The last wait lets
    /// movements end before the caller looks at the result.
    /// </summary>
    private void ClickOften(Vector2 place, int times, double pause)
    {
        for (; times > 0; times--)
        {
            Click(place);
            Wait(pause);
        }

        Wait(2);
    }

    /// <summary>Returns all windows and how to open them. Messages, an enlarged card and a sack's prizes are added by hand.</summary>
    private IEnumerable<(string Name, Action Open)> Windows()
    {
        foreach (var window in Interface.BuildAll().ToList())
        {
            // The order of the cases matters: an entry in Openings wins over the general ways to
            // show a menu or a dialog. What fits no case is left out, and so is ModalDialog, whose
            // forms follow below.
            var kind = window.GetType();
            if (Openings.TryGetValue(kind, out var open)) yield return (kind.Name, open);
            else if (window is MenuBase menu) yield return (kind.Name, () => Enter(menu));
            else if (window is not ModalDialog && window.Object.Get<Dialog>() is { } dialog) yield return (kind.Name, dialog.Show);
        }

        // Two looks with three kinds of message each give six entries.
        foreach (var hasCross in (bool[])[true, false])
        {
            var name = hasCross ? "Message" : "Message without a cross";
            yield return (name, () => Ask(null, isBinding: false));
            yield return (name + ", question", () => Ask(ModalDialogInfo.CANCEL_TEXT_KEY, isBinding: false));
            yield return (name + ", question of price", () => Ask(ModalDialogInfo.CANCEL_TEXT_KEY, isBinding: true));

            // Creating the info is all it takes to bring up the message, so the object itself is
            // not kept.
            void Ask(string? cancel, bool isBinding) =>
                _ = new ModalDialogInfo("button.ok", "button.ok", cancelButtonTextKey: cancel, showClosebutton: hasCross, isBinding: isBinding);
        }

        // The enlarged card is no dialog of its own, so AnswerTo watches for it separately.
        yield return ("CardsViewerDialog, a card seen large", () =>
        {
            Tap("collection");
            Wait(2);
            Tap("BullsEye");
        });
        // The sack is bought while the window is being opened, before AnswerTo reads the wealth,
        // so its price does not count as lost.
        yield return ("RarivorShop, what was in a sack", () =>
        {
            IAPShop.Instance.sackManager.BuySacks(IAPShop.Instance.sackManager.SackProbabilityData[0], 1, static _ => { });
            Tap("shop");
            Tap("openCommon");
            Until(() => CanTap("shop.done"), "The prizes");
        });
    }

    private void Open(string name, Action open)
    {
        if (Array.Exists(AtTables, kind => kind.Name == name)) GoToTable("Min");
        Wait(1);
        open();
        // Wait until an advert is half over, or a hand has begun.
        Wait(4);
    }

    /// <summary>
    /// Shows the menu directly instead of tapping the way to it, so the back button has to be
    /// turned on here.
    /// </summary>
    private static void Enter(MenuBase menu)
    {
        MenuManager.Instance.BackButtonShowHide(true);
        menu.Show();
    }

    /// <summary>
    /// Posts the number of the first table of this type, as if the player had selected it. There
    /// must be such a table, or the call fails.
    /// </summary>
    private static void Pick(TableType type) =>
        NotificationCenter.Post(NotificationType.SelectedTable, Array.Find(TableData.GetAllTableData(), table => table.type == type)!.tableNumber);

    /// <returns>The pressed buttons and the next window, and what the player has lost.</returns>
    private (string Result, int[] Lost) AnswerTo(Action reflex)
    {
        // The handler goes to the front of the list, so the button's words are read before its own
        // handlers can change them or close the window. A button without words is noted by its
        // object's name.
        foreach (var button in World.FindAll<UiButton>().Where(known.Add))
            button.Clicked.Insert(0, () => pressed.Add(button.Object.GetInChildren<UiLabel>()?.Text is { Length: > 0 } words ? words : button.Object.Name));
        pressed.Clear();
        // All three must be read before the reflex, as they are what the result is measured
        // against.
        var (before, dialog, large) = (Wealth, Dialog.CurrentDialog, SeenLarge());
        reflex();
        Wait(1);
        var next = Dialog.CurrentDialog;
        if (large is not null && SeenLarge() is null) pressed.Add("put back");
        // Quitting comes first. An unchanged dialog adds nothing, even if there was none before
        // and after, so a change between menus shows only through the pressed buttons. A cancelled
        // question might read "Cancel (closes)".
        var way = World.Machine.IsQuitRequested ? " (quits)" : next == dialog ? "" : next is null ? " (closes)" : $" (opens {next.Object.Name})";
        // Each kind of wealth is compared by itself, and gains count as zero: from 5150 gold to
        // 4650 is 500, from 3 sacks to 4 is 0. A button pressed twice is named once.
        return (string.Join(", ", pressed.Distinct()) + way, [.. Wealth.Zip(before, static (now, then) => Math.Max(0, then - now))]);

        ZoomableObject? SeenLarge() => World.FindAll<ZoomableObject>().Find(static thing => thing.isScaled);
    }

    /// <summary>Presses the one button that is gold, or else the first green one.</summary>
    private void ClickMainButton(int times)
    {
        // The names are compared as text, and "button-raise" sorts after "button-call", so a raise
        // button wins whenever one can be reached. If there is neither, the result is null and
        // nothing is clicked.
        var button = InReach(static thing => thing.Get<UiButton>() is { IsRunning: true } && FaceOf(thing) is "button-raise" or "button-call").MaxBy(FaceOf);
        for (var i = 0; i < times && button is not null; i++) Click(PlaceOf(button));

        static string? FaceOf(SceneObject thing) => thing.Get<UiSprite>()?.SpriteName;
    }

    private void GoHome()
    {
        // The current dialog is read again after each closing, because another may have come up in
        // its place.
        for (var open = Dialog.CurrentDialog; open is not null; open = Dialog.CurrentDialog)
        {
            if (open is ModalDialog message) message.OnCloseClickedButtonMsg();
            else open.Close();
            Wait(0.5);
        }

        // An advert is looked for separately, since the loop only follows the current dialog.
        if (World.Find<HouseAdvert>() is { } advert) advert.OnSkipButtonMsg();
        GameController.Instance.LeaveTable();
        Wait(1);
        MenuManager.Instance.ReturnToMainMenu();
        // The next try must not begin before the menu can really be used; if that does not happen,
        // the test fails here.
        Until(() => CanTap("Play"), "The main menu");
    }
}
