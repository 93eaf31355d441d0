using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Faceoff.Desktop.Sound;
using Faceoff.Engine;
using Faceoff.Engine.Audio;
using Raylib_cs;

namespace Faceoff.Desktop.Tests;

/// <summary>Listens to what really goes to the sound device.</summary>
public sealed unsafe class SpeakersTests : IDisposable
{
    private const int Rate = 44100;

    private static readonly List<float> Left = [];
    private static readonly List<float> Right = [];

    private readonly string file = Path.Combine(Path.GetTempPath(), $"{Guid.NewGuid():N}.wav");
    private readonly Speakers speakers;

    public SpeakersTests()
    {
        speakers = Speakers.Open() ?? throw Xunit.Sdk.SkipException.ForSkip("There is no sound device");
        Left.Clear();
        Right.Clear();
        Raylib.AttachAudioMixedProcessor(&Listen);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_sound_comes_from_its_side(bool loops)
    {
        var voice = speakers.Start(Tone(0.1f), new VoiceSettings(1f, 1f, -1f, loops));
        Until(() => Loudness(Left) > 0.1);
        Assert.InRange(Loudness(Right), 0, 0.001);
        voice.Stop();
        Hear(0.1);
        Forget();
        Hear(0.1);
        Assert.Equal(0, Loudness(Left));
    }

    /// <summary>The sound library may then use the ended sound's memory for another sound.</summary>
    [Fact]
    public void A_sound_that_has_ended_changes_no_other()
    {
        var tone = Tone(0.5f);
        var ended = speakers.Start(tone, new VoiceSettings(1f, 1f, 0f, false));
        Until(() => Loudness(Left) > 0.1);
        Hear(1);
        speakers.Start(tone, new VoiceSettings(1f, 1f, 0f, false));
        ended.Change(new VoiceSettings(0f, 1f, 0f, false));
        Forget();
        Until(() => Loudness(Left) > 0.1);
    }

    [Fact]
    public void A_loop_has_no_gap()
    {
        speakers.Start(Tone(0.1f), new VoiceSettings(1f, 1f, 0f, true));
        // Wait for 0.45 s without a gap, in which the 0.1 s tone starts again at least four times. Earlier gaps may come from a busy machine.
        Until(() => LongestSound() > 0.45f * Rate);
    }

    [Fact]
    public void The_music_is_heard()
    {
        var resources = new Resources();
        resources.AddFolder(Path.Combine(AppContext.BaseDirectory, "Assets"));
        var music = new AudioSystem(resources).Clip("Sounds/background/Music_Main")!;
        speakers.Start(music, new VoiceSettings(1f, 1f, 0f, false));
        Until(() => Loudness(Left) > 0.01 && Loudness(Right) > 0.01);
    }

    public void Dispose()
    {
        Raylib.DetachAudioMixedProcessor(&Listen);
        speakers.Dispose();
        File.Delete(file);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Listen(void* samples, uint frames)
    {
        var heard = new ReadOnlySpan<float>(samples, (int)frames * 2);
        lock (Left)
        {
            for (var i = 0; i < heard.Length; i += 2)
            {
                Left.Add(heard[i]);
                Right.Add(heard[i + 1]);
            }
        }

        // A dummy sound device takes the samples without waiting. Then this pause sets the pace.
        Thread.Sleep((int)(frames * 1000 / Rate));
    }

    private static double Loudness(List<float> side)
    {
        lock (Left) return side.Select(MathF.Abs).DefaultIfEmpty().Max();
    }

    /// <summary>Returns the most samples in a row without a pause. A wave that passes through zero is no pause.</summary>
    private static int LongestSound()
    {
        var (silence, sound, longest) = (0, 0, 0);
        lock (Left)
        {
            foreach (var sample in Left)
            {
                silence = MathF.Abs(sample) < 0.001f ? silence + 1 : 0;
                sound = silence > 10 ? 0 : sound + 1;
                longest = Math.Max(longest, sound);
            }
        }

        return longest;
    }

    private static void Forget()
    {
        lock (Left)
        {
            Left.Clear();
            Right.Clear();
        }
    }

    private void Until(Func<bool> holds)
    {
        for (var i = 0; !holds(); i++)
        {
            Assert.True(i < 300, "Not heard in half a minute");
            Hear(0.1);
        }
    }

    private void Hear(double seconds)
    {
        for (var end = Environment.TickCount64 + seconds * 1000; Environment.TickCount64 < end; Thread.Sleep(5)) speakers.Update();
    }

    /// <summary>Makes a tone of whole waves, so that its end fits its start in a loop.</summary>
    private AudioClip Tone(float seconds)
    {
        var samples = new short[(int)(Rate * seconds)];
        for (var i = 0; i < samples.Length; i++) samples[i] = (short)(20000 * Math.Sin(Math.Tau * 440 * i / Rate));
        using var writer = new BinaryWriter(File.Create(file));
        writer.Write("RIFF"u8);
        writer.Write(36 + samples.Length * 2);
        writer.Write("WAVEfmt "u8);
        writer.Write(16);
        writer.Write((short)1);
        writer.Write((short)1);
        writer.Write(Rate);
        writer.Write(Rate * 2);
        writer.Write((short)2);
        writer.Write((short)16);
        writer.Write("data"u8);
        writer.Write(samples.Length * 2);
        writer.Write(MemoryMarshal.AsBytes<short>(samples));
        return new AudioClip("Tone", file, seconds);
    }
}
