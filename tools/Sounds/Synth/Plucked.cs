namespace Faceoff.Sounds.Synth;

/// <summary>A plucked string: a burst of noise that repeats in each period and gets a little duller each time.</summary>
public sealed record Plucked
{
    public static readonly Plucked Guitar = new()
    {
        Body = [(105, 2, .9), (215, 3, .7), (430, 3, .35)],
        Brightness = .5,
        Life = 2.6,
        Position = .18,
    };

    public static readonly Plucked Nylon = new()
    {
        Body = [(98, 2, 1), (190, 2.5, .9), (390, 3, .4)],
        Brightness = .3,
        Life = 1.9,
        Position = .26,
    };

    public static readonly Plucked Banjo = new()
    {
        Body = [(420, 1.6, 1.2), (900, 2, .8), (1900, 2, .4)],
        Brightness = .8,
        Life = 1.1,
        Position = .09,
    };

    public static readonly Plucked Mandolin = new()
    {
        Body = [(300, 2, .8), (620, 2.5, .6), (1300, 3, .3)],
        Brightness = .7,
        Life = 1.7,
        Position = .12,
    };

    public static readonly Plucked Bass = new()
    {
        Body = [(75, 1.4, 1), (150, 2, .7)],
        Brightness = .2,
        Life = 1.6,
        Position = .2,
    };

    /// <summary>The body's resonances: pitch, sharpness and strength.</summary>
    public required (double Hertz, double Q, double Gain)[] Body { get; init; }

    public required double Brightness { get; init; }

    /// <summary>The seconds until an A of 440 Hz has nearly faded away.</summary>
    public required double Life { get; init; }

    /// <summary>Where the string is plucked, as a share of its length.</summary>
    public required double Position { get; init; }

    /// <param name="random">Makes each note a little different.</param>
    /// <param name="hertz">The pitch.</param>
    /// <param name="seconds">The time until a finger damps the string.</param>
    /// <param name="force">From 0 to 1.</param>
    public Wave Play(Random random, double hertz, double seconds, double force = .7)
    {
        var wave = new Wave(seconds + .08);
        var samples = wave.Samples;
        // Each period mixes neighbouring samples a little. High notes have more periods a second, so they need less mixing.
        var blur = Math.Clamp(.2 * Math.Sqrt(300 / hertz), .05, .5);
        var period = Wave.Rate / hertz - blur;
        var length = (int)period;
        var part = period - length;
        var loss = Math.Pow(.001, 1 / (hertz * Life * Math.Pow(440 / hertz, .3)));
        var line = Burst(random, length + 1, force);
        var last = 0d;
        for (int i = 0, at = 0; i < samples.Length; i++)
        {
            var following = at + 1 == line.Length ? 0 : at + 1;
            double now = line[at], next = line[following];
            var value = next + (now - next) * part;
            line[at] = (float)(loss * ((1 - blur) * value + blur * last));
            last = value;
            at = following;
            samples[i] = (float)value;
        }

        foreach (var (pitch, q, gain) in Body) wave.Resonate(pitch, q, gain);
        return wave.Shape(Envelope.Hold(wave.Seconds, .0008, .08)).Gain(force * .5 * Math.Pow(hertz / 220, .15));
    }

    /// <summary>Returns the string's first period: the short side pulls one way, the long side the other, and the nail adds noise.</summary>
    private float[] Burst(Random random, int length, double force)
    {
        var held = Math.Max(1, (int)(Position * length));
        var turns = Wave.Noise((3 * length + 1) / (double)Wave.Rate, random);
        for (var i = 0; i < turns.Samples.Length; i++)
        {
            turns.Samples[i] = (float)(turns.Samples[i % length] * Brightness + (i % length < held ? 1d / held : -1d / (length - held)) * held * 1.5);
        }

        // Take the second period, as the filter settles during the first.
        var burst = turns.LowPass(700 + 11000 * Brightness * (.35 + .65 * force), .6).Samples[length..(2 * length)];
        var middle = burst.Average();
        var level = Math.Sqrt(burst.Average(sample => (sample - middle) * (sample - middle)));
        return Array.ConvertAll(burst, sample => (float)((sample - middle) / level * .4));
    }
}
