/*
 * Checks springs and tweens by playing the world in steps of 0.02 seconds and looking at values on
 * the way and at the end.
 */
using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.Engine.Tests.Ui;

public class MotionTests
{
    private readonly World world = new();
    private readonly SceneObject root = UiRoot.Create().Object;

    [Fact]
    public void A_spring_moves_a_clipped_panel_behind_its_window_and_arrives_once()
    {
        var panel = new SceneObject("panel", root).Add<UiPanel>(panel => (panel.Clip, panel.Size) = (UiClip.Rect, new(100f)));
        var window = panel.WorldPoint(AnchorSide.BottomLeft);
        var arrivals = 0;
        UiSpring.Begin(panel.Object, new(0f, 200f, 0f), 8f, () => arrivals++);
        Play(0.3);
        Assert.InRange(panel.Object.LocalPosition.Y, 150f, 199f);
        Assert.Equal(0, arrivals);
        Play(2.0);
        Assert.Equal((200f, 1), (panel.Object.LocalPosition.Y, arrivals));
        // The spring moves the panel's object by 200, yet the clipped window must stay where it
        // was in the world, so that only the content scrolls.
        Assert.True(Vector3.Distance(window, panel.WorldPoint(AnchorSide.BottomLeft)) < 1e-4f);
    }

    [Fact]
    public void Tweens_run_on_real_time()
    {
        // Game time stands still, so whatever moves below runs on real time.
        world.Clock.TimeScale = 0f;
        var card = new SceneObject("card", root);
        var face = card.Add<Block>();
        UiTweenPosition.Begin(card, 0.1f, new(1f, 0.5f, 0f), inWorld: true);
        var blink = card.Add<UiTweenAlpha>(blink => (blink.To, blink.Seconds) = (0.5f, 0.2f));
        Play(0.2);
        Assert.Equal(new Vector3(1f, 0.5f, 0f), Vector3.Round(card.Position * 100f) / 100f);
        // The blink goes from 1 to 0.5 in 0.2 seconds and back in the next 0.2.
        Assert.InRange(face.Alpha, 0.5f, 0.6f);
        Play(0.2);
        Assert.InRange(face.Alpha, 0.9f, 1f);
        blink.Enabled = false;
        // A disabled tween must leave a value that is set by hand alone.
        face.Alpha = 0.3f;
        Play(0.1);
        Assert.Equal(0.3f, face.Alpha);
    }

    private void Play(double seconds)
    {
        for (var i = 0; i < seconds * 50; i++) world.Step(0.02);
    }
}
