/*
 * Makes the clips of someone drinking, from noise, gliding tones, bubbles and speech. Make splits
 * the clip name into a stem, which picks the recipe, and a final digit, which picks the drinker;
 * an unknown stem gives null.
 */
using Faceoff.Sounds.Effects;
using Faceoff.Sounds.Synth;
using static Faceoff.GameCore.Sound.CommonSounds;

namespace Faceoff.Sounds.Voices;

/// <summary>A drink from the first sip to what follows. Of each pair of clips the first is a woman's, the second a man's.</summary>
internal static class Drinks
{
    private static readonly Voice Woman = new(215, 1.16, 4) { Breath = .1 };
    private static readonly Voice Man = new(105, .97, 4) { Breath = .08 };

    public static Wave? Make(string name, Random random)
    {
        // Only a final 2 means the man; any other ending gets the woman. The factor deep scales
        // the pitches, and Burp also tells the two apart by whether it is below 1.
        var (deep, voice) = name.EndsWith('2') ? (.75, Man) : (1.05, Woman);
        return name.TrimEnd('1', '2') switch
        {
            HERO_SLURP => Slurp(random, deep),
            HERO_GULP => Gulp(random, deep).Add(Gulp(random, deep * .9), .28),
            HERO_AFTER_GULP => Speech.Say(random, voice, "AA1:::+2 HH:", new(0, 1, 1.2, -6) { Breath = .25 }),
            HERO_BURP => Burp(random, deep),
            _ => null,
        };
    }

    /// <summary>
    /// The loudness flutters about 38 times a second, and the inner sine keeps that flutter from
    /// being perfectly even.
    /// </summary>
    private static Wave Slurp(Random random, double deep) =>
        Wave.Noise(.7, random).BandPass(Envelope.Glide(1100 * deep, 3200 * deep, .7), 2.5)
            .Shape(time => .5 + .5 * Math.Sin(Math.Tau * 38 * time + 2 * Math.Sin(time * 60))).Shape(Envelope.Swell(.7, .75)).Gain(2)
            .Add(Liquid.Bubbles(random, .65, 55, 700 * deep, 1900 * deep, 1.4), .03, .5);

    /// <summary>
    /// The tone rises as the throat closes, for the man from about 143 to 390 hertz.
    /// </summary>
    private static Wave Gulp(Random random, double deep) =>
        Wave.Tone(.13, Envelope.Glide(190 * deep, 520 * deep, .11)).Shape(Envelope.Swell(.13, .35))
            .Add(Liquid.Bubble(random, 480 * deep, .07), .1, .6).Add(Struck.Wood(random, 700 * deep, .006, .4), 0, .25);

    /// <summary>Slow, rough pulses through an open mouth.</summary>
    private static Wave Burp(Random random, double deep) =>
        Speech.Say(random, new(62 * deep, deep < 1 ? .94 : 1.1, 1) { Rasp = .12, Bright = 2600 }, "AH1:::+4 AO::: R:", new(0, 1, .9, -5));
}
