/*
 * Builds a card sound from its name by layering short synthesized noises. Make picks the recipe:
 * the simple ones stand in the switch, the longer ones have their own method. In a call such as
 * Add(wave, .1, .9) the second value is the start in seconds and the third the level, and Add
 * changes the wave it is called on. Random values come from the caller's generator, so one draw
 * more or fewer shifts those that follow.
 */
using Faceoff.Sounds.Synth;
using static Faceoff.GameCore.Sound.CommonSounds;

namespace Faceoff.Sounds.Effects;

/// <summary>Cards on their way over the table.</summary>
internal static class Cards
{
    /// <summary>
    /// Opposite actions mirror each other: CARDS_EXPAND widens the gaps between snaps from .022 to
    /// .034 seconds, CARDS_CONTRACT narrows them from .032 to .016, and the two zooms sweep their
    /// pitch in opposite directions. CARD_DEAL draws its landing time apart from the slide's
    /// length, so a card may land at .07 while a slide of .15 seconds still sounds. An unknown name
    /// gives null.
    /// </summary>
    public static Wave? Make(string name, Random random) => name switch
    {
        CARD_SHUFFLE => Shuffle(random),
        CARD_DEAL => Paper.Slide(random, random.Between(.08, .15), random.About(1800, .3), .3).Gain(.35)
            .Add(Paper.Land(random).Add(Struck.Wood(random, random.About(330, .25), .012, .3), 0, .4), random.Between(.07, .11), 1.5),
        CARDS_EXPAND => Paper.Riffle(random, 7, .022, .034, 1800).Add(Paper.Slide(random, .24, 2300), 0, .5),
        CARDS_CONTRACT => Paper.Riffle(random, 7, .032, .016, 2300).Add(Paper.Land(random), .19, .9),
        CARD_FLIP => Paper.Snap(random, random.About(2300, .1)).Add(Air.Whoosh(random, .09, 700, 1500), .01, .3)
            .Add(Paper.Snap(random, random.About(1200, .1)), .1, .9).Add(Struck.Wood(random, 420, .02, .5), .1, .7).Add(Paper.Land(random), .1, 1.2),
        ACTION_CARD_SELECT => Paper.Snap(random, random.About(1500, .15)).Add(Paper.Slide(random, .1, 3000, .3), .01, .5)
            .Add(Struck.Metal(random, random.About(2500, .04), .03), .012, .22),
        ACTION_CARD_DESELECT => Paper.Land(random).Add(Struck.Wood(random, 310, .018, .3), 0, .6)
            .Add(Paper.Slide(random, .14, 1000, .2), .02, .5),
        ACTION_CARD_ZOOM => Air.Whoosh(random, .26, 500, 1900, .7).Gain(.5).Add(Paper.Snap(random, 1700), .19, .8),
        ACTION_CARD_UNZOOM => Air.Whoosh(random, .26, 1800, 500, .3).Gain(.5).Add(Paper.Land(random), .2, .9),
        ACTION_CARD_ACTIVATION => Activation(random),
        CARD_FLY_OFF => Air.Whoosh(random, .42, 600, 3200, .45).Add(Paper.Riffle(random, 5, .03, .05), .02, .6),
        COMMUNITY_CARD_FLY_OFF => Paper.Riffle(random, 5, .05, .035, 1700).Gain(.7).Add(Air.Whoosh(random, .55, 500, 2600, .55), .06),
        CARD_WIGGLE => Wiggle(random),
        BEFORE_DEALING_CARD => Paper.Snap(random, random.About(1300, .1)).Gain(.7).Add(Paper.Slide(random, .1, 3200, .5), .02, .7),
        CARD_PEEK => Paper.Slide(random, .2, 1700, .7).Add(Paper.Snap(random, 1150), .17, .45),
        CARD_DRAG => Paper.Slide(random, .13, 1200, .3).Add(Paper.Slide(random, .2, 1700, .3), .11, .7),
        CARD_BURN => Air.Fire(random, 1, 34).Shape(Envelope.Swell(1.05, .25)).Add(Air.Whoosh(random, .5, 300, 900, .3), 0, .5),
        CARD_SPIN => Air.Spin(random, .8, 16, 7, 1700).Add(Paper.Land(random), .74, .7),
        _ => null,
    };

    /// <summary>The deck's halves are riffled together, then the bent cards fall flat.</summary>
    private static Wave Shuffle(Random random) =>
        Paper.Riffle(random, 26, .026, .013).Add(Paper.Riffle(random, 24, .009, .013, 2600), .62, .8).Add(Paper.Land(random), .94)
            .Add(Struck.Wood(random, 340, .02, .3), .95, .4);

    /// <summary>The card comes alive: a slap on the table under a bright open fifth.</summary>
    private static Wave Activation(Random random)
    {
        var slap = Paper.Land(random).Add(Struck.Wood(random, 240, .03, .4), 0, .9);
        var strings = new Wave(.1);
        foreach (var (hertz, at) in ((double, double)[])[(293.7, 0), (440, .03), (587.3, .06), (880, .09)])
        {
            strings.Add(Plucked.Mandolin.Play(random, hertz, 1.1), at, .6);
        }

        // The strings go in as one wave, so their last note starts at .05 + .09 = .14 seconds with
        // a level of .6 * .9 = .54. The room comes last and surrounds slap and strings alike.
        return new Room(.7).Around(slap.Add(strings, .05, .9), .2);
    }

    private static Wave Wiggle(Random random)
    {
        var wiggle = new Wave(.05);
        // A slide lasts .07 seconds and the next begins after .065, so no hole opens between them.
        for (var i = 0; i < 4; i++) wiggle.Add(Paper.Slide(random, .07, i % 2 == 0 ? 1700 : 2300), i * .065, 1 - i * .15);
        return wiggle;
    }
}
