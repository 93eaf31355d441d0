namespace Faceoff.Bench.Sound;

/// <summary>
/// Measures loudness as people hear it (ITU-R BS.1770), in LUFS. Each value covers 0.4 seconds, and there are 100 values a second.
/// </summary>
internal sealed class LoudnessMeter
{
    private const int Block = Mixer.Rate / 100;
    private const int Window = 40;

    private readonly Ear left = new(), right = new();
    private readonly List<double> power = [];
    private double sum;
    private int count;

    /// <summary>The loudest sample so far. Loudspeakers can play up to 1.</summary>
    public float Peak { get; private set; }

    public double PeakTime { get; private set; }

    /// <summary>The number of samples that loudspeakers would cut off, as they are too loud.</summary>
    public int Clipped { get; private set; }

    public double Seconds => power.Count / 100.0;

    public void Hear(float[] samples)
    {
        for (var i = 0; i < samples.Length; i += 2)
        {
            Look(samples[i]);
            Look(samples[i + 1]);
            var (l, r) = (left.Hear(samples[i]), right.Hear(samples[i + 1]));
            sum += l * l + r * r;
            if (++count < Block) continue;
            power.Add(sum / Block);
            (sum, count) = (0, 0);
        }
    }

    /// <summary>Returns the loudness of the 0.4 seconds from this time on.</summary>
    public double At(double seconds)
    {
        var from = Math.Clamp((int)(seconds * 100), 0, Math.Max(0, power.Count - Window));
        double all = 0;
        for (var i = from; i < Math.Min(from + Window, power.Count); i++) all += power[i];
        return -0.691 + 10 * Math.Log10(all / Window + 1e-10);
    }

    /// <summary>Returns the loudness of the loudest 0.4 seconds that begin between these times.</summary>
    public double Loudest(double from, double to)
    {
        var most = double.MinValue;
        for (var time = from; time <= to; time += 0.01) most = Math.Max(most, At(time));
        return most;
    }

    private void Look(float sample)
    {
        var size = Math.Abs(sample);
        if (size >= 1) Clipped++;
        if (size > Peak) (Peak, PeakTime) = (size, Seconds);
    }

    /// <summary>The standard's two filters for one ear: the first raises high tones, and the second lowers deep ones.</summary>
    private sealed class Ear
    {
        private readonly Filter head = new(1.53512485958697, -2.69169618940638, 1.19839281085285, -1.69065929318241, 0.73248077421585);
        private readonly Filter deep = new(1, -2, 1, -1.99004745483398, 0.99007225036621);

        public double Hear(double sample) => deep.Pass(head.Pass(sample));
    }

    private sealed class Filter(double b0, double b1, double b2, double a1, double a2)
    {
        private double first, second;

        public double Pass(double x)
        {
            var y = b0 * x + first;
            first = b1 * x - a1 * y + second;
            second = b2 * x - a2 * y;
            return y;
        }
    }
}
