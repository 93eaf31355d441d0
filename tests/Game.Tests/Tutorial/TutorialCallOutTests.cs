/*
 * Shows call-outs in the lessons exhibit and presses their buttons as a player would. ShowCallOut
 * picks a board by position, its dealer speaks, and afterwards the instruction hand points the
 * player on. A press runs the callback given to ShowCallOut, and the tests count or flag these
 * calls to see what was read.
 */
using Faceoff.GameCore.Scenes.Gallery;

namespace Faceoff.GameCore.Tests.Tutorial;

/// <summary>The dealer's explanations in a tutorial. The player clicks a button to continue.</summary>
public sealed class TutorialCallOutTests() : ExhibitRun(new Lessons())
{
    private static TutorialCallOut CallOut => FTUEManager.Instance.callOut;

    private static InstructionHand Hand => FTUEManager.Instance.instructionHand;

    [Theory]
    [InlineData(TutorialCallOut.CallOutPosition.right)]
    [InlineData(TutorialCallOut.CallOutPosition.left)]
    [InlineData(TutorialCallOut.CallOutPosition.bottom)]
    public void The_hand_comes_when_all_is_said_and_the_button_goes_on(TutorialCallOut.CallOutPosition position)
    {
        var timesRead = 0;
        CallOut.ShowCallOut("Cards", "Two of them are yours.", position, () => timesRead++);
        // The position's enum value is also the index of its board, so the two must keep the same
        // order.
        var board = CallOut.callOuts[(int)position];
        Play(10);
        Assert.True(board.dealer.IsSpeaking);
        Assert.False(Hand.IsPlaying);
        Play(60);
        Assert.False(board.dealer.IsSpeaking);
        Assert.Equal(1f, Hand.sprite.Alpha);
        Assert.Equal([board], CallOut.callOuts.Where(static one => one.Object.IsActive));

        Press(board);
        Play(60);
        Assert.Equal((1, 0f), (timesRead, Hand.sprite.Alpha));
        Assert.DoesNotContain(CallOut.callOuts, static one => one.Object.IsActive);
    }

    [Fact]
    public void Whoever_reads_fast_goes_on_at_once()
    {
        var isRead = false;
        CallOut.ShowCallOut("Cards", "Two of them are yours, and five are everybody's.", default, () => isRead = true);
        Play(20);
        Press(CallOut.callOuts[0]);
        Assert.True(isRead);
        Play(120);
        // The hand normally comes when the dealer has finished. After a press that cut him short
        // it must stay away.
        Assert.False(Hand.IsPlaying);
    }

    /// <summary>The next board has the same button.</summary>
    [Fact]
    public void A_double_click_takes_no_board_away_unread()
    {
        var timesRead = 0;
        Say();
        Play(20);
        Press(CallOut.callOuts[0]);
        Say();
        Play(10);
        // This press comes 10 frames after the second board was asked for and must not count. The
        // one 15 frames later does, so the count goes from 1 to 2.
        Press(CallOut.callOuts[0]);
        Assert.Equal(1, timesRead);
        Play(15);
        Press(CallOut.callOuts[0]);
        Assert.Equal(2, timesRead);

        void Say() => CallOut.ShowCallOut("Cards", "Two of them are yours.", default, () => timesRead++);
    }

    private void Press(CallOutData board)
    {
        // The button is looked up at each press, because its place depends on the board.
        var place = PlaceOf(board.button.Object);
        Finger.Click(place.X, place.Y);
    }
}
