namespace Faceoff.GameCore.Sound;

/// <summary>
/// A sound that is repeated until it is disposed of, such as a burning fuse. Use this class for every looping effect, so that none goes on for ever.
/// </summary>
/// <param name="name">The name of the sound.</param>
/// <param name="fadeIn">The seconds in which the sound fades in.</param>
/// <param name="fadeOut">The seconds in which the sound fades out.</param>
public sealed class LoopingSound(string name, float fadeIn = 0f, float fadeOut = SimpleSoundManager.preferedFadeTimeOut) : IDisposable
{
    private SoundControl? sound = SimpleSoundManager.InstanceIfAny?.PlaySoundFadeIn(name, fadeIn, isLoop: true);

    public void SetPitch(float pitch) => sound?.SetPitch(pitch);

    /// <param name="pan">From -1, left, to 1, right.</param>
    public void SetPan(float pan) => sound?.SetPan(pan);

    public void Dispose()
    {
        if (sound is not null) SimpleSoundManager.InstanceIfAny?.StopSound(sound, fadeOut);
        sound = null;
    }
}
