using Faceoff.Engine.Audio;

namespace Faceoff.GameCore.Sound;

/// <summary>
/// A registered sound with its clips, or a copy of it that is played. A stopped copy can't be played again: other sounds may already use its audio object.
/// </summary>
public sealed partial class SoundControl : SoundData
{
    /// <summary>A slight variation of the pitch, so that a sound that is heard all evening isn't exactly the same each time.</summary>
    public const float SlightVariation = .04f;

    private const float HighestPitch = 3;

    private readonly AudioClip[] clips;
    private HxAudioSource? hxAudioSource;

    public SoundControl(AudioClip clip, SoundData soundData)
        : this([clip], soundData) => currentSelecetdClip = clip;

    public SoundControl(AudioClip[] clips, SoundData soundData)
        : base(soundData) => this.clips = clips;

    public AudioClip? currentSelecetdClip { get; private set; }

    public bool isLoop { get; set; }

    /// <summary>The volume without any fade: the sound's own volume multiplied by that of its category.</summary>
    public float masterVolume { get; private set; }

    public bool isPlaying => Source is { IsPlaying: true };

    /// <summary>Whether the sound is fading in or out.</summary>
    public bool IsFading => fade is { IsRunning: true };

    private AudioSource? Source => hxAudioSource?.audioSource;

    public SoundControl Clone() => new(clips, this);

    /// <summary>Gives the sound the audio object on which it is played, and applies the sound's settings to that object.</summary>
    public void Init(HxAudioSource audioSource)
    {
        hxAudioSource = audioSource;
        audioSource.Object.Name = "AudioSource_" + name;
        SetLoop(initLoop);
        SetPitch(initPitch);
        SetReverb(initReverb);
    }

    public void Play(bool isLoop, float delay, int specififcClip)
    {
        SetLoop(isLoop);
        Play(delay, specififcClip);
    }

    public void Play(float delay, int specififcClip)
    {
        HxDebug.Assert(Source is not null, "No Audio Source Was Found for AudiosSource: " + name);
        HxDebug.Assert(clips.Length > 0, "No Clips where found for AudiosSource: " + name);
        var clip = clips.Length < 2 ? 0 : specififcClip < 0 ? World.Current.Random.Next(clips.Length) : specififcClip;
        Source.Clip = currentSelecetdClip = clips[clip];
        if (delay <= 0) Play();
        else hxAudioSource!.StartRoutine(PlayAfter(delay));
    }

    /// <summary>Starts the sound. Unless it loops, it stays silent if the same sound has just started.</summary>
    public void Play()
    {
        if (!isLoop) hxAudioSource?.StartRoutine(StopWhenEnded());
        if (isLoop || SimpleSoundManager.Instance.IsNew(name)) Source?.Play();
    }

    public void Stop(float fadeOutTime, Action? onComplete = null)
    {
        if (fadeOutTime > 0) FadeOut(fadeOutTime, onComplete);
        else Stop(onComplete);
    }

    /// <summary>Stops the sound at once and returns its audio object to the pool. The caller has to remove the sound from the manager's list.</summary>
    public void Stop(Action? onComplete = null)
    {
        var audioObject = hxAudioSource;
        hxAudioSource = null;
        if (audioObject is not null)
        {
            audioObject.audioSource?.Stop();
            audioObject.ResetAudioSource();
            audioObject.Despawn();
        }

        onComplete?.Invoke();
    }

    /// <param name="volume">The volume of the sound's category.</param>
    public void SetVolume(float volume)
    {
        masterVolume = initVolume * volume;
        ApplyVolume();
    }

    public void SetLoop(bool isLoop)
    {
        this.isLoop = isLoop;
        if (Source is { } source) source.Loop = isLoop;
    }

    public void SetPitch(float pitch)
    {
        if (Source is { } source) source.Pitch = pitch;
    }

    /// <summary>Sets a random pitch around the sound's own.</summary>
    public void SetRandomPitch(float variation) => SetRandomPitch(initPitch - variation, initPitch + variation);

    public void SetRandomPitch(float min, float max) =>
        SetPitch(Math.Clamp(float.Lerp(min, max, World.Current.Random.NextSingle()), -HighestPitch, HighestPitch));

    public void SetReverb(float reverb)
    {
        if (Source is { } source) source.ReverbMix = reverb;
    }

    /// <param name="pan">From -1, left, to 1, right.</param>
    public void SetPan(float pan)
    {
        if (Source is { } source) source.Pan = pan;
    }
}
