namespace Faceoff.Sounds.Synth;

/// <summary>An instrument that is blown or bowed. Its notes have a fundamental and overtones, and waver a little.</summary>
public sealed record Sustained
{
    public static readonly Sustained Harmonica = new()
    {
        Slope = .95,
        Attack = .035,
        Release = .07,
        Tremolo = .3,
        Vibrato = .003,
        Speed = 5.2,
        Scoop = .018,
        Slide = .006,
        Breath = .05,
        Body = [(2400, 2, .9)],
        Hand = 1.1,
    };

    public static readonly Sustained Accordion = new()
    {
        Slope = 1.1,
        Attack = .05,
        Release = .09,
        Tremolo = .08,
        Vibrato = 0,
        Speed = 4,
        Scoop = 0,
        Slide = .002,
        Breath = .02,
        Detune = .005,
        Body = [(700, 1.2, .7), (1800, 1.5, .6)],
    };

    public static readonly Sustained Fiddle = new()
    {
        Slope = 1.15,
        Attack = .07,
        Release = .1,
        Tremolo = .1,
        Vibrato = .009,
        Speed = 5.6,
        Scoop = .006,
        Slide = .009,
        Breath = .035,
        Body = [(290, 4, .8), (560, 4, .6), (1150, 3, .5), (2700, 2, .5)],
    };

    public static readonly Sustained Whistle = new()
    {
        Slope = 4.2,
        Attack = .045,
        Release = .08,
        Tremolo = .12,
        Vibrato = .008,
        Speed = 5.4,
        Scoop = .03,
        Slide = .016,
        Breath = .12,
        Body = [],
    };

    public required double Slope { get; init; }
    public required double Attack { get; init; }
    public required double Release { get; init; }
    public required double Tremolo { get; init; }
    public required double Vibrato { get; init; }

    /// <summary>The speed of vibrato and tremolo, in waves a second.</summary>
    public required double Speed { get; init; }

    /// <summary>The seconds in which a tied note slides halfway to its pitch.</summary>
    public required double Slide { get; init; }

    /// <summary>How far below its pitch an untied note begins.</summary>
    public required double Scoop { get; init; }

    public required double Breath { get; init; }

    /// <summary>The effect of a hand that opens and closes in front of the instrument.</summary>
    public double Hand { get; init; }

    public double Detune { get; init; }
    public required (double Hertz, double Q, double Gain)[] Body { get; init; }

    /// <param name="random">Makes each note a little different.</param>
    /// <param name="hertz">The pitch.</param>
    /// <param name="seconds">How long the note is held.</param>
    /// <param name="force">From 0 to 1.</param>
    /// <param name="from">The pitch from which the note slides in; 0 for an untied note.</param>
    public Wave Play(Random random, double hertz, double seconds, double force = .7, double from = 0)
    {
        var start = from > 0 ? from / hertz : 1 - Scoop;
        var slide = from > 0 ? Slide : .035;
        var speed = random.About(Speed, .06);
        var settle = random.Between(.12, .22);

        double Sway(double time) => Math.Clamp((time - settle) / .3, 0, 1) * Math.Sin(Math.Tau * speed * time);
        double Pitch(double time) => hertz * (1 + (start - 1) * Math.Pow(.5, time / slide)) * (1 + Vibrato * Sway(time));

        var note = Tones(seconds + Release, time => Pitch(time) * (1 + Detune), hertz, force);
        if (Detune > 0) note.Add(Tones(seconds + Release, time => Pitch(time) * (1 - Detune), hertz, force));
        note.Add(Wave.Noise(note.Seconds, random).BandPass(hertz * 1.02, 6), 0, Breath);
        note.Scatter();
        if (Hand > 0) note.Add(new Wave([.. note.Samples]).BandPass(time => 1150 - 550 * Math.Exp(-time / .07) + 350 * Sway(time), 1.8), 0, Hand);
        foreach (var (pitch, q, gain) in Body) note.Resonate(pitch, q, gain);
        return note.Shape(time => (1 - Tremolo * (.5 + .5 * Sway(time))) * Loudness(time, seconds)).Gain(force * (Detune > 0 ? .2 : .35));
    }

    private double Loudness(double time, double seconds)
    {
        var rise = Math.Clamp(time / Attack, 0, 1);
        var fall = Math.Clamp((seconds + Release - time) / Release, 0, 1);
        return rise * (2 - rise) * fall * fall * (.85 + .15 * Math.Exp(-time * 6));
    }

    private Wave Tones(double seconds, Func<double, double> pitch, double hertz, double force)
    {
        var count = (int)Math.Clamp(9000 / hertz, 1, 40);
        var levels = new double[count];
        for (var n = 0; n < count; n++) levels[n] = Math.Pow(n + 1, -Slope * (1.35 - .5 * force));
        var phase = 0d;
        return Wave.Of(seconds, time =>
        {
            phase += Math.Tau * pitch(time) / Wave.Rate;
            var turn = 2 * Math.Cos(phase);
            double before = 0, tone = Math.Sin(phase), sum = 0;
            foreach (var level in levels)
            {
                sum += level * tone;
                (before, tone) = (tone, turn * tone - before);
            }

            return sum;
        });
    }
}
