namespace Faceoff.Sounds.Synth;

/// <summary>One channel of sound in the making. Times are in seconds.</summary>
public sealed class Wave
{
    public const int Rate = 44100;

    public Wave(double seconds) => Samples = new float[At(seconds)];

    public Wave(float[] samples) => Samples = samples;

    public float[] Samples { get; private set; }

    public double Seconds => Samples.Length / (double)Rate;

    public static int At(double seconds) => (int)Math.Round(seconds * Rate);

    /// <param name="seconds">Its length.</param>
    /// <param name="value">The value at a time.</param>
    public static Wave Of(double seconds, Func<double, double> value)
    {
        var wave = new Wave(seconds);
        for (var i = 0; i < wave.Samples.Length; i++) wave.Samples[i] = (float)value(i / (double)Rate);
        return wave;
    }

    public static Wave Noise(double seconds, Random random) => Of(seconds, _ => random.NextDouble() * 2 - 1);

    /// <summary>A tone whose pitch moves.</summary>
    public static Wave Tone(double seconds, Func<double, double> hertz)
    {
        var phase = 0d;
        return Of(seconds, time => Math.Sin(phase += Math.Tau * hertz(time) / Rate));
    }

    /// <summary>Mixes another wave into this one, which grows when it has to.</summary>
    public Wave Add(Wave other, double at = 0, double gain = 1)
    {
        var start = At(at);
        if (start + other.Samples.Length > Samples.Length)
        {
            var longer = new float[start + other.Samples.Length];
            Samples.CopyTo(longer, 0);
            Samples = longer;
        }

        for (var i = Math.Max(0, -start); i < other.Samples.Length; i++) Samples[start + i] += (float)gain * other.Samples[i];
        return this;
    }

    /// <summary>Multiplies by a gain that changes with time.</summary>
    public Wave Shape(Func<double, double> gain)
    {
        for (var i = 0; i < Samples.Length; i++) Samples[i] *= (float)gain(i / (double)Rate);
        return this;
    }

    public Wave Gain(double gain)
    {
        foreach (ref var sample in Samples.AsSpan()) sample *= (float)gain;
        return this;
    }

    public Wave LowPass(double hertz, double q = .7) => Filter(new(hertz, q), static (filter, x) => filter.Low(x));

    public Wave HighPass(double hertz, double q = .7) => Filter(new(hertz, q), static (filter, x) => filter.High(x));

    public Wave BandPass(double hertz, double q = 1) => Filter(new(hertz, q), static (filter, x) => filter.Band(x));

    /// <summary>A band-pass that wanders.</summary>
    public Wave BandPass(Func<double, double> hertz, double q)
    {
        var filter = new Filter(hertz(0), q);
        for (var i = 0; i < Samples.Length; i++)
        {
            if (i % 16 == 0) filter.Tune(hertz(i / (double)Rate), q);
            Samples[i] = filter.Band(Samples[i]);
        }

        return this;
    }

    /// <summary>Lifts what lies around a pitch, as the body of an instrument does.</summary>
    public Wave Resonate(double hertz, double q, double gain)
    {
        var filter = new Filter(hertz, q);
        foreach (ref var sample in Samples.AsSpan()) sample += (float)gain * filter.Band(sample);
        return this;
    }

    /// <summary>Lets the overtones drift apart in time, so that they don't all peak at once. It changes nothing that is heard.</summary>
    public Wave Scatter() => Resonate(400, .7, -2).Resonate(1300, .7, -2);

    /// <summary>Rounds off what is too loud, as a tape does.</summary>
    public Wave Saturate(double drive)
    {
        foreach (ref var sample in Samples.AsSpan()) sample = (float)(Math.Tanh(drive * sample) / Math.Tanh(drive));
        return this;
    }

    /// <summary>Cuts to a length that runs in a circle: what rings on past the end is heard at the beginning.</summary>
    public Wave Wrap(double seconds)
    {
        var circle = new float[At(seconds)];
        for (var i = 0; i < Samples.Length; i++) circle[i % circle.Length] += Samples[i];
        return new(circle);
    }

    /// <summary>Makes a loop of this length without a break: the sound past the end fades out while the beginning fades in.</summary>
    public Wave Blend(double seconds)
    {
        var circle = Samples[..At(seconds)];
        var rest = Samples.Length - circle.Length;
        for (var i = 0; i < rest; i++)
        {
            var (sin, cos) = Math.SinCos(Math.PI / 2 * i / rest);
            circle[i] = (float)(circle[i] * sin + Samples[circle.Length + i] * cos);
        }

        return new(circle);
    }

    private Wave Filter(Filter filter, Func<Filter, float, float> pass)
    {
        for (var i = 0; i < Samples.Length; i++) Samples[i] = pass(filter, Samples[i]);
        return this;
    }
}
