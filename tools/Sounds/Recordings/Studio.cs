using System.Diagnostics;
using System.Globalization;
using Faceoff.Sounds.Synth;
using Faceoff.Sounds.Voices;

namespace Faceoff.Sounds.Recordings;

/// <summary>
/// Records every <see cref="Sentence"/> with text-to-speech software, makes the voice more like the character's own, and stores the recording in the
/// game's assets. The software is only needed for new recordings.
/// </summary>
internal static class Studio
{
    /// <summary>The <see cref="Voice.Melody"/> of the text-to-speech voices, in half tones.</summary>
    private const double Calm = 2;

    /// <summary>How far mouth size and tone colour are moved towards the character's voice, from 0 to 1. At 1, some words can't be understood.</summary>
    private const double Likeness = .5;

    private static readonly double[] Colours = [200, 400, 800, 1600, 3200, 6400];

    /// <param name="assets">The folder of the game's assets.</param>
    /// <param name="sources">The folder of this program's source code.</param>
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

    /// <summary>Cuts off the silence before and after the words.</summary>
    private static Wave Cut(Wave wave)
    {
        var silence = wave.Samples.Max(Math.Abs) * .012f;
        return new(wave.Samples[Array.FindIndex(wave.Samples, IsHeard)..Array.FindLastIndex(wave.Samples, IsHeard)]);

        bool IsHeard(float sample) => Math.Abs(sample) > silence;
    }

    /// <summary>Makes each octave louder or quieter, so that the wave sounds more like the pattern.</summary>
    private static Wave Colour(Wave wave, Wave pattern)
    {
        foreach (var hertz in Colours) wave.Resonate(hertz, 1.4, Math.Pow(Share(pattern, hertz) / Share(wave, hertz), Likeness) - 1);
        return wave;
    }

    /// <summary>Returns the share of the wave's strength around this pitch.</summary>
    private static double Share(Wave wave, double hertz) => Strength(new Wave([.. wave.Samples]).BandPass(hertz, 1.4)) / Strength(wave);

    private static double Strength(Wave wave) => Math.Sqrt(wave.Samples.Sum(static sample => (double)sample * sample));

    /// <summary>Makes a voice shake, by playing it a little too fast and too slowly by turns.</summary>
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
