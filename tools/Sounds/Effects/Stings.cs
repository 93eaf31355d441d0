/*
 * Builds short tunes and signals from their names. Make hands lists of keys to helpers such as
 * Strings, Sad and Chord, which turn each key into a pitch and place the notes on one growing
 * wave. Most tunes then pass through Heard for the fade and the shared Saloon room, and the
 * results of a faceoff go on to AfterRoll, which puts a drum roll before them. Ticking and Shimmer
 * skip Heard, since a fade would spoil a sound that repeats.
 */
using Faceoff.Sounds.Synth;
using static Faceoff.GameCore.Sound.CommonSounds;

namespace Faceoff.Sounds.Effects;

/// <summary>Makes the tunes for special moments: a few notes on the saloon's instruments.</summary>
internal static class Stings
{
    private static readonly Room Saloon = new(1.1, 1.1, 3500);

    /// <summary>
    /// The names for a faceoff's result carry the number of hands as their last character, so '3' -
    /// '0' gives 3. This reads one digit only, and a name without a digit at its end would give a
    /// senseless number. The key lists count half tones, with 12 to the octave.
    /// </summary>
    public static Wave? Make(string name, Random random) => name switch
    {
        // Good results climb the chord of G major, bad results slide down in G minor.
        WON_ROLL => Heard(Banjo(random, [67, 71, 74, 79], .075).Add(Chord(random, [67, 74, 79]), .3, .7)),
        LOST_ROLL => Heard(Sad(random, [65, 62], .2)),
        XP_INCREMENT => Plucked.Mandolin.Play(random, Pitch.Hertz(86), .25).Add(Struck.Glass(random, 3520, .03), 0, .12),
        XP_BUBBLE => Liquid.Bubble(random, 620, .09).Add(Liquid.Bubble(random, 930, .08), .05, .8)
            .Add(Plucked.Mandolin.Play(random, Pitch.Hertz(91), .3), .06, .3),
        LEVEL_UP => Heard(LevelUp(random)),
        FACEOFF => Heard(Standoff(random)),
        _ when name.StartsWith(WON_FACEOFF, StringComparison.Ordinal) => AfterRoll(Heard(WonFaceoff(random)), name[^1] - '0'),
        _ when name.StartsWith(LOST_FACEOFF, StringComparison.Ordinal) => AfterRoll(Heard(Sad(random, [67, 65, 63, 58], .24)), name[^1] - '0'),
        MY_TURN + "1" => Nudge(random, [62, 69, 74]),
        MY_TURN + "2" => Nudge(random, [62, 67, 74]),
        MY_TURN + "3" => Nudge(random, [66, 69, 74]),
        ALMOST_TIME_UP => Ticking(random),
        TIME_UP => Heard(Struck.Chime(random, 1245, .35, .6).Add(Struck.Chime(random, 1245, .35, .6), .16).Add(Interface.Fist(random), 0, .4)),
        ALL_IN => Heard(AllIn(random)),
        BUSTED => Heard(Sad(random, [62, 61, 60, 55], .3).Add(Interface.Fist(random), 1.2, .5)),
        HERO_ABILITY_START => Heard(Air.Whoosh(random, .5, 250, 1800, .8).Gain(.5).Add(Strings(random, Plucked.Guitar, [52, 59, 64, 68], .05, 1.3), .4)),
        HERO_ABILITY_MID => Heard(Strings(random, Plucked.Mandolin, [76, 80, 83, 88], .05, .8).Add(Struck.Drum(random, 120, .05), 0, .4)),
        HERO_ABILITY_FINISH => Heard(Strings(random, Plucked.Guitar, [69, 64, 61, 57, 45], .06, 1.5).Add(Struck.Drum(random, 110, .06), .24, .5)),
        HERO_POWER_CHARGE => Charge(random),
        HERO_POWER_ACTIVE => Shimmer(random),
        _ => null,
    };

    /// <summary>Adds the saloon's echo to the tune, and fades the tune out early.</summary>
    private static Wave Heard(Wave tune)
    {
        var seconds = tune.Seconds;
        // The tune keeps its full level for 55 percent of its length: one of 2 seconds starts to
        // fade at 1.1, is at half at 1.55 and silent at 2. The room comes after the fade, so its
        // echo is not faded along with the notes.
        return Saloon.Around(tune.Shape(time => Math.Clamp((seconds - time) / (.45 * seconds), 0, 1)), .22);
    }

