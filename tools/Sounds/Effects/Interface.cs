/*
 * Builds the sounds of the interface and of small table events from their names. Make writes the
 * short ones out in its switch and leaves longer scenes, such as a gallop or a firework, to
 * private methods. The public methods are building blocks, and Stings uses Fist too. Most scenes
 * place strikes on a wave that grows as they are added; Clockwork must instead keep to an exact
 * length, because its sound is repeated.
 */
using Faceoff.Sounds.Synth;
using static Faceoff.GameCore.Sound.CommonSounds;

namespace Faceoff.Sounds.Effects;

/// <summary>Makes the sounds of buttons, dice and other small events: wood, leather and brass, never a beep.</summary>
internal static class Interface
{
    /// <summary>
    /// Joining and leaving mirror each other: PLAYER_JOIN has three steps at 0, .27 and .54 seconds
    /// and then the creak at .62, while PLAYER_LEAVE creaks first and its steps grow softer.
    /// CHECK_CALL_KNOCK calls Knock twice rather than repeating one wave, so the two knocks differ
    /// a little.
    /// </summary>
    public static Wave? Make(string name, Random random) => name switch
    {
        BUTTON_CLICK => Struck.Wood(random, 540, .006, .65).Add(Paper.Land(random), 0, .5)
            .Add(Struck.Wood(random, 980, .004, .6), .022, .45),
        BUTTON_CLOSE => Struck.Wood(random, 430, .007, .6).Add(Struck.Wood(random, 290, .011, .5), .05).Add(Paper.Land(random), .05, .5),
        TOGGLE_ON => Struck.Wood(random, 560, .008).Add(Struck.Metal(random, 1750, .025), .035, .55),
        TOGGLE_OFF => Struck.Metal(random, 1450, .018).Gain(.5).Add(Struck.Wood(random, 430, .012), .035),
        SCROLL => Struck.Wood(random, random.About(1500, .14), .004, .6).Add(Struck.Metal(random, random.About(2900, .08), .006), .002, .3),
        // Plays for each dice number that runs by, up to twenty times a second.
        ROLL => Struck.Wood(random, 1500, .006, .6).Add(Struck.Wood(random, 260, .01, .3), 0, .4),
        SELECT_PLAYER => Struck.Wood(random, 760, .02, .5).Add(Plucked.Banjo.Play(random, 587.3, .4), .02, .6),
        UNLOCK => Guns.Latch(random).Add(Struck.Metal(random, 900, .06), .09, .7).Add(Struck.Wood(random, 300, .04), .1, .8)
            .Add(Creak(random, .35, 300, 420), .16, .2),
        JAILED => Jail(random),
        PUNCH => Air.Whoosh(random, .13, 400, 1200, .8).Gain(.5).Add(Fist(random), .11, 1.4),
        CHECK_CALL_KNOCK => Knock(random).Add(Knock(random), .125, .85),
        SLAM_ON_HERO => Air.Whoosh(random, .16, 1800, 500, .85).Gain(.5).Add(Fist(random), .14, 1.2).Add(Paper.Land(random), .14),
        PLAYER_JOIN => Steps(random, [1, .8, .9]).Add(Creak(random, .3, 240, 330), .62, .3),
        PLAYER_LEAVE => Creak(random, .25, 330, 230).Gain(.3).Add(Steps(random, [.9, .7, .45]), .2),
        HAND_EXTENSION => Clockwork(random),
        GALLOP => Gallop(random),
        FIREWORK => Firework(random),
        _ => null,
    };

    /// <summary>Returns a knock on the table.</summary>
    public static Wave Knock(Random random) =>
        Struck.Wood(random, random.About(230, .04), .013, .55).Add(Struck.Drum(random, random.About(150), .018, .3), 0, .5)
            // Add higher tones for small loudspeakers.
            .Add(Struck.Wood(random, random.About(690, .06), .009, .5), 0, .9).Add(Slap(random, .003, 1900), 0, 1.3);

    /// <summary>
    /// The slap is added after Saturate, so it keeps its sharp start and does not change how the
    /// thud is distorted.
    /// </summary>
    public static Wave Fist(Random random) =>
        Wave.Noise(.2, random).Shape(Envelope.Strike(.001, .013)).LowPass(1600).Gain(1.6)
            .Add(Wave.Tone(.2, Envelope.Glide(180, 55, .09)).Shape(Envelope.Strike(.002, .03))).Saturate(2).Add(Slap(random, .009, 1300), 0, 3.2);

    /// <summary>Returns the noise of a hand that hits something.</summary>
    public static Wave Slap(Random random, double halfLife, double hertz) =>
        Wave.Noise(.08, random).Shape(Envelope.Strike(.0006, halfLife)).BandPass(hertz, .7);

    /// <summary>Returns the creak of old wood or a dry hinge.</summary>
    public static Wave Creak(Random random, double seconds, double from, double to)
    {
        var pitch = Envelope.Glide(from, to, seconds);
        var phase = 0d;
        var slips = Wave.Of(seconds, time =>
        {
            // The phase counts the part of a cycle that has passed, and each full cycle lets the
            // wood slip once. At a pitch of 300 this makes about 300 pulses a second, swaying by a
            // quarter and jittered by up to .3 per sample. The phase lives outside the lambda, so
            // the samples must be computed once each and in order of time.
            phase += pitch(time) * (1 + .25 * Math.Sin(time * 31)) / Wave.Rate * random.Between(.7, 1.3);
            if (phase < 1) return 0;
            // Keeps the remainder instead of starting from zero, as the pitch would otherwise come
            // out too low.
            phase -= 1;
            return random.Between(.5, 1);
        });
        // The bare pulses are only clicks; the three resonances make them ring like a board. The
        // high-pass then weakens the slip rate itself, which lies near or below 400 and would hum.
        return slips.Resonate(850, 8, 6).Resonate(1700, 9, 4).Resonate(2650, 9, 3).HighPass(400).Shape(Envelope.Swell(seconds)).Gain(2);
    }

