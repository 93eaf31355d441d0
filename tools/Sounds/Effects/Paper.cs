using Faceoff.Sounds.Synth;

namespace Faceoff.Sounds.Effects;

/// <summary>Playing cards: stiff paper on felt and against more paper.</summary>
internal static class Paper
{
    /// <summary>A card slides over felt.</summary>
    public static Wave Slide(Random random, double seconds, double hertz = 2600, double peak = .4) =>
        Wave.Noise(seconds, random).BandPass(Envelope.Glide(hertz * .75, hertz * 1.25, seconds), .8).Shape(Envelope.Swell(seconds, peak))
            .Shape(_ => random.Between(.55, 1));

    /// <summary>A card's edge snaps off the thumb.</summary>
    public static Wave Snap(Random random, double hertz = 1900)
    {
        var snap = Struck.Wood(random, random.About(hertz, .12), .004, .8).Gain(.5);
        return snap.Add(Wave.Noise(.03, random).Shape(Envelope.Strike(.0006, .0035)).BandPass(random.About(3600, .15), .7).Gain(1.3));
    }

    /// <summary>It lands flat on the felt.</summary>
    public static Wave Land(Random random) =>
        Wave.Noise(.07, random).Shape(Envelope.Strike(.001, .007)).BandPass(random.About(750, .15), .7).Gain(1.2)
            .Add(Wave.Noise(.03, random).Shape(Envelope.Strike(.001, .004)).BandPass(3000, .6), 0, .35);

    /// <summary>Cards fall upon each other, faster or slower by the end.</summary>
    public static Wave Riffle(Random random, int cards, double firstGap, double lastGap, double hertz = 2100)
    {
        var riffle = new Wave(.05);
        var at = 0d;
        for (var i = 0; i < cards; i++)
        {
            var part = i / (double)Math.Max(1, cards - 1);
            riffle.Add(Snap(random, hertz * (1 + .25 * part)), at, random.Between(.3, .6) * (.6 + .4 * Math.Sin(Math.PI * part)));
            at += random.About(Envelope.Glide(firstGap, lastGap, 1)(part), .25);
        }

        return riffle;
    }
}
