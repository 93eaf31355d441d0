/*
 * Rolls the dice of an Explosive Barrel at a table for two and checks the result, the use of
 * shared random numbers, what is seen of another player's card, and how a roll is cut short. The
 * constructor opens the table, quiets it and deals the card whose view most tests roll. Results
 * come from notifications, the card's own flag, the log and the labels of the dice strip.
 */
using Faceoff.Engine.Ui;
using Faceoff.GameCore.Tests.GameFlow;

namespace Faceoff.GameCore.Tests.Animation;

/// <summary>The dice roll of an action card, which has the same result on every client.</summary>
public sealed class DiceTests : HandRun
{
    private readonly ActionCardView view;

    public DiceTests()
    {
        Open(CashTable, 2000, 2000);
        // With the game's routines stopped and the bots disabled, the hand doesn't play on by
        // itself during a test.
        Game.StopRoutines();
        Game.Object.Require<HurryingBots>().Enabled = false;
        Play(frames: 40, Frame);
        var card = ActionCard.CreateCard(CardType.ExplosiveBarrel)!;
        Game.dealer.DealActionCardToPlayer(0, card);
        Play(frames: 60, Frame);
        view = (ActionCardView)card.view!;
    }

    public override void Dispose()
    {
        // The override is static and outlives this instance, so it would decide the rolls of later
        // tests.
        GameConstants.DICE_OVERRIDE = 0;
        base.Dispose();
    }

    /// <summary>At any frame rate, a roll draws two shared random numbers, and a winning dice number stops in the middle of the card.</summary>
    [Theory]
    [InlineData(5, 30, true)]
    [InlineData(6, 60, false)]
    [InlineData(9, 144, false)]
    public void A_number_below_the_cards_own_burns_it(int number, int framesPerSecond, bool isFailed)
    {
        // The cases rest on this number: 5 just fails, and 6 is the lowest that wins.
        Assert.Equal(6, view.actionCard!.MinDiceValueToActivate);
        GameConstants.DICE_OVERRIDE = number;
        var draws = RandomSingleton.Instance.CurrentCount;
        var shown = "";
        On(NotificationType.DiceResult, _ => shown = NumberInTheMiddle());
        bool? told = null;
        On(NotificationType.ContinueWithDiceResult, note => told = (bool)note.data!);
        Game.StartRoutine(DiceUI.Instance.Roll(view));
        // No frame has been played yet, so both draws must come as the routine starts. That keeps
        // them independent of the frame rate.
        Assert.Equal(draws + 2, RandomSingleton.Instance.CurrentCount);
        // Seven seconds at any rate: 210 frames at 30 a second, 1008 at 144.
        Play(7 * framesPerSecond, 1d / framesPerSecond);
        Assert.Equal((isFailed, !isFailed), (view.actionCard.IsDiceRollFailed, told));
        Assert.Equal(isFailed ? "" : number.ToString(GameCulture.Numbers), shown);
        Assert.False(DiceUI.IsBusy);
    }

    [Fact]
    public void All_clients_roll_the_same_and_never_a_ten()
    {
        var rolls = new List<string>[] { [], [] };
        foreach (var client in rolls)
        {
            RandomSingleton.Instance.SetSeed(7);
            for (var i = 0; i < 100; i++)
            {
                // The target is chosen and logged as the routine starts, so it can be stopped at
                // once, without playing the spin.
                Game.StartRoutine(view.spinnerCardView.Spin())!.Stop();
                client.Add(TakeIndex());
            }
        }

        Assert.Equal(rolls[0], rolls[1]);
        // The indexes start at 0, so 8 is the ninth and last. The fixed seed makes sure that the
        // same 100 rolls show all nine in every run.
        Assert.Equal(["0", "1", "2", "3", "4", "5", "6", "7", "8"], rolls[0].Distinct().Order());

        string TakeIndex() => Lines.Last(static line => line.Message.StartsWith("Dice Target", StringComparison.Ordinal)).Message[^1..];
    }

    /// <summary>Somebody else's card is still turning over when its numbers begin to run.</summary>
    [Fact]
    public void Everybody_sees_the_numbers_of_somebody_elses_card()
    {
        var card = ActionCard.CreateCard(CardType.ExplosiveBarrel)!;
        Game.dealer.DealActionCardToPlayer(1, card);
        Play(frames: 60, Frame);
        Game.StartRoutine(DiceUI.Instance.Roll((ActionCardView)card.view!));
        Play(frames: 30, Frame);
        Assert.Single(World.FindAll<DiceStrip>());
    }

    /// <summary>The card has yet to turn over, and nobody has seen its numbers.</summary>
    [Fact]
    public void The_game_can_be_closed_as_the_dice_of_somebody_elses_card_begin_to_roll()
    {
        Game.StartRoutine(DiceUI.Instance.Roll((ActionCardView)Give(CardType.ExplosiveBarrel, seat: 1).view!));
        World.Quit();
        Assert.Empty(TakeLines(LogLevel.Exception));
    }

    [Fact]
    public void A_roll_ends_with_its_table()
    {
        Game.StartRoutine(DiceUI.Instance.Roll(view));
        Play(frames: 20, Frame);
        // Shows that the roll was under way, without which the last check would prove nothing.
        Assert.True(DiceUI.IsBusy);
        Game.OnLeftTable();
        Assert.False(DiceUI.IsBusy);
    }

    /// <summary>
    /// Finds the fully opaque label within 0.01 of the strip's centre. The result is empty if the
    /// card has no strip or no label stands there, as is expected of a failed roll.
    /// </summary>
    private string NumberInTheMiddle()
    {
        var labels = new List<UiLabel>();
        view.frontDetails.Children.FirstOrDefault(static child => child.Get<DiceStrip>() is not null)?.CollectAll(labels, below: true);
        return labels.Find(static label => label.Alpha == 1f && MathF.Abs(label.Object.LocalPosition.X) < 0.01f)?.Text ?? "";
    }
}
