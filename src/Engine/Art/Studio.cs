using System.Globalization;
using Faceoff.Engine.Drawing;

namespace Faceoff.Engine.Art;

/// <summary>
/// Draws vector art on worker threads, at the size that the screen needs. The pictures are kept on the disk, so that the next run can show them at
/// once.
/// </summary>
public sealed class Studio
{
    private const int PageSize = 512;
    private const int MaxPages = 12;
    private const long MaxCacheBytes = 200_000_000;

    private readonly TaskFactory workers = On(Environment.ProcessorCount - 1);

    /// <summary>Draws art in advance with half of the processor's cores, so that art that is needed now comes first.</summary>
    private readonly TaskFactory apprentices = On(Environment.ProcessorCount / 2);

    private int drawing;
    private int ahead;
    private bool isTidy;
    private Exception? cacheFault;

    /// <summary>The folder in which finished pictures are kept. If it is null, each run draws them anew.</summary>
    public string? CacheFolder { get; set; }

    /// <summary>Whether the game waits for each drawing: for tests and pictures of a single frame.</summary>
    public bool Waits { get; set; }

    /// <summary>Whether worker threads still draw something that was asked for.</summary>
    public bool IsDrawing => Volatile.Read(ref drawing) > 0;

    /// <summary>Whether art is still being drawn in advance.</summary>
    internal bool IsDrawingAhead => Volatile.Read(ref ahead) > 0;

    /// <summary>The number of frames that were begun.</summary>
    internal long Picture { get; private set; }

    internal PagePacker Pages { get; } = new(PageSize) { MaxPages = MaxPages };

    /// <summary>Counts a frame. Must be called before the frame requests any art.</summary>
    public void BeginPicture() => Picture++;

    /// <summary>Returns the stored picture of this art from the disk; null if there is none, or if the art has changed since.</summary>
    internal Surface? Recall(string name, VectorFile art, float density) =>
        CacheFile(name, density) is { } file ? PixelCache.Read(file, art.Fingerprint) : null;

    /// <summary>The sizes, in pixels per unit, at which this sprite is kept on the disk.</summary>
    internal IEnumerable<float> DensitiesOf(string name)
    {
        if (CacheFolder is null) yield break;
        var start = Path.Combine(CacheFolder, name + "@");
        foreach (var file in PixelCache.Find(start))
        {
            if (float.TryParse(file.AsSpan(start.Length), CultureInfo.InvariantCulture, out var density)) yield return density;
        }
    }

    /// <summary>Returns the art without a transparent edge, from the disk or drawn now.</summary>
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

    /// <summary>Draws art in advance, and keeps it only on the disk until it is shown.</summary>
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

    /// <summary>Whether the cache has a marker file of this name, which says that all art is already drawn. Also true if there is no cache folder.</summary>
    internal bool IsKnown(string note) => CacheFolder is null || File.Exists(Path.Combine(CacheFolder, note));

    internal void NoteKnown(string note)
    {
        if (CacheFolder is { } folder) Store(() => File.WriteAllBytes(Path.Combine(folder, note), []));
    }

    /// <summary>Draws something, or prepares a drawing, on a worker thread.</summary>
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

    /// <summary>Prepares a drawing action that worker threads repeat many times.</summary>
    public RepeatedWork Repeat(Action draw) => new(this, draw);

    internal void Begin() => Interlocked.Increment(ref drawing);

    internal void End() => Interlocked.Decrement(ref drawing);

    private static TaskFactory On(int cores) =>
        new(new ConcurrentExclusiveSchedulerPair(TaskScheduler.Default, Math.Max(1, cores)).ConcurrentScheduler);

    private void Keep(string file, string fingerprint, Surface picture) => Store(() => PixelCache.Write(file, fingerprint, picture));

    /// <summary>Writes to the disk. If that fails, the next run draws the picture again.</summary>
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
