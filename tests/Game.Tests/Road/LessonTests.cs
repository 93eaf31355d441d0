/*
 * Plays the lessons against a local service and checks that they end, leave the player's
 * belongings alone and lead back to a usable menu, even after an early exit or with a faulty
 * script. Begin starts a lesson from the menu and hands back a function to poll for its end. Take
 * polls that function and taps something random between polls until the lesson is over. Tests that
 * enter through EnterSchool stand in the main menu first, because Begin and the comparisons of
 * before and after count on that state.
 */
using Faceoff.Engine.Device;
using Faceoff.Engine.Input;

namespace Faceoff.GameCore.Tests.Road;

/// <summary>Lessons at the table, with a player who taps at random.</summary>
public sealed class LessonTests(House house) : LocalRoadRun(house)
{
    /// <summary>The most seconds that a lesson may take.</summary>
    private const double LongestLesson = 300;

    /// <summary>
    /// Take draws one number per tap. An additional draw anywhere would shift all later choices for
    /// the same seed.
    /// </summary>
    private readonly Random whim = new(TestSeed.Value);
    /// <summary>
    /// Counts on through all lessons of one test, so names don't repeat: "Basics-00" is followed by
    /// "Basics-01".
    /// </summary>
    private int picture;

    private static FTUEManager Lessons => FTUEManager.Instance;

    [Theory]
    [InlineData("Basics")]
    [InlineData("HandRanking")]
    [InlineData("Strategy")]
    [InlineData("Bluff")]
    [InlineData("SwindlerCards")]
    [InlineData("HeroAbilities")]
    [InlineData("Intro")]
    public void A_lesson_ends_by_itself_and_changes_nothing(string name)
    {
        // The snapshots need the menu, so they come after EnterSchool, and they must be taken
        // before the lesson can change anything.
        EnterSchool();
        var (before, colliders) = (Belongings(), TouchableAtTable());

        Take(name);
        // The callback that Take waits for also comes when a lesson breaks off on a fault. Only
        // this log line shows that the lesson was completed.
        Assert.Contains(Lines, static line => line.Message.Contains("tutorial_complete", StringComparison.Ordinal));
        Assert.Equal(before, Belongings());
        Assert.Equal(0, WonThisWeek());
        // Lists are compared element by element, so a collider that is lost, added or moved in the
        // order counts as a change.
        Assert.Equal(colliders, TouchableAtTable());
        AssertBackInMenu();
    }

    [Fact]
    public void Whoever_leaves_a_lesson_at_any_time_can_take_it_again()
    {
        EnterSchool();
        // Leave while the cards are dealt, and while the dealer speaks.
        foreach (var seconds in (double[])[0.1, 1, 9])
        {
            // The function that Begin returns isn't needed here, as Leave waits for the menu, from
            // which the next round can begin.
            Begin("Basics");
            Wait(seconds);
            Leave();
        }

        Take("Intro");
        AssertBackInMenu();
    }

    /// <summary>Even if all cards arrive in one frame, the first turn must wait until the lesson has begun.</summary>
    [Fact]
    public void A_long_frame_during_the_deal_holds_up_no_lesson()
    {
        EnterSchool();
        Begin("Bluff");
        Until(static () => GameController.Instance.dealer.communityCardsGrid.Count == 5, "The board");
        // Goes past Step, which would advance by a normal frame only, to give the game 0.6 seconds
        // at once while the board has just been dealt.
        World.Step(0.6);
        Until(static () => Lessons.callOut.shade.IsShown, "The dealer's first word");
    }

    [Fact]
    public void A_lesson_that_the_command_line_names_is_there_at_once_on_a_new_machine()
    {
        // The new machine keeps the data folder but gets other arguments. Nothing is tapped after
        // the start, so the lesson has to open by itself.
        StartAgain(new Machine { DataFolder = DataFolder, Language = "English", Arguments = ["game", "--dev", "--lesson", "Bluff"] });
        Start(0);
        Until(static () => FTUEManager.IsInTutorial, "The lesson");
        Wait(1);
        // No box, such as the offer of lessons, may lie over the lesson.
        Assert.Null(Dialog.CurrentDialog);
    }

    /// <summary>
    /// The number is a zero-based index into the lines of the Basics script: 3 replaces its fourth
    /// line. All other lines stay as they are, so a failure comes from the one fault.
    /// </summary>
    [Theory]
    [InlineData(3, "Players: nobody")]
    [InlineData(4, "Dealer: nobody")]
    [InlineData(9, "ActionCards: NoSuchCard")]
    [InlineData(12, "InstructionHandDance")]
    [InlineData(12, "WaitForNotification: Nonsense")]
    [InlineData(12, "UnlockLocalActionCards: 7")]
    public void A_faulty_lesson_leads_back_to_the_menu(int line, string fault)
    {
        EnterSchool();
        var folder = Directory.CreateDirectory(Path.Combine(DataFolder, "Tutorials")).FullName;
        var lines = World.Resources.Text("Tutorials/Basics")!.Split('\n');
        lines[line] = fault;
        File.WriteAllLines(Path.Combine(folder, "Faulty.txt"), lines);
        // The folder can serve "Tutorials/Faulty" only once the file is written and the folder is
        // added, so both happen before Begin.
        World.Resources.AddFolder(DataFolder);

        var hasEnded = Begin("Faulty");
        Until(hasEnded, "The end of the faulty lesson");
        // Either kind of log entry will do, since some faults are reported as errors and others
        // may surface as exceptions.
        Assert.NotEmpty(TakeLines(LogLevel.Error).Concat(TakeLines(LogLevel.Exception)));
        Tap("button.ok");
        Until(static () => Dialog.CurrentDialog is null, "The end of the message");
        AssertBackInMenu();
    }

