namespace Faceoff.Engine.Audio;

/// <summary>What the game plays to in tests and on machines without a sound device.</summary>
public sealed class SilentOutput : ISoundOutput, IVoice
{
    public IVoice Start(AudioClip clip, in VoiceSettings settings) => this;

    public void Change(in VoiceSettings settings) { }

    public void Stop() { }
}
