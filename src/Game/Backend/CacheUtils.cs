using System.Collections;

namespace Faceoff.GameCore.Backend;

/// <summary>Stores downloaded files on disk. Writes a part in each frame, so that the game doesn't stop meanwhile.</summary>
public static class CacheUtils
{
    private const int Slice = 10240;

    /// <summary>Writes a file, unless it exists.</summary>
    /// <param name="host">The writing ends if this component is destroyed.</param>
    /// <param name="bytes">The downloaded content.</param>
    /// <param name="directoryPath">The folder, made when it is missing.</param>
    /// <param name="filename">The file's name.</param>
    /// <param name="onComplete">Called with true if the file exists now.</param>
    public static void CacheToDisk(Component host, byte[] bytes, string directoryPath, string filename, Action<bool> onComplete) =>
        host.StartRoutine(Write(bytes, Path.Combine(directoryPath, filename), onComplete));

    /// <summary>Returns the content of a file; null if it can't be read.</summary>
    public static byte[]? LoadFromCache(string directoryPath, string filename)
    {
        try
        {
            return File.ReadAllBytes(Path.Combine(directoryPath, filename));
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            HxDebug.LogSF("Error loading {0} from cache. {1}", filename, exception.Message);
            return null;
        }
    }

    private static IEnumerator Write(byte[] bytes, string path, Action<bool> onComplete)
    {
        if (File.Exists(path))
        {
            HxDebug.LogWarning("Already exists: " + path);
            onComplete(true);
            yield break;
        }

        if (!FreeDiskSpaceFetcher.Instance.HasEnoughDiskSpaceFor(bytes.Length))
        {
            HxDebug.LogError("Disk full. Did not cache " + path);
            onComplete(false);
            yield break;
        }

        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        // Write a temporary file first, so that the final one is always complete.
        var unfinished = path + ".part";
        using (var file = File.Create(unfinished))
        {
            for (var offset = 0; offset < bytes.Length; offset += Slice)
            {
                if (offset > 0) yield return null;
                file.Write(bytes.AsSpan(offset, Math.Min(Slice, bytes.Length - offset)));
            }
        }

        File.Move(unfinished, path);
        HxDebug.Log("Saved to cache " + path);
        onComplete(true);
    }
}
