/*
 * Checks how single elements slide or fade and how a ScreenBase waits for the elements and screens
 * below it. Callbacks made by Note write a word into a shared list. AssertHeard compares that list
 * and empties it, so each check covers only what has happened since the last one. Elements rest at
 * Home and hide at Away, 500 units higher.
 */
using System.Numerics;
using Faceoff.Engine.Input;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Tests.Shell;

public class ScreenElementTests : GameRun
{
    private static readonly Vector3 Home = new(10f, 0f, 0f);
    private static readonly Vector3 Away = new(10f, 500f, 0f);
    private readonly List<string> heard = [];

    [Fact]
    public void Slides_in_and_out_and_the_opposite_takes_over_on_the_way()
    {
        var board = Element("board");
        var collider = board.Object.Add<BoxCollider>();
        Play(2, 0.1);
        // The board is already in place, so this callback runs at once. The next two are not
        // heard: the second Hide adds nothing to the first, and the later Show cancels the first.
        board.Show(Note("there already"));
        board.Hide(Note("gone"));
        board.Hide(Note("never"));
        // A board on the move can't be clicked. Its collider comes back when the movement ends.
        Assert.False(collider.Enabled);
        Play(2, 0.1);
        var onTheWay = board.Object.LocalPosition;
        Assert.InRange(onTheWay.Y, 1f, 499f);
        board.Show(Note("back"));
        // Turning round starts from the present position, without a jump to either end.
        Assert.Equal(onTheWay, board.Object.LocalPosition);
        Play(7, 0.1);
        Assert.Equal((Home, true, TransitionStatus.Showing), (board.Object.LocalPosition, collider.Enabled, board.CurrentState));
        AssertHeard("there already, back");

        board.Hide(Note("gone"));
        Play(2, 0.1);
        // A Show without a callback also cancels the waiting "gone", so only the last Hide is
        // heard.
        board.Show();
        Play(2, 0.1);
        board.Hide(Note("gone for good"));
        Play(8, 0.1);
        // The collider is enabled again although the board is hidden, as the inactive object
        // already keeps it out of use.
        Assert.Equal((false, true), (board.Object.IsActive, collider.Enabled));
        AssertHeard("gone for good");
    }

    [Fact]
    public void A_screen_ends_when_all_its_parts_have_also_when_screens_lie_in_screens()
    {
        var outer = new SceneObject("outer").Add<ScreenBase>();
        var middle = new SceneObject("middle", outer.Object).Add<ScreenBase>();
        var inner = new SceneObject("inner", middle.Object).Add<ScreenBase>();
        // The parts get different times so that the slowest can be told apart: "a" leaves in 0.2
        // seconds, while "c", two screens further down, takes a whole second to come in.
        Element("a", outer.Object).transitionOutTime = 0.2f;
        Element("b", middle.Object);
        var slow = Element("c", inner.Object);
        slow.transitionInTime = 1f;
        Play(3);

        outer.Hide(Note("hidden"));
        Play(4, 0.1);
        // After 0.4 seconds "a" has gone but the others have not, so the outer screen must still
        // wait.
        AssertHeard("");
        Play(3, 0.1);
        AssertHeard("hidden");
        outer.Show(Note("shown"));
        Play(8, 0.1);
        // At 0.8 seconds only the slow part is still on its way, and it alone holds back the
        // callback until after one second.
        AssertHeard("");
        Play(4, 0.1);
        AssertHeard("shown");
        Assert.True(inner.IsShowing);
        // Hiding at once runs the callback inside the call, with no frame in between.
        outer.InstantHide(Note("at once"));
        AssertHeard("at once");
    }

    /// <summary>A table may be left while its banner is still on the way out.</summary>
    [Fact]
    public void What_is_on_its_way_out_can_be_gone_at_once()
    {
        var screen = new SceneObject("screen").Add<ScreenBase>();
        var board = Element("board", screen.Object);
        Play(3);
        screen.Hide(Note("hidden"));
        Play(2, 0.1);
        screen.InstantHide(Note("at once"));
        // The callback of the interrupted Hide is not lost. It runs before the new one, and the
        // frames below show that it does not run twice.
        AssertHeard("hidden, at once");
        Assert.Equal((Away, TransitionStatus.Hidden, TransitionStatus.Hidden), (board.Object.LocalPosition, board.CurrentState, screen.CurrentState));
        Play(8, 0.1);
        AssertHeard("");
    }

    [Fact]
    public void What_starts_hidden_comes_from_its_hidden_place_also_when_it_is_shown_at_once()
    {
        var early = Screen("early", out var earlyBoard);
        // Shown before its first frame, the screen must still slide in from Away and not simply
        // appear at Home.
        early.Show();
        Play(1, 0.1);
        Assert.InRange(earlyBoard.Object.LocalPosition.Y, 100f, 499f);

        var late = Screen("late", out var lateBoard);
        var panel = late.Object.Get<UiPanel>()!;
        // The panel is invisible from the start, before the object itself is switched off some
        // frames later, so the screen never flashes up.
        Assert.False(panel.IsShown);
        Play(3, 0.1);
        Assert.False(late.Object.IsActive);
        late.Show();
        Assert.True(panel.IsShown);
        Assert.InRange(lateBoard.Object.LocalPosition.Y, 100f, 500f);
        Play(10, 0.1);
        Assert.All([earlyBoard, lateBoard], static board => Assert.Equal(Home, board.Object.LocalPosition));
    }

    [Fact]
    public void Fades_each_widget_from_its_own_opacity()
    {
        var holder = new SceneObject("faded");
        var (full, half) = (holder.Add<UiSprite>(), new SceneObject("half", holder).Add<UiSprite>());
        half.Alpha = 0.5f;
        var element = holder.Add<UIElementTransition>(static element => (element.fadeInAndOut, element.isMovementEnabled) = (true, false));
        Play(2);
        element.Hide();
        // Partway through, both opacities have fallen by the same factor, so the half-transparent
        // sprite still has half the opacity of the full one.
        Play(16);
        Assert.Equal(half.Alpha, full.Alpha / 2f, 0.01f);
        Assert.InRange(full.Alpha, 0.3f, 0.7f);
        Play(20);
        Assert.Equal((0f, false), (full.Alpha, holder.IsActive));
        element.Show();
        Play(40);
        // Each sprite returns to the opacity it had before the fade, not to 1.
        Assert.Equal((1f, 0.5f), (full.Alpha, half.Alpha));
    }

    private static UIElementTransition Element(string name, SceneObject? parent = null) =>
        new SceneObject(name, parent) { LocalPosition = Home }.Add<UIElementTransition>(static element => element.hiddenPosition = Away);

    /// <summary>
    /// Sets StartsHidden as the screen is added and leaves it before its first frame, so the caller
    /// decides whether Show comes before or after that.
    /// </summary>
    private static ScreenBase Screen(string name, out UIElementTransition board)
    {
        var holder = new SceneObject(name);
        holder.Add<UiPanel>();
        var screen = holder.Add<ScreenBase>(static screen => screen.StartsHidden = true);
        board = Element("board", screen.Object);
        return screen;
    }

    private Action Note(string what) => () => heard.Add(what);

    private void AssertHeard(string expected)
    {
        Assert.Equal(expected, string.Join(", ", heard));
        heard.Clear();
    }
}
