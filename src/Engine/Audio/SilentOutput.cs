namespace Faceoff.Engine.Audio;

/// <summary>A sound output that plays nothing, for tests and machines without a sound device.</summary>
public sealed class SilentOutput : ISoundOutput, IVoice
{
    public IVoice Start(AudioClip clip, in VoiceSettings settings) => this;

    public void Change(in VoiceSettings settings) { }

    public void Stop() { }
}
