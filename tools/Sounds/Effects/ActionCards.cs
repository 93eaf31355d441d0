/*
 * Builds the sounds of the action cards by laying short synthetic waves over each other. Make
 * picks the recipe by the clip's name: many stand in its switch, and longer ones have methods of
 * their own below. The recipes take knocks, whooshes and shots from the neighbouring classes and
 * join them with Add, which changes the wave it is called on and takes a time in seconds and a
 * gain. Some then pass through the shared room Desert. One Random runs through the whole recipe,
 * so a call that is added or moved changes what the later ones draw.
 */
using Faceoff.GameCore.Cards;
using Faceoff.Sounds.Synth;
using Faceoff.Sounds.Voices;

namespace Faceoff.Sounds.Effects;

/// <summary>The sounds of the action cards' effects.</summary>
internal static class ActionCards
{
    private static readonly Room Desert = new(1.6, 1.8, 2600);
    private static readonly Voice Masked = new(88, .95) { Rasp = .03, Bright = 2300, Scarf = 2600 };

    /// <summary>
    /// Returns null for a name without a recipe. Clips asks first with the full name, then without
    /// the digits at its end, and throws if both give null. So the three reveals are found by their
    /// digit, while other numbered clips can share one recipe.
    /// </summary>
    public static Wave? Make(string name, Random random) => name switch
    {
        BeanStewSounds.BOILING_POT => Stew(random),
        BeanStewSounds.LADLE_CLING => Struck.Metal(random, 820, .18, .75).Add(Struck.Metal(random, 1130, .12), .16, .6)
            .Add(Liquid.Bubbles(random, .3, 40, 300, 900), .02, .5),
        DreamCatcherSounds.CHOOSE_CARD => Desert.Around(Stings.Strings(random, Plucked.Nylon, [69, 76, 81], .09, 1.2).Add(Feather(random)), .3),
        DreamCatcherSounds.CHANT => Desert.Around(Flute(random), .35),
        ExplosiveBarrelSounds.EXPLODE => Explosion(random),
        ExplosiveBarrelSounds.FUSE => Air.Fire(random, 2.3, 60).HighPass(900).Add(Wave.Noise(2.3, random).BandPass(5200, .8), 0, .3)
            .Blend(2),
        TomahawkSounds.TOMAHAWK_SPIN => Air.Spin(random, .7, 9, 12, 900),
        TomahawkSounds.TOMAHAWK_HIT => Struck.Wood(random, 175, .035, .6).Add(Interface.Fist(random), 0, 1.2)
            .Add(Struck.Metal(random, 1350, .07), .002, .6).Add(Twang(random, 95), .015, .7),
        TomahawkSounds.TOMAHAWK_FALL => Struck.Metal(random, 640, .1).Add(Struck.Wood(random, 210, .03), .004, .9)
            .Add(Struck.Metal(random, 900, .05), .17, .5).Add(Struck.Wood(random, 260, .02), .17, .6),
        TomahawkSounds.CARD_FALL => Paper.Riffle(random, 4, .07, .11, 1500).Add(Paper.Land(random), .12)
            .Add(Paper.Land(random), .27, .8).Add(Paper.Land(random), .4, .6),
        HopJuiceSounds.BEER_IN => Glasses(random, 3).Add(Liquid.Pour(random, .7), .1, .5),
        HopJuiceSounds.BEER_OUT => Struck.Glass(random, 950, .06).Add(Struck.Wood(random, 250, .03), .004, .9)
            .Add(Air.Whoosh(random, .3, 900, 400), .1, .3),
        GatlingGunSounds.GATLING_START => Crank(random, .11, .03, 18),
        GatlingGunSounds.GATLING_SHOOT => Gatling(random),
        GatlingGunSounds.GATLING_FINISH => Crank(random, .03, .17, 16).Add(Air.Whoosh(random, .9, 2600, 900, .15), .3, .25),
        NailedDownSounds.HAMMER => Nail(random),
        RainOfArrowsSounds.ARROWS => Volley(random),
        BearTrapSounds.TRAP_CLOSE => Struck.Metal(random, 430, .05, .85).Add(Struck.Metal(random, 610, .05, .85), .003)
            .Add(Struck.Metal(random, 2100, .05, .85)).Add(Interface.Fist(random), 0, .6).Add(Twang(random, 140), .02, .5),
        BearTrapSounds.TRAP_OPEN => Interface.Creak(random, .45, 130, 260).Gain(.7).Add(Twang(random, 120), .12, .3)
            .Add(Guns.Latch(random), .46, 1.1),
        BandanaSounds.GUN_HANDLING => Paper.Slide(random, .16, 1000).Gain(.6).Add(Guns.Latch(random), .1)
            .Add(Guns.Cylinder(random, 6, .03, .05), .2, .6),
        SpecialDeliverySounds.PARCEL_IN => Air.Whoosh(random, .3, 500, 1300, .8).Gain(.5).Add(Struck.Wood(random, 190, .035, .35), .28).Add(Interface.Slap(random, .008, 1100), .28, 1.5)
            .Add(Paper.Slide(random, .2, 1500), .3, .5),
        SpecialDeliverySounds.PARCEL_SPIN => Air.Spin(random, .95, 4, 17, 1100).Add(Paper.Slide(random, .5, 1800), .1, .3),
        SpecialDeliverySounds.PARCEL_POP => Cork(random).Add(Paper.Riffle(random, 5, .015, .03), .015, .7),
        SpecialDeliverySounds.PARCEL_MAGIC => Desert.Around(Sparkle(random, 14), .3),
        FortuneTellerSounds.INTRO => Desert.Around(Orb(random, true), .35),
        FortuneTellerSounds.OUTRO => Desert.Around(Orb(random, false), .35),
        FortuneTellerSounds.REVEAL + "0" => Desert.Around(Reveal(random, [64, 71, 76]), .3),
        FortuneTellerSounds.REVEAL + "1" => Desert.Around(Reveal(random, [67, 71, 79]), .3),
        FortuneTellerSounds.REVEAL + "2" => Desert.Around(Reveal(random, [64, 69, 78]), .3),
        NewSheriffInTownSounds.BADGE_HIT_ONE => Struck.Metal(random, 1900, .17, .8).Add(Air.Whoosh(random, .2, 700, 1900), 0, .25),
        NewSheriffInTownSounds.BADGE_FALL => Struck.Metal(random, 1500, .11).Add(Struck.Wood(random, 240, .03), 0, .9)
            .Add(Struck.Metal(random, 1560, .07), .12, .4).Add(Struck.Metal(random, 1600, .05), .2, .2),
        TellSounds.PEEKING => Peeking(random),
        WinchesterSounds.RIFLE_SHOT => Guns.Shot(random, 1.25).Add(Guns.Cocking(random), .75, .35),
        PokerFaceSounds.LAUGH => Desert.Around(Speech.Say(random, Masked, "M HH AA1:+4 HH AA1:+3 HH AA1:+1 HH AA:-1 HH AA::-3"), .25),
        _ => null,
    };

