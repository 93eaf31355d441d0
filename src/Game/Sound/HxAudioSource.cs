using Faceoff.Engine.Audio;

namespace Faceoff.GameCore.Sound;

/// <summary>A pooled scene object that a sound uses while it plays.</summary>
public sealed class HxAudioSource : PoolObject
{
    public AudioSource? audioSource { get; private set; }

    /// <summary>Resets all settings for the next sound.</summary>
    public void ResetAudioSource()
    {
        if (audioSource is null) return;
        audioSource.Clip = null;
        audioSource.Loop = false;
        audioSource.Mute = false;
        audioSource.Volume = 1;
        audioSource.Pitch = 1;
        audioSource.Pan = 0;
        audioSource.SpatialBlend = 0;
        audioSource.ReverbMix = 1;
    }

    protected override void OnCreate() => audioSource = Object.Get<AudioSource>();
}