    /// <summary>
    /// One string holds chips, gold, experience and deck, so a single comparison covers them and a
    /// failure shows both states. The deck is joined in its order, so a mere swap of two cards
    /// counts as a change, too.
    /// </summary>
    private static string Belongings() => string.Join(
        ' ', Chips, PlayerData.currency.gold!.serverCachedVal, PlayerData.XpGet(), string.Join(',', PlayerData.customCardsDeck));

    /// <summary>What the weekly boards count for the player.</summary>
    private long WonThisWeek()
    {
        // Only a successful load sets the flag. After a failed one, Until goes on waiting instead
        // of letting empty boards pass as zero winnings.
        var isThere = false;
        var boards = LeaderboardsManager.Instance;
        boards.LoadAllLeaderBoards(10, 50, isLoaded => isThere = isLoaded);
        Until(() => isThere, "The weekly boards");
        // Adds up the player's winnings on the cash game boards of the areas from 0 to Max - 1. A
        // player who is on none of them yields 0.
        return Enumerable.Range(0, (int)TableAreaType.Max).Sum(area => boards.GetDataAt((TableAreaType)area, TableType.CashGame)!.players
            .Where(static player => player.UserId == BackendManager.Instance.UserId).Sum(static player => player.AmountWon));
    }

    /// <summary>
    /// Inactive objects are included because the table is looked at from the menu. What counts is
    /// whether the collider itself is enabled, so one that a lesson switched off and forgot is
    /// missing from the list. Objects with a CardViewBase are left out.
    /// </summary>
    private static List<string> TouchableAtTable()
    {
        var colliders = new List<BoxCollider>();
        GameController.Instance.gameView.CollectAll(colliders, below: true, includeInactive: true);
        return [.. colliders.Where(static collider => collider.Enabled && collider.Object.Get<CardViewBase>() is null).Select(static collider => collider.Object.Path)];
    }

    private void EnterSchool()
    {
        Start(0.1);
        EnterMenu("Jo");
        Until(() => CanTap("Play"), "The main menu");
        Wait(1);
    }

    /// <summary>
    /// Besides the menu, this checks static state that outlives a lesson. Face-up cards or a dice
    /// override left behind would reach into the next ordinary game.
    /// </summary>
    private void AssertBackInMenu()
    {
        Until(() => CanTap("Play"), "The main menu");
        AssertInMenu();
        Assert.Equal((false, false, false, 0), (FTUEManager.IsInTutorial, FTUEManager.AreMovesPaused, GameConstants.FACE_UP_CARDS, GameConstants.DICE_OVERRIDE));
    }

    /// <summary>Starts a lesson.</summary>
    /// <returns>A function that tells whether the lesson has ended.</returns>
    private static Func<bool> Begin(string name)
    {
        var hasEnded = false;
        // The lesson starts from the blocker's callback, so callers wait for its effects. The last
        // argument notes the end and, by negating the assignment, returns false to the lesson.
        GameController.Instance.ScreenBlockerShow(1f, 0f, () => Lessons.StartTutorial(name, true, false, false, _ => !(hasEnded = true)));
        return () => hasEnded;
    }

    private void Leave()
    {
        GameController.Instance.LeaveTable();
        Until(() => CanTap("Play"), "The way back");
    }

    private void Take(string name)
    {
        var hasEnded = Begin(name);
        // The limit is measured on the game's clock, so a slow computer doesn't make a lesson
        // fail.
        var end = World.Clock.Time + LongestLesson;
        while (!hasEnded())
        {
            Assert.True(World.Clock.Time < end, $"{name} doesn't end. {Describe()}");
            Wait(0.5);
            // The card shows the result of the dice, so it must be in front of the blurred table.
            if (DiceUI.IsBusy) Assert.Equal(Layer.UI, ActionCardsMenu.ActiveActionCard!.Object.Layer);
            // The leave button would lead out of the lesson instead of through it.
            var ways = InReach(static touchable => touchable.Name is not ("leaveTableButton" or "Dark")).ToList();
            if (ways.Count == 0) continue;
            Wait(1);
            // The lesson may have ended during that last second, and then a tap would land in the
            // menu.
            if (hasEnded()) return;
            Look($"{name}-{picture++:00}");
            var way = ways[whim.Next(ways.Count)];
            // An action card at local seat 0 is dragged to the middle of the table. Anything else
            // is tapped.
            if (way.Get<ActionCardView>() is { actionCard.LocalSeatIndex: 0 }) DragToMiddle(way);
            else Tap(way);
        }
    }
}
