namespace Faceoff.Engine.Audio;

/// <summary>Finds sound clips by their paths, and holds the output that plays them.</summary>
public sealed class AudioSystem(Resources resources)
{
    private readonly Dictionary<string, AudioClip?> clips = [];

    public ISoundOutput Output { get; set; } = new SilentOutput();

    /// <summary>Returns the clip with this path, or null. A missing clip is logged once.</summary>
    public AudioClip? Clip(string path)
    {
        if (!clips.TryGetValue(path, out var clip)) clips.Add(path, clip = Find(path));
        return clip;
    }

    private AudioClip? Find(string path)
    {
        if (resources.FileOf(path, ".ogg", ".wav") is not { } file)
        {
            Log.Error($"There is no sound '{path}'");
            return null;
        }

        try
        {
            return new AudioClip(path, file, SoundFile.LengthOf(file));
        }
        catch (Exception exception) when (exception is IOException or InvalidDataException)
        {
            Log.Error($"The sound '{path}' cannot be read: {exception.Message}");
            return null;
        }
    }
}
