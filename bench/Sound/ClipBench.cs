using Raylib_cs;

namespace Faceoff.Bench.Sound;

/// <summary>Prints what a speech recogniser understands of spoken clips, and how loud effects are on small loudspeakers.</summary>
internal static class ClipBench
{
    /// <summary>The frequency below which laptops play hardly anything.</summary>
    private const double LowestHertz = 300;

    /// <summary>The words of the spoken clips, by the sounds' names.</summary>
    private static readonly Dictionary<string, string> Lines = new()
    {
        ["cowgirl_general"] = "yee haw",
        ["scoutmale_general"] = "i see you",
        ["doctor_general"] = "trust me i'm a doctor",
        ["soldier_general"] = "yes sir",
        ["scoutfemale_general"] = "this way",
        ["mayor_general"] = "vote for me",
        ["hero_general"] = "never fear",
        ["gunslinger_general"] = "draw",
        ["golddigger_general"] = "gold gold",
        ["undertaker_general"] = "how tall are you",
        ["granny_general"] = "hello my dear",
        ["sheriff_general"] = "easy now",
        ["rarivor_general"] = "my friend",
        ["rarivor_voices/sacksarea-1"] = "welcome welcome",
        ["rarivor_voices/sacksarea-2"] = "fresh from the train",
        ["swindler_general"] = "pick a card",
        ["cancangirl_general"] = "ooh la la",
        ["django_general"] = "steady now",
        ["dealer_faceoffpokeroutriders"] = "face off poker out riders",
        ["dealer_giddyup"] = "giddy up",
        ["dealer_cashgame"] = "cash game",
    };

    public static void Run()
    {
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        var sounds = SoundRegistry.Registers.SelectMany(static register => register.Sounds).ToDictionary(static sound => sound.Name);
        ReportLines(sounds);
        Console.WriteLine();
        ReportEffects(sounds.Values);
    }

    private static void ReportLines(Dictionary<string, RegisteredSound> sounds)
    {
        var clips = Lines.Keys.Select(name => (name, Read(sounds[name].ClipPaths.First(), Recogniser.Rate)));
        if (Recogniser.Hear(clips) is not { } heard)
        {
            Console.WriteLine("What is understood of the spoken lines, pocketsphinx would tell; it is not installed (apt-get install pocketsphinx pocketsphinx-en-us).");
            return;
        }

        var whole = 0;
        Console.WriteLine($"{"spoken line",-30} {"said",-28} understood");
        foreach (var (name, said) in Lines)
        {
            // Ignore spaces, as the recogniser may write one word as two.
            var isWhole = heard[name].Replace(" ", "", StringComparison.Ordinal) == said.Replace(" ", "", StringComparison.Ordinal);
            if (isWhole) whole++;
            Console.WriteLine($"{name,-30} {said,-28} {(isWhole ? "all" : heard[name])}");
        }

        Console.WriteLine($"{whole} of {Lines.Count} understood whole");
    }

    private static void ReportEffects(IEnumerable<RegisteredSound> sounds)
    {
        Console.WriteLine($"{"LUFS in its loudest 0.4 s",-30} {"all",5} {"laptop",7} {"lost",5}");
        var effects = sounds.Where(static sound => !sound.Path.Contains("/Heroes/", StringComparison.Ordinal) && !sound.Path.Contains("/background/", StringComparison.Ordinal))
            .Select(static sound =>
            {
                var samples = Read(sound.ClipPaths.First(), Mixer.Rate);
                return (sound.Name, All: Loudness(samples), Left: Loudness(OnLaptop(samples)));
            });
        foreach (var (name, all, left) in effects.OrderByDescending(static effect => effect.All - effect.Left))
        {
            Console.WriteLine($"{name,-30} {all,5:0.0} {left,7:0.0} {all - left,5:0.0}");
        }
    }

    private static double Loudness(float[] samples)
    {
        var meter = new LoudnessMeter();
        meter.Hear([.. samples.SelectMany(static sample => (float[])[sample, sample]), .. new float[Mixer.Rate]]);
        return meter.Loudest(0, meter.Seconds);
    }

    /// <summary>Makes tones below <see cref="LowestHertz"/> quieter, by 24 dB for each octave.</summary>
    private static float[] OnLaptop(float[] samples)
    {
        var tan = Math.Tan(Math.PI * LowestHertz / Mixer.Rate);
        foreach (var damping in (double[])[1.8478, .7654])
        {
            var scale = 1 / (1 + tan * (tan + damping));
            double first = 0, second = 0;
            samples = Array.ConvertAll(samples, x =>
            {
                var band = scale * (first + tan * (x - second));
                var low = second + tan * band;
                (first, second) = (2 * band - first, 2 * low - second);
                return (float)(x - damping * band - low);
            });
        }

        return samples;
    }

    private static unsafe float[] Read(string path, int rate)
    {
        var file = Path.Combine(AppContext.BaseDirectory, "Assets", path);
        var wave = Raylib.LoadWave(File.Exists(file + ".ogg") ? file + ".ogg" : file + ".wav");
        Raylib.WaveFormat(ref wave, rate, 32, 1);
        var samples = new Span<float>(wave.Data, (int)wave.SampleCount).ToArray();
        Raylib.UnloadWave(wave);
        return samples;
    }
}
