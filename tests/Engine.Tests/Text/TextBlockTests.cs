using System.Globalization;
using System.Numerics;
using System.Text.RegularExpressions;
using Faceoff.Engine.Art;
using Faceoff.Engine.Drawing;
using Faceoff.Engine.Text;

namespace Faceoff.Engine.Tests.Text;

public class TextBlockTests
{
    /// <summary>Expects "." for a letter in the label's colour, and "F00F" for a red letter: the first hex digits of red, green, blue and alpha.</summary>
    [Theory]
    [InlineData("AB", "..")]
    [InlineData("A[FF0000]B[-]C", ". F00F .")]
    [InlineData("[00ff00]A[0000FF]B[-]C[-][-]D", "0F0F 00FF 0F0F .")]
    [InlineData("[FF000080]A[-]B", "800 8 .")]
    [InlineData("SEE[00000000]HIDDEN", "...")]
    [InlineData("[CP] [] [-", "........")]
    [InlineData("[b]A[/b][sub]B[/sub][FFF]C", "........")]
    [InlineData("[[FF0000]A", ". F00F")]
    [InlineData("A[", "..")]
    [InlineData("[[]FF0000]A[[]-]", "............")]
    public void Tags_colour_letters_and_anything_else_is_text(string text, string expected)
    {
        var drawn = Draw(new() { Text = text, Font = Letters.Font });
        var seen = "";
        for (var i = 0; i < drawn.Vertices.Length; i += 4)
        {
            var tint = drawn.Vertices[i].Tint;
            seen += tint == Color32.White ? "." : string.Create(CultureInfo.InvariantCulture, $" {tint.R >> 4:X}{tint.G >> 4:X}{tint.B >> 4:X}{tint.A >> 4:X} ");
        }

        Assert.Equal(Bare(expected), Bare(seen));

        static string Bare(string text) => text.Replace(" ", "", StringComparison.Ordinal);
    }

    [Theory]
    [InlineData("ONE TWO", 0, 0, TextFit.Overflow, "ONE TWO")]
    [InlineData("ONE TWO", 90, 0, TextFit.Overflow, "ONE\nTWO")]
    [InlineData("ONE [FF0000]TWO[-] THREE", 115, 0, TextFit.Overflow, "ONE\n[FF0000]TWO[-]\nTHREE")]
    [InlineData("ONE\n\nTWO\n", 0, 0, TextFit.Overflow, "ONE\n\nTWO\n")]
    [InlineData("ONE-TWO", 90, 0, TextFit.Overflow, "ONE-\nTWO")]
    [InlineData("ONE TWO-IN.", 145, 0, TextFit.Overflow, "ONE\nTWO-IN.")]
    [InlineData("ONE TWO\u00A0THREE", 220, 0, TextFit.Overflow, "ONE\nTWO\u00A0THREE")]
    [InlineData("MMMMMMM", 90, 0, TextFit.Overflow, "MMM\nMMM\nM")]
    [InlineData("ONE TWO THREE FOUR", 120, 1, TextFit.Ellipsis, "ONE T…")]
    [InlineData("ONE TWO THREE FOUR", 90, 2, TextFit.Ellipsis, "ONE\nTWO…")]
    [InlineData("ONE\nTWO\nTHREE", 0, 2, TextFit.Ellipsis, "ONE\nTWO…")]
    [InlineData("ONE TWO", 120, 1, TextFit.Shrink, "ONE TWO")]
    public void Lines_break_at_the_width_and_end_where_there_is_no_more_room(string text, float width, int maxLines, TextFit fit, string shown)
    {
        var block = new TextBlock { Text = text, Font = Letters.Font, Size = 40f, Box = new(width, 0f), MaxLines = maxLines, Fit = fit };
        Assert.Equal(shown, block.ProcessedText);
        Assert.Equal(shown.Count('\n') + 1, block.LineCount);
        if (width > 0f) Assert.InRange(block.PrintedSize.X, 1f, width);
    }

