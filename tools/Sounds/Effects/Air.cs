/*
 * Makes wind, spinning and fire by filtering and shaping noise. Whoosh and Spin end with a gain of
 * 2, which callers must reckon with, while Fire has none.
 */
using Faceoff.Sounds.Synth;

namespace Faceoff.Sounds.Effects;

/// <summary>What moves through air, and air itself.</summary>
internal static class Air
{
    /// <summary>Something flies by: a band of noise that rises and falls.</summary>
    public static Wave Whoosh(Random random, double seconds, double from, double to, double peak = .5, double q = 1.2) =>
        Wave.Noise(seconds, random).BandPass(Envelope.Glide(from, to, seconds), q).Shape(Envelope.Swell(seconds, peak)).Gain(2);

    /// <summary>An object spins through the air.</summary>
    public static Wave Spin(Random random, double seconds, double turnsFrom, double turnsTo, double hertz)
    {
        var turn = 0d;
        var speed = Envelope.Glide(turnsFrom, turnsTo, seconds);
        // Adds up the turns sample by sample, so the function must run once for each, in order.
        // The stored beat then drives both pitch and volume. The cube narrows its peaks: .5
        // becomes .125.
        var beat = Wave.Of(seconds, time => Math.Pow(.5 + .5 * Math.Cos(Math.Tau * (turn += speed(time) / Wave.Rate)), 3)).Samples;
        return Wave.Noise(seconds, random).BandPass(time => hertz * (1 + .6 * beat[Wave.At(time)]), 1.6)
            .Shape(time => .1 + beat[Math.Min(beat.Length - 1, Wave.At(time))]).Shape(Envelope.Swell(seconds, .3)).Gain(2);
    }

    /// <summary>A crackling, hissing burn.</summary>
    public static Wave Fire(Random random, double seconds, double crackles)
    {
        var fire = Wave.Noise(seconds, random).BandPass(600, .4).Shape(time => .12 + .05 * Math.Sin(time * 23) + .04 * Math.Sin(time * 41));
        for (var i = 0; i < crackles * seconds; i++)
        {
            var pop = Struck.Wood(random, random.Between(1200, 4200), random.Between(.001, .005), .9);
            // The cube keeps most pops quiet, between .04 and .64. Max keeps the range from going
            // below 0 in burns under .1 seconds.
            fire.Add(pop, random.Between(0, Math.Max(0, seconds - .1)), Math.Pow(random.NextDouble(), 3) * .6 + .04);
        }

        return fire;
    }
}
