/*
 * Decodes the sound files to samples and measures them, so that a bad clip is reported with its
 * path and the measured value. Read turns either file format into one channel of floats, FaultsOf
 * applies the limits to it, and the faceoff test compares two tunes sample by sample.
 */
using System.Buffers.Binary;
using NVorbis;

namespace Faceoff.GameCore.Tests.Sound;

/// <summary>The clips as they are laid out beside the program: each is there, can be heard, and neither clips nor clicks.</summary>
public sealed class ClipTests
{
    [Fact]
    public void Every_clip_sounds_clean()
    {
        // The clips are measured in parallel, so sorting keeps the report in the same order from
        // run to run.
        var faults = SoundRegistry.ClipPaths.AsParallel().SelectMany(path => FaultsOf(path).Select(fault => $"{path} {fault}")).Order();
        Assert.Empty(faults);
    }

    [Theory]
    [InlineData(2)]
    [InlineData(5)]
    public void The_tunes_of_a_faceoff_part_when_the_winner_is_shown(int hands)
    {
        var (won, rate) = Read($"Assets/Sounds/effects/{CommonSounds.WON_FACEOFF}{hands}");
        var (lost, _) = Read($"Assets/Sounds/effects/{CommonSounds.LOST_FACEOFF}{hands}");
        var roll = (int)(CommonSounds.FaceoffRollTime(hands) * rate);
        // The tunes must match until a fiftieth of a second before the roll ends, which is 960
        // samples at 48000 Hz, and differ clearly within the half second after it.
        Assert.InRange(Difference(0, roll - rate / 50), 0, .02f);
        Assert.InRange(Difference(roll, rate / 2), .2f, 2);

        float Difference(int from, int count) => won.Skip(from).Take(count).Zip(lost.Skip(from), (a, b) => Math.Abs(a - b)).Max();
    }

    private static IEnumerable<string> FaultsOf(string path)
    {
        var (samples, rate) = Read("Assets/" + path);
        var seconds = samples.Length / (double)rate;
        var isTrack = path.StartsWith("Sounds/background/", StringComparison.Ordinal);
        if (isTrack ? seconds < 60 : seconds is < .03 or > 5.5) yield return $"lasts {seconds:0.00} s";

        var peak = samples.Max(Math.Abs);
        if (peak is < .15f or > .95f) yield return $"reaches {peak:0.00}";
        var middle = samples.Average();
        if (Math.Abs(middle) > .005) yield return $"is off centre by {middle:0.000}";

        // When a clip is repeated, a large step from its last sample to its first would be heard as a click.
        var seam = Math.Abs(samples[^1] - samples[0]);
        // The seam is judged against the steepest step near both ends: with .02 there, a jump of
        // up to .034 passes. The spans need at least 400 samples.
        var near = Math.Max(Steepest(samples.AsSpan(0, 400)), Steepest(samples.AsSpan(samples.Length - 400)));
        if (seam > 1.5f * near + .004f) yield return $"jumps by {seam:0.000} where its end meets its beginning";
    }

    private static float Steepest(ReadOnlySpan<float> samples)
    {
        var most = 0f;
        for (var i = 1; i < samples.Length; i++) most = Math.Max(most, Math.Abs(samples[i] - samples[i - 1]));
        return most;
    }

    private static (float[] Samples, int Rate) Read(string path)
    {
        if (!File.Exists(path + ".ogg"))
        {
            var bytes = File.ReadAllBytes(path + ".wav").AsSpan();
            // The samples begin 8 bytes after the start of the word "data": four letters and a
            // four-byte size. Everything after that is read as 16-bit samples of one channel.
            var data = bytes[(bytes.IndexOf("data"u8) + 8)..];
            var samples = new float[data.Length / 2];
            for (var i = 0; i < samples.Length; i++) samples[i] = BinaryPrimitives.ReadInt16LittleEndian(data[(2 * i)..]) / 32768f;
            return (samples, BinaryPrimitives.ReadInt32LittleEndian(bytes[24..]));
        }

        using var track = new VorbisReader(path + ".ogg");
        var both = new float[track.TotalSamples * track.Channels];
        // A read may return fewer samples than asked for, so it repeats until the array is full or
        // nothing more comes.
        for (int read = 0, more = 1; more > 0 && read < both.Length; read += more) more = track.ReadSamples(both, read, both.Length - read);
        return (both.Where((_, i) => i % track.Channels == 0).ToArray(), track.SampleRate);
    }
}
