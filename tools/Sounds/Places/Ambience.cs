/*
 * Builds the background of four places, each as a stereo loop of the same length. A method opens a
 * Stage, lays down what goes on throughout, adds single sounds and mixes the whole. Wind, fire and
 * steady noise are made 2 or 3 seconds too long and then passed to Blend, while clocked sounds are
 * spaced to fit the loop a whole number of times. One random generator serves them in order, so an
 * added sound changes those after it.
 */
using Faceoff.Sounds.Effects;
using Faceoff.Sounds.Music;
using Faceoff.Sounds.Synth;
using Faceoff.Sounds.Voices;

namespace Faceoff.Sounds.Places;

/// <summary>What a place sounds like when nobody plays.</summary>
internal static class Ambience
{
    /// <summary>
    /// Other numbers rest on this one. The gusts in Wind repeat together every 32 seconds and the
    /// clock in Posh every 2, so only a multiple of 32 keeps both even where the loop joins.
    /// </summary>
    private const double Seconds = 64;
    private const double Quiet = .045;

    /// <summary>
    /// Phrase joins random entries with spaces, so the sounds inside an entry are separated by
    /// spaces too.
    /// </summary>
    private static readonly string[] Syllables =
    [
        "M AH1", "D AH", "W EH1 L", "S OW", "N OW1", "HH AE", "B IH1 T", "Y AH", "K AA1", "L IY", "T UW1", "G EH", "R AY1", "AO", "HH AH1 HH AH",
    ];

    public static (Wave Left, Wave Right)? Make(string name, Random random) => name switch
    {
        "Ambience_Outdoors" => Outdoors(random),
        "Ambience_Posh" => Posh(random),
        "Ambience_Riverboat" => Riverboat(random),
        "Ambience_SaloonArea" => Saloon(random),
        _ => null,
    };

    private static (Wave Left, Wave Right) Outdoors(Random random)
    {
        var stage = new Stage(Seconds, new(1.8, 1.8, 2200));
        Wind(stage, random, 420, .5);
        stage.Put(Air.Fire(random, Seconds + 2, 7).LowPass(3500).Blend(Seconds), 0, .15, .2, .3);
        // Songs last 4 to 7 seconds and start 12 to 20 apart, so a cricket rests for about 5
        // seconds or more. The third number is the time from one chirp's start to the next.
        foreach (var (side, hertz, pause) in ((double, double, double)[])[(-.8, 4150, .62), (.75, 4480, .81), (.3, 3900, 1.13)])
        {
            // Each cricket sings for a few seconds and then pauses, so that the night is quiet now and then.
            for (var song = random.Between(0, 6); song < Seconds - 3; song += random.Between(12, 20))
            {
                // A song can start just before second 61, and 7 more seconds would run past even
                // the 3 that Stage keeps behind the loop.
                var end = Math.Min(Seconds, song + random.Between(4, 7));
                for (var at = song; at < end; at += random.About(pause, .04)) stage.Put(Cricket(random, hertz), at, side, .013, .5);
            }
        }

        // A distance above 1 gives the echo more than the direct sound: .12 * 1.2 = .144 against
        // .12.
        stage.Put(Owl(random), 38, .6, .12, 1.2);
        return stage.Mix(Quiet);
    }

    private static (Wave Left, Wave Right) Posh(Random random)
    {
        var stage = new Stage(Seconds, new(1.5, 1.4, 3600));
        Crowd(stage, random, 150, .05, 750);
        stage.Put(Air.Fire(random, Seconds + 2, 3).LowPass(2500).Blend(Seconds), 0, -.6, .14, .3);
        for (var tick = 0; tick < Seconds; tick++)
        {
            // Even seconds get the higher tick and odd ones the lower. The last, 63, is odd, so
            // the two still alternate when the loop starts over.
            stage.Put(Struck.Wood(random, tick % 2 == 0 ? 1500 : 1250, .009, .5), tick, .65, .07, .5);
        }

        for (var i = 0; i < 11; i++) Somewhere(stage, random, Struck.Glass(random, random.Between(1900, 3100), .16, .4), .06);
        return stage.Mix(Quiet);
    }

    private static (Wave Left, Wave Right) Riverboat(Random random)
    {
        // 48 whole turns of 1.333 seconds fill the loop, so the rhythm doesn't stumble at the
        // join.
        const double turn = Seconds / 48;
        var stage = new Stage(Seconds, new(1.4, 1.6, 2400));
        stage.Put(Wave.Noise(Seconds + 3, random).BandPass(480, .5).Blend(Seconds), 0, 0, .1, .3);
        // Adding up the inexact fraction can leave the sum just under 64 after 48 steps. The
        // margin prevents a 49th turn, which would fall on top of the first.
        for (var at = 0d; at < Seconds - .01; at += turn)
        {
            stage.Put(Liquid.Splash(random, random.Between(.55, .8)).LowPass(1900), at, -.45, random.Between(.16, .24), .4);
            stage.Put(Wave.Noise(.4, random).LowPass(260).Shape(Envelope.Swell(.4, .3)), at + turn / 2, .3, .4, .3);
        }

        for (var i = 0; i < 9; i++) Somewhere(stage, random, Interface.Creak(random, random.Between(.4, .8), 130, random.Between(150, 210)), .05);
        Crowd(stage, random, 60, .035, 650);
        return stage.Mix(Quiet);
    }

