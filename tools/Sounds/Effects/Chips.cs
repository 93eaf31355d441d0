/*
 * Builds the sounds of chips, coins and a till from their names. Make layers piles, runs of coins
 * and soft thuds, while Pile and Coins place single strikes one after another on a wave that
 * starts short and grows. The direction of the pitch tells gain from loss: a step of 1.12 against
 * .89 for Pile, and reversed pitch lists for Coins.
 */
using Faceoff.Sounds.Synth;
using static Faceoff.GameCore.Sound.CommonSounds;

namespace Faceoff.Sounds.Effects;

/// <summary>Chips, gold and cash.</summary>
internal static class Chips
{
    public static Wave? Make(string name, Random random) => name switch
    {
        CHIPS_THROWN => Pile(random, 4, .05, .025).Add(Felt(random), 0, .7).Add(Pile(random, 3, .03, .05), .16, .45),
        CHIPS_INCREASE => Pile(random, 3, .045, .045, 1.12),
        CHIPS_DECREASE => Pile(random, 3, .045, .045, .89),
        GOLD_INCREASE => Coins(random, [4100, 4900, 6200], .055),
        GOLD_DECREASE => Coins(random, [6200, 4900, 4100], .055),
        CHIPS_POT_ADD => Pile(random, 9, .05, .02).Add(Felt(random), .02, .5).Add(Pile(random, 4, .02, .05), .25, .5),
        CHIPS_POT_COLLAPSE => Pile(random, 10, .02, .05, .985).Add(Felt(random), 0, .8).Add(Felt(random), .12, .5),
        CHIPS_CALL => Struck.Chip(random).Add(Felt(random), .002, .6).Add(Struck.Chip(random, 3500), random.Between(.05, .08), .7),
        CHIPS_COLLECT => Paper.Slide(random, .36, 1300, .4).Gain(.55).Add(Pile(random, 14, .022, .038), .03),
        GOT_CASH => Paper.Riffle(random, 9, .035, .024, 1500).Add(Coins(random, [3900, 5200], .09), .3, .5),
        SUCCESSFUL_PURCHASE => Till(random),
        BAG_DROP => Sack(random).Add(Coins(random, [3900, 5100, 4400, 5800], .024), .012, .4),
        BAG_PICKUP => Paper.Slide(random, .2, 900, .5).Gain(.8).Add(Coins(random, [4700, 3900, 5600, 4300], .035), .04, .5),
        _ => null,
    };

    /// <summary>Chips fall upon chips, each a shade higher or lower than the last.</summary>
    public static Wave Pile(Random random, int chips, double firstGap, double lastGap, double step = 1.01)
    {
        var pile = new Wave(.05);
        // Starts half the pile's steps away from 3100, so the pitches spread around that value for
        // any step. Three chips with a step of 1.12 start at 3100 / 1.12^1.5 = 2615 and go on to
        // 2929 and 3281; with .89 they fall from 3692 to 3286 and 2925.
        double at = 0, hertz = 3100 / Math.Pow(step, chips / 2d);
        for (var i = 0; i < chips; i++)
        {
            pile.Add(Struck.Chip(random, hertz), at, random.Between(.5, 1));
            // The gap moves from firstGap towards lastGap without reaching it: four chips read the
            // glide at 0, .25, .5 and .75, and the last of these gaps separates nothing.
            at += random.About(Envelope.Glide(firstGap, lastGap, 1)(i / (double)chips), .35);
            hertz *= step;
        }

        return pile;
    }

    public static Wave Coins(Random random, double[] pitches, double gap)
    {
        var coins = new Wave(.05);
        // The time comes from the index, so one coin's stray does not delay the next, unlike in
        // Pile, where the strays add up.
        for (var i = 0; i < pitches.Length; i++) coins.Add(Struck.Coin(random, pitches[i]), random.About(i * gap, .1), random.Between(.7, 1));
        return coins;
    }

    public static Wave Felt(Random random) => Wave.Noise(.12, random).Shape(Envelope.Strike(.002, .014)).BandPass(380, .6).Gain(1.6);

    public static Wave Sack(Random random) =>
        Wave.Noise(.3, random).Shape(Envelope.Strike(.004, .03)).LowPass(650).Gain(1.8)
            .Add(Wave.Tone(.2, Envelope.Glide(130, 60, .1)).Shape(Envelope.Strike(.003, .03)), 0, .8);

    /// <summary>The drawer of the till, and its bell.</summary>
    private static Wave Till(Random random) =>
        Guns.Latch(random).Add(Struck.Wood(random, 420, .03), .06, .8).Add(Struck.Chime(random, 2093, .3, .5), .1, .55)
            .Add(Struck.Chime(random, 2637, .3, .5), .2, .45).Add(Coins(random, [3900, 5200, 4500], .04), .24, .4);
}
