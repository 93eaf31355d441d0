namespace Faceoff.Online.Protocol.Accounts;

/// <summary>
/// Writes files that only the player's own user may read. Each file is complete or doesn't exist, even if the program is killed or the power fails
/// while it is written.
/// </summary>
public static class PrivateFile
{
    /// <summary>For how many milliseconds moving a file is retried, as a virus scanner may hold it.</summary>
    private const int LongestScan = 200;

    /// <summary>Writes a file, and replaces an older one.</summary>
    public static void Write(string path, ReadOnlySpan<byte> content)
    {
        var aside = path + ".new";
        WriteAside(aside, content);
        Move(aside, path, overwrite: true);
    }

    /// <summary>Writes a file that never changes. If another program has already written it, that file stays.</summary>
    public static void WriteOnce(string path, ReadOnlySpan<byte> content)
    {
        var aside = $"{path}.{Guid.NewGuid():N}";
        WriteAside(aside, content);
        try
        {
            Move(aside, path);
        }
        catch (IOException) when (File.Exists(path))
        {
            File.Delete(aside);
        }
    }

    /// <summary>Renames a damaged file, to make room for a new one. It isn't deleted, as somebody may still want to look at it.</summary>
    public static void PutAside(string path) => Move(path, path + ".damaged", overwrite: true);

    /// <summary>Moves a file. If another program is using the file, tries again for a moment.</summary>
    public static void Move(string from, string to, bool overwrite = false)
    {
        var end = Environment.TickCount64 + LongestScan;
        while (true)
        {
            try
            {
                File.Move(from, to, overwrite);
                return;
            }
            catch (Exception exception) when (exception is IOException or UnauthorizedAccessException && Environment.TickCount64 < end)
            {
                // Don't retry if a file with the new name exists: without `overwrite`, the move can't replace it.
                if (!overwrite && File.Exists(to)) throw;
                Thread.Sleep(10);
            }
        }
    }

    private static void WriteAside(string path, ReadOnlySpan<byte> content)
    {
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        try
        {
            using var file = new FileStream(path, options);
            file.Write(content);
            // Write the content to the disk before the file replaces the old one. Otherwise a power cut could leave only an empty file.
            file.Flush(flushToDisk: true);
        }
        catch (IOException)
        {
            // Delete the incomplete file: the disk may be full.
            File.Delete(path);
            throw;
        }
    }
}