    private static (Wave Left, Wave Right) Saloon(Random random)
    {
        var stage = new Stage(Seconds, new(.9, 1.1, 3000));
        Crowd(stage, random, 260, .08, 2100);
        for (var i = 0; i < 26; i++)
        {
            // Taking the kinds in turn fixes how often each is heard: of 26 sounds, the first kind
            // comes 6 times and the others 5.
            var sound = (i % 5) switch
            {
                0 => Struck.Glass(random, random.Between(1200, 2300), .07),
                1 => Chips.Pile(random, random.Next(3, 9), .04, .06),
                2 => Interface.Knock(random),
                3 => Interface.Creak(random, .35, 240, 330).Gain(.5),
                _ => Struck.Glass(random, 900, .04).Add(Struck.Wood(random, 240, .03), 0, .7),
            };
            Somewhere(stage, random, sound, random.Between(.04, .09));
        }

        return stage.Mix(Quiet);
    }

    private static void Wind(Stage stage, Random random, double hertz, double gain)
    {
        foreach (var side in (double[])[-.9, .9])
        {
            // Each side has its own noise and phase, so the gusts don't rise on both at once.
            var phase = random.NextDouble();
            // The two waves go round 4 and 6 times in 64 seconds, so the end meets the beginning.
            // The sum stays within 1.6 of zero: 420 hertz moves between about 220 and 803, and the
            // loudness below between .1 and .9.
            double Gust(double time) => Math.Sin(Math.Tau * (time / 16 + phase)) + .6 * Math.Sin(Math.Tau * (time * 3 / 32 + phase));
            var wind = Wave.Noise(Seconds + 3, random).BandPass(time => hertz * Math.Pow(1.5, Gust(time)), 1.1).LowPass(1100);
            stage.Put(wind.Shape(time => .5 + .25 * Gust(time)).Blend(Seconds), 0, side, gain, 0);
        }
    }

    /// <summary>Once, at any time, on any side.</summary>
    private static void Somewhere(Stage stage, Random random, Wave sound, double gain) =>
        stage.Put(sound, random.Between(0, Seconds), random.Between(-.9, .9), gain, .7);

    private static Wave Cricket(Random random, double hertz)
    {
        var pitch = random.About(hertz, .004);
        // The squared sine makes four pulses of .04 seconds, and the slower sine makes the middle
        // two the loudest.
        return Wave.Tone(.16, _ => pitch).Shape(time => Math.Pow(Math.Sin(Math.PI * time / .16 * 4), 2) * Math.Sin(Math.PI * time / .16));
    }

    private static Wave Owl(Random random)
    {
        var owl = new Wave(.1);
        foreach (var (at, seconds) in ((double, double)[])[(0, .22), (.42, .1), (.56, .1), (.85, .45)])
        {
            // Each hoot slides up from 340 to 365 hertz.
            owl.Add(Sustained.Whistle.Play(random, 365, seconds, .7, 340), at);
        }

        return owl.LowPass(900);
    }

    /// <summary>People at other tables: their melody comes across, their words don't.</summary>
    private static void Crowd(Stage stage, Random random, int phrases, double gain, double dull)
    {
        // Phrases are stored already dulled, and one is repeated only once all 24 places are
        // filled.
        var heard = new Wave[24];
        for (var i = 0; i < phrases; i++)
        {
            // After the first phrases, repeat them at random: elsewhere in the room, they sound new.
            var phrase = i < heard.Length ? heard[i] = Phrase(random).LowPass(dull) : heard[random.Next(heard.Length)];
            // Each phrase starts somewhere in its own slot, so the voices neither bunch up nor
            // leave long gaps. With 260 phrases a slot is .246 seconds, and phrase 100 starts
            // between 24.62 and 24.86.
            stage.Put(phrase, (i + random.NextDouble()) * Seconds / phrases, random.Between(-.95, .95), gain * random.Between(.4, 1), 1.5);
        }
    }

    private static Wave Phrase(Random random)
    {
        var woman = random.NextDouble() < .4;
        var hertz = woman ? random.Between(185, 240) : random.Between(85, 140);
        var voice = new Voice(hertz, woman ? 1.15 : .98, random.Between(2, 5), random.Between(.9, 1.2));
        // Next excludes its upper bound, so a phrase has 5 to 11 entries, and the same one may
        // come up again.
        var text = string.Join(' ', Enumerable.Range(0, random.Next(5, 12)).Select(_ => Syllables[random.Next(Syllables.Length)]));
        return Speech.Say(random, voice, text, new(random.Between(-1, 2)));
    }
}
