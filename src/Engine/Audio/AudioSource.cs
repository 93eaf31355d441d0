namespace Faceoff.Engine.Audio;

/// <summary>
/// Plays one clip at a time. A muted clip continues silently. A clip's time follows the real clock, whatever the game's speed, and the clip stops
/// when the object becomes inactive.
/// </summary>
public sealed class AudioSource : Component
{
    private IVoice? voice;
    private VoiceSettings heard;
    private AudioClip? playing;
    private double position;
    private double positionAt;
    private float volume = 1f;
    private float pitch = 1f;
    private float pan;
    private bool loop;
    private bool mute;

    /// <summary>The clip that the next <see cref="Play"/> starts.</summary>
    public AudioClip? Clip { get; set; }

    public float Volume
    {
        get => volume;
        set => Set(ref volume, Math.Clamp(value, 0f, 1f));
    }

    /// <summary>The speed and pitch of the clip, as a factor. A negative value counts as a positive one.</summary>
    public float Pitch
    {
        get => pitch;
        set => Set(ref pitch, Math.Clamp(value, -3f, 3f));
    }

    /// <summary>Where the sound comes from: -1 is left, 1 is right.</summary>
    public float Pan
    {
        get => pan;
        set => Set(ref pan, Math.Clamp(value, -1f, 1f));
    }

    public bool Loop
    {
        get => loop;
        set => Set(ref loop, value);
    }

    public bool Mute
    {
        get => mute;
        set => Set(ref mute, value);
    }

    /// <summary>How much the sound seems to come from one point in space. The value is stored but has no effect.</summary>
    public float SpatialBlend { get; set; }

    /// <summary>How much of the sound echoes. The value is stored but has no effect.</summary>
    public float ReverbMix { get; set; } = 1f;

    public bool IsPlaying
    {
        get
        {
            MoveOn();
            return playing is not null;
        }
    }

    private VoiceSettings Settings => new(mute ? 0f : volume, MathF.Abs(pitch), pan, loop);

    /// <summary>Starts the clip from its beginning.</summary>
    public void Play()
    {
        Stop();
        if (Clip is null || !IsRunning) return;
        playing = Clip;
        position = 0;
        positionAt = Clock.RealTime;
        heard = Settings;
        voice = World.Audio.Output.Start(playing, heard);
    }

    public void Stop()
    {
        // Don't stop a clip that has reached its end: the loudspeakers still play its last sounds.
        if (IsPlaying) voice!.Stop();
        playing = null;
        voice = null;
    }

    protected internal override void OnDisable() => Stop();

    private void Set<T>(ref T field, T value)
    {
        MoveOn();
        field = value;
        if (playing is null || heard == Settings) return;
        heard = Settings;
        voice!.Change(heard);
    }

    /// <summary>Updates the position in the clip to the present time, at the speed that the clip had until now.</summary>
    private void MoveOn()
    {
        if (playing is null) return;
        var now = Clock.RealTime;
        position += (now - positionAt) * heard.Pitch;
        positionAt = now;
        if (position < playing.Length) return;
        if (heard.Loop) position %= playing.Length;
        else playing = null;
    }
}
