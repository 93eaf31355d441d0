namespace Faceoff.Engine.Audio;

/// <summary>
/// Plays sounds. The game itself decides when a sound has ended, on its own clock, so that it runs the same with and without a sound device.
/// </summary>
public interface ISoundOutput
{
    IVoice Start(AudioClip clip, in VoiceSettings settings);
}

/// <summary>One sound that is being heard.</summary>
public interface IVoice
{
    void Change(in VoiceSettings settings);

    /// <summary>Stops the sound at once. Without this call, it plays to its end.</summary>
    void Stop();
}
