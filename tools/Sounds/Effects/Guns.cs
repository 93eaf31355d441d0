/*
 * Builds gun sounds from their names, and lends some of them to other effects: Shot bursts a
 * firework, Latch closes a till and a cell door, and Cylinder runs under a tune. A shot is made
 * dry from four layers first, and its echoes and room are added only if the caller wants them.
 */
using Faceoff.Sounds.Synth;
using static Faceoff.GameCore.Sound.CommonSounds;

namespace Faceoff.Sounds.Effects;

/// <summary>Revolvers, rifles and what belongs to them.</summary>
internal static class Guns
{
    public static Wave? Make(string name, Random random) => name switch
    {
        // The hammer is cocked half a second later.
        GUN_SPIN => Cylinder(random, 11, .022, .065).Add(Latch(random), .44, .8),
        GUN_COCKING => Cocking(random),
        GUN_SHOT => Shot(random, .9),
        GUN_SHELL => Shell(random),
        _ => null,
    };

    /// <summary>The crack, the thump behind it, and the street that answers.</summary>
    public static Wave Shot(Random random, double weight, bool echo = true)
    {
        var crack = Wave.Noise(.5, random).Shape(Envelope.Strike(.0004, .018)).Saturate(3).LowPass(7000);
        // A greater weight makes the shot darker, lower and longer. With 1.5 the filter sits at
        // 900 / 1.5 = 600, the thump starts at about 113 and the body's half-life is .075 seconds.
        // The weight must be above zero.
        var body = Wave.Noise(.7, random).LowPass(900 / weight).Shape(Envelope.Strike(.001, .05 * weight)).Gain(2.4);
        var thump = Wave.Tone(.35, Envelope.Glide(170 / weight, 45, .12)).Shape(Envelope.Strike(.002, .045 * weight));
        // What small loudspeakers leave of a shot.
        var snap = Wave.Noise(.06, random).BandPass(2500, .8).Shape(Envelope.Strike(.0004, .015)).Gain(5);
        var shot = crack.Gain(1.4).Add(snap).Add(body).Add(thump, 0, 1.1).Saturate(1.6);
        if (!echo) return shot;
        // The echo needs its own copy of the samples: the filter must not dull the dry shot, and
        // the three echoes must not pick up each other while they are added to it.
        var street = new Wave([.. shot.Samples]).LowPass(1500);
        shot.Add(street, .19, .35).Add(street, .33, .22).Add(street, .52, .13);
        return new Room(1.5, 1.9, 1800).Around(shot, .55);
    }

    public static Wave Latch(Random random) =>
        Struck.Metal(random, random.About(1900), .012).Add(Struck.Wood(random, 800, .008), .001, .5)
            .Add(Struck.Metal(random, random.About(2700), .018), .028, .7);

    /// <summary>
    /// The noise fills the time from .03 to .1 seconds, between the two latches, so that they sound
    /// like one movement.
    /// </summary>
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
            // Metal and wood share one start, so the time moves on only after both are added.
            at += Envelope.Glide(firstGap, lastGap, 1)(i / (double)clicks);
        }

        return spin;
    }

    /// <summary>Brass on a wooden floor bounces twice.</summary>
    private static Wave Shell(Random random)
    {
        var shell = new Wave(.1);
        // The second bounce follows sooner than the first, after .1 instead of .17 seconds, and
        // wood keeps half the level of the brass each time.
        foreach (var (at, level) in ((double, double)[])[(0, 1), (.17, .65), (.27, .4)])
        {
            shell.Add(Struck.Metal(random, random.About(2600, .05), .015), at, level).Add(Struck.Wood(random, 420, .012), at, .5 * level);
        }

        return shell.LowPass(7000);
    }
}
