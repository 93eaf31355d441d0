/*
 * Renders busts to pixels in memory and checks what can be seen of them, how they share loaded
 * drawings, and what a blink costs. The constructor gives the screen the size of the software
 * renderer and makes the studio wait, so a hero's drawings do not arrive at some later frame.
 * IsDrawn asks for one point and CountDrawn for the whole frame. Both play two frames before they
 * render, so each call also moves time on.
 */
using System.Numerics;
using Faceoff.Engine.Drawing;
using Faceoff.GameCore.TableOverlays.Busts;

namespace Faceoff.GameCore.Tests.TableOverlays;

public sealed class BustPictureTests : BustTest
{
    private const int Width = 400, Height = 400;

    private readonly SoftwareRenderer renderer = new(Width, Height);

    public BustPictureTests()
    {
        World.Machine.Screen.Resize(Width, Height);
        World.Resources.Studio.Waits = true;
    }

    [Fact]
    public void The_ring_hides_what_is_below_it_and_lets_the_hat_rise()
    {
        var bust = Seat(Hero.Undertaker);
        // The lower edge of the ring cuts the hero off somewhere between 60 and 80 units below the
        // centre. There is no such cut at the top, where the hat is.
        Assert.True(IsDrawn(0f, -60f));
        Assert.False(IsDrawn(0f, -80f));
        Assert.True(IsDrawn(0f, 120f));

        var whole = CountDrawn();
        bust.SetManualAnimationOverride(true);
        bust.DisappearThroughRing(0.5f, null);
        // The count is taken 17 frames into a sinking of 30: 15 here and two in CountDrawn. Two
        // more pass in IsDrawn and 21 after that, so the last count comes well after the end.
        PlayFor(0.25);
        Assert.InRange(CountDrawn(), whole / 10, whole * 6 / 10);
        Assert.False(IsDrawn(0f, -80f));
        PlayFor(0.35);
        Assert.Equal(0, CountDrawn());
    }

    [Fact]
    public void What_a_hero_wears_sinks_with_the_hero()
    {
        var bust = Seat(Hero.Granny);
        Play(2);
        // The scarf is created below the root and not below the hero. Only AttachAsset can make it
        // sink, and if it stayed behind its white pixels would keep the last count above zero.
        var scarf = new SceneObject("Scarf", Root.Object).Add<BustAsset>(static scarf => (scarf.Texture, scarf.Size) = (Surface.White, new(60f)));
        scarf.Object.Position = bust.Joint3JointWorldPosition;
        bust.AttachAsset(scarf);
        Assert.True(IsDrawn(0f, -20f));
        bust.SetManualAnimationOverride(true);
        bust.DisappearThroughRing(0.5f, null);
        PlayFor(0.6);
        Assert.Equal(0, CountDrawn());
    }

    [Fact]
    public void Every_hero_can_be_seen_from_both_sides()
    {
        // MAX is included on purpose, as it gives the dealer.
        for (var hero = Hero.Cowgirl; hero <= Hero.MAX; hero++)
        {
            foreach (var turn in (ReadOnlySpan<float>)[90f, 180f, 270f])
            {
                var bust = Seat(hero);
                bust.Object.LocalAngles = new(0f, turn, 0f);
                Assert.True(CountDrawn() > 3000, $"{hero} at {turn}");
                // Without this, the next bust would be counted together with the ones before it,
                // and an invisible hero would go unnoticed.
                bust.Object.Destroy();
            }
        }
    }

    [Fact]
    public void Nothing_is_drawn_where_nobody_looks()
    {
        World.Machine.Screen.PixelScale = 0f;
        Seat(Hero.Cowgirl);
        Play(3);
        Assert.Equal(0, World.Picture.Indices.Length);
    }

    [Fact]
    public void Blinks_are_painted_once_and_leave_no_garbage()
    {
        var animator = Seat(Hero.Cowgirl).Object.GetInChildren<BustAnimator>()!;
        // A minute of warming up lets the blinks be painted and buffers grow before anything is
        // measured.
        PlayFor(60);
        // The version of a surface made now marks the moment: a texture painted later would carry
        // a higher number. The allocated bytes are read last, so this surface is not counted among
        // them.
        var (known, newest, frames, before) = (new Surface(1, 1).Version, 0, 0, GC.GetAllocatedBytesForCurrentThread());
        for (var i = 0; i < 60 * 20; i++)
        {
            Play(1);
            if (!animator.Enabled) frames++;
            foreach (ref readonly var call in World.Picture.Calls) newest = Math.Max(newest, call.Texture.Version);
        }

        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        // Without a blink in the measured time, the other checks would prove nothing about blinks.
        Assert.True(frames > 0, "No blink in twenty seconds");
        Assert.InRange(newest, 1, known);
    }

    /// <summary>All tests share the loaded heroes. Another test may only have begun to load this hero.</summary>
    [Fact]
    public void Where_the_studio_waits_it_does_so_for_what_was_begun_before()
    {
        // No other test has loaded the sheriff under this name, so the loading begins here.
        var look = HeroLook.Of("Sheriff") with { Name = "./Sheriff" };
        var sheets = BegunBefore(() => HeroShelf.Find(look));
        Assert.NotNull(sheets);
        Assert.NotNull(BegunBefore(() => sheets.Find(SheetKind.Head, 0f, 1f, out _)));

        // The first call only starts the loading, and its result is ignored as it may be null. The
        // second, with Waits set, must wait for that same loading and return what it brings.
        T? BegunBefore<T>(Func<T?> find)
        {
            World.Resources.Studio.Waits = false;
            find();
            World.Resources.Studio.Waits = true;
            return find();
        }
    }

    [Fact]
    public void Nobody_waits_for_drawings_that_cannot_be_read()
    {
        var look = HeroLook.Of("Sheriff") with { Name = "Nobody" };
        // The second search must return null as well, but without another attempt that logs a
        // second error.
        for (var i = 0; i < 2; i++) Assert.Null(HeroShelf.Find(look));
        Assert.Single(TakeLines(LogLevel.Error));
    }

    private bool IsDrawn(float x, float y)
    {
        Play(2);
        renderer.Render(World.Picture);
        // Turns interface units, with the centre as origin and y upwards, into pixels counted from
        // the top left. The point (0, 0) becomes pixel (200, 200), whose bytes start at (200 * 400
        // + 200) * 4 = 320800.
        var pixel = new Vector2(x, -y) * Height / Engine.Ui.UiRoot.ScreenHeight + new Vector2(Width, Height) / 2f;
        return HasColor(((int)pixel.Y * Width + (int)pixel.X) * 4);
    }

    private int CountDrawn()
    {
        Play(2);
        renderer.Render(World.Picture);
        return Enumerable.Range(0, Width * Height).Count(pixel => HasColor(pixel * 4));
    }

    /// <summary>
    /// Adds up the first three of a pixel's four bytes, so pure black counts as not drawn.
    /// </summary>
    private bool HasColor(int at) => renderer.Frame.Pixels[at] + renderer.Frame.Pixels[at + 1] + renderer.Frame.Pixels[at + 2] > 0;
}
