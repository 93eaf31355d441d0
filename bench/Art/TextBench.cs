/*
 * Compares drawing a label with changed text to drawing one whose text stays the same. LoadFonts
 * must run first, as the blocks have no font before; all benchmarks then draw into the same
 * Geometry, which Draw empties each time.
 */
using BenchmarkDotNet.Attributes;
using Faceoff.Engine.Drawing;
using Faceoff.Engine.Text;
using Faceoff.GameCore.Assets;

namespace Faceoff.Bench.Art;

/// <summary>What a label costs when its text changes, and what it costs to draw it again in another place.</summary>
[MemoryDiagnoser]
public class TextBench
{
    private static readonly string[] Stories =
    [
        "You play [2ED6E6]Gatling Gun[-] on [E57C4A]Old Clem[-]: three of his chips fly into the pot, and he loses his turn.",
        "You play [2ED6E6]Bear Trap[-] on [E57C4A]Miss Mae[-]: two of her chips fly into the pot, and she loses her turn.",
    ];

    private readonly Geometry drawn = new();
    private readonly TextBlock story = new() { Size = 26f, LineSpacing = 12f, Box = new(400f, 0f) };
    private readonly TextBlock sum = new() { Size = 24f, Text = "12,450" };
    private int turn;

    [GlobalSetup]
    public void LoadFonts()
    {
        var resources = new Resources();
        GameAssets.AddTo(resources);
        story.Text = Stories[0];
        (story.Font, sum.Font) = (resources.Font(GameAssets.BodyFont), resources.Font(GameAssets.FigureFont));
    }

    [Benchmark]
    public int NewStory()
    {
        // Flips turn between 0 and 1. The first call takes the second story, so the text differs
        // from the one set in LoadFonts, and from then on it changes with each call.
        story.Text = Stories[turn ^= 1];
        return Draw(story);
    }

    [Benchmark]
    public int NewSum()
    {
        sum.Text = (turn ^= 1) == 0 ? "12,450" : "9,875";
        return Draw(sum);
    }

    [Benchmark]
    public int SameStory() => Draw(story);

    private int Draw(TextBlock text)
    {
        drawn.Clear();
        text.Draw(drawn, default, Color32.White);
        // Returning a result keeps the work from being optimized away.
        return drawn.Vertices.Length;
    }
}
