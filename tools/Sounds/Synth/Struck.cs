/*
 * Builds struck sounds by adding decaying sine partials and a short burst of filtered noise. The
 * public methods pick a table of pitch ratios and pass it to Hit, which calls Ring once per
 * partial to write into one shared sample buffer. Drum and Chip then layer more sound on top. All
 * variation comes from the caller's Random, so the order of the draws decides the result for a
 * given seed.
 */
namespace Faceoff.Sounds.Synth;

/// <summary>Solid things that are hit: each rings in a few pitches of its own, the higher the shorter.</summary>
public static class Struck
{
    /// <summary>
    /// Ratios to the lowest pitch, in ascending order: Hit stops at the first partial that is too
    /// high and measures the lifetimes against the first entry.
    /// </summary>
    private static readonly double[] Bar = [1, 2.76, 5.4, 8.93, 13.3];
    private static readonly double[] Clay = [1, 1.58, 2.24];
    private static readonly double[] Plate = [1, 1.58, 2.24, 2.92, 3.47, 4.34, 5.61, 6.85];
    private static readonly double[] Shell = [1, 2.32, 4.25, 6.63, 9.38];
    private static readonly double[] Skin = [1, 1.59, 2.14, 2.3, 2.65, 2.92];
    private static readonly double[] Bell = [1, 1.19, 1.5, 2, 2.74, 3.76, 5.1];

    public static Wave Wood(Random random, double hertz, double halfLife = .025, double hardness = .5) =>
        Hit(random, Bar, hertz, halfLife, hardness, .02);

    public static Wave Metal(Random random, double hertz, double halfLife = .12, double hardness = .8) =>
        Hit(random, Plate, hertz, halfLife, hardness, .03);

    public static Wave Glass(Random random, double hertz, double halfLife = .1, double hardness = .6) =>
        Hit(random, Shell, hertz, halfLife, hardness, .01);

    public static Wave Drum(Random random, double hertz, double halfLife = .07, double hardness = .4) =>
        Hit(random, Skin, hertz, halfLife, hardness, .01)
            .Add(Wave.Noise(.05, random).Shape(Envelope.Strike(.0008, .006)).BandPass(hertz * 9, .6), 0, .5);

    public static Wave Chime(Random random, double hertz, double halfLife = .5, double hardness = .4) =>
        Hit(random, Bell, hertz, halfLife, hardness, .001);

    /// <summary>A clay chip against another: on its edge it clinks, flat it only clacks.</summary>
    public static Wave Chip(Random random, double hertz = 3200)
    {
        var clack = Wood(random, random.About(1150, .25), .006, .5);
        // The clack lasts .092 seconds and the clay ring only .068, so Add lengthens the ring to
        // hold it.
        return random.Next(2) == 0 ? clack : Hit(random, Clay, random.About(hertz, .25), .004, .6, .05).Gain(.8).Add(clack, 0, .6);
    }

    public static Wave Coin(Random random, double hertz = 4300) => Hit(random, Plate, random.About(hertz, .05), .07, .7, .02);

    private static Wave Hit(Random random, double[] ratios, double hertz, double halfLife, double hardness, double spread)
    {
        // Twelve half-lives bring the lowest partial down to 1/4096, so the cut at the end is
        // inaudible; long rings stop at 8 seconds.
        var wave = new Wave(Math.Min(8, .02 + halfLife * 12));
        for (var i = 0; i < ratios.Length; i++)
        {
            var pitch = hertz * ratios[i] * random.Between(1 - spread, 1 + spread);
            // The later ratios are higher still, so nothing after this one could fit. With Plate
            // at 4300 hertz, 3.47 gives about 14900 and stays, while 4.34 gives about 18700 and
            // ends the loop.
            if (pitch > 16000) break;
            var life = halfLife / Math.Pow(ratios[i] / ratios[0], .6);
            Ring(wave.Samples, pitch, life, Math.Pow(hardness, i) * random.Between(.75, 1));
        }

        var scratch = Wave.Noise(.008, random).Shape(Envelope.Strike(.0003, .0012)).BandPass(Math.Min(12000, hertz * 3), .5);
        // The ramp covers the first 18 samples or so and starts at zero, which prevents a click at
        // the onset.
        return wave.Add(scratch, 0, hardness * .8).Shape(time => Math.Min(1, time / .0004));
    }

    private static void Ring(float[] samples, double hertz, double halfLife, double level)
    {
        // The factor per sample that halves the level after halfLife seconds: .025 seconds are
        // 1102.5 samples, which gives about .99937.
        var decay = Math.Pow(.5, 1 / (halfLife * Wave.Rate));
        var turn = 2 * decay * Math.Cos(Math.Tau * hertz / Wave.Rate);
        // A decaying sine follows from its two previous values, so the loop needs no call to Sin.
        // These are the values at steps 0 and 1.
        double last = 0, now = level * decay * Math.Sin(Math.Tau * hertz / Wave.Rate);
        // Two neighbouring values are tested because a sine passes through zero on its own while
        // it still rings.
        for (var i = 0; i < samples.Length && Math.Abs(now) + Math.Abs(last) > 1e-6; i++)
        {
            samples[i] += (float)now;
            (last, now) = (now, turn * now - decay * decay * last);
        }
    }
}
