using Faceoff.Engine.Audio;
using Raylib_cs;

namespace Faceoff.Desktop.Sound;

/// <summary>A short sound played from memory. When it is played for the very first time, it starts a frame or so late, as it has to be decoded.</summary>
internal sealed class SampleVoice : Voice
{
    private readonly Sample sample;
    private Raylib_cs.Sound sound;

    public SampleVoice(Sample sample, VoiceSettings settings)
        : base(settings)
    {
        this.sample = sample;
        sample.Users++;
        if (sample.IsReady) Start();
    }

    public override bool GoOn()
    {
        if (IsStopped || sample.IsBroken) return false;
        if (!IsHeld)
        {
            if (sample.IsReady) Start();
            return true;
        }

        if (Raylib.IsSoundPlaying(sound)) return true;
        // Raylib plays a short sound only once, so a loop has to be started again whenever it ends.
        if (Settings.Loop) Raylib.PlaySound(sound);
        return Settings.Loop;
    }

    protected override void Release()
    {
        sample.Users--;
        if (IsHeld) Raylib.UnloadSoundAlias(sound);
    }

    protected override void Apply()
    {
        Raylib.SetSoundVolume(sound, Settings.Volume);
        Raylib.SetSoundPitch(sound, Speed);
        Raylib.SetSoundPan(sound, Balance);
    }

    protected override void Play() => Raylib.PlaySound(sound);

    protected override void Silence() => Raylib.StopSound(sound);

    private void Start()
    {
        sound = Raylib.LoadSoundAlias(sample.Sound);
        Begin();
    }
}
