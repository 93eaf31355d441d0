using Faceoff.Engine.Audio;
using Raylib_cs;

namespace Faceoff.Desktop.Sound;

/// <summary>A sound that is decoded while it plays. Reading its file takes a few frames, and is done on a worker thread.</summary>
internal sealed class StreamVoice : Voice
{
    private readonly Task<Music> opening;

    /// <summary>The content of the whole file. The decoder needs it for as long as the sound plays.</summary>
    private byte[] content = [];
    private Music music;

    public StreamVoice(AudioClip clip, VoiceSettings settings)
        : base(settings) => opening = Task.Run(() => Open(clip));

    public override bool GoOn()
    {
        if (!opening.IsCompleted) return true;
        if (IsStopped) return false;
        if (!IsHeld) Start();
        else if (!Raylib.IsMusicStreamPlaying(music)) return false;
        Raylib.UpdateMusicStream(music);
        return true;
    }

    protected override void Release()
    {
        Raylib.UnloadMusicStream(opening.Result);
        GC.KeepAlive(content);
    }

    protected override void Apply()
    {
        music.Looping = Settings.Loop;
        Raylib.SetMusicVolume(music, Settings.Volume);
        Raylib.SetMusicPitch(music, Speed);
        Raylib.SetMusicPan(music, Balance);
    }

    protected override void Play() => Raylib.PlayMusicStream(music);

    protected override void Silence() => Raylib.StopMusicStream(music);

    private Music Open(AudioClip clip)
    {
        content = SoundFile.Read(clip);
        return Raylib.LoadMusicStreamFromMemory(Path.GetExtension(clip.File), content);
    }

    private void Start()
    {
        music = opening.Result;
        Begin();
    }
}