    /// <summary>
    /// The pot is one of the loops in Clips, so its end must lead into its beginning. The layers
    /// last 4 seconds, which leaves .4 beyond the circle of 3.6 for Wrap.
    /// </summary>
    private static Wave Stew(Random random) =>
        Liquid.Bubbles(random, 4, 26, 130, 520).Add(Liquid.Bubbles(random, 4, 12, 500, 1100), 0, .4)
            .Add(Wave.Noise(4, random).LowPass(300), 0, .25).Wrap(3.6);

    /// <summary>
    /// Whoosh has already doubled its volume, so this gain leaves .8 of the shaped noise.
    /// </summary>
    private static Wave Feather(Random random) => Air.Whoosh(random, .8, 2200, 4200, .3, .8).Gain(.4);

    /// <summary>A wooden flute over a slow drum and a rattle.</summary>
    private static Wave Flute(Random random)
    {
        var song = new Wave(.1);
        double from = 0;
        // Key, start and length of each note. Each starts just when the one before ends, as .75 +
        // .7 = 1.45, so a changed length must move all later starts.
        foreach (var (key, at, seconds) in ((int, double, double)[])[(69, 0, .5), (72, .5, .25), (74, .75, .7), (72, 1.45, .2), (69, 1.65, .9)])
        {
            var wood = Sustained.Whistle with { Slope = 2.4, Breath = .25, Vibrato = .012 };
            song.Add(wood.Play(random, Pitch.Hertz(key), seconds, .7, from), at);
            // The next note gets this pitch to start from. The first gets 0, as nothing comes
            // before it.
            from = Pitch.Hertz(key);
        }

        // The drum beats every half second, strong and weak in turn, and the rattle answers a
        // quarter later. The last rattle comes at 2.25, before the tune ends at 2.55.
        for (var i = 0; i < 5; i++)
        {
            song.Add(Struck.Drum(random, 82, .11, .3), i * .5, i % 2 == 0 ? .7 : .4);
            song.Add(Wave.Noise(.12, random).HighPass(4500).Shape(Envelope.Swell(.12, .3)), i * .5 + .25, .16);
        }

        return song;
    }