    /// <summary>
    /// Returns a drum roll that lasts while the players' cards are turned over, then the tune for the result. The drum roll is the same for a win and
    /// a loss.
    /// </summary>
    private static Wave AfterRoll(Wave verdict, int hands)
    {
        var seconds = FaceoffRollTime(hands);
        // Takes its own generator, named only after the number of hands. The caller's generator
        // would give a win and a loss different rolls, and players could hear the result too
        // early.
        var random = Chance.Of("roll" + hands);
        var roll = new Wave(seconds);
        // The strokes quicken from .075 to .045 seconds apart, with .06 at the middle, each gap
        // straying a little.
        for (double at = 0; at < seconds; at += random.About(double.Lerp(.075, .045, at / seconds), .12))
        {
            // The square holds the swell back: halfway the level is .45 + .55 * .25 = .59, and it
            // nears 1 only at the end.
            var swell = .45 + .55 * Math.Pow(at / seconds, 2);
            roll.Add(Struck.Drum(random, random.About(105, .03), .045, .5).LowPass(900), at, swell);
            roll.Add(Wave.Noise(.05, random).Shape(Envelope.Strike(.001, .008)).BandPass(1500, .6), at, .5 * swell);
        }

        // Roll and verdict are finished apart and joined afterwards, so nothing in the verdict can
        // alter the roll. The verdict starts exactly when the roll time is over.
        return Finish.Short(roll).Gain(.6).Add(Finish.Short(verdict), seconds);
    }

    /// <summary>Returns a few guitar notes that tell players of their turn.</summary>
    private static Wave Nudge(Random random, int[] keys)
    {
        var nudge = Strings(random, Plucked.Guitar, keys, .06, .5);
        // Fades the notes out by .55 seconds and uses a room of its own in place of the saloon's,
        // which keeps this frequent signal short.
        return new Room(.2, .4, 3500).Around(nudge.Shape(Envelope.Hold(.55, .001, .35)), .2);
    }

    public static Wave Strings(Random random, Plucked strings, int[] keys, double gap, double seconds)
    {
        var played = new Wave(.1);
        // Each later note is shorter by half a gap, so the notes end closer together than they
        // begin. With a gap of .06 and 1.5 seconds, the fifth starts at .24, lasts 1.38 and ends
        // at 1.62. The length must exceed half the total of the gaps.
        for (var i = 0; i < keys.Length; i++) played.Add(strings.Play(random, Pitch.Hertz(keys[i]), seconds - i * gap / 2, .75), i * gap);
        return played;
    }

    private static Wave Banjo(Random random, int[] keys, double gap) => Strings(random, Plucked.Banjo, keys, gap, .6);

    /// <summary>
    /// The gap of .016 seconds is so small that the notes are heard as one strummed chord.
    /// </summary>
    private static Wave Chord(Random random, int[] keys) => Strings(random, Plucked.Guitar, keys, .016, 1.1);

    /// <summary>Returns a sad harmonica tune that slides from note to note.</summary>
    private static Wave Sad(Random random, int[] keys, double each)
    {
        // The with expression makes a copy, so the shared harmonica keeps its own slide.
        var bent = Sustained.Harmonica with { Slide = .035 };
        var line = new Wave(.1);
        for (var i = 0; i < keys.Length; i++)
        {
            // The last note is softer and three times as long. In BUSTED it starts at .9 and ends
            // at 1.8 seconds, so the fist at 1.2 falls into it.
            var last = i == keys.Length - 1;
            // The first note has no earlier pitch to slide from and passes 0.
            var from = i == 0 ? 0 : Pitch.Hertz(keys[i - 1]);
            line.Add(bent.Play(random, Pitch.Hertz(keys[i]), last ? each * 3 : each, last ? .6 : .75, from), i * each);
        }

        return line;
    }

    private static Wave LevelUp(Random random)
    {
        // The banjo's fifth note starts at .34 seconds, and the chord follows at .44 together with
        // the drum.
        var tune = Banjo(random, [62, 66, 69, 74, 78], .085).Add(Chord(random, [50, 57, 62, 66, 74]), .44, .9);
        foreach (var key in (int[])[74, 78, 81]) tune.Add(Sustained.Harmonica.Play(random, Pitch.Hertz(key), .9, .55), .46, .35);
        return tune.Add(Struck.Drum(random, 110, .06), .44, .4).Add(Guns.Cylinder(random, 8, .03, .06), .1, .2);
    }

    /// <summary>Returns the tune for the start of a faceoff: one bell, one low string, and a whistle.</summary>
    private static Wave Standoff(Random random)
    {
        var street = Struck.Chime(random, 392, .3, .6).Gain(.2).Add(Plucked.Guitar.Play(random, Pitch.Hertz(40), 2.2, .9), .05, .9)
            .Add(Struck.Drum(random, 82, .07), .05, .35);
        double from = 0;
        // Each whistled note starts where the one before ends, as .5 + .3 = .8, so the slides
        // connect. The order of the list matters, because each pitch is carried over to the next
        // note.
        foreach (var (key, at, seconds) in ((int, double, double)[])[(76, .5, .3), (79, .8, .15), (77, .95, .15), (71, 1.1, .9)])
        {
            street.Add(Sustained.Whistle.Play(random, Pitch.Hertz(key), seconds, .8, from), at, .9);
            from = Pitch.Hertz(key);
        }

        return street;
    }

