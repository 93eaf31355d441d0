/*
 * Builds an info bar on its own and checks how it comes and goes, fills up with XP and counts
 * chips and gold. The tests post notifications or change PlayerData, step the world, and then read
 * the bar's counters and the state of its screen. The field finished counts the XP animations that
 * have ended, which is how the XP tests know when to look. The bar starts out hidden, and the
 * expected states build on that.
 */
using Faceoff.Engine.Ui;
using Faceoff.GameCore.Tests.GameFlow;

namespace Faceoff.GameCore.Tests.MetaMenus;

public class InfobarTests : HandRun
{
    private readonly Infobar bar;
    private readonly ScreenBase screen;
    private int finished;

    public InfobarTests()
    {
        if (World.Stage.Cameras.Count == 0) UiRoot.Create();
        var settings = new SceneObject("Settings").Add<UIElementTransition>();
        var ui = new Template("Interface", root =>
        {
            root.Layer = Layer.UI;
            root.Add<UiRoot>();
            new InfobarLook().Build(root).settingsButtonElement = settings;
        }).Clone();
        bar = ui.GetInChildren<Infobar>()!;
        screen = bar.Object.Require<ScreenBase>();
        // The XP needed for each level in turn: 100 to leave level 1, then 150, 150 and 400. The
        // expected levels below follow from these numbers.
        XPInfoManager.UpdateFromGoogle("""[{"xp": 100}, {"xp": 150}, {"xp": 150}, {"xp": 400}]""");
        NotificationCenter.AddListener(_ => finished++, NotificationType.XPChangeAnimationFinished);
        Play(3);
    }

    [Fact]
    public void A_wait_that_takes_the_bar_away_and_gives_it_back_leaves_everything_as_it_was()
    {
        // Requests to hide and to show offset each other, in whichever order they come. One of
        // each leaves the bar hidden as before; two to show and one to hide leave it showing.
        NotificationCenter.Post(NotificationType.HideInfoBar);
        NotificationCenter.Post(NotificationType.ShowInfoBar);
        Play(60);
        Assert.Equal(TransitionStatus.Hidden, screen.CurrentState);

        NotificationCenter.Post(NotificationType.ShowInfoBar);
        NotificationCenter.Post(NotificationType.ShowInfoBar);
        NotificationCenter.Post(NotificationType.HideInfoBar);
        Play(60);
        Assert.Equal(TransitionStatus.Showing, screen.CurrentState);
    }

    [Fact]
    public void Who_has_come_to_a_table_by_way_of_another_room_finds_the_bar_in_the_menus_again()
    {
        NotificationCenter.Post(NotificationType.ShowInfoBar);
        NotificationCenter.Post(NotificationType.LocalPlayerJoinedRoom);
        // Joining a second room must not take the bar away a second time, or the single return to
        // the menu would not bring it back.
        NotificationCenter.Post(NotificationType.LocalPlayerJoinedRoom);
        Play(60);
        Assert.Equal(TransitionStatus.Hidden, screen.CurrentState);

        MenuManager.Instance.ReturnToMainMenu();
        Play(60);
        Assert.Equal(TransitionStatus.Showing, screen.CurrentState);
    }

    [Fact]
    public void Gains_that_come_at_once_fill_the_bar_one_after_another_and_raise_each_level_once()
    {
        PlayerData.SyncProgressFromServer(90, 1);
        PlayerData.XpIncriment(10);
        // After 12 frames the first gain is still filling the bar when the second comes, and each
        // must still end with its own notification.
        Play(12);
        PlayerData.XpIncriment(10);
        PlayUntil(() => finished == 2, 30);
        // 90 + 10 reaches the 100 for level 2 and leaves 0; the second gain makes it 10.
        Assert.Equal((2, 10), (PlayerData.LevelGet(), bar.xpInfoBarElement.value));

        PlayerData.XpIncriment(300);
        PlayUntil(() => finished == 3, 30);
        // 10 + 300 is 310. Less 150 for level 2 and 150 for level 3, that leaves 10 at level 4.
        Assert.Equal((4, 10), (PlayerData.LevelGet(), bar.xpInfoBarElement.value));
        Play(60);
        Assert.Equal(TransitionStatus.Hidden, screen.CurrentState);
    }

    [Fact]
    public void Back_in_the_main_menu_the_player_hears_once_which_tables_new_levels_have_opened()
    {
        World.Localisation.Select("English");
        var told = new List<string>();
        NotificationCenter.AddListener(note => told.Add(((ModalDialogInfo)note.data!).textKey), NotificationType.UI_ShowModalDialog);
        PlayerData.SyncProgressFromServer(90, 1);
        PlayerData.XpIncriment(10);
        // 90 + 10 gives level 2, and 160 more pays the 150 for level 3. Two levels are gained, but
        // the message must come once and name the tables of both.
        PlayerData.XpIncriment(160);
        PlayUntil(() => finished == 2, 30);
        IAPShop.Instance.sackManager.LoadFromServer([0, 0, 0, 0]);
        XPInfoManager.OnSuccessfulPlayerSaveData(new("""{"sack_common":2}"""));
        StateManager.Instance.ClearPreviousStatesAndSet(StateManager.State.MainMenu);
        Play(60);
        // The message about new tables waits until the dialog about new levels is closed.
        Assert.Empty(told);
        Interface.Get<LevelUpDialog>().OnOkButtonMsg();
        Play(60);
        Assert.Equal(["Yours to pick from now on: Water Tower, High Noon. That makes 4 tables out of 20."], told);
    }

