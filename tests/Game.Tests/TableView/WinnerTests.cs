/*
 * Tests the presentation of winners by running the coroutine of the winning view directly on
 * chosen players, without waiting for a hand to be won. Describe takes a snapshot of the winner on
 * show, and the tests compare these snapshots, the chip label or the objects left behind with what
 * is expected. The hand is first played to the river where the winners' cards are needed.
 */
using Faceoff.GameCore.Tests.GameFlow;

namespace Faceoff.GameCore.Tests.TableView;

/// <summary>How the winners of a hand are presented.</summary>
public sealed class WinnerTests : HandRun
{
    /// <summary>The local player is shown last. Of more than two winners, the middle one is the largest.</summary>
    [Theory]
    [InlineData("", "")]
    [InlineData("1", "1 x1.4")]
    [InlineData("0 2", "2 x1.4, 0 x1.4")]
    [InlineData("1 0 2 3", "1 x1.0, 2 x1.0, 3 x1.5, 0 x1.0")]
    public void Winners_are_shown_one_after_the_other(string winners, string expected)
    {
        Open(CashTable, 2000, 2000, 2000, 2000);
        PlayUntil(() => Game.PokerStage == PokerStageType.River && Game.IsLocalPlayerPlaying);
        // Without a local move, the hand waits at the local player's turn while the winners are
        // shown.
        LocalMove = null;
        // Every label gets a text, so that the check for an empty one in Describe proves that the
        // presentation has cleared it.
        foreach (var seat in Game.avatars) seat.handRankLabel.Text = "Pair of 7s";
        var shown = new List<string>();
        // Each BlurGame leads to one snapshot two seconds later. For "1 0 2 3" that makes four:
        // seat 0 moves to the end, and 3, the third of four, is the large one.
        On(NotificationType.BlurGame, _ => MyTween.Wait(Game, 2f, () => shown.Add(Describe())));
        var isOver = false;
        Game.StartRoutine(Present([.. winners.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(seat => Table[int.Parse(seat, GameCulture.Numbers)])]));
        PlayUntil(() => isOver, within: 21);
        Assert.Equal(expected, string.Join(", ", shown));
        Play(frames: 10, Frame);
        Assert.False(Game.Object.Child("Shade")!.IsActive);

        System.Collections.IEnumerator Present(List<Player> players)
        {
            // The flag is set after the inner coroutine has ended. With no winners it must still
            // end, and no snapshot is taken.
            yield return Game.winningViewManager!.AnimateWinnersCoroutine(players);
            isOver = true;
        }
    }

    /// <summary>On a slow machine, an uncalled bet may return while the winnings are shown. The winnings must stay visible.</summary>
    [Fact]
    public void The_winner_stands_there_with_the_sum_won_until_it_is_paid()
    {
        Open(CashTable, 2000, 2000);
        var (winner, avatar) = (Table[1], Game.avatars[1]);
        winner.ChipStack += 300;
        NotificationCenter.Post(NotificationType.UpdatePlayersMoney);
        avatar.ShowWinnings(500);
        // The stack hasn't changed since the last update, so this one must leave "+$500" in place.
        // The update after the payment of 500 replaces it with the stack.
        NotificationCenter.Post(NotificationType.UpdatePlayersMoney);
        Play(frames: 20, Frame);
        Assert.Equal("+$500", avatar.chipstackAmount.Text);
        winner.ChipStack += 500;
        NotificationCenter.Post(NotificationType.UpdatePlayersMoney);
        Play(frames: 20, Frame);
        Assert.Equal(winner.ChipStack.InMoney(), avatar.chipstackAmount.Text);
    }

    /// <summary>The player may leave while a winner is presented.</summary>
    [Fact]
    public void A_presentation_ends_with_its_table()
    {
        Open(CashTable, 2000, 2000);
        PlayUntil(() => Game.PokerStage == PokerStageType.River);
        Game.StartRoutine(Game.winningViewManager!.AnimateWinnersCoroutine([Table[1]]));
        Play(frames: 6, Frame);
        // The next table opens after only 6 frames, while the presentation is still running.
        Open(CashTable, 2000, 2000);
        Play(frames: 20, Frame);
        Assert.Null(Game.avatars[1].hero.Object.GetInChildren<PoolObject>());
        Assert.Null(Game.Object.GetInChildren<CardViewBase>(includeInactive: true));
    }

    private string Describe()
    {
        // Single fails if no hero or more than one holds a winning fan, so this also checks that
        // winners never overlap.
        var fan = Game.avatars.Select(static avatar => avatar.hero.Object.Children.FirstOrDefault(static child => child.Name == "CardsFan_WinnigHand"))
            .Single(static fan => fan is not null)!;
        var avatar = Game.avatars.Single(avatar => avatar.hero.Object == fan.Parent);
        var hand = Table[avatar.localSeatIndex].GetBestHand();
        // Cards without a view are left out, and the rest must lie in the fan in the order of the
        // best hand.
        var cards = Enumerable.Range(0, hand.CountInUse).Select(hand.getCard).Where(static card => card.view is not null);
        Assert.Equal(cards, fan.Require<CardsFan>().cards.Select(static view => (Card)view.cardBase!));
        Assert.Equal("", avatar.handRankLabel.Text);
        return string.Create(GameCulture.Numbers, $"{avatar.localSeatIndex} x{avatar.hero.Object.LocalScale.X:0.0#}");
    }
}
