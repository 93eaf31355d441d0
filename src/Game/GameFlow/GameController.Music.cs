using System.Numerics;

namespace Faceoff.GameCore.GameFlow;

/// <content>The music, which goes with the place.</content>
public sealed partial class GameController
{
    private const float AmbienceFadeIn = 1f;

    /// <summary>How long a table is quiet between two tunes, in seconds.</summary>
    private static readonly Vector2 PauseBetweenTunes = new(120f, 180f);

    /// <summary>The music that plays.</summary>
    public SoundControl? currenMusic { get; set; }

    /// <summary>The noises of the place.</summary>
    public SoundControl? currentAmbience { get; set; }

    private static SimpleSoundManager? Sounds => SimpleSoundManager.InstanceIfAny;

    /// <param name="area">The table's area, by which its sounds are called.</param>
    public void StartMusicOfTable(string area)
    {
        Stop(currenMusic);
        currenMusic = Sounds?.PlaySoundFadeIn(CommonSounds.GetGameMusic(area), SimpleSoundManager.preferedFadeTimeIn, isLoop: true);
        currenMusic?.LoopWithPause(PauseBetweenTunes);
        currentAmbience = Sounds?.PlaySoundFadeIn(CommonSounds.GetGameAmbience(area), AmbienceFadeIn, isLoop: true);
    }

    protected override void OnStart()
    {
        if (Sounds is null) return;
        SoundRegistry.RegisterSounds(Sounds);
        PlayMainMusic();
    }

    /// <summary>Stops a sound for good, also one that is silent between two tunes.</summary>
    private static void Stop(SoundControl? sound)
    {
        if (Sounds?.GetCurrentPlaying().Contains(sound) == true) Sounds.StopSound(sound, SimpleSoundManager.preferedFadeTimeOut);
    }

    private void PlayMainMusic() =>
        currenMusic = Sounds?.PlaySoundFadeIn(CommonSounds.MUSIC_MAIN, SimpleSoundManager.preferedFadeTimeIn);

    private void StopMusicOfTable()
    {
        Stop(currentAmbience);
        Stop(currenMusic);
        PlayMainMusic();
    }
}
