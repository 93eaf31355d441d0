namespace Faceoff.Desktop.Rendering;

/// <summary>
/// Frees the main memory of pictures that are unused or already on the graphics card. By itself, .NET would wait until they take up hundreds of megabytes.
/// </summary>
internal sealed class Leftovers
{
    private const long WorthPausing = 8 << 20;
    private const long WorthWork = 8 << 20;
    private const long WorthTrimming = 20 << 20;
    private const long WorthClosing = 32 << 20;

    private long inUse = long.MaxValue;
    private long trimmed;
    private bool isClearing;

    /// <summary>The free memory between .NET's objects, in bytes. .NET returns it to the system only bit by bit.</summary>
    private static long Holes => GC.GetGCMemoryInfo(GCKind.Any).TotalCommittedBytes - GC.GetTotalMemory(forceFullCollection: false);

    /// <summary>The size of all textures in bytes, including those that are no longer used.</summary>
    public long Textures { get; set; }

    /// <summary>Starts .NET's garbage collection in the background, if there may be many unused objects.</summary>
    public void ClearAside()
    {
        if (isClearing) inUse = long.MaxValue;
        isClearing = HaveGrownBy(WorthWork);
        if (isClearing) GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
    }

    /// <summary>Runs .NET's garbage collection and compacts memory, if that is worth stopping the game for some hundredths of a second.</summary>
    /// <param name="isAllThere">Whether all pictures are on the graphics card. Until then, freeing their main memory isn't worth pausing the game.</param>
    public void Clear(bool isAllThere)
    {
        if (!(isAllThere && HaveGrownBy(WorthPausing)) && Holes < WorthClosing) return;
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        inUse = long.MaxValue;
    }

    /// <summary>Gives the memory that the driver has freed back to the system. It takes some thousandths of a second.</summary>
    public void Trim()
    {
        var now = Environment.WorkingSet;
        trimmed = Math.Min(trimmed, now);
        if (now - trimmed < WorthTrimming) return;
        NativeHeap.Trim();
        trimmed = Environment.WorkingSet;
        Task.Run(MappedFiles.Leave);
    }

    private bool HaveGrownBy(long bytes)
    {
        var now = GC.GetTotalMemory(forceFullCollection: false) + Textures;
        inUse = Math.Min(inUse, now);
        return now - inUse > bytes;
    }
}
