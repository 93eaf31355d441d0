using System.Diagnostics;
using System.Globalization;
using Faceoff.Sounds.Synth;
using Faceoff.Sounds.Voices;

namespace Faceoff.Sounds.Recordings;

/// <summary>
/// Has the free voices say every <see cref="Sentence"/>, bends each towards the character's own voice saying the same, and lays the recordings
/// among the game's assets. Only whoever makes them anew needs the programs for it.
/// </summary>
internal static class Studio
{
    /// <summary>How lively the free voices are, as a character's own melody is measured.</summary>
    private const double Calm = 2;

    /// <summary>How far mouth and colour go towards the character's own: all the way costs words.</summary>
    private const double Likeness = .5;

    private static readonly double[] Colours = [200, 400, 800, 1600, 3200, 6400];

    /// <param name="assets">The folder of the game's assets.</param>
    /// <param name="sources">That of this program's sources.</param>
    public static void Record(string assets, string sources)
    {
        var folder = Directory.CreateTempSubdirectory("sentences").FullName;
        string words = In("words.txt"), read = In("read.wav"), own = In("own.wav"), bent = In("bent.wav");
        foreach (var sentence in Sentence.All)
        {
            var (voice, reader) = (sentence.Voice, sentence.Reader);
            File.WriteAllText(words, sentence.Words);
            Run(reader.Program, [.. reader.Arguments, read, words]);
            var pattern = VoiceClips.Make(sentence.Clip, Chance.Of(sentence.Clip))!;
            WavFile.Write(own, Finish.Short(pattern), false);
            Run("praat", "--run", Path.GetFullPath(Path.Combine(sources, "Recordings", "Bend.praat")), read, own, bent,
                Text(Math.Pow(voice.Mouth, Likeness) / Math.Pow(reader.Mouth, Likeness)), Text(Math.Sqrt(voice.Melody / Calm)), Text(voice.Drawl * sentence.Pace), Text(sentence.Take));
            var clip = Finish.Short(Shake(Colour(Cut(WavFile.Read(bent)), pattern), voice.Tremble));
            var file = Path.Combine(assets, Clips.Voices + sentence.Clip + ".ogg");
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            OggFile.Write(file, clip, clip);
        }

        Directory.Delete(folder, true);

        string In(string name) => Path.Combine(folder, name);
    }

    /// <summary>Leaves out the wait before the first word and after the last.</summary>
    private static Wave Cut(Wave wave)
    {
        var silence = wave.Samples.Max(Math.Abs) * .012f;
        return new(wave.Samples[Array.FindIndex(wave.Samples, IsHeard)..Array.FindLastIndex(wave.Samples, IsHeard)]);

        bool IsHeard(float sample) => Math.Abs(sample) > silence;
    }

    /// <summary>Lifts and lowers each octave until the wave is coloured more like the pattern.</summary>
    private static Wave Colour(Wave wave, Wave pattern)
    {
        foreach (var hertz in Colours) wave.Resonate(hertz, 1.4, Math.Pow(Share(pattern, hertz) / Share(wave, hertz), Likeness) - 1);
        return wave;
    }

    /// <summary>How much of a wave lies around a pitch.</summary>
    private static double Share(Wave wave, double hertz) => Strength(new Wave([.. wave.Samples]).BandPass(hertz, 1.4)) / Strength(wave);

    private static double Strength(Wave wave) => Math.Sqrt(wave.Samples.Sum(static sample => (double)sample * sample));

    /// <summary>A voice that shakes goes by turns a little too fast and too slow.</summary>
    private static Wave Shake(Wave wave, double tremble)
    {
        const double speed = Math.Tau * 6.1;
        return tremble <= 0 ? wave : Wave.Of(wave.Seconds, time => At(wave.Samples, (time + tremble / speed * Math.Sin(speed * time)) * Wave.Rate));
    }

    private static float At(float[] samples, double place)
    {
        var before = Math.Clamp((int)place, 0, samples.Length - 2);
        return float.Lerp(samples[before], samples[before + 1], (float)(place - before));
    }

    private static string Text(double number) => number.ToString("0.###", CultureInfo.InvariantCulture);

    private static void Run(string program, params string[] arguments)
    {
        using var process = Process.Start(program, arguments);
        process.WaitForExit();
        if (process.ExitCode != 0) throw new InvalidOperationException($"{program} has failed");
    }
}
