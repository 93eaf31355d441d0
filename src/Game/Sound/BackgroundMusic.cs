using System.Numerics;

namespace Faceoff.GameCore.Sound;

/// <summary>Plays the background music, which depends on the place. At a table, there are also background noises.</summary>
public sealed class BackgroundMusic
{
    private const float AmbienceFadeIn = 1f;

    /// <summary>The shortest and the longest pause between two tunes at a table, in seconds.</summary>
    private static readonly Vector2 PauseBetweenTunes = new(120f, 180f);

    /// <summary>The tune that plays.</summary>
    public SoundControl? Tune { get; private set; }

    /// <summary>The background noises of the table.</summary>
    public SoundControl? Ambience { get; private set; }

    private static SimpleSoundManager? Sounds => SimpleSoundManager.InstanceIfAny;

    /// <summary>Replaces the current tune by another one.</summary>
    public void Play(string name)
    {
        Stop(Tune);
        Tune = Sounds?.PlaySoundFadeIn(name, SimpleSoundManager.preferedFadeTimeIn);
    }

    /// <param name="area">The table's area as in the names of its sounds, such as "Riverboat".</param>
    public void StartAtTable(string area)
    {
        Stop(Tune);
        Tune = Sounds?.PlaySoundFadeIn(CommonSounds.GetGameMusic(area), SimpleSoundManager.preferedFadeTimeIn, isLoop: true);
        Tune?.LoopWithPause(PauseBetweenTunes);
        Ambience = Sounds?.PlaySoundFadeIn(CommonSounds.GetGameAmbience(area), AmbienceFadeIn, isLoop: true);
    }

    public void LeaveTable()
    {
        Stop(Ambience);
        Play(CommonSounds.MUSIC_MAIN);
    }

    /// <summary>Stops a tune or noise for good, even during the pause between two tunes.</summary>
    private static void Stop(SoundControl? sound)
    {
        if (Sounds?.GetCurrentPlaying().Contains(sound) == true) Sounds.StopSound(sound, SimpleSoundManager.preferedFadeTimeOut);
    }
}