    /// <summary>Small letters stand for Hebrew ones. The expected order leaves out spaces.</summary>
    [Theory]
    [InlineData("ab cd", "dcba")]
    [InlineData("ab\u00A0cd", "dcba")]
    [InlineData("(ab) cd-ef!", "!fe-dc)ba(")]
    [InlineData("BOB ab 7 cd JOE", "BOBdc7baJOE")]
    [InlineData("ab 1,250 c", "c1,250ba")]
    [InlineData("[FF0000]ab cd[-] 99", "dcba99")]
    public void Hebrew_and_Arabic_are_read_from_right_to_left(string text, string seen)
    {
        var block = new TextBlock { Text = InHebrew(text), Font = Letters.Font };
        var letters = Regex.Replace(text, @"\[.*?\]|\s", "").ToCharArray();
        Array.Sort(Places(block), letters);
        Assert.Equal(seen, new string(letters));
    }

    [Fact]
    public void Hebrew_and_Arabic_go_on_in_the_next_line_and_are_cut_at_their_end()
    {
        var block = new TextBlock { Text = InHebrew("ab\u00A0cd ef"), Font = Letters.Font, Fit = TextFit.Ellipsis };
        block.Box = new(block.PrintedSize.X * 0.9f, 0f);
        Assert.Equal(InHebrew("ab\u00A0cd\nef"), block.ProcessedText);
        block.MaxLines = 1;
        Assert.Equal(InHebrew("ab\u00A0cd…"), block.ProcessedText);
        var places = Places(block);
        Assert.Equal(places.Min(), places[^1]);
    }

    [Fact]
    public void Even_lines_are_no_longer_than_they_have_to_be()
    {
        var block = new TextBlock { Text = "ONE TWO THREE FOUR", Font = Letters.Font, Size = 40f, Box = new(260f, 0f), HasEvenLines = true };
        Assert.Equal("ONE TWO\nTHREE FOUR", block.ProcessedText);
        block.Text = "ONE TWO THREE FOUR\nFIVE AND SEVEN";
        Assert.Equal("ONE TWO\nTHREE FOUR\nFIVE AND SEVEN", block.ProcessedText);
        block.Text = "ONE TWO THREE FOUR";
        block.HasEvenLines = false;
        Assert.Equal("ONE TWO THREE\nFOUR", block.ProcessedText);
    }

    [Fact]
    public void A_name_takes_a_second_line_once_it_has_room_and_a_long_word_grows_narrower_before_it_grows_smaller()
    {
        var block = new TextBlock { Text = "NEW SHERIFF IN TOWN", Font = Letters.Font, Size = 40f, Fit = TextFit.Shrink, MaxLines = 2 };
        block.Box = new(block.PrintedSize.X * 0.6f, 70f);
        Assert.Equal(("NEW SHERIFF\nIN TOWN", 35f), (block.ProcessedText, block.FinalSize));
        var natural = new TextBlock { Text = block.ProcessedText, Font = Letters.Font, Size = 35f }.PrintedSize.X;
        Assert.Equal(natural, block.PrintedSize.X, 0.1f);

        block.Text = "CONSTANTINOPLE";
        block.Box = new(new TextBlock { Text = block.Text, Font = Letters.Font, Size = 40f }.PrintedSize.X * 0.9f, 90f);
        Assert.Equal(("CONSTANTINOPLE", 40f), (block.ProcessedText, block.FinalSize));
    }

    [Fact]
    public void A_long_title_grows_narrower_before_it_grows_smaller_and_never_too_small()
    {
        var block = new TextBlock { Text = "CONSTANTINOPLE", Font = Letters.Font, Size = 42f };
        var natural = block.PrintedSize.X;
        (block.Fit, block.MaxLines, block.Box) = (TextFit.Shrink, 1, new(natural * 0.9f, 0f));
        Assert.Equal(42f, block.FinalSize);
        block.Box = new(natural * 0.6f, 0f);
        Assert.InRange(block.FinalSize, 21f, 41f);
        Assert.Equal("CONSTANTINOPLE", block.ProcessedText);
        block.Box = new(natural * 0.2f, 0f);
        Assert.Equal(20f, block.FinalSize);
        Assert.EndsWith("…", block.ProcessedText, StringComparison.Ordinal);
    }

    [Fact]
    public void Capitals_stand_in_the_middle_of_their_line_and_kerned()
    {
        var (min, max) = Extent(Draw(new() { Text = "H", Font = Letters.Font, Size = 100f }));
        Assert.InRange(min.Y + max.Y, -1f, 1f);
        Assert.True(Width("AV") < Width("A") + Width("V") - 5f);

        static float Width(string text) => new TextBlock { Text = text, Font = Letters.Font, Size = 100f }.PrintedSize.X;
    }

