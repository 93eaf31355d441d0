using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Faceoff.Engine;
using Faceoff.Engine.Audio;
using Raylib_cs;

namespace Faceoff.Desktop.Sound;

/// <summary>
/// Plays through the computer's sound device. Short sounds are decoded once and kept; long ones and loops are decoded as they play,
/// which costs little memory and joins a loop's end to its start without a gap.
/// </summary>
internal sealed class Speakers : ISoundOutput, IDisposable
{
    /// <summary>The volume of all sounds, 0 to 1. At 1, a shot, a laugh and the music together would be distorted.</summary>
    public const float Volume = 0.7f;

    private const float LongestKept = 10f;

    /// <summary>The longest time for which a sound service that hangs can delay the game's start, and its end.</summary>
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(3);

    /// <summary>Samples in each of a stream's two buffers. After a frame of more than a third of a second, the sound stutters.</summary>
    private const int StreamBuffer = 8192;

    private readonly List<Voice> voices = [];
    private readonly SampleCache samples = new();

    private Speakers()
    {
    }

    /// <summary>Opens the sound device. If there is none, logs that and returns null.</summary>
    public static Speakers? Open()
    {
        Raylib.SetTraceLogLevel(TraceLogLevel.None);
        QuietAlsa();
        WaitFor(Raylib.InitAudioDevice);
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        if (Raylib.IsAudioDeviceReady())
        {
            Raylib.SetAudioStreamBufferSizeDefault(StreamBuffer);
            Raylib.SetMasterVolume(Volume);
            return new Speakers();
        }

        Log.Warning("There is no sound device: the game stays silent");
        return null;
    }

    public IVoice Start(AudioClip clip, in VoiceSettings settings)
    {
        Voice voice = settings.Loop || clip.Length > LongestKept
            ? new StreamVoice(clip, settings)
            : new SampleVoice(samples.Take(clip), settings);
        voices.Add(voice);
        return voice;
    }

    /// <summary>Called once a frame to decode the streams and remove ended sounds.</summary>
    public void Update()
    {
        for (var i = voices.Count - 1; i >= 0; i--)
        {
            if (voices[i].GoOn()) continue;
            voices[i].Dispose();
            voices.RemoveAt(i);
        }

        samples.Trim();
    }

    public void Dispose()
    {
        foreach (var voice in voices) voice.Dispose();
        samples.Dispose();
        WaitFor(Raylib.CloseAudioDevice);
    }

    /// <summary>Runs a call of the sound library with a time-out: on Linux, it never returns if the system's sound service hangs or has ended.</summary>
    private static void WaitFor(Action step)
    {
        if (!OperatingSystem.IsLinux())
        {
            step();
            return;
        }

        var thread = new Thread(step.Invoke) { IsBackground = true };
        thread.Start();
        thread.Join(Patience);
    }

    /// <summary>Turns off the messages of the Linux sound library. It writes a page of them to the console if there is no sound device.</summary>
    private static unsafe void QuietAlsa()
    {
        if (!OperatingSystem.IsLinux() || !NativeLibrary.TryLoad("libasound.so.2", out var alsa)) return;
        if (!NativeLibrary.TryGetExport(alsa, "snd_lib_error_set_handler", out var setHandler)) return;
        ((delegate* unmanaged[Cdecl]<delegate* unmanaged[Cdecl]<void>, int>)setHandler)(&IgnoreComplaint);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void IgnoreComplaint() { }
}