    private static Wave Explosion(Random random)
    {
        // The shot is the crack. The low noise and the falling tone below give it weight.
        var blast = Guns.Shot(random, 2.6, false);
        blast.Add(Wave.Noise(2, random).LowPass(420).Shape(Envelope.Strike(.01, .22)).Gain(2.5))
            .Add(Wave.Tone(.9, Envelope.Glide(95, 28, .6)).Shape(Envelope.Strike(.004, .16)), 0, 1.3);
        blast.Add(Interface.Slap(random, .03, 900), 0, 4);
        for (var i = 0; i < 78; i++)
        {
            var splinter = Struck.Wood(random, random.Between(240, 1100), .018, .6).LowPass(3000);
            // The product of two random numbers is mostly small, so the splinters crowd behind the
            // blast and thin out: they start between .18 and 1.48 seconds, on average at about .5.
            blast.Add(splinter, .18 + 1.3 * random.NextDouble() * random.NextDouble(), .25 * random.NextDouble());
        }

        return Desert.Around(blast.Saturate(1.3), .25);
    }

    /// <summary>Steel that stays in the wood and trembles.</summary>
    private static Wave Twang(Random random, double hertz) =>
        Plucked.Bass.Play(random, hertz, .5, 1).Shape(time => .6 + .4 * Math.Sin(Math.Tau * 27 * time));

    /// <summary>
    /// The first glass always sounds at 0. Each later one draws its own spacing, so the third comes
    /// between .08 and .18 seconds, not at an even beat.
    /// </summary>
    private static Wave Glasses(Random random, int glasses)
    {
        var clink = new Wave(.1);
        for (var i = 0; i < glasses; i++) clink.Add(Struck.Glass(random, random.Between(1500, 2400), .07), i * random.Between(.04, .09), .7);
        return clink;
    }

    /// <summary>
    /// The gaps between the clicks glide from the first to the last: .11 to .03 makes the gun speed
    /// up, .03 to .17 makes it run down.
    /// </summary>
    private static Wave Crank(Random random, double firstGap, double lastGap, int turns)
    {
        var crank = new Wave(.1);
        var at = 0d;
        for (var i = 0; i < turns; i++)
        {
            crank.Add(Struck.Metal(random, random.About(780), .025), at, .7).Add(Struck.Wood(random, 330, .012), at, .5);
            // Without the cast, the division would give 0 on each turn and the speed would never
            // change.
            at += Envelope.Glide(firstGap, lastGap, 1)(i / (double)turns);
        }

        return crank;
    }

    /// <summary>Ten rounds a second, in a circle.</summary>
    private static Wave Gatling(Random random)
    {
        const double seconds = 1.2;
        var gun = new Wave(seconds);
        // The rounds start .1 seconds apart, the last at 1.1. What sounds beyond 1.2 is left to
        // Wrap, as this clip repeats too.
        for (var i = 0; i < 12; i++)
        {
            var round = Guns.Shot(random, random.Between(.75, .95), false).Shape(Envelope.Strike(.0002, .05));
            gun.Add(round, i * seconds / 12, random.Between(.8, 1)).Add(Struck.Metal(random, 900, .02), i * seconds / 12 + .05, .4);
        }

        return gun.Wrap(seconds);
    }

    /// <summary>Three blows, each a little higher as the nail goes in.</summary>
    private static Wave Nail(Random random)
    {
        var nail = new Wave(.1);
        for (var i = 0; i < 3; i++)
        {
            // The metal rises from 1250 to 1420 and 1590 hertz, the wood from 215 to 230 and 245.
            var blow = Struck.Metal(random, 1250 + i * 170, .035).Add(Struck.Wood(random, 215 + i * 15, .04, .5), 0, 1.2)
                .Add(Interface.Fist(random), 0, .3);
            nail.Add(blow, i * .24, .8 + i * .1);
        }

        return nail;
    }

