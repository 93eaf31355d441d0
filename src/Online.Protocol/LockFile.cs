namespace Faceoff.Online.Protocol;

/// <summary>A file that one program at a time holds. The system frees it with the program, however that ends.</summary>
public static class LockFile
{
    /// <returns>None while another program holds the file.</returns>
    /// <exception cref="IOException">Nothing can be written there.</exception>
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

    /// <summary>A disk on which nothing can be written refuses the file as well, but lets it be read.</summary>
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
