namespace Faceoff.Online.Protocol;

/// <summary>A file that only one program at a time can lock. When the program ends or crashes, the system unlocks the file.</summary>
public static class LockFile
{
    /// <returns>The locked file: closing it ends the lock. Null while another program has the lock.</returns>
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

    /// <summary>Whether another program has locked the file; false if the file can't be written for another reason, such as a full disk.</summary>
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
