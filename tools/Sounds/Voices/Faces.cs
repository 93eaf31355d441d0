/*
 * Turns the name of a facial expression into a short vocal noise in a character's voice. Make
 * picks the recipe; most go through Say, which chooses one of several texts and shifts the mood's
 * pitch a little, while snores and the click of a wink are built from noise and struck wood. The
 * moods are shared by all characters, who differ by voice and by their own laugh, cheer, grumble
 * and wonder.
 */
using Faceoff.Sounds.Synth;

namespace Faceoff.Sounds.Voices;

/// <summary>The small noises that go with a face: everybody makes them, nobody the same.</summary>
internal static class Faces
{
    private static readonly Mood Cross = new(-1, 1, .9, -5) { Rasp = .05 };
    private static readonly Mood Warm = new(1, .8, 1.1, 2);
    private static readonly Mood Blue = new(-2, .6, 1.35, -6) { Breath = .12 };
    private static readonly Mood Giddy = new(2, 1, 1.2, -7) { Tremble = .07 };
    private static readonly Mood Merry = new(3, 1.2, .85, -2);
    private static readonly Mood Sly = new(-2, 1.2, 1.1, -2) { Breath = .1 };
    private static readonly Mood Startled = new(6, 1.5, .8, 4) { Breath = .08 };
    private static readonly Mood Musing = new(-1, .5, 1.3, 1);
    private static readonly Mood Bored = new(-3, .3, 1.2, -4) { Breath = .1 };

    /// <param name="random">Picks one of the possible sounds.</param>
    /// <param name="character">Who makes it.</param>
    /// <param name="face">The facial expression that goes with the sound, such as "smile".</param>
    public static Wave Make(Random random, Character character, string face)
    {
        var voice = character.Voice;
        // Laugh writes falling pitches into its text: three bursts of "AE" become "HH AE1+3 HH
        // AE1+2 HH AE+1". The long laugh of "happy-1" has six to eight bursts, so its last one may
        // go down to -4. An unknown face throws.
        return face switch
        {
            "angry" => Say(random, voice, Cross, character.Grumble),
            "smile" => Say(random, voice, Warm, "M M: HH M1:+3", "HH M:+2 M1:", "AA1: HH AA"),
            "smile-1" => Say(random, voice, Merry, Laugh(character, 3)),
            "sad" => Say(random, voice, Blue, "AO1:: HH", "OW1:: HH N OW:", "UH1:: HH M:"),
            "dizzy" => Say(random, voice, Giddy, "W OW1:+3 OW:-3 OW:+3 AH:-4", "UW1:+2 W AH:-3 UW:+3 W AH:-4"),
            "happy" => Say(random, voice, Merry, character.Cheer),
            "happy-1" => Say(random, voice, Merry, Laugh(character, random.Next(6, 9))),
            "happy-2" => Say(random, voice, Merry, $"{character.Wonder} . {Laugh(character, 3)}"),
            "sleeping" => Snore(random, voice),
            "smirking" => Say(random, voice, Sly, $"M {Laugh(character, 2)}"),
            "surprised" => Say(random, voice, Startled, character.Wonder),
            "sweet" => Say(random, voice, Warm, "AO1::+2 W", "UW1:: AO:", "M1:+4 AA::"),
            "thinking" => Say(random, voice, Musing, "HH M::: M:+2", "M::: HH M:+3", "AH:: M:::"),
            "wink" => Tongue(random).Gain(.3).Add(Say(random, voice, Sly, "HH EY1:+2", "M HH M1"), .14),
            "unamused" => Say(random, voice, Bored, "P F HH::", "M EH1::", "AH1:: HH", "X HH M:"),
            _ => throw new ArgumentException($"No character can look {face}", nameof(face)),
        };
    }

    /// <summary>
    /// The with expression makes a copy, so the shared mood keeps its own Lift.
    /// </summary>
    private static Wave Say(Random random, Voice voice, Mood mood, params string[] ways) =>
        Speech.Say(random, voice, ways[random.Next(ways.Length)], mood with { Lift = mood.Lift + random.Between(-.7, .7) });

    /// <summary>Each burst a little lower and a little shorter of breath.</summary>
    private static string Laugh(Character character, int bursts) =>
        string.Join(' ', Enumerable.Range(0, bursts).Select(i => $"HH {character.Laugh}{(i < 2 ? "1" : "")}{3 - i:+0;-0;+0}"));

    /// <summary>In with a rattle, out with a sigh, a whistle or a mumble.</summary>
    private static Wave Snore(Random random, Voice voice)
    {
        // Far below the speaking pitch, so that single pulses can be heard: a voice of 100 hertz
        // rattles 20 to 34 times a second.
        var rattle = voice.Hertz * random.Between(.2, .34);
        var seconds = random.Between(.8, 1.3);
        var phase = 0d;
        // The gain adds to phase at each sample, so it relies on Shape calling it once per sample,
        // in order. Random steps make the rattle uneven without jumps, and the cube narrows the
        // pulses: half height becomes an eighth.
        var breath = Wave.Noise(seconds, random)
            .Shape(_ => Math.Pow(.5 + .5 * Math.Sin(phase += Math.Tau * rattle / Wave.Rate * random.Between(.7, 1.3)), 3))
            .BandPass(420 * voice.Mouth, 2).Resonate(1150 * voice.Mouth, 4, .8).Shape(Envelope.Swell(seconds, .6)).Gain(3);
        var sigh = Wave.Noise(.9, random).BandPass(Envelope.Glide(1300, 800, .9), 3).Shape(Envelope.Swell(.9, .25));
        // This lengthens breath itself, so the endings below are placed by seconds, the length of
        // the inward breath, and not by breath.Seconds.
        breath.Add(sigh, seconds + .15, .8);
        return random.Next(3) switch
        {
            0 => breath,
            1 => breath.Add(Wave.Tone(.7, Envelope.Glide(voice.Hertz * 5, voice.Hertz * 4, .7)).Shape(Envelope.Swell(.7, .4)), seconds + .25, .1),
            _ => breath.Add(Speech.Say(random, voice, "M AH M M:", Bored), seconds + .2, .3),
        };
    }

    /// <summary>
    /// Two knocks 2 milliseconds apart, too close to be heard as separate, merge into one click.
    /// </summary>
    private static Wave Tongue(Random random) =>
        Struck.Wood(random, random.About(1500, .1), .006, .6).Add(Struck.Wood(random, 2400, .004, .5), .002, .5);
}
