/*
 * Plays the game through its own windows and checks the heroes' sayings: which ones are at hand,
 * how others are bought, and how they are spoken at a table. Each test starts the game, enters the
 * menu and then acts through taps and drags, with `Until` and `Wait` letting the game run on
 * between the steps. Results are read both from the windows and from `SpeechBubbleManager`, whose
 * choice has to outlive a restart. A drag is built from `PixelOf`, `Drag` and `Release`, in that
 * order, and `Drag` leaves the pointer pressed.
 */
using System.Numerics;

namespace Faceoff.GameCore.Tests.Road;

/// <summary>The heroes in the menu, and what they say there and at the table.</summary>
public class SayingsTests(House house) : LocalRoadRun(house)
{
    [Fact]
    public void Whose_hero_was_only_free_last_week_is_told_once_who_plays_instead()
    {
        // The favourite is remembered before the calendar moves on 14 days, because the next start
        // replaces a favourite that is no longer free.
        Start(0);
        EnterMenu("Jo");
        var first = HeroBustManager.FavoriteHeroPref;
        Calendar.Now = Calendar.Now.AddDays(14);
        StartAgain();
        Start(0);
        TapSplash();
        Until(() => Says("heroGone.title"), "The news");
        Wait(0.5);
        Look("hero-gone");
        Assert.NotEqual(first, HeroBustManager.FavoriteHeroPref);
        Tap("button.ok");

        // The date stays the same for this second start, so the news must not come again. The two
        // seconds leave time for a late window, which `AssertInMenu` would then notice.
        StartAgain();
        Start(0);
        TapSplash();
        Until(() => CanTap("Play"), "The main menu");
        Wait(2);
        AssertInMenu();
    }

    [Fact]
    public void What_the_player_drags_to_hand_is_there_on_the_next_start_and_the_rest_can_be_bought()
    {
        Start(0.2);
        EnterMenu("Jo");
        var gold = PlayerData.currency.gold!;
        // A new account holds 150 gold, so 2000 more make 2150. The test waits for the server's
        // value because the price is later taken from that one.
        gold.TryModifyVisualAndServer(2000);
        Until(() => gold.serverCachedVal == 2150, "The gold coming in");
        Tap("heroes");
        Wait(1.5);
        Look("heroes");
        Tap("speechBubbleMenuButton");
        Wait(1.5);
        Look("sayings");
        Assert.Equal([0, 1, 2, 3, 4, 5, 6, 7], SpeechBubbleManager.IndexesActive);

        // Remove the first saying, and add another.
        Drag(Saying(0), Menu.available);
        Look("sayings-dragging");
        Release();
        Wait(0.6);
        Assert.Contains("7/8", Menu.countLabel.Text, StringComparison.Ordinal);
        // After the drop the pointer still stands over the list of available sayings, so this turn
        // moves that list and brings saying 9 within reach.
        World.Machine.Pointer.Turn(-5f);
        Wait(1.5);
        Drag(Saying(9), Menu.active);
        Look("sayings-dragging-in");
        Release();
        Wait(0.6);

        // The last saying serves as the one that costs gold. Saying 8 is still in the available
        // list and gives the pointer a place over it before the long turn.
        var bought = SpeechBubbleManager.NumAvailable - 1;
        World.Machine.Pointer.MoveTo(PixelOf(Saying(8)));
        World.Machine.Pointer.Turn(-30f);
        Wait(2);
        Look("sayings-for-gold");
        // Saying 0 went out and 9 came in, so the count is 8 again. Dropping a saying that is not
        // owned must leave it at 8/8.
        Drag(Saying(bought), Menu.active);
        Release();
        Assert.Contains("8/8", Menu.countLabel.Text, StringComparison.Ordinal);
        // The button gets a name of its own, so that the tap means this saying and not another one
        // with a "Buy" button.
        Saying(bought).Object.Child("Buy")!.Name = "Buy This";
        Tap("Buy This");
        Until(() => SpeechBubbleManager.IndexesOwned.Contains(bought), "The purchase");
        Assert.Equal(2150 - SpeechBubbleManager.GetSpeechBubbleData(bought).price, gold.serverCachedVal);
        Wait(0.6);
        // The list is full, so the dragged saying must replace another one.
        Drag(Saying(bought), Menu.active);
        Release();
        Wait(0.6);
        Look("sayings-changed");

        Tap("backButton");
        Until(() => CanTap("speechBubbleMenuButton"), "The heroes");
        // Which saying had to give way is left open. Only three things are required: eight
        // different ones, 0 not among them, and the bought one present. The comparisons further
        // down also hold the order fixed.
        var atHand = SpeechBubbleManager.IndexesActive;
        Assert.Equal(8, atHand.Distinct().Count());
        Assert.DoesNotContain(0, atHand);
        Assert.Contains(bought, atHand);

        Wait(1);
        Tap("speechBubbleMenuButton");
        Wait(1);
        Assert.Contains("8/8", Menu.countLabel.Text, StringComparison.Ordinal);
        Tap("backButton");
        Until(() => CanTap("speechBubbleMenuButton"), "The heroes");
        Assert.Equal(atHand, SpeechBubbleManager.IndexesActive);
        Tap("backButton");
        Until(() => CanTap("Play"), "The main menu");
        AssertInMenu();

        StartAgain();
        Start(0);
        Until(() => IsLoaded, "The account loading");
        Assert.Equal(atHand, SpeechBubbleManager.IndexesActive);
    }

