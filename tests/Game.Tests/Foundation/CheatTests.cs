/*
 * Runs online tables with the developer switch on, and checks that the cheats work only as long as
 * one human plays. The two theories open a room for one or two humans, turn on static switches,
 * play until there is something to see, and compare the outcome with whether the local player is
 * alone. The other tests cover the problem report and the cards that the command line deals to
 * bots. Since the switches are static, Dispose has to put them back.
 */
using Faceoff.Engine.Device;
using Faceoff.GameCore.Tests.GameFlow;

namespace Faceoff.GameCore.Tests.Foundation;

/// <summary>The developers' tools at a table, with and without other humans.</summary>
public sealed class CheatTests() : RoomTableRun("--dev", "otherParams:botAactionParam;3,200,7")
{
    /// <summary>
    /// These switches outlive the test object. Left on, they would force the dice and turn cards
    /// face up in whatever test runs next.
    /// </summary>
    public override void Dispose()
    {
        OnScreenDebugLog.ShowDebugHand = OnScreenDebugLog.ShowDebugGlobal = false;
        DiceUI.forceCorrect = GameConstants.FACE_UP_CARDS = false;
        base.Dispose();
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void Stacks_change_and_hidden_cards_show_only_while_no_other_human_plays(int humans)
    {
        DeveloperTools.Create();
        OnScreenDebugLog.ShowDebugHand = OnScreenDebugLog.ShowDebugGlobal = true;
        LocalMove = null;
        OpenRoom(CashTable, humans);
        PlayUntil(() => Table.moveCount > 0 && Game.IsLocalPlayerPlaying);
        var stack = Game.LocalPlayer.ChipStack;
        // The stack is read before this key, because alone the key cuts it to 1, while with a
        // second human it has to stay as it was.
        World.Machine.Keyboard.Press(Key.H);
        Step();

        var isAlone = humans == 1;
        Assert.Equal(isAlone ? 1 : stack, Game.LocalPlayer.ChipStack);
        Assert.Contains(CardsOf(Game.LocalPlayer), OnScreenDebugLog.logDebugHand, StringComparison.Ordinal);
        // The player's own cards are in the text either way. Those of the last player in the hand
        // appear only when humans is 1.
        Assert.Equal(isAlone, OnScreenDebugLog.logDebugHand.Contains(CardsOf(Table.Last(static player => player.IsInHand)), StringComparison.Ordinal));
        Assert.Contains("CanSpawn = True", OnScreenDebugLog.logDebugGlobal, StringComparison.Ordinal);
        // These keys reveal players' hands, so they must not work if another human plays.
        foreach (var key in (Key[])[Key.S, Key.D])
        {
            World.Machine.Keyboard.Press(key);
            Step();
            Assert.Equal(isAlone, Game.winningViewManager!.avatarExpansionManager.IsExpanded);
        }

        static string CardsOf(Player player) =>
            $"Hole Cards: {player.GetHoleCards().getCard(0).ToShortString()} + {player.GetHoleCards().getCard(1).ToShortString()}";
    }

    /// <summary>Developers can force the dice to show 10 (index 9 in the log). A random roll shows 9 at most.</summary>
    [Theory]
    [InlineData(1, true)]
    [InlineData(2, true)]
    [InlineData(1, false)]
    public void Dice_obey_and_bots_show_their_thoughts_only_while_no_other_human_plays(int humans, bool isSwitchedOn)
    {
        OpenRoom(CashTable, humans);
        DiceUI.forceCorrect = GameConstants.FACE_UP_CARDS = isSwitchedOn;
        var areThoughtsSeen = false;
        PlayUntil(() =>
        {
            var thoughts = Game.avatars.Count(static seat => seat.aiHandDebugValueLabel is { Object.IsActiveInHierarchy: true, Text.Length: > 0 });
            if (Game.IsBetweenHands) Assert.Equal(0, thoughts);
            // Collected over all frames, as the labels are empty between hands and may be so again
            // when the third match is counted.
            areThoughtsSeen |= thoughts > 0;
            return Game.NumMatches == 3;
        });
        // No step follows, so the roll has to log its target within this call.
        Game.StartRoutine(((ActionCardView)Give(CardType.ExplosiveBarrel).view!).spinnerCardView.Spin());

        var isObeyed = humans == 1 && isSwitchedOn;
        Assert.Equal(isObeyed, areThoughtsSeen);
        Assert.Equal(isObeyed, Lines.Exists(static line => line.Message == "Dice TargetNumberIndex: 9"));
    }

    [Fact]
    public void A_problem_report_holds_the_end_of_the_log()
    {
        // The tools have to exist before the line is logged, for the report to end with it.
        DeveloperTools.Create();
        HxDebug.Log("The cards are gone");
        HxUserReportManager.Report("I see no cards");
        var report = File.ReadAllText(Assert.Single(Directory.GetFiles(Path.Combine(DataFolder, "reports"))));
        Assert.StartsWith("I see no cards", report, StringComparison.Ordinal);
        Assert.EndsWith("Log: The cards are gone\n\n", report, StringComparison.Ordinal);
    }

    [Fact]
    public void Bots_hold_the_cards_that_the_command_line_names()
    {
        ZoreCopyAndRun.PrepareForMultiInstance();
        Open(CashTable, 2000, 2000, 2000);
        PlayUntil(() => Table[2].actionCards.Count > 0);
        // The parameter 3,200,7 fills the places in order, so 3 is at index 0 and 7 at index 2.
        // The entry between them keeps its place and is not compared.
        foreach (var bot in Table.Skip(1)) Assert.Equal(((CardType)3, (CardType)7), (bot.actionCards[0].Type, bot.actionCards[2].Type));
        Assert.Equal(2, TakeLines(LogLevel.Error).Length);
    }
}
