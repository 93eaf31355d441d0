using Faceoff.Engine;
using Faceoff.Engine.Audio;

namespace Faceoff.Desktop.Sound;

/// <summary>Reads a sound's file for the decoder. On Windows the decoder itself can't open a file if its path has letters of a foreign script.</summary>
internal static class SoundFile
{
    /// <returns>The content of the whole file, at a fixed address in memory; empty if the file can't be read.</returns>
    public static byte[] Read(AudioClip clip)
    {
        try
        {
            using var file = File.OpenRead(clip.File);
            var content = GC.AllocateUninitializedArray<byte>((int)file.Length, pinned: true);
            file.ReadExactly(content);
            return content;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The sound '{clip.Name}' cannot be read: {exception.Message}");
            return [];
        }
    }
}