    [Fact]
    public void What_was_put_at_hand_stays_there_although_the_game_is_closed_with_the_sayings_open()
    {
        Start(0);
        EnterMenu("Jo");
        Tap("heroes");
        Tap("speechBubbleMenuButton");
        Wait(1.5);
        // The back button is not used here, so the choice must be stored without leaving the
        // sayings in the regular way.
        Drag(Saying(0), Menu.available);
        Release();
        Wait(0.6);
        CloseWindowAndStart();
        Assert.Equal([1, 2, 3, 4, 5, 6, 7], SpeechBubbleManager.IndexesActive);
    }

    [Fact]
    public void Whoever_is_called_to_a_table_from_the_sayings_finds_the_menus_as_ever_afterwards()
    {
        Start(0);
        EnterMenu("Jo");
        Tap("heroes");
        Tap("speechBubbleMenuButton");
        Wait(1);
        // The stack is set before the message goes out, so that it is in place when the table
        // opens. Posting the message calls the player away while the sayings are still open.
        GameController.Instance.localPlayerInitialStack = TableData.GetTable(6).MinBuyIn;
        NotificationCenter.Post(NotificationType.LaunchTable, TableData.GetTable(6));
        Until(static () => GameController.Instance.pokerTable is not null, "The table");
        Wait(1);
        Assert.False(IsThere("Sayings"));
        GameController.Instance.LeaveTable();
        // The second visit shows that opening and closing the heroes once more leaves the main
        // menu intact.
        for (var visit = 0; visit < 2; visit++)
        {
            Until(() => CanTap("Play"), "The main menu");
            Wait(1);
            AssertInMenu();
            Tap("heroes");
            Tap("backButton");
        }

        // The menu must now show the area of the last table.
        Tap("Play");
        Tap("cashGame");
        Assert.Equal(1, Interface.Get<GamePreferancesMenu>().currentArea);
    }

