/*
 * Builds the sound of moving liquid out of many short tones that glide upwards. Bubbles scatters
 * single calls of Bubble over a stretch of time, and Pour and Splash add filtered noise for the
 * rush of the liquid.
 */
using Faceoff.Sounds.Synth;

namespace Faceoff.Sounds.Effects;

/// <summary>Water, beer and stew: every bubble sings one short rising note.</summary>
internal static class Liquid
{
    public static Wave Bubble(Random random, double hertz, double seconds = .06)
    {
        var rise = random.Between(1.1, 1.7);
        // After five half-lives about 1/32 of the tone is left, so the second shape fades it to
        // silence; a sudden end would click.
        return Wave.Tone(seconds, Envelope.Glide(hertz, hertz * rise, seconds)).Shape(Envelope.Strike(.003, seconds / 5))
            .Shape(Envelope.Hold(seconds, .002, seconds / 3));
    }

    /// <summary>Many bubbles, whose pitch may rise, as in a glass that fills.</summary>
    public static Wave Bubbles(Random random, double seconds, double each, double low, double high, double rise = 1)
    {
        var bubbles = new Wave(seconds);
        for (var i = 0; i < each * seconds; i++)
        {
            var at = random.Between(0, seconds);
            // Equal ratios are equally likely, so between 500 and 2600 the middle is about 1140,
            // not 1550. A rise of 1.8 lifts late bubbles above the upper bound, up to 4680. The
            // lower bound must be above zero.
            var hertz = low * Math.Pow(high / low, random.NextDouble()) * Math.Pow(rise, at / seconds);
            // Higher bubbles are shorter: at 3600 the root of 900 / 3600 halves the length.
            bubbles.Add(Bubble(random, hertz, random.Between(.015, .05) * Math.Sqrt(900 / hertz)), at, random.Between(.1, .5));
        }

        return bubbles;
    }

    public static Wave Pour(Random random, double seconds, double rise = 1.8) =>
        Bubbles(random, seconds, 130, 500, 2600, rise)
            .Add(Wave.Noise(seconds, random).BandPass(Envelope.Glide(1500, 1500 * rise, seconds), .8), 0, .12)
            .Shape(Envelope.Hold(seconds + .05, .06, .2));

    public static Wave Splash(Random random, double seconds = .5) =>
        Wave.Noise(seconds, random).BandPass(Envelope.Glide(1800, 700, seconds), .5).Shape(Envelope.Strike(.012, seconds / 7))
            .Add(Bubbles(random, seconds, 70, 400, 1800), .04, .5);
}
