/*
 * Draws the same list with the window's renderer and with the software renderer, and compares the
 * pixels. Pass and Quad append to the shared draw list and return the test, so that pictures can
 * be written as chains; nothing empties the list but an explicit Clear. Compare draws the list
 * both ways and reads the window back. Other tests change the texture, the window's size or the
 * objects' places between frames, to find out whether anything outdated stays visible.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Faceoff.Desktop.Rendering;
using Faceoff.Engine.Device;
using Faceoff.Engine.Drawing;
using Raylib_cs;

namespace Faceoff.Desktop.Tests;

/// <summary>Checks that the graphics card draws the same as the software renderer, whose pixels other tests check.</summary>
public sealed class GlRendererTests : IDisposable
{
    private const int Width = 640, Height = 360;

    private readonly GameWindow window;
    private readonly SoftwareRenderer expected = new(Width, Height);
    private readonly DrawList list = new();
    private readonly Surface weave = new(64, 64);

    public GlRendererTests()
    {
        TestScreen.Require();
        var screen = new ScreenInfo();
        screen.Resize(Width, Height);
        window = new GameWindow(screen);
        Weave(0, 64, new(230, 180, 60));
    }

    public static TheoryData<string, Action<GlRendererTests>> Pictures => new()
    {
        { "texture, tint and transparency", test => test.Pass().Quad(test.weave, new(0.3f, 0.1f, 0), 20, new(200, 255, 120, 180)) },
        {
            "light without alpha is added", test =>
            {
                test.Pass().Quad(Surface.White, default, 0, new(60, 90, 20));
                test.Quad(test.weave, new(0.2f, 0, 0), 45, new(90, 90, 90, 0));
            }
        },
        { "a mask, clamped at its edges", test => test.Pass().Quad(test.weave, default, 10, Color32.White, HalfOpen()) },
        {
            "what comes later lies above, however far away it is", test =>
            {
                // The depths contradict the drawing order on purpose: the second square differs in
                // depth from the first, and the one in the next pass lies at 500. A depth test
                // across them would give another picture than the order does.
                test.Pass().Quad(test.weave, new(0, 0, -0.5f), 0, Color32.White).Quad(Surface.White, new(0.3f, 0, 0.5f), 30, new(255, 0, 0));
                test.Pass().Quad(Surface.White, new(0.7f, 0.5f, 500), 30, new(0, 0, 255));
            }
        },
        { "a blurred camera below a sharp one", test => test.Pass(blur: 4f).Quad(test.weave, default, 30, Color32.White).Pass().Quad(test.weave, new(1, 0, 0), 0, Color32.White) },
    };

    [Theory]
    [MemberData(nameof(Pictures))]
    public void Both_renderers_draw_the_same(string what, Action<GlRendererTests> draw)
    {
        draw(this);
        Compare(what);
    }

    [Fact]
    public void A_changed_picture_shows_its_new_rows_and_keeps_the_others()
    {
        Pass().Quad(weave, default, 0, Color32.White);
        Compare("before");
        Weave(20, 10, new(20, 60, 250));
        Compare("after");
    }

    [Fact]
    public void Of_a_finished_picture_the_only_copy_is_on_the_card_and_goes_with_it()
    {
        using var textures = new TextureCache();
        weave.Finish();
        // The other surface is made in a method that is not inlined, so that no reference to it is
        // left in this one. Otherwise the collector might keep it alive, and the count below would
        // stay at 2.
        ShowOther(textures);
        textures.TextureOf(weave);
        // Once a finished surface is on the card, its pixels are gone from memory, so the cache
        // must not drop the texture while the surface lives: nothing could fill it again.
        Assert.Throws<InvalidOperationException>(() => weave.Pixels);
        Assert.Equal(2, textures.Count);

        GC.Collect();
        // The cache lets go of textures in BeginFrame, so it gets 7200 frames to notice that the
        // other surface has been collected. The weave is still referenced and must stay.
        for (var frame = 0; frame < 60 * 60 * 2; frame++) textures.BeginFrame();
        Assert.Equal(1, textures.Count);
        textures.TextureOf(weave);

        [MethodImpl(MethodImplOptions.NoInlining)]
        static void ShowOther(TextureCache textures)
        {
            var other = new Surface(8, 8);
            other.Finish();
            textures.TextureOf(other);
        }
    }

    [Fact]
    public void What_moves_leaves_nothing_behind()
    {
        // The renderer may store unmoving things as a background picture. In step 75, their texture changes: this must be seen, too.
        for (var step = 0; step <= 80; step++)
        {
            if (step == 75) Weave(20, 10, new(20, 60, 250));
            list.Clear();
            Pass().Quad(weave, new(-0.4f, 0, 0), 15, Color32.White);
            // Moves from -0.6 to 0.6 in 80 steps of 0.015 and turns by one degree each time,
            // crossing the resting weave, so that a stale background would show as a trail.
            Quad(Surface.White, new(step * 0.015f - 0.6f, 0.3f, 0), step, new(60, 90, 20, 120));
            Quad(weave, new(0.9f, -0.5f, 0), 0, new(255, 255, 255, 180));
            // This square only changes its colour, and doesn't move.
            Quad(Surface.White, new(0.9f, -0.37f, 0), 0, new((byte)(step * 3), 40, 40, 120), size: 0.2f);
            // Compare draws the list itself, so the other steps have to call Draw. Step 75 is
            // compared at once, as a later step might hide that the old texture was shown for a
            // frame.
            if (step % 10 == 0 || step == 75) Compare($"step {step}");
            else window.Draw(list);
            window.Show();
        }
    }

    [Fact]
    public void A_window_that_has_its_old_size_again_shows_all()
    {
        // Resizing erases the window's picture. The game learns of the resizes only in Present, when the window has its old size again.
        for (var step = 0; step < 3; step++)
        {
            // The width goes 640, 740, 640, so the last step restores the size that the renderer
            // knew at the start.
            Raylib.SetWindowSize(Width + step % 2 * 100, Height);
            list.Clear();
            Pass().Quad(weave, default, 0, Color32.White).Quad(Surface.White, new(step * 0.1f, 0, 0), 0, Color32.White, size: 0.1f);
            window.Draw(list);
            window.Show();
        }

        window.Present();
        Compare("the old size");
    }

    public void Dispose() => window.Dispose();

    private GlRendererTests Pass(float blur = 0f)
    {
        list.BeginPass(default, 1f, (float)Width / Height, blur);
        return this;
    }

    private GlRendererTests Quad(Surface texture, Vector3 center, float degrees, Color32 tint, Surface? mask = null, float size = 1f)
    {
        var (corners, triangles, first) = list.Reserve(texture, mask, 4, 6);
        var turn = Matrix4x4.CreateRotationZ(float.DegreesToRadians(degrees)) * Matrix4x4.CreateTranslation(center);
        for (var i = 0; i < 4; i++)
        {
            // Corners 0 to 3 get (0, 0), (1, 0), (1, 1) and (0, 1): clockwise from the upper left,
            // with y pointing down as in a texture. The next line turns y round, because it points
            // up in the world.
            var place = new Vector2(i is 1 or 2 ? 1 : 0, i is 2 or 3 ? 1 : 0);
            var corner = new Vector3((place.X - 0.5f) * 1.6f, (0.5f - place.Y) * 1.2f, 0) * size;
            // The last value is the place in the mask. It runs from -0.25 to 1.25, beyond the mask
            // on all sides, so that clamping at the edges is tested too.
            corners[i] = new(Vector3.Transform(corner, turn), place, tint, place * 1.5f - new Vector2(0.25f));
        }

        ReadOnlySpan<int> order = [0, 1, 2, 0, 2, 3];
        // Indices count from the start of the list's vertices, not from this square's, hence the
        // added first.
        for (var i = 0; i < 6; i++) triangles[i] = first + order[i];
        return this;
    }

    private static Surface HalfOpen()
    {
        var mask = new Surface(8, 8, isMask: true);
        mask.Pixels.AsSpan(0, 48).Fill(200);
        return mask;
    }

    private void Weave(int firstRow, int rows, Color32 color)
    {
        for (var y = firstRow; y < firstRow + rows; y++)
        {
            for (var x = 0; x < weave.Width; x++)
            {
                var pixel = weave.Pixels.AsSpan((y * weave.Width + x) * 4, 4);
                // Makes a chequerboard of 8-pixel squares. At x = 8, y = 0 the sum is 1, so the
                // shade is 0.4 and (230, 180, 60) becomes (92, 72, 24).
                var shade = (x / 8 + y / 8) % 2 == 0 ? 1f : 0.4f;
                (pixel[0], pixel[1], pixel[2], pixel[3]) = ((byte)(color.R * shade), (byte)(color.G * shade), (byte)(color.B * shade), 255);
            }
        }

        // Names just the rewritten rows. The renderers have to learn of the change this way, since
        // the pixels were written directly into the array.
        weave.MarkChanged(firstRow, rows);
    }

    private unsafe void Compare(string what)
    {
        window.Draw(list);
        expected.Render(list);
        // Read before the window's Show, because OpenGL doesn't promise that the drawn picture
        // survives the swap of the buffers.
        var screen = Raylib.LoadImageFromScreen();
        var seen = new ReadOnlySpan<byte>(screen.Data, Width * Height * 4);
        var (off, bright) = (0, 0);
        for (var i = 0; i < seen.Length; i += 4)
        {
            var difference = 0;
            for (var channel = 0; channel < 3; channel++) difference = Math.Max(difference, Math.Abs(seen[i + channel] - expected.Frame.Pixels[i + channel]));
            // Takes the worst of red, green and blue and ignores alpha. Up to 12 steps of 255 are
            // allowed, as the two renderers may round and filter differently.
            if (difference > 12) off++;
            if (seen[i] + seen[i + 1] + seen[i + 2] > 30) bright++;
        }

        // The span points into this image's memory, so it must not be read from here on. Freeing
        // comes before the assertions, which may throw.
        Raylib.UnloadImage(screen);
        // Two black pictures would agree as well, so more than 23040 of the 230400 pixels must be
        // lit. Fewer than 1152 may differ.
        Assert.True(bright > Width * Height / 10, $"{what}: the window is nearly empty");
        Assert.True(off < Width * Height / 200, $"{what}: {off} pixels differ");
    }
}
