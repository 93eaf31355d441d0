namespace Faceoff.GameCore.Sound;

/// <summary>
/// A sound that goes on until it is disposed of: the creaking of the arm, a burning fuse. All looping effects are of this class, so that each
/// of them is ended.
/// </summary>
/// <param name="name">The sound.</param>
/// <param name="fadeIn">The seconds in which the sound fades in.</param>
/// <param name="fadeOut">The seconds in which the sound fades out.</param>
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
