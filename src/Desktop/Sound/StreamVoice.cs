using Faceoff.Engine.Audio;
using Raylib_cs;

namespace Faceoff.Desktop.Sound;

/// <summary>A sound that is read from its file while it plays.</summary>
internal sealed class StreamVoice : Voice
{
    private Music music;

    public StreamVoice(AudioClip clip, VoiceSettings settings)
        : base(settings)
    {
        music = Raylib.LoadMusicStream(clip.File);
        Apply();
        Raylib.PlayMusicStream(music);
        Raylib.UpdateMusicStream(music);
    }

    public override bool GoOn()
    {
        if (IsStopped || !Raylib.IsMusicStreamPlaying(music)) return false;
        Raylib.UpdateMusicStream(music);
        return true;
    }

    public override void Dispose() => Raylib.UnloadMusicStream(music);

    protected override void Apply()
    {
        music.Looping = Settings.Loop;
        Raylib.SetMusicVolume(music, Settings.Volume);
        Raylib.SetMusicPitch(music, Speed);
        Raylib.SetMusicPan(music, Balance);
    }

    protected override void Silence() => Raylib.StopMusicStream(music);
}
