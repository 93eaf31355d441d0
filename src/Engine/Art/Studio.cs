using System.Globalization;
using Faceoff.Engine.Drawing;

namespace Faceoff.Engine.Art;

/// <summary>
/// Draws vector art as large as the screen needs it, on worker threads, and keeps the result on disk: what was drawn once is there at
/// once the next time, until the art changes.
/// </summary>
public sealed class Studio
{
    private const int PageSize = 512;
    private const int MaxPages = 12;
    private const long MaxCacheBytes = 200_000_000;

    private readonly TaskFactory workers = On(Environment.ProcessorCount - 1);

    /// <summary>Works ahead with half of the processor's cores, so that what is shown now is drawn first.</summary>
    private readonly TaskFactory apprentices = On(Environment.ProcessorCount / 2);

    private int drawing;
    private int ahead;
    private bool isTidy;
    private Exception? cacheFault;

    /// <summary>Where finished pictures are kept; they are drawn anew in every run while there is none.</summary>
    public string? CacheFolder { get; set; }

    /// <summary>Has everything drawn on the spot: for pictures and tests that look at a single frame.</summary>
    public bool Waits { get; set; }

    /// <summary>Whether worker threads still draw something that was asked for.</summary>
    public bool IsDrawing => Volatile.Read(ref drawing) > 0;

    /// <summary>Whether something is still being drawn that nobody has asked to see yet.</summary>
    internal bool IsDrawingAhead => Volatile.Read(ref ahead) > 0;

    /// <summary>How many pictures of the game have been begun.</summary>
    internal long Picture { get; private set; }

    internal PagePacker Pages { get; } = new(PageSize) { MaxPages = MaxPages };

    /// <summary>To be called before anything asks for art to show.</summary>
    public void BeginPicture() => Picture++;

    /// <summary>What an earlier run drew, if the art is still the same.</summary>
    internal Surface? Recall(string name, VectorFile art, float density) =>
        CacheFile(name, density) is { } file ? PixelCache.Read(file, art.Fingerprint) : null;

    /// <summary>The sizes at which something was drawn before, in pixels a unit.</summary>
    internal IEnumerable<float> DensitiesOf(string name)
    {
        if (CacheFolder is null) yield break;
        var start = Path.Combine(CacheFolder, name + "@");
        foreach (var file in PixelCache.Find(start))
        {
            if (float.TryParse(file.AsSpan(start.Length), CultureInfo.InvariantCulture, out var density)) yield return density;
        }
    }

    /// <summary>The art by itself, without clear pixels round it: what an earlier run drew, or drawn on the spot.</summary>
    internal Surface Copy(string name, VectorFile art, float density)
    {
        name += ".copy";
        if (Recall(name, art, density) is { } recalled) return recalled;
        var picture = art.Draw(density, margin: 0);
        if (CacheFile(name, density) is { } file) Keep(file, art.Fingerprint, picture);
        return picture;
    }

    internal Task<Surface> Draw(string name, VectorFile art, float density, int margin)
    {
        if (Interlocked.Exchange(ref cacheFault, null) is { } fault)
        {
            Log.Warning($"Drawn art cannot be kept in '{CacheFolder}': {fault.Message}");
            CacheFolder = null;
        }

        if (CacheFolder is { } folder && !isTidy) workers.StartNew(() => PixelCache.Trim(folder, MaxCacheBytes));
        isTidy = true;

        var file = CacheFile(name, density);
        return Work(() =>
        {
            var picture = art.Draw(density, margin);
            if (file is not null) Keep(file, art.Fingerprint, picture);
            return picture;
        });
    }

    /// <summary>Draws art ahead and keeps it only on the disk, where it is found when it is first shown.</summary>
    internal void DrawAhead(string name, VectorFile art, float density, int margin)
    {
        if (CacheFile(name, density) is not { } file) return;
        Interlocked.Increment(ref ahead);
        apprentices.StartNew(() =>
        {
            try
            {
                if (!PixelCache.Holds(file, art.Fingerprint)) Keep(file, art.Fingerprint, art.Draw(density, margin));
            }
            finally
            {
                Interlocked.Decrement(ref ahead);
            }
        });
    }

    /// <summary>Whether an earlier run has left this note beside its pictures. Always true if no pictures are kept.</summary>
    internal bool IsKnown(string note) => CacheFolder is null || File.Exists(Path.Combine(CacheFolder, note));

    internal void NoteKnown(string note)
    {
        if (CacheFolder is { } folder) Store(() => File.WriteAllBytes(Path.Combine(folder, note), []));
    }

    /// <summary>Has something drawn, or made ready for drawing, on a worker thread.</summary>
    public Task<T> Work<T>(Func<T> draw)
    {
        Begin();
        return workers.StartNew(() =>
        {
            try
            {
                return draw();
            }
            finally
            {
                End();
            }
        });
    }

    /// <summary>Returns whether the work is done. If <see cref="Waits"/> is set, it first waits for the end of the work.</summary>
    public bool HasDone(Task work)
    {
        if (Waits && !work.IsCompleted) Task.WhenAny(work).Wait();
        return work.IsCompleted;
    }

    /// <summary>Returns a drawing that worker threads can repeat again and again.</summary>
    public RepeatedWork Repeat(Action draw) => new(this, draw);

    internal void Begin() => Interlocked.Increment(ref drawing);

    internal void End() => Interlocked.Decrement(ref drawing);

    private static TaskFactory On(int cores) =>
        new(new ConcurrentExclusiveSchedulerPair(TaskScheduler.Default, Math.Max(1, cores)).ConcurrentScheduler);

    private void Keep(string file, string fingerprint, Surface picture) => Store(() => PixelCache.Write(file, fingerprint, picture));

    /// <summary>Writes to the disk. What can't be kept is drawn anew the next time.</summary>
    private void Store(Action write)
    {
        try
        {
            write();
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            cacheFault = exception;
        }
    }

    private string? CacheFile(string name, float density) =>
        CacheFolder is null ? null : Path.Combine(CacheFolder, name + density.ToString("'@'0.###", CultureInfo.InvariantCulture));
}
