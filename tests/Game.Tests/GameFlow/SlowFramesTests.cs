/*
 * Plays the same seeded cash game twice, first with frames of constant length and then with the
 * lengths under test, and compares the two runs. While a run goes on, the listeners from the
 * constructor add a line to the story at each turn and each win, with the match, move count, stage
 * and all stacks, so that a move out of order or a different amount shows. Play seeds all it uses
 * and clears the story before it opens a table, because both runs share one world.
 */
namespace Faceoff.GameCore.Tests.GameFlow;

/// <summary>Slow machines play hands as fast ones do: no turn begins before the last move has taken effect.</summary>
public sealed class SlowFramesTests : HandRun
{
    private const int Hands = 40;

    private readonly List<string> story = [];

    public SlowFramesTests()
    {
        // The first table draws additional random numbers, for things that are created only once. So open one before the test.
        Open(CashTable, 2000, 2000);
        On(NotificationType.APlayerTurnStarted, _ => Tell("turn"));
        On(NotificationType.BlurGame, _ => Assert.All(WinningCards(), static card => Assert.True(card.cardBase!.IsFaceUp)));
        On(NotificationType.PlayerWon, note =>
        {
            var won = (Player.CollectedFromPotInfo)note.data!;
            Tell("won by " + string.Join(", ", won.players.Zip(won.amounts, static (player, amount) => $"{player.Name} {amount}")));
        });
    }

    [Theory]
    [InlineData(1 / 60d)]
    [InlineData(0.2)]
    [InlineData(0.3)]
    [InlineData(0.4)]
    [InlineData(0.5)]
    [InlineData(0.7)]
    [InlineData(1)]
    [InlineData(1.5)]
    [InlineData(2)]
    public void Long_frames_change_nothing(double length) => AssertSameStory(() => length);

    /// <summary>Usually only a few frames are long, such as when another program starts.</summary>
    [Theory]
    [InlineData(2)]
    [InlineData(8)]
    [InlineData(30)]
    public void Neither_do_some_long_ones(int oneIn)
    {
        var lengths = new Random(TestSeed.Value + oneIn);
        // One frame in oneIn, on average, gets a random length from 0 up to 2 seconds; the others
        // keep the normal length.
        AssertSameStory(() => lengths.Next(oneIn) == 0 ? 2 * lengths.NextDouble() : Frame);
    }

    private void AssertSameStory(Func<double> nextFrame)
    {
        var expected = Play(static () => Frame);
        var found = Play(nextFrame);
        // A line that the found story lacks reads as null and so counts as different. The default
        // is -1 because 0 is a valid line number.
        var difference = Enumerable.Range(0, expected.Length).FirstOrDefault(line => found.ElementAtOrDefault(line) != expected[line], -1);
        if (difference >= 0) Assert.Fail($"Hands differ:\n{Around(expected, difference)}\nand\n{Around(found, difference)}");
    }

    private static string Around(string[] story, int line) => string.Join('\n', story.Skip(line - 3).Take(5));

    /// <summary>Plays some hands, always with the same cards, bots and clicks. Returns what has happened.</summary>
    private string[] Play(Func<double> nextFrame)
    {
        Game.OnLeftTable();
        World.Random = new SeededRandom(TestSeed.Value);
        RandomSingleton.Instance.SetSeed(TestSeed.Value);
        // A generator of its own keeps the clicks apart from the game's random numbers: the same
        // turn gets the same click in both runs.
        var choices = new Random(TestSeed.Value);
        LocalMove = _ => Press(choices.Next(6));
        story.Clear();
        SecondsPerFrame = Frame;
        Open(TestTable.CashGame(hasActionCards: false), 3000, 3000, 3000, 3000);
        foreach (var bot in Table.Skip(1)) bot.Mind.SetSeed(bot.localSeatIndex);
        PlayUntil(() =>
        {
            // The condition also sets the length of the next frame, so each check draws a new one.
            SecondsPerFrame = nextFrame();
            return Game.NumMatches > Hands || Table.Count(static player => !player.isBusted) < 2;
        }, within: 600 * Hands);
        return [.. story];
    }

    private void Press(int choice)
    {
        var panel = Game.pokerActionsPanel;
        // Of the numbers 0 to 5, 0 folds, and 4 and 5 raise if the button is there. The rest call
        // or check.
        if (choice == 0)
        {
            panel.OnFoldClickMsg();
        }
        else if (choice > 3 && panel.betOrRaiseButton.Object.IsActive)
        {
            panel.OnBetOrRaiseClickMsg();
            if (panel.bettingOptions.IsActive) panel.OnConfirmBetOrRaiseButtonMsg();
        }
        else
        {
            panel.OnCallOrCheckClickMsg();
        }
    }

    /// <summary>The cards shown in front of the winner.</summary>
    private IEnumerable<CardViewBase> WinningCards() =>
        from avatar in Game.avatars
        from part in avatar.hero.Object.Children
        where part.Name == "CardsFan_WinnigHand"
        from card in part.Require<CardsFan>().cards
        select card;

    private void Tell(string what) => story.Add(
        $"{Game.NumMatches}.{Table.moveCount} {Game.PokerStage} {what}: {Game.CurrentPlayer!.Name} owes {Game.CurrentPlayer.AmountOwed}; " +
        string.Join(' ', Table.Select(static player => $"{player.Name}{(player.IsFolded ? " folded" : "")} {player.ChipStack}+{player.AmountInPot}")));
}
