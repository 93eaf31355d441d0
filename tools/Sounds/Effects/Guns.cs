using Faceoff.Sounds.Synth;
using static Faceoff.GameCore.Sound.CommonSounds;

namespace Faceoff.Sounds.Effects;

/// <summary>Revolvers, rifles and what belongs to them.</summary>
internal static class Guns
{
    public static Wave? Make(string name, Random random) => name switch
    {
        GUN_SPIN => Cylinder(random, 14, .035, .12).Add(Latch(random), 1.02, .8),
        GUN_COCKING => Cocking(random),
        GUN_SHOT => Shot(random, .9),
        GUN_SHELL => Shell(random),
        _ => null,
    };

    /// <summary>The crack, the thump behind it, and the street that answers.</summary>
    public static Wave Shot(Random random, double weight, bool echo = true)
    {
        var crack = Wave.Noise(.5, random).Shape(Envelope.Strike(.0004, .018)).Saturate(3);
        var body = Wave.Noise(.7, random).LowPass(900 / weight).Shape(Envelope.Strike(.001, .05 * weight)).Gain(2.4);
        var thump = Wave.Tone(.35, Envelope.Glide(170 / weight, 45, .12)).Shape(Envelope.Strike(.002, .045 * weight));
        var shot = crack.Gain(.8).Add(body).Add(thump, 0, 1.1).Saturate(1.6);
        if (!echo) return shot;
        var street = new Wave([.. shot.Samples]).LowPass(1500);
        shot.Add(street, .19, .16).Add(street, .33, .1).Add(street, .52, .05);
        return new Room(1.5, 1.9, 1800).Around(shot, .22);
    }

    public static Wave Latch(Random random) =>
        Struck.Metal(random, random.About(1900), .012).Add(Struck.Wood(random, 800, .008), .001, .5)
            .Add(Struck.Metal(random, random.About(2700), .018), .028, .7);

    public static Wave Cocking(Random random) =>
        Latch(random).Add(Wave.Noise(.07, random).BandPass(3200, 2).Shape(Envelope.Swell(.07)), .03, .25).Add(Latch(random), .13, 1.2)
            .Add(Struck.Metal(random, 1250, .03), .135, .6);

    /// <summary>The cylinder clicks round and runs down.</summary>
    public static Wave Cylinder(Random random, int clicks, double firstGap, double lastGap)
    {
        var spin = new Wave(.1);
        var at = 0d;
        for (var i = 0; i < clicks; i++)
        {
            spin.Add(Struck.Metal(random, random.About(3100 - i * 40, .02), .01), at, .35 + .25 * random.NextDouble());
            spin.Add(Struck.Wood(random, 1100, .004), at, .3);
            at += Envelope.Glide(firstGap, lastGap, 1)(i / (double)clicks);
        }

        return spin;
    }

    /// <summary>Brass on a wooden floor: it bounces closer and closer.</summary>
    private static Wave Shell(Random random)
    {
        var shell = new Wave(.1);
        double at = 0, gap = .19, level = 1;
        while (gap > .012)
        {
            shell.Add(Struck.Metal(random, random.About(4700, .03), .045), at, level);
            at += gap;
            gap *= .66;
            level *= .72;
        }

        return shell;
    }
}