    private static Wave Volley(Random random)
    {
        var arrows = new Wave(.1);
        for (var i = 0; i < 11; i++)
        {
            // The random part is smaller than the step of .09, so the arrows leave in order, .03
            // to .15 seconds apart.
            var at = i * .09 + random.Between(0, .06);
            var flight = random.Between(.28, .4);
            arrows.Add(Air.Whoosh(random, flight, 2900, 1500, .75, 4), at, .45);
            var hit = Struck.Wood(random, random.Between(260, 420), .025, .6).Add(Twang(random, random.Between(150, 230)), .004, .35);
            // The hit comes shortly before the whoosh has died away: a flight of .3 seconds hits
            // after .276. As flights differ in length, a later arrow may hit first.
            arrows.Add(hit, at + flight * .92, .7);
        }

        return arrows;
    }

    /// <summary>
    /// The quick rise in pitch makes the pop, and the short noise adds the burst of air.
    /// </summary>
    private static Wave Cork(Random random) =>
        Wave.Tone(.07, Envelope.Glide(420, 1150, .04)).Shape(Envelope.Strike(.002, .012))
            .Add(Wave.Noise(.05, random).Shape(Envelope.Strike(.001, .006)).BandPass(1400, .7), 0, .8);

    private static Wave Sparkle(Random random, int stars)
    {
        var sparkle = new Wave(.1);
        // Five tones of each octave, without half steps between them, so any random choice sounds
        // well together.
        int[] scale = [84, 86, 88, 91, 93, 96, 98, 100];
        for (var i = 0; i < stars; i++)
        {
            var star = Struck.Glass(random, Pitch.Hertz(scale[random.Next(scale.Length)]), .12, .3);
            // The stars start .025 to .085 seconds apart, so 14 of them are spread over about .7
            // seconds.
            sparkle.Add(star, i * .055 + random.Between(0, .03), random.Between(.2, .6));
        }

        return sparkle;
    }

    /// <summary>The crystal ball comes up out of a low hum, or sinks back into it.</summary>
    private static Wave Orb(Random random, bool comes)
    {
        var seconds = comes ? 1.6 : 1.1;
        var orb = new Wave(seconds);
        foreach (var key in (int[])[52, 59, 64, 67, 75])
        {
            var hertz = Pitch.Hertz(key);
            // When the ball comes, each tone climbs from 6% below its pitch. When it goes, the
            // tone sinks to 11% below.
            orb.Add(Wave.Tone(seconds, Envelope.Glide(comes ? hertz * .94 : hertz, comes ? hertz : hertz * .89, seconds)), 0, .3);
        }

        // The swell shapes only the hum, as the sparkle is added after it: at .7 seconds when the
        // ball comes, at once when it goes.
        return orb.Shape(Envelope.Swell(seconds, comes ? .7 : .2)).Add(Sparkle(random, comes ? 10 : 5), comes ? .7 : 0, .35);
    }

    /// <summary>
    /// The glass rings an octave above the last key, at 88 for [64, 71, 76], so the keys must not
    /// be empty.
    /// </summary>
    private static Wave Reveal(Random random, int[] keys) =>
        Stings.Strings(random, Plucked.Nylon, keys, .11, 1).Add(Struck.Glass(random, Pitch.Hertz(keys[^1] + 12), .25, .3), .25, .4)
            .Add(Paper.Slide(random, .2), 0, .4);

    /// <summary>On tiptoe behind somebody's chair.</summary>
    private static Wave Peeking(Random random)
    {
        var tiptoe = new Wave(.1);
        int[] keys = [52, 55, 58, 61];
        // Each step is played for .14 seconds but the next follows after .19, which leaves the
        // tiptoe its pauses.
        for (var i = 0; i < keys.Length; i++) tiptoe.Add(Plucked.Bass.Play(random, Pitch.Hertz(keys[i]), .14, .8), i * .19);
        // The creak waits for the last step, which ends at .71. The whistle then slides up from
        // key 70 to 76.
        return tiptoe.Add(Interface.Creak(random, .3, 260, 330), .72, .3)
            .Add(Sustained.Whistle.Play(random, Pitch.Hertz(76), .25, .4, Pitch.Hertz(70)), .85, .3);
    }
}