    private static Wave WonFaceoff(Random random)
    {
        var tune = new Wave(.1);
        foreach (var (key, at) in ((int, double)[])[(67, 0), (71, .1), (74, .2), (79, .3), (78, .42), (79, .52)])
        {
            // Doubles each note of the run an octave higher, as 12 half tones make an octave.
            tune.Add(Piano.HonkyTonk.Play(random, Pitch.Hertz(key), .3, .8), at)
                .Add(Piano.HonkyTonk.Play(random, Pitch.Hertz(key + 12), .3, .7), at);
        }

        foreach (var key in (int[])[43, 55, 59, 62, 67, 83]) tune.Add(Piano.HonkyTonk.Play(random, Pitch.Hertz(key), 1.2, .8), .68);
        return tune.Add(Chips.Pile(random, 8, .03, .05), .7, .25);
    }

    /// <summary>Returns the ticks of a loud pocket watch. The sound repeats without a gap.</summary>
    private static Wave Ticking(Random random)
    {
        const double seconds = 1;
        var watch = new Wave(seconds);
        for (var i = 0; i < 4; i++)
        {
            var tick = Struck.Wood(random, i % 2 == 0 ? 1900 : 1500, .009, .6).Add(Struck.Metal(random, 3300, .014), 0, .35);
            // Four beats lie .25 seconds apart. High and low ticks alternate, and the even count
            // keeps this going across the seam; the strongest drum marks the start of each round.
            watch.Add(tick, i * seconds / 4, i % 2 == 0 ? 1 : .75).Add(Struck.Drum(random, 110, .03), i * seconds / 4, i == 0 ? .6 : .25);
        }

        return watch.Wrap(seconds);
    }

    /// <summary>Returns the sound of chips that slide and fall, then one loud chord.</summary>
    private static Wave AllIn(Random random)
    {
        var chips = Paper.Slide(random, .4, 1100, .7).Gain(.6).Add(Chips.Pile(random, 26, .03, .016), .08, .7);
        // The six notes start together at .58 seconds, with the drum and the fist, so they strike
        // as one blow instead of a strum.
        foreach (var key in (int[])[40, 52, 59, 64, 67, 71]) chips.Add(Plucked.Guitar.Play(random, Pitch.Hertz(key), 1.6, .95), .58, .8);
        return chips.Add(Struck.Drum(random, 100, .06), .58, .5).Add(Interface.Fist(random), .58, .7);
    }

    private static Wave Charge(Random random)
    {
        var charge = Air.Whoosh(random, 1.2, 200, 2600, .85).Gain(.5);
        int[] chord = [57, 61, 64];
        for (var i = 0; i < 12; i++)
        {
            // Climbs the three notes again an octave higher each time, by integer division: i = 7
            // takes chord[1] + 12 * 2 = 85. The force grows from .4 to .84.
            charge.Add(Plucked.Mandolin.Play(random, Pitch.Hertz(chord[i % 3] + 12 * (i / 3)), .3, .4 + i * .04), i * .085, .7);
        }

        return charge.Add(Struck.Chime(random, 1760, .2), 1.05, .4);
    }

    /// <summary>Returns a hum that repeats while a hero ability is charged, so its end must lead into its beginning.</summary>
    private static Wave Shimmer(Random random)
    {
        const double seconds = 3;
        var shimmer = new Wave(seconds);
        // For a clean loop, each tone needs a whole number of cycles in 3 seconds, as 220 * 3 =
        // 660, and a whole number of swells, which is the second value. Keep both whole when
        // adding a tone.
        foreach (var (hertz, wave) in ((int, int)[])[(220, 1), (330, 2), (440, 3), (660, 2), (880, 4), (1320, 5)])
        {
            // A random start keeps the swells from peaking together, and does not harm the loop,
            // as each swell still ends at the phase where it began.
            var start = random.NextDouble();
            // Higher tones are softer, about .41 for 220 and .07 for 1320. The d matters: dividing
            // whole numbers would give 0.
            var tone = Wave.Tone(seconds, _ => hertz).Gain(90d / hertz);
            shimmer.Add(tone.Shape(time => .5 + .5 * Math.Sin(Math.Tau * (wave * time / seconds + start))));
        }

        return shimmer;
    }
}
