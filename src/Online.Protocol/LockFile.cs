namespace Faceoff.Online.Protocol;

/// <summary>A file that only one program at a time can hold. When the program ends, in whatever way, the system releases the file.</summary>
public static class LockFile
{
    /// <returns>Null while another program holds the file.</returns>
    /// <exception cref="IOException">The file can't be written.</exception>
    public static FileStream? TryTake(string path)
    {
        try
        {
            return new FileStream(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException) when (File.Exists(path) && IsHeld(path))
        {
            return null;
        }
    }

    /// <summary>Whether another program holds the file: then it can't even be read. On a full or read-only disk it can.</summary>
    private static bool IsHeld(string path)
    {
        try
        {
            using var look = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.None);
            return false;
        }
        catch (IOException)
        {
            return true;
        }
    }
}
