namespace Faceoff.Sounds.Synth;

/// <summary>The last touch to every clip: no rumble, no silence to wait for, soft ends, and all of them about as loud as each other.</summary>
public static class Finish
{
    private const double Ceiling = .85;

    /// <summary>How strong the loudest tenth of a second of a short clip is to be.</summary>
    private const double Loudness = .2;

    /// <param name="wave">The clip.</param>
    /// <param name="strength">More than 1 for what has to rise above everything else.</param>
    public static Wave Short(Wave wave, double strength = 1)
    {
        wave.HighPass(60);
        var samples = Trim(wave.Samples, wave.Samples.Max(Math.Abs) * .0015f);
        Level(samples, strength);
        FadeEnds(samples);
        return new(samples);
    }

    /// <summary>Sets a looping clip's loudness, but doesn't cut or fade the ends, as they must fit together.</summary>
    public static Wave Loop(Wave wave)
    {
        var middle = wave.Samples.Average();
        foreach (ref var sample in wave.Samples.AsSpan()) sample -= middle;
        Level(wave.Samples);
        return wave;
    }

    /// <summary>Both ears of a long track, at one gain.</summary>
    public static void Long(Wave left, Wave right, double loudness)
    {
        var power = (Power(left.Samples) + Power(right.Samples)) / 2;
        var gain = loudness / Math.Sqrt(power);
        foreach (var ear in (ReadOnlySpan<Wave>)[left, right])
        {
            foreach (ref var sample in ear.Samples.AsSpan()) sample = Limit(sample * gain);
        }
    }

    /// <summary>Leaves what is quiet alone and bends the rest, so that nothing reaches the ceiling.</summary>
    private static float Limit(double x)
    {
        const double knee = .5;
        var size = Math.Abs(x);
        return size <= knee ? (float)x : (float)(Math.Sign(x) * (knee + (Ceiling - knee) * Math.Tanh((size - knee) / (Ceiling - knee))));
    }

    private static void Level(float[] samples, double strength = 1)
    {
        var gain = strength * Math.Min(Loudness / Loudest(samples), 1.7 * Ceiling / samples.Max(Math.Abs));
        for (var i = 0; i < samples.Length; i++) samples[i] = Limit(samples[i] * gain);
    }

    private static float[] Trim(float[] samples, float silence)
    {
        var first = Math.Max(0, Array.FindIndex(samples, sample => Math.Abs(sample) > silence) - 20);
        var last = Math.Min(samples.Length - 1, Array.FindLastIndex(samples, sample => Math.Abs(sample) > silence) + 400);
        return samples[first..(last + 1)];
    }

    private static void FadeEnds(float[] samples)
    {
        var rise = Math.Min(30, samples.Length / 4);
        var fall = Math.Min(Wave.At(.02), samples.Length / 3);
        for (var i = 0; i < rise; i++) samples[i] *= i / (float)rise;
        for (var i = 0; i < fall; i++) samples[^(i + 1)] *= i / (float)fall;
    }

    /// <summary>The strongest tenth of a second, heard as the ear does: deep tones count little.</summary>
    private static double Loudest(float[] samples)
    {
        var heard = new Wave([.. samples]).HighPass(110, .6).Samples;
        var window = Wave.At(.1);
        double sum = 0, most = 0;
        for (var i = 0; i < heard.Length; i++)
        {
            sum += heard[i] * heard[i];
            if (i >= window) sum -= heard[i - window] * heard[i - window];
            most = Math.Max(most, sum);
        }

        return Math.Sqrt(most / window);
    }

    private static double Power(float[] samples) => samples.Sum(sample => (double)sample * sample) / samples.Length;
}
