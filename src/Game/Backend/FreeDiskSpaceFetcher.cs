namespace Faceoff.GameCore.Backend;

/// <summary>Measures the free space on the disk where the game stores its files.</summary>
public sealed class FreeDiskSpaceFetcher : HxInstance<FreeDiskSpaceFetcher>
{
    public FreeDiskSpaceFetcher() => Refresh();

    /// <summary>The free bytes at the last measurement.</summary>
    public long cachedFreeDiskSpace { get; private set; }

    public void Refresh()
    {
        // Create the game's folder, which is missing on the first run.
        var folder = Directory.CreateDirectory(World.Current.Machine.DataFolder);
        cachedFreeDiskSpace = new DriveInfo(folder.FullName).AvailableFreeSpace;
        HxDebug.LogSF("Got device free diskspace {0}", cachedFreeDiskSpace);
    }

    /// <summary>Measures the free space, and calls back at once.</summary>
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
