/*
 * Draws one small test picture, a square of four coloured quarters, through Sprite and Studio and
 * checks single pixels, the cache on the disk and the places on the shared texture page. ArtFolder
 * supplies the art, and each Open acts as a new run of the program over the same cache. The
 * screen's y axis points up, so the red and green quarters are at high y. A drawing may be
 * unfinished for some frames, which the geometry reports in IsUnfinished; tests that need the
 * final picture wait or repeat the frame.
 */
using System.Numerics;
using Faceoff.Engine.Art;
using Faceoff.Engine.Drawing;
using Faceoff.Engine.Tests.Drawing;

namespace Faceoff.Engine.Tests.Art;

public sealed class SpriteTests : IDisposable
{
    private readonly ArtFolder art = new();
    private readonly Screen screen = new(120, 80);

    public void Dispose() => art.Dispose();

    /// <summary>The letters are the sprite's colours near its corners, clockwise from the upper left, and then where sliced art has a black bar.</summary>
    [Theory]
    [InlineData("rgwb.", false)]
    [InlineData("rgwbk", true)]
    [InlineData("grbw.", true, Flip.Horizontal)]
    [InlineData("bwgr.", true, Flip.Vertical)]
    [InlineData("wbrg.", true, Flip.Both)]
    [InlineData("r--bk", true, Flip.None, FillDirection.Horizontal, 0.5f)]
    [InlineData("-gw--", false, Flip.None, FillDirection.Horizontal, 0.5f, true)]
    [InlineData("--wb-", true, Flip.None, FillDirection.Vertical, 0.5f)]
    [InlineData("-g---", false, Flip.None, FillDirection.Radial, 0.25f)]
    [InlineData("-gwb-", false, Flip.None, FillDirection.Radial, 0.75f)]
    [InlineData("r--b.", false, Flip.None, FillDirection.Radial, 0.5f, true)]
    [InlineData("-----", false, Flip.None, FillDirection.Radial, 0f)]
    public void Art_is_sliced_mirrored_and_filled(string seen, bool isSliced, Flip flip = Flip.None, FillDirection fill = FillDirection.None, float amount = 1f, bool isInverted = false)
    {
        art.Open().Draw(screen.List, new(new(10f), new(110f, 70f)), Color32.White, new(isSliced, flip, fill, amount, isInverted));
        screen.Draw();
        // The sprite covers 10 to 110 by 10 to 70. The last point is 6 units from its left and 4
        // from its top: inside the bar (4 to 8 by 0 to 8) if slicing keeps the corner's size.
        // Stretched 2.5 times, the bar would start at 10 units and miss it.
        var points = new[] { (23, 57), (97, 57), (97, 23), (23, 23), (16, 66) };
        for (var i = 0; i < points.Length; i++)
        {
            // A dot leaves a point unchecked, and a dash expects the black of the empty screen.
            // The index is compared as well, so that a failure tells which point is wrong.
            if (seen[i] != '.') Assert.Equal((i, ColorOf(seen[i])), (i, screen[points[i].Item1, points[i].Item2]));
        }
    }

    [Fact]
    public void A_stretched_frame_has_no_seams_and_its_corners_keep_their_size()
    {
        // Not a whole number of pixels for each unit, as in most windows.
        screen.List.Density = 1.37f;
        art.Open().Draw(screen.List, new(new(5f), new(81f, 55f)), Color32.White, new(IsSliced: true));
        // The sprite is laid out in units, while the screen counts pixels, so the corners are
        // scaled by the density that the list was told.
        foreach (ref var corner in screen.List.Vertices) corner.Position *= 1.37f;
        screen.Draw();
        // The slice's border of 10 units ends at 15 × 1.37 = 20.55 pixels, within this row and the
        // column below. A seam there would mix in another colour.
        for (var x = 9; x < 50; x++) Assert.Equal(new(0, 0, 255), screen[x, 20]);
        for (var y = 9; y < 34; y++) Assert.Equal(new(255, 255, 255), screen[100, y]);
        // The bar spans 4 to 8 units, or 5.5 to 11 pixels from the edge near 7, so 8 is inside and
        // 13 outside. Had the corner been stretched with the frame, it would be the other way
        // round.
        Assert.Equal(new(0, 0, 0), screen[7 + 8, 75 - 3]);
        Assert.Equal(new(255, 0, 0), screen[7 + 13, 75 - 3]);
    }

    [Fact]
    public void What_rests_between_two_pixels_is_as_sharp_as_on_one()
    {
        art.Open().Draw(screen.List, new(new(10.4f), new(50.4f)), Color32.White);
        screen.Draw();
        // The edges at 10.4 and 50.4 must move to whole pixels: 9 stays empty, 10 is fully blue,
        // and blue turns to white between 29 and 30, without a blend.
        Assert.Equal([new(0, 0, 0), new(0, 0, 255), new(0, 0, 255), new(255, 255, 255)], [screen[9, 20], screen[10, 20], screen[29, 20], screen[30, 20]]);
    }

    [Fact]
    public void A_picture_made_by_the_program_is_a_sprite_too()
    {
        var drawn = art.Open().ToSurface(2f);
        // A later run reads the picture that this run has stored on the disk.
        Assert.Equal(drawn.Pixels, art.Open().ToSurface(2f).Pixels);
        // The 40 units drawn at scale 2 are 80 pixels wide; the same scale here brings the size
        // back to 40.
        var copy = Sprite.Of(drawn, 2f);
        Assert.Equal(new Vector2(40f), copy.Size);
        copy.Draw(screen.List, new(new(10f), new(50f)), new(128, 128, 128));
        screen.Draw();
        Assert.Equal(new Color32(128, 0, 0), screen[25, 40]);
    }

