namespace Faceoff.GameCore.Backend;

/// <summary>Knows how much room there is where the game keeps its files.</summary>
public static class FreeDiskSpaceFetcher
{
    public static bool HasEnoughDiskSpaceFor(long length)
    {
        // On its first run the game has no folder yet.
        var folder = Directory.CreateDirectory(World.Current.Machine.DataFolder);
        return new DriveInfo(folder.FullName).AvailableFreeSpace >= length;
    }
}
