namespace Faceoff.GameCore.Sound;

/// <summary>
/// A sound that goes on until it is disposed of: the creaking of the arm, a burning fuse. No effect loops in another way, so that each has
/// somebody who ends it.
/// </summary>
/// <param name="name">The sound.</param>
/// <param name="fadeIn">Seconds in which it comes.</param>
/// <param name="fadeOut">Seconds in which it goes.</param>
public sealed class LoopingSound(string name, float fadeIn = 0f, float fadeOut = SimpleSoundManager.preferedFadeTimeOut) : IDisposable
{
    private SoundControl? sound = SimpleSoundManager.InstanceIfAny?.PlaySoundFadeIn(name, fadeIn, isLoop: true);

    public void SetPitch(float pitch) => sound?.SetPitch(pitch);

    /// <inheritdoc cref="SoundControl.SetPan"/>
    public void SetPan(float pan) => sound?.SetPan(pan);

    public void Dispose()
    {
        if (sound is not null) SimpleSoundManager.InstanceIfAny?.StopSound(sound, fadeOut);
        sound = null;
    }
}