    [Fact]
    public void An_outline_reaches_out_on_all_sides_and_a_shadow_falls_to_the_lower_right()
    {
        var block = new TextBlock { Text = "H", Font = Letters.Font, Size = 100f, EffectDistance = 4f };
        var plain = Extent(Draw(block));
        block.Effect = TextEffect.Outline;
        var outlined = Extent(Draw(block));
        block.Effect = TextEffect.Shadow;
        var shadowed = Extent(Draw(block));
        Assert.Equal((new(-4f), new Vector2(4f)), (Vector2.Round(outlined.Min - plain.Min), Vector2.Round(outlined.Max - plain.Max)));
        Assert.Equal((new(0f, -4f), new Vector2(4f, 0f)), (shadowed.Min - plain.Min, shadowed.Max - plain.Max));
    }

    [Theory]
    [InlineData("A名前B", 4)]
    [InlineData("Иван Işıl", 8)]
    [InlineData("A\uE123B", 3)]
    public void No_letter_is_an_empty_place(string name, int letters) =>
        Assert.Equal(4 * letters, Draw(new() { Text = name, Font = Letters.Font }).Vertices.Length);

    /// <summary>A system may have "𝗕" only in a family's bold typeface. Letters shown before in the regular typeface must not change it.</summary>
    [Fact]
    public void A_letter_looks_the_same_whatever_was_shown_before()
    {
        var block = new TextBlock { Text = "𝗕", Font = new(Letters.File), Size = 100f };
        var alone = block.PrintedSize;
        (block.Text, block.Font) = ("א", new(Letters.File));
        _ = block.PrintedSize;
        block.Text = "𝗕";
        Assert.Equal(alone, block.PrintedSize);
    }

    [Fact]
    public void An_emoji_has_its_own_colours_and_no_shadow()
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "Other systems may want more of a typeface than this one has");
        var drawn = Draw(new() { Text = "[FF000080]😀", Font = new(EmojiFace.Write(0x1F600, new Surface(100, 100))), Effect = TextEffect.Shadow });
        Assert.Equal(4, drawn.Vertices.Length);
        Assert.Equal(Color32.White.WithAlpha(0.5f).Premultiplied(), drawn.Vertices[0].Tint);
    }

    [Fact]
    public void Pictures_stand_in_for_characters()
    {
        var font = new Font(Letters.File) { DefaultSize = 10f };
        font.AddSymbol("4-14", Sprite.Of(new Surface(7, 10)));
        var block = new TextBlock { Text = "4-144-14", Font = font, Size = 20f };
        Assert.Equal(new Vector2(28f, 20f), block.PrintedSize);
        Assert.Equal(8, Draw(block).Vertices.Length);
    }

    [Fact]
    public void Drawing_the_same_text_again_allocates_nothing()
    {
        var block = new TextBlock { Text = "POT [F5CF78]2,650[-]", Font = Letters.Font, Effect = TextEffect.Shadow };
        var drawn = Draw(block);
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 100; i++)
        {
            drawn.Clear();
            block.Draw(drawn, default, Color32.White);
        }

        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
    }

    private static string InHebrew(string text) => string.Concat(text.Select(static letter => char.IsAsciiLetterLower(letter) ? (char)(letter - 'a' + 'א') : letter));

    /// <summary>Where each letter that is drawn begins.</summary>
    private static float[] Places(TextBlock block) => [.. Draw(block).Vertices.ToArray().Chunk(4).Select(static corners => corners[0].Position.X)];

    private static Geometry Draw(TextBlock block)
    {
        var drawn = new Geometry();
        block.Draw(drawn, default, Color32.White);
        return drawn;
    }

    private static (Vector2 Min, Vector2 Max) Extent(Geometry drawn)
    {
        var (min, max) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        foreach (ref readonly var corner in drawn.Vertices)
        {
            var place = new Vector2(corner.Position.X, corner.Position.Y);
            (min, max) = (Vector2.Min(min, place), Vector2.Max(max, place));
        }

        return (min, max);
    }
}
