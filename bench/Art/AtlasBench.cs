/*
 * Measures loading and drawing 300 sprites with an empty cache folder and with a filled one.
 * MakeArt copies the drawings and fills the "warm" cache once; both benchmarks then call Show,
 * which starts with new Resources, so that only the files in the cache folder carry over.
 */
using System.Numerics;
using BenchmarkDotNet.Attributes;
using Faceoff.Engine.Drawing;
using Faceoff.GameCore.Assets;

namespace Faceoff.Bench.Art;

/// <summary>How long it takes from opening the atlases until 300 sprites can be seen: in the first run on a machine, and in any later one.</summary>
[WarmupCount(2), IterationCount(10), InvocationCount(1)]
public class AtlasBench
{
    private const int Count = 300;

    private DirectoryInfo folder = null!;

    [GlobalSetup]
    public void MakeArt()
    {
        folder = Directory.CreateTempSubdirectory("atlas-bench");
        var art = folder.CreateSubdirectory("Art");
        var drawn = Directory.GetFiles(Path.Combine(AppContext.BaseDirectory, "Assets", GameAssets.MainAtlas), "*.svg");
        for (var i = 0; i < Count; i++) File.Copy(drawn[i % drawn.Length], Path.Combine(art.FullName, $"{i}.svg"));
        Show("warm");
    }

    [GlobalCleanup]
    public void CleanUp() => folder.Delete(recursive: true);

    /// <summary>
    /// A new name gives each run a folder that doesn't exist yet. These folders pile up until
    /// CleanUp.
    /// </summary>
    [Benchmark]
    public int FirstRun() => Show(Guid.NewGuid().ToString());

    [Benchmark]
    public int LaterRun() => Show("warm");

    private int Show(string cache)
    {
        var resources = new Resources();
        resources.AddFolder(folder.FullName);
        resources.Studio.CacheFolder = Path.Combine(folder.FullName, cache);
        var picture = new Geometry();
        // Sprites may not be ready at first, so the whole picture is drawn again until nothing is
        // missing. Clearing it keeps earlier passes out of the count.
        do
        {
            picture.Clear();
            foreach (var sprite in resources.Atlas("Art")!.Sprites) sprite.Draw(picture, new(Vector2.Zero, sprite.Size), Color32.White);
        }
        while (picture.IsUnfinished);
        return picture.Vertices.Length;
    }
}
