namespace Faceoff.Engine.Audio;

/// <summary>
/// Makes sounds heard. When a sound ends is none of its business: the game keeps that time on its own clock, so that it plays the same with
/// and without a sound device.
/// </summary>
public interface ISoundOutput
{
    IVoice Start(AudioClip clip, in VoiceSettings settings);
}

/// <summary>One sound that is being heard.</summary>
public interface IVoice
{
    void Change(in VoiceSettings settings);

    /// <summary>Ends it at once. One that is not stopped plays to its end.</summary>
    void Stop();
}
