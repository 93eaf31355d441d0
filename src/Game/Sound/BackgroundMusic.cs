using System.Numerics;

namespace Faceoff.GameCore.Sound;

/// <summary>The music in the background, which goes with the place. Tables have noises of their own as well.</summary>
public sealed class BackgroundMusic
{
    private const float AmbienceFadeIn = 1f;

    /// <summary>How long a table is quiet between two tunes, in seconds.</summary>
    private static readonly Vector2 PauseBetweenTunes = new(120f, 180f);

    /// <summary>The tune that plays.</summary>
    public SoundControl? Tune { get; private set; }

    /// <summary>The noises of the place.</summary>
    public SoundControl? Ambience { get; private set; }

    private static SimpleSoundManager? Sounds => SimpleSoundManager.InstanceIfAny;

    /// <summary>Has another tune take over from the one that plays.</summary>
    public void Play(string name)
    {
        Stop(Tune);
        Tune = Sounds?.PlaySoundFadeIn(name, SimpleSoundManager.preferedFadeTimeIn);
    }

    /// <param name="area">The table's area, by which its sounds are called.</param>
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

    /// <summary>Stops a sound for good, also one that is silent between two tunes.</summary>
    private static void Stop(SoundControl? sound)
    {
        if (Sounds?.GetCurrentPlaying().Contains(sound) == true) Sounds.StopSound(sound, SimpleSoundManager.preferedFadeTimeOut);
    }
}
