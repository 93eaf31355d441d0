namespace Faceoff.Desktop.Rendering;

/// <summary>
/// What is left of pictures once the graphics card has them: few things, but large ones. The run time lets hundreds of megabytes of them gather
/// before it looks, and the textures of pictures that nobody shows any more wait for that as well.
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

    /// <summary>The room between what the run time keeps, which it gives back only bit by bit.</summary>
    private static long Holes => GC.GetGCMemoryInfo(GCKind.Any).TotalCommittedBytes - GC.GetTotalMemory(forceFullCollection: false);

    /// <summary>What the textures take up, those that nobody shows any more among them.</summary>
    public long Textures { get; set; }

    /// <summary>Clears them away on another thread, while everything moves on.</summary>
    public void ClearAside()
    {
        if (isClearing) inUse = long.MaxValue;
        isClearing = HaveGrownBy(WorthWork);
        if (isClearing) GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
    }

    /// <summary>Clears them away and closes the holes between what stays. It takes some hundredths of a second.</summary>
    /// <param name="isAllThere">Whether no more of them are to be expected for now.</param>
    public void Clear(bool isAllThere)
    {
        if (!(isAllThere && HaveGrownBy(WorthPausing)) && Holes < WorthClosing) return;
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        inUse = long.MaxValue;
    }

    /// <summary>Gives the system all the room that the driver has left since the last time. It takes some thousandths of a second.</summary>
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
