using Faceoff.Engine.Audio;
using Raylib_cs;

namespace Faceoff.Desktop.Sound;

/// <summary>A sound that is read from its file while it plays. Opening the file takes a few frames, so that happens aside.</summary>
internal sealed class StreamVoice(AudioClip clip, VoiceSettings settings) : Voice(settings)
{
    private readonly Task<Music> opening = Task.Run(() => Raylib.LoadMusicStream(clip.File));
    private Music music;
    private bool isStarted;

    public override bool GoOn()
    {
        if (!opening.IsCompleted) return true;
        if (IsStopped) return false;
        if (!isStarted) Begin();
        else if (!Raylib.IsMusicStreamPlaying(music)) return false;
        Raylib.UpdateMusicStream(music);
        return true;
    }

    public override void Dispose() => Raylib.UnloadMusicStream(opening.Result);

    protected override void Apply()
    {
        if (!isStarted) return;
        music.Looping = Settings.Loop;
        Raylib.SetMusicVolume(music, Settings.Volume);
        Raylib.SetMusicPitch(music, Speed);
        Raylib.SetMusicPan(music, Balance);
    }

    protected override void Silence()
    {
        if (isStarted) Raylib.StopMusicStream(music);
    }

    private void Begin()
    {
        isStarted = true;
        music = opening.Result;
        Apply();
        Raylib.PlayMusicStream(music);
    }
}
