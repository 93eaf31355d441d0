using Faceoff.Engine.Audio;

namespace Faceoff.Desktop.Sound;

/// <summary>A sound on its way to the loudspeakers.</summary>
internal abstract class Voice(VoiceSettings settings) : IVoice, IDisposable
{
    protected VoiceSettings Settings { get; private set; } = settings;

    protected bool IsStopped { get; private set; }

    /// <summary>
    /// Whether the sound library has the sound, so that it can be changed. The game's clock may say that a sound still plays when it has ended.
    /// </summary>
    protected bool IsHeld { get; private set; }

    /// <summary>The side as the sound library counts it: from 1, all left, to 0, all right.</summary>
    protected float Balance => (1f - Settings.Pan) / 2f;

    /// <summary>The pitch for the sound library, which doesn't know 0.</summary>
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

    /// <summary>Does this frame's work.</summary>
    /// <returns>Whether there is more to hear.</returns>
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

    /// <summary>Passes the settings to the sound library.</summary>
    protected abstract void Apply();

    protected abstract void Silence();
}
