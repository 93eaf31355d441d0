using Faceoff.Engine.Audio;

namespace Faceoff.Desktop.Sound;

/// <summary>A sound that is playing, or about to start.</summary>
internal abstract class Voice(VoiceSettings settings) : IVoice, IDisposable
{
    protected VoiceSettings Settings { get; private set; } = settings;

    protected bool IsStopped { get; private set; }

    /// <summary>
    /// Whether the sound library holds this sound, so that its settings can be changed. Stays true after the sound has ended, until it is disposed of.
    /// </summary>
    protected bool IsHeld { get; private set; }

    /// <summary>The stereo position as the sound library counts it: 1 is left, 0 is right.</summary>
    protected float Balance => (1f - Settings.Pan) / 2f;

    /// <summary>The pitch for the sound library, which doesn't accept 0.</summary>
    protected float Speed => Math.Max(Settings.Pitch, 0.01f);

    public void Change(in VoiceSettings settings)
    {
        Settings = settings;
        if (IsHeld) Apply();
    }

    public void Stop()
    {
        IsStopped = true;
        if (IsHeld) Silence();
    }

    /// <summary>Once a frame, starts the sound if it is loaded, or decodes its next part.</summary>
    /// <returns>Whether the sound goes on; false when it has ended.</returns>
    public abstract bool GoOn();

    public void Dispose()
    {
        Release();
        IsHeld = false;
    }

    protected void Begin()
    {
        IsHeld = true;
        Apply();
        Play();
    }

    protected abstract void Play();

    protected abstract void Release();

    /// <summary>Passes <see cref="Settings"/>, such as the volume, to the sound library.</summary>
    protected abstract void Apply();

    protected abstract void Silence();
}
