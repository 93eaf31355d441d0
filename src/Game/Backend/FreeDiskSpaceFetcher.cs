namespace Faceoff.GameCore.Backend;

/// <summary>Knows how much room there is where the game keeps its files.</summary>
public sealed class FreeDiskSpaceFetcher : HxInstance<FreeDiskSpaceFetcher>
{
    public FreeDiskSpaceFetcher() => Refresh();

    /// <summary>The bytes that were free when somebody last asked.</summary>
    public long cachedFreeDiskSpace { get; private set; }

    public void Refresh()
    {
        // On its first run the game has no folder yet.
        var folder = Directory.CreateDirectory(World.Current.Machine.DataFolder);
        cachedFreeDiskSpace = new DriveInfo(folder.FullName).AvailableFreeSpace;
        HxDebug.LogSF("Got device free diskspace {0}", cachedFreeDiskSpace);
    }

    /// <summary>Measures, and calls back at once.</summary>
    public void RetrieveFreeDiskSpace(Action<long> onComplete)
    {
        Refresh();
        onComplete(cachedFreeDiskSpace);
    }

    public bool HasEnoughDiskSpaceFor(long length)
    {
        Refresh();
        return cachedFreeDiskSpace >= length;
    }
}
