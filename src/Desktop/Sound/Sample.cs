using Faceoff.Engine;
using Faceoff.Engine.Audio;
using Raylib_cs;

namespace Faceoff.Desktop.Sound;

/// <summary>A short sound in memory, decoded on a worker thread.</summary>
internal sealed class Sample(AudioClip clip) : IDisposable
{
    private readonly Task<Wave> decoding = Task.Run(() => Raylib.LoadWaveFromMemory(Path.GetExtension(clip.File), SoundFile.Read(clip)));
    private bool isTaken;

    public Raylib_cs.Sound Sound { get; private set; }

    /// <summary>The number of voices that play this sample.</summary>
    public int Users { get; set; }

    public long LastUsed { get; set; }

    public bool IsBroken { get; private set; }

    /// <summary>The size of the decoded sound in memory: two channels of four bytes.</summary>
    public long Bytes => Sound.FrameCount * 8L;

    public bool IsReady
    {
        get
        {
            if (!isTaken && decoding.IsCompleted) Take();
            return isTaken && !IsBroken;
        }
    }

    public void Dispose()
    {
        if (!isTaken)
        {
            decoding.Wait();
            Take();
        }

        Raylib.UnloadSound(Sound);
    }

    private void Take()
    {
        isTaken = true;
        var wave = decoding.Result;
        Sound = Raylib.LoadSoundFromWave(wave);
        Raylib.UnloadWave(wave);
        IsBroken = !Raylib.IsSoundValid(Sound);
        if (IsBroken) Log.Error($"The sound '{clip.Name}' cannot be decoded");
    }
}