    [Fact]
    public void A_later_run_has_the_art_at_once_until_it_changes_or_the_cache_is_damaged()
    {
        // Tuples are evaluated from left to right: the first run finds no cache and fills it, the
        // second finds it.
        Assert.Equal((false, true), (IsThereAtOnce(), IsThereAtOnce()));
        Assert.Equal(new(0, 0, 255), screen[5, 5]);

        art.Write("things/quarters", ArtFolder.Quarters.Replace("#0000FF", "#00FFFF", StringComparison.Ordinal));
        Assert.Equal((false, true), (IsThereAtOnce(), IsThereAtOnce()));
        Assert.Equal(new(0, 255, 255), screen[5, 5]);

        // Single also demands that the changed art's picture has replaced the old one instead of
        // lying beside it.
        var file = Directory.EnumerateFiles(art.Cache, "*", SearchOption.AllDirectories).Single();
        // Damages the start, then the end in two lengths. Each round's first run has to notice
        // this and write the file anew, so the next round starts from a sound file.
        foreach (var damaged in new Range[] { ..20, ^20.., ^5.. })
        {
            var content = File.ReadAllBytes(file);
            content.AsSpan(damaged).Fill(0xFF);
            File.WriteAllBytes(file, content);
            Assert.Equal((false, true), (IsThereAtOnce(), IsThereAtOnce()));
            Assert.Equal(new(0, 255, 255), screen[5, 5]);
        }
    }

    [Fact]
    public void A_sprite_that_grows_is_drawn_anew_only_where_it_stops()
    {
        var sprite = art.Open();
        var drawn = new Geometry();
        for (var frame = 0; frame < 160; frame++)
        {
            drawn.Clear();
            art.Studio.BeginPicture();
            // The size grows from 40 to 100 in 60 frames, rests there for 20, then all repeats.
            // Only the resting scales, 40 / 40 = 1 and 100 / 40 = 2.5, may reach the cache, none
            // of those between.
            sprite.Draw(drawn, Box.Around(default, new(Math.Min(40f + (frame % 80), 100f))), Color32.White);
        }

        Assert.False(drawn.IsUnfinished);
        Assert.Equal(["quarters@1", "quarters@2.5"], Directory.EnumerateFiles(art.Cache, "*", SearchOption.AllDirectories).Select(Path.GetFileName).Order());
    }

    [Fact]
    public void Drawings_of_all_sizes_share_a_page_and_none_lies_on_another()
    {
        var sprite = art.Open();
        // As 37 and 54 have no common divisor, each size from 20 to 73 comes once, in mixed order:
        // 20, 57, 40, 23 and so on. The page can't rely on sorted sizes.
        var sizes = Enumerable.Range(0, 54).Select(static i => 20f + (i * 37 % 54)).ToArray();
        foreach (var size in sizes)
        {
            // A new size is only drawn after several frames have requested it. So repeat the frame until the drawing is finished.
            var drawn = new Geometry();
            do
            {
                drawn.Clear();
                art.Studio.BeginPicture();
                sprite.Draw(drawn, Box.Around(default, new(size)), Color32.White);
            }
            while (drawn.IsUnfinished);
            // Only the finished drawing goes into the screen's list, so that it holds exactly four
            // corners for each size, as the chunks below expect.
            sprite.Draw(screen.List, Box.Around(default, new(size)), Color32.White);
        }

        var page = Assert.Single(screen.List.Calls.ToArray()).Texture;
        // Turns each square's texture coordinates back into pixels on the page. Both axes use the
        // width, which takes the page to be square.
        var places = screen.List.Vertices.ToArray().Chunk(4).Select(corners => new Box(
            corners.Select(static corner => corner.Uv).Aggregate(Vector2.Min) * page.Width, corners.Select(static corner => corner.Uv).Aggregate(Vector2.Max) * page.Width)).ToArray();
        // Each place is two pixels larger than its drawing, which is subtracted here.
        Assert.Equal(sizes, places.Select(static place => MathF.Round(place.Size.X) - 2f));
        for (var i = 0; i < places.Length; i++)
        {
            // Compares each place with the earlier ones, which covers every pair once. The
            // comparison is strict, so places may touch.
            Assert.DoesNotContain(places[..i], other => Vector2.LessThanAll(places[i].Min, other.Max) && Vector2.LessThanAll(other.Min, places[i].Max));
        }
    }

    /// <summary>Starts another run, and returns whether its first frame shows the finished art.</summary>
    private bool IsThereAtOnce()
    {
        screen.Clear();
        art.Open(waits: false).Draw(screen.List, new(Vector2.Zero, new(40f)), Color32.White);
        screen.Draw();
        // The frame is already drawn, so waiting doesn't change the answer. It lets the background
        // drawing finish, so that the next run can find the result.
        Assert.True(SpinWait.SpinUntil(() => !art.Studio.IsDrawing, TimeSpan.FromMinutes(3)));
        return !screen.List.IsUnfinished;
    }

    /// <summary>
    /// The dash and the k both fall through to black: empty screen and black bar look the same.
    /// </summary>
    private static Color32 ColorOf(char letter) => letter switch
    {
        'r' => new(255, 0, 0),
        'g' => new(0, 255, 0),
        'b' => new(0, 0, 255),
        'w' => new(255, 255, 255),
        _ => new(0, 0, 0),
    };
}
