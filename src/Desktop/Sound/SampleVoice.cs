using Faceoff.Engine.Audio;
using Raylib_cs;

namespace Faceoff.Desktop.Sound;

/// <summary>A short sound played from memory. The very first time it starts as soon as it is decoded, a frame or so late.</summary>
internal sealed class SampleVoice : Voice
{
    private readonly Sample sample;
    private Raylib_cs.Sound sound;
    private bool isStarted;

    public SampleVoice(Sample sample, VoiceSettings settings)
        : base(settings)
    {
        this.sample = sample;
        sample.Users++;
        if (sample.IsReady) Begin();
    }

    public override bool GoOn()
    {
        if (IsStopped || sample.IsBroken) return false;
        if (!isStarted)
        {
            if (sample.IsReady) Begin();
            return true;
        }

        if (Raylib.IsSoundPlaying(sound)) return true;
        // Made to loop after it had started.
        if (Settings.Loop) Raylib.PlaySound(sound);
        return Settings.Loop;
    }

    public override void Dispose()
    {
        sample.Users--;
        if (isStarted) Raylib.UnloadSoundAlias(sound);
    }

    protected override void Apply()
    {
        if (!isStarted) return;
        Raylib.SetSoundVolume(sound, Settings.Volume);
        Raylib.SetSoundPitch(sound, Speed);
        Raylib.SetSoundPan(sound, Balance);
    }

    protected override void Silence()
    {
        if (isStarted) Raylib.StopSound(sound);
    }

    private void Begin()
    {
        isStarted = true;
        sound = Raylib.LoadSoundAlias(sample.Sound);
        Apply();
        Raylib.PlaySound(sound);
    }
}
