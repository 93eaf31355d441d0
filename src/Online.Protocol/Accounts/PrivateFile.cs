namespace Faceoff.Online.Protocol.Accounts;

/// <summary>
/// Files that only the player's own user may read. Each is there whole or not at all, also when the program is killed or the power fails
/// while it is written.
/// </summary>
public static class PrivateFile
{
    /// <summary>In milliseconds. A virus scanner looks into each new file, and nobody can move it meanwhile.</summary>
    private const int LongestScan = 200;

    /// <summary>Puts a file in the place of whatever is there.</summary>
    public static void Write(string path, ReadOnlySpan<byte> content)
    {
        var aside = path + ".new";
        WriteAside(aside, content);
        Move(aside, path, overwrite: true);
    }

    /// <summary>Makes a file that never changes. When another program is faster, that one's file holds for both.</summary>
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

    /// <summary>Makes room for a new file where a damaged one lies. Somebody may still want to look at it.</summary>
    public static void PutAside(string path) => Move(path, path + ".damaged", overwrite: true);

    /// <summary>Gives a new file its name, as soon as it can be moved.</summary>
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
                // Where another program's file lies already, there is nothing to wait for.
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
            // Or the new name may reach the disk before the content does, and a power cut leave neither the old file nor the new one.
            file.Flush(flushToDisk: true);
        }
        catch (IOException)
        {
            // A full disk has room for the name, but not for the content.
            File.Delete(path);
            throw;
        }
    }
}
