namespace Faceoff.Engine.Audio;

/// <summary>The sounds that the game has, and where they are heard.</summary>
public sealed class AudioSystem(Resources resources)
{
    private readonly Dictionary<string, AudioClip?> clips = [];

    public ISoundOutput Output { get; set; } = new SilentOutput();

    /// <summary>The clip with this path, or none; that is reported the first time.</summary>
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
