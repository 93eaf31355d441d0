namespace Faceoff.Engine.Audio;

/// <summary>
/// Plays sounds. It doesn't tell when a sound ends: the game measures that on its own clock, so that it plays the same with and without a sound
/// device.
/// </summary>
public interface ISoundOutput
{
    IVoice Start(AudioClip clip, in VoiceSettings settings);
}

/// <summary>One sound that is being heard.</summary>
public interface IVoice
{
    void Change(in VoiceSettings settings);

    /// <summary>Ends the sound at once. Otherwise it plays to its end.</summary>
    void Stop();
}