    /// <summary>Returns the sound of the mechanical arm: a ratchet over a whirring spring. The sound repeats without a gap.</summary>
    private static Wave Clockwork(Random random)
    {
        const double seconds = 1.2;
        // The noise is .2 seconds longer than the loop, which gives Blend material to hide the
        // seam.
        var arm = Wave.Noise(seconds + .2, random).BandPass(720, 5).Blend(seconds).Gain(.5);
        // The 24 strokes lie 1.2 / 24 = .05 seconds apart, the last at 1.15, so the pause across
        // the seam is the same. The count must stay even, or two strokes of equal pitch would meet
        // there.
        for (var i = 0; i < 24; i++)
        {
            arm.Add(Struck.Metal(random, i % 2 == 0 ? 1650 : 1480, .009), i * seconds / 24, .5)
                .Add(Struck.Wood(random, 520, .008), i * seconds / 24, .35);
        }

        // The last strokes ring beyond the loop's end, so the wave has to be wrapped after all of
        // them are added.
        return arm.Wrap(seconds);
    }

    /// <summary>Returns the steps of boots with spurs on a wooden floor.</summary>
    private static Wave Steps(Random random, double[] levels)
    {
        var steps = new Wave(.1);
        for (var i = 0; i < levels.Length; i++)
        {
            // A boot makes two sounds, the heel at once and the sole .07 seconds later; the faint
            // spur below follows at .08.
            steps.Add(Struck.Wood(random, random.About(170), .025, .4).Add(Slap(random, .006, 900), 0, .8).Add(Struck.Wood(random, 400, .012), .07, .8), i * .27, levels[i]);
            steps.Add(Struck.Metal(random, random.About(5200), .05), i * .27 + .08, .1 * levels[i]);
        }

        return steps;
    }

    /// <summary>Returns hoofbeats on hard earth, in groups of three.</summary>
    private static Wave Gallop(Random random)
    {
        var gallop = new Wave(.1);
        for (var i = 0; i < 15; i++)
        {
            var hoof = Struck.Drum(random, random.About(i % 3 == 2 ? 120 : 165), .02, .5)
                .Add(Struck.Wood(random, random.About(620, .1), .009), 0, 1.1)
                .Add(Wave.Noise(.09, random).Shape(Envelope.Strike(.004, .016)).BandPass(1300, .6), .004, 1.1);
            // The integer division picks the group and the remainder the hoof: stroke 7 is in
            // group 2 at place 1, so it falls at 2 * .38 + .095 = .855 seconds. The third hoof of
            // a group is lower and louder, and a rest of .19 seconds follows it.
            gallop.Add(hoof, i / 3 * .38 + i % 3 * .095 + random.Between(0, .008), i % 3 == 2 ? 1 : .7);
        }

        // The swell is longer than the sound by .2 seconds, so the last hoofs grow softer but are
        // not faded to nothing. The length must be read after the loop, when the wave has its full
        // size.
        return gallop.Shape(Envelope.Swell(gallop.Seconds + .2, .5));
    }

    /// <summary>Returns the sound of a cell door that rolls and falls into the lock, with an echo.</summary>
    private static Wave Jail(Random random)
    {
        // The creak lasts .35 seconds and the crash comes at .36, so the door stops as it hits;
        // the lock snaps at .62.
        var door = Creak(random, .35, 90, 160).Gain(.5).Add(Struck.Metal(random, 190, .35, .85), .36)
            .Add(Struck.Metal(random, 310, .25, .8), .365, .7)
            .Add(Fist(random), .36, .7).Add(Guns.Latch(random), .62, .6);
        return new Room(1.3, 1.4, 3000).Around(door, .25);
    }

    private static Wave Firework(Random random)
    {
        // Drawn once and used for the whistle, the rush of air, the bang and the sparks, which
        // must agree on when the rocket bursts.
        var rise = random.Between(.45, .7);
        var rocket = Wave.Tone(rise, Envelope.Glide(900, random.Between(2200, 3000), rise)).Shape(Envelope.Swell(rise, .3)).Gain(.16)
            .Add(Air.Whoosh(random, rise, 1200, 3800, .4), 0, .3);
        // Asks for the shot without echo, because the room at the end surrounds the whole
        // firework.
        rocket.Add(Guns.Shot(random, 1.5, false).LowPass(2600), rise, .9);
        for (var i = 0; i < 120; i++)
        {
            var spark = Wave.Noise(.02, random).Shape(Envelope.Strike(.0003, .002)).BandPass(random.Between(2000, 5000), 1.5);
            // The product of two random numbers leans towards zero and averages .25, so the sparks
            // crowd soon after the burst, on average 1.1 * .25 = .275 seconds after the first
            // possible moment, and then thin out.
            rocket.Add(spark, rise + .15 + 1.1 * random.NextDouble() * random.NextDouble(), .5 * random.NextDouble());
        }

        return new Room(1.4, 1.9, 2400).Around(rocket, .2);
    }
}
