using Faceoff.Engine.Audio;

namespace Faceoff.GameCore.Sound;

/// <summary>A scene object on which a sound is played. Each sound takes one from the pool, and returns it at its end.</summary>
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