    /// <summary>The number of gained XP must stay on the screen on its whole way from the seat to the bar.</summary>
    [Fact]
    public void A_gain_stays_on_the_screen()
    {
        PlayerData.SyncProgressFromServer(0, 1);
        PlayerData.XpIncriment(4);
        // Arrange the bar's counters as at a table.
        bar.Distribute(Infobar.DistributionType.Vertical);
        // The left edge of the screen in world units: half the width, which is height times
        // aspect, to the left of the middle.
        var (frames, left) = (0, -UiRoot.ScreenHeight * World.Machine.Screen.Aspect * UiRoot.Scale / 2f);
        PlayUntil(
            () =>
            {
                var bubble = bar.Object.Child("XP_0");
                // The bubble is missing or inactive until it sets off. The increment is always
                // true and only counts the frames in which the place was checked.
                if (bubble is { IsActive: true } && ++frames > 0) Assert.True(bubble.GetInChildren<UiLabel>()!.WorldBounds.Min.X >= left);
                return finished == 1;
            },
            30);
        // Without this, the test would also pass if the bubble had hardly been seen.
        Assert.True(frames > 20);
    }

    /// <summary>A player can fold, which brings XP, while the game waits for the service and hides the bar.</summary>
    [Fact]
    public void A_gain_counts_though_the_bar_is_away()
    {
        PlayerData.SyncProgressFromServer(0, 1);
        NotificationCenter.Post(NotificationType.HideInfoBar);
        Play(60);
        PlayerData.XpIncriment(10);
        // The animation has to end even while the bar is hidden, or the gain would never be
        // counted.
        PlayUntil(() => finished == 1, 30);
        Assert.Equal(10, bar.xpInfoBarElement.value);
    }

    /// <summary>The player gets back one table's stack while paying the next buy-in.</summary>
    [Fact]
    public void Chips_that_come_and_go_at_once_leave_the_right_sum()
    {
        var counter = Show(chips: 9000);
        PlayerData.currency.chips!.ModifyVisualValue(1000);
        Play(3);
        PlayerData.currency.chips.ModifyVisualValue(-1000);
        Play(240);
        // Both the value and the text are checked, since the two changes overlap and either could
        // be left at a number in between.
        Assert.Equal((9000, "9,000"), (counter.value, counter.textLabel.Text));
    }

    /// <summary>The player gains chips twice in quick succession. The counter must not fall meanwhile, or rise above the new balance.</summary>
    [Fact]
    public void Gains_that_come_shortly_after_one_another_are_counted_up_once()
    {
        var counter = Show(chips: 9000);
        PlayerData.currency.chips!.ModifyVisualValue(1000);
        Play(20);
        PlayerData.currency.chips.ModifyVisualValue(500);
        // The last value is read after each frame, so every frame is compared with the one before
        // it: the counter may stand still or rise, up to 9,000 + 1,000 + 500.
        for (var (frame, last) = (0, 9000); frame < 240; frame++, last = counter.value)
        {
            Play(1);
            Assert.InRange(counter.value, last, 10_500);
        }

        Assert.Equal(10_500, counter.value);
    }

    /// <summary>A reward can contain chips and gold. With too few coin sprites for both, the game would log a warning.</summary>
    [Fact]
    public void Chips_and_gold_that_fly_home_at_once_are_coins_enough()
    {
        Show(chips: 0);
        PlayerData.currency.chips!.ModifyVisualValue(1000);
        PlayerData.currency.gold!.ModifyVisualValue(1000);
        for (var frame = 0; frame < 80; frame++) World.Step(1 / 75d);
        Assert.Empty(TakeLines(LogLevel.Warning));
    }

    /// <summary>Hiding the info bar must also remove the coins that still fly to it.</summary>
    [Fact]
    public void A_wait_that_takes_the_bar_away_takes_the_coins_along()
    {
        Show(chips: 0);
        PlayerData.currency.chips!.ModifyVisualValue(1000);
        Play(30);
        // Coins must be in the air at this moment, or finding none at the end would prove nothing.
        Assert.NotEmpty(SpriteSpawner.Instance.Object.Children);
        NotificationCenter.Post(NotificationType.HideInfoBar);
        Play(60);
        Assert.Equal(TransitionStatus.Hidden, screen.CurrentState);
        Assert.Empty(SpriteSpawner.Instance.Object.Children);
    }

    /// <summary>Only the counters of chips and gold have a button.</summary>
    [Fact]
    public void What_leads_to_more_has_a_plus_that_no_sum_covers()
    {
        foreach (var counter in new[] { bar.chipsInfoBarElement, bar.goldInfoBarElement })
            Assert.True(counter.textLabel.WorldBounds.Max.X <= counter.actionButton.Object.Child("more")!.Require<UiSprite>().WorldBounds.Min.X);
        Assert.False(bar.xpInfoBarElement.actionButton.Object.IsActive);
    }

    /// <summary>
    /// Replaces the inherited method for these tests. The limit is in seconds of the game's clock,
    /// and the condition is checked before each step, so nothing moves if it already holds.
    /// </summary>
    private new void PlayUntil(Func<bool> hasHappened, double within)
    {
        for (var end = World.Clock.Time + within; !hasHappened(); World.Step(1 / 60d)) Assert.True(World.Clock.Time < end);
    }

    /// <summary>
    /// Sets the balance and the number on the counter to the same sum, so that a test starts with
    /// nothing left to count.
    /// </summary>
    private InfoBarElement Show(int chips)
    {
        PlayerData.SyncCurrenciesFromServer(chips, 0);
        bar.chipsInfoBarElement.value = chips;
        return bar.chipsInfoBarElement;
    }
}
