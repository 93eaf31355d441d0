using Faceoff.Engine.Audio;

namespace Faceoff.GameCore.Sound;

/// <summary>
/// Plays and stops all sounds of the game by their names. Each call that plays a sound starts a copy of the registered sound on its own audio object,
/// and returns that copy, so that the caller can stop or change it.
/// </summary>
public sealed partial class SimpleSoundManager : HxInstanceMB<SimpleSoundManager>
{
    /// <summary>The seconds in which music fades in.</summary>
    public const float preferedFadeTimeIn = 2f;

    /// <summary>The seconds in which music and ambience fade out.</summary>
    public const float preferedFadeTimeOut = .2f;

    /// <summary>The number of sounds that can play at once before the pool has to make more audio objects.</summary>
    private const int AudioObjects = 32;

    /// <summary>Seconds in which the same sound starts only once: twice would only be louder.</summary>
    private const double Together = 0.05;

    /// <summary>The most sound effects at once while the bots play faster. More would only be noise.</summary>
    private const int MostWhileHurrying = 3;
    private const float TimeToGiveWay = 0.15f;

    /// <summary>The volume factor of sound effects while the bots play faster, so that the fastest hands aren't the loudest.</summary>
    private const float VolumeFromAfar = 0.6f;

    private readonly List<SoundControl> allSounds = [];
    private readonly List<SoundControl> currentPlaying = [];
    private readonly Dictionary<string, double> lastStarts = [];
    private Pool audioSourcePool = null!;

    /// <summary>The template for the audio objects.</summary>
    public Template audioSourcePrefab { get; set; } = null!;

    /// <summary>The settings of all sounds, one element for each group, such as a hero's sounds.</summary>
    public SoundDataEditorFunctions[] soundDataEditorFunctions { get; set; } = [];

    /// <summary>Plays a sound. Does nothing if there is no sound manager, as the poker rules also run without one.</summary>
    public static SoundControl? Play(string name, float delay = 0, int specificClip = -1) => InstanceIfAny?.PlaySound(name, delay, specificClip);

    public SoundControl? PlaySound(string name, float delay = 0, int specificClip = -1) =>
        PlaySound(name, false, false, false, 0, delay, specificClip);

    public SoundControl? PlaySound(string name, bool isLoop, float delay = 0, int specificClip = -1) =>
        PlaySound(name, true, isLoop, false, 0, delay, specificClip);

    public SoundControl? PlaySoundFadeIn(string name, float fadeInTime, float delay = 0, int specificClip = -1) =>
        PlaySound(name, false, false, true, fadeInTime, delay, specificClip);

    public SoundControl? PlaySoundFadeIn(string name, float fadeInTime, bool isLoop, float delay = 0, int specificClip = -1) =>
        PlaySound(name, true, isLoop, true, fadeInTime, delay, specificClip);

    /// <param name="name">The name of the sound.</param>
    /// <param name="forceLoop">Whether <paramref name="isLoop"/> replaces the sound's own setting.</param>
    /// <param name="isLoop">Whether the sound is repeated until it is stopped.</param>
    /// <param name="fadeIn">Whether the sound fades in.</param>
    /// <param name="fadeInTime">The seconds in which the sound fades in.</param>
    /// <param name="delay">The seconds until the sound starts.</param>
    /// <param name="specificClip">The clip's index; below 0 for a random clip.</param>
    /// <returns>The sound that is playing now; null if there is no sound of this name.</returns>
    public SoundControl? PlaySound(string name, bool forceLoop, bool isLoop, bool fadeIn, float fadeInTime, float delay, int specificClip)
    {
        if (Spawn(name) is not { } sound) return null;
        var volume = GetMasterVolume(sound.soundType);
        if (GameController.InstanceIfAny is { Clock.TimeScale: > 1f } game)
        {
            MakeRoom();
            if (sound.soundType == SoundType.Sfx && game.IsHurryingWithoutPlayer) volume *= VolumeFromAfar;
        }

        currentPlaying.Add(sound);
        sound.SetVolume(volume);
        if (forceLoop) sound.SetLoop(isLoop);
        sound.Play(delay, specificClip);
        if (fadeIn) sound.FadeIn(fadeInTime);
        return sound;
    }

    /// <summary>Stops the sound of this name that was started first.</summary>
    public void StopSound(string name, float fadeOutTime = 0, Action? onComplete = null) =>
        Stop(currentPlaying.Find(sound => sound.name == name), name, fadeOutTime, onComplete);

    /// <summary>Stops a sound that <c>PlaySound</c> has returned.</summary>
    public void StopSound(SoundControl? soundControl, float fadeOutTime = 0, Action? onComplete = null) =>
        Stop(currentPlaying.Find(sound => sound == soundControl), soundControl?.name, fadeOutTime, onComplete);

    public void StopAllPlaying()
    {
        foreach (var sound in currentPlaying) sound.Stop();
        currentPlaying.Clear();
    }

    public SoundControl[] GetCurrentPlaying() => [.. currentPlaying];

    public void AddSound(AudioClip clip, SoundData soundData) => allSounds.Add(new(clip, soundData));

    /// <summary>Registers a sound with several clips. Their paths end in the numbers from <paramref name="min"/> to <paramref name="max"/>.</summary>
    public void AddSound(string path, int min, int max, SoundData soundData)
    {
        var clips = new AudioClip[max - min + 1];
        for (var i = 0; i < clips.Length; i++) clips[i] = SoundRegistry.GetClip(path + (min + i).ToString(GameCulture.Numbers));
        allSounds.Add(new(clips, soundData));
    }

    public T? GetSoundData<T>()
        where T : SoundDataEditorFunctions
    {
        foreach (var table in soundDataEditorFunctions)
        {
            if (table is T found) return found;
        }

        HxDebug.LogError("SimpleSoundManager: Could not find Data for: " + typeof(T).FullName);
        return null;
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        if (!IsAlive) return;
        audioSourcePool = Pool.Get(audioSourcePrefab, AudioObjects);
        Init();
    }

    /// <summary>Returns false if this sound has just begun. Otherwise notes that it begins now.</summary>
    internal bool IsNew(string name)
    {
        var now = Clock.RealTime;
        if (lastStarts.TryGetValue(name, out var last) && now - last < Together) return false;
        lastStarts[name] = now;
        return true;
    }

    /// <summary>Fades out the oldest sound effects to make way for a new one.</summary>
    private void MakeRoom()
    {
        var effects = currentPlaying.FindAll(static sound => sound is { soundType: SoundType.Sfx, isLoop: false, isPlaying: true, IsFading: false });
        for (var i = 0; i <= effects.Count - MostWhileHurrying; i++) effects[i].FadeOut(TimeToGiveWay);
    }

    private SoundControl? Spawn(string name)
    {
        // No sound starts while the game is ending, as the audio objects may be gone.
        if (World.IsQuitting) return null;
        if (allSounds.FindLast(sound => sound.name == name) is not { } registered)
        {
            HxDebug.LogError("Was unable to Find sound: " + name);
            return null;
        }

        var sound = registered.Clone();
        sound.Init((HxAudioSource)audioSourcePool.Spawn(Object));
        return sound;
    }

    private void Stop(SoundControl? sound, string? name, float fadeOutTime, Action? onComplete)
    {
        if (sound is null)
        {
            HxDebug.LogError("Could Not Find Sound To Stop: " + name);
            onComplete?.Invoke();
            return;
        }

        sound.Stop(fadeOutTime, onComplete);
        if (fadeOutTime <= 0) currentPlaying.Remove(sound);
    }
}