    [Fact]
    public void At_the_table_a_player_says_two_things_a_minute_each_when_the_last_is_over()
    {
        Start(0);
        EnterMenu("Jo");
        GoToTable("Min");
        var seat = GameController.Instance.avatars[0];
        var (first, second) = (SpeechBubbleManager.GetString(1), SpeechBubbleManager.GetString(2));
        Tap("chatButton");
        Wait(0.5);
        Look("chat");
        Assert.Equal(StateManager.State.PlayChat, StateManager.Instance.CurrentState);
        // A tap beside the sayings closes the board without saying anything, so it does not count
        // towards the two a minute.
        Tap("Beside Sayings");
        Assert.NotEqual(StateManager.State.PlayChat, StateManager.Instance.CurrentState);
        Wait(0.5);
        Tap("chatButton");
        TapBubble(1);
        // A double click says it once.
        TapIfThere("Saying 1");
        Assert.NotEqual(StateManager.State.PlayChat, StateManager.Instance.CurrentState);
        Until(() => seat.speech.Object.IsActive && seat.speech.speechBubble.Text == first, "The first saying");
        Wait(0.5);
        Look("said");

        Tap("chatButton");
        // The second saying is accepted while the first is still shown, and has to wait for its
        // end: half a second later the first text must still be there.
        TapBubble(2);
        Wait(0.5);
        Assert.Equal(first, seat.speech.speechBubble.Text);
        Until(() => seat.speech.speechBubble.Text == second, "The second saying");

        Tap("chatButton");
        Wait(0.5);
        // Two sayings are used up, so the board offers none. After 60 more seconds both are over a
        // minute old and the bubbles must return.
        Assert.DoesNotContain(World.Roots, root => root.GetInChildren<SpeechBubble>() is not null);
        Wait(60);
        Tap("chatButton");
        Until(() => World.Roots.Any(root => root.GetInChildren<SpeechBubble>() is not null), "The board", 2);
        // The board covers the player's action cards, so it must close by itself.
        Until(static () => StateManager.Instance.CurrentState != StateManager.State.PlayChat, "The board closing by itself", 8);
    }

    /// <summary>
    /// Names each bubble after its ID so that it can be tapped by name. The board must be open or
    /// opening, and the names are given anew at each call.
    /// </summary>
    private void TapBubble(int index)
    {
        Until(() => World.Find<SpeechBubble>() is not null, "The sayings", 5);
        Wait(0.3);
        foreach (var bubble in World.FindAll<SpeechBubble>()) bubble.boxColliider.Object.Name = $"Saying {bubble.ID}";
        Tap($"Saying {index}");
    }

    private static HeroSpeechBubbleMenu Menu => MenuManager.Instance.heroBustManager.heroSpeechBubbleMenu;

    /// <summary>
    /// Placeholders are left out because they could carry the same index. `Single` fails unless
    /// exactly one real item remains.
    /// </summary>
    private UIDragDropItemPlaceholder Saying(int index) =>
        World.FindAll<UIDragDropItemPlaceholder>().Single(item => item is { IsPlaceHolder: false } && item.index == index);

    /// <summary>Returns a point left of the object's middle, where it has no button.</summary>
    private Vector2 PixelOf(Component thing)
    {
        var middle = World.Stage.CameraOf(thing.Object.Layer).WorldToScreen(thing.Object.Position);
        return new(middle.X - 60f, middle.Y);
    }

    /// <summary>Drags an object sideways into a list, without letting go.</summary>
    private void Drag(Component thing, ScrollViewPlaceholderExtension list)
    {
        // Both ends are shifted by the same 60 pixels, so the shifts cancel out: with the item's
        // middle at 300 and the grid's at 700, the pointer goes from 240 to 640. It moves 20
        // pixels in each of the 20 steps, and the game runs a step after each move, so that it
        // sees a drag and not a jump. The height stays the same.
        var from = PixelOf(thing);
        Press(from);
        var way = new Vector2(PixelOf(list.grid).X - from.X, 0f);
        for (var i = 1; i <= 20; i++)
        {
            World.Machine.Pointer.MoveTo(from + way * i / 20f);
            Step();
        }
    }

    private void Release()
    {
        // The game needs one more step to notice that the pointer was let go and to handle the
        // drop.
        World.Machine.Pointer.Release();
        Step();
    }
}
