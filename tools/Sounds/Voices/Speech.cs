/*
 * Turns a phrase of sound signs into a finished wave. Say runs the steps in a fixed order: Track
 * lays out one pose per block of 64 samples, Smooth blends the poses in place so that the sounds
 * flow into each other, Sound renders them sample by sample, and Near evens out the loudness. The
 * length of the pose array fixes the length of the wave. Chance comes from the caller's Random, so
 * an added or dropped draw changes the noise that follows it.
 */
using Faceoff.Sounds.Synth;

namespace Faceoff.Sounds.Voices;

/// <summary>Makes speech: the vocal cords buzz or the breath hisses, and the mouth's resonances make words of this noise.</summary>
internal static class Speech
{
    /// <summary>The number of samples for which the mouth's shape stays the same.</summary>
    private const int Block = 64;

    /// <summary>How loud the breath is that is added when the vocal cords open.</summary>
    private const double Spill = .03;

    /// <summary>
    /// Sound builds one resonance for each entry, so Shape must list a pitch for each entry too.
    /// </summary>
    private static readonly double[] Widths = [70, 95, 140, 220, 300, 400];

    /// <summary>
    /// The text needs at least one sign, because Track repeats its first and last pose as silence.
    /// </summary>
    public static Wave Say(Random random, Voice voice, string text, Mood? mood = null)
    {
        var spoken = mood ?? Mood.Calm;
        var track = Track(new Utterance(text), voice, spoken);
        Smooth(track);
        var wave = Near(Sound(random, track, voice, spoken));
        if (voice.Nose > 0) wave.Resonate(1050 * voice.Mouth, 3, voice.Nose);
        return voice.Scarf is { } scarf ? wave.LowPass(scarf).Resonate(500, 2, .5) : wave;
    }

    /// <summary>Makes the voice sound close: raises high tones and quiet syllables.</summary>
    private static Wave Near(Wave wave)
    {
        wave.Add(new Wave([.. wave.Samples]).HighPass(1500), 0, 1.6);
        // The peak is measured after the high tones are added, so that size stays between 0 and 1.
        double heard = 0, strongest = wave.Samples.Max(Math.Abs);
        double rise = 1 - Math.Exp(-1 / (.004 * Wave.Rate)), fall = 1 - Math.Exp(-1 / (.05 * Wave.Rate));
        foreach (ref var sample in wave.Samples.AsSpan())
        {
            var size = Math.Abs(sample) / strongest;
            heard += (size > heard ? rise : fall) * (size - heard);
            // Quiet passages gain most: at a level of 1 the factor is about .98, at .1 about 2.4.
            // The .04 limits it to about 4.3 in silence.
            sample *= (float)Math.Pow(heard + .04, -.45);
        }

        return wave;
    }

    /// <summary>Returns the mouth's pose for each block.</summary>
    private static Pose[] Track(Utterance utterance, Voice voice, Mood mood)
    {
        var track = new List<Pose>();
        foreach (var step in utterance.Steps)
        {
            var sound = step.Phoneme;
            // Only vowels follow the drawl and the stress. A stressed "AA" of .14 seconds lasts
            // .175 with a drawl and pace of 1.
            var stretch = sound.IsVowel ? step.Length * voice.Drawl * (step.Stressed ? 1.25 : .9) : step.Length;
            var blocks = Math.Max(2, (int)(sound.Seconds * stretch * mood.Pace * Wave.Rate / Block));
            for (var i = 0; i < blocks; i++)
            {
                var part = i / (double)blocks;
                // A double vowel holds its first shape for a quarter of its length, glides, and
                // reaches the second at seven eighths.
                var gone = sound.Towards is null ? 0 : Math.Clamp(part * 1.6 - .4, 0, 1);
                var next = sound.Towards ?? sound;
                // A closed sound is silent for the first 62 percent. Then its hiss bursts out and
                // fades, to about a thirtieth by the end.
                var open = !sound.Closed || part > .62;
                track.Add(new()
                {
                    F1 = double.Lerp(sound.F1, next.F1, gone),
                    F2 = double.Lerp(sound.F2, next.F2, gone),
                    F3 = double.Lerp(sound.F3, next.F3, gone),
                    Voiced = sound.Voiced * (step.Stressed ? 1.15 : sound.IsVowel ? .85 : 1),
                    Breath = sound.Breath + (sound.Closed && open && sound.Voiced == 0 ? .25 : 0),
                    Hiss = !open ? 0 : sound.Closed ? sound.Hiss * Math.Exp((.62 - part) * 9) : sound.Hiss,
                    HissHertz = sound.HissHertz,
                    Lift = step.Lift + (step.Stressed ? voice.Melody * mood.Melody : 0),
                });
            }
        }

        for (var i = 0; i < track.Count; i++)
        {
            var part = i / (double)track.Count;
            // With an End of -3 and a Melody of 3, this adds 1.2 half tones at the start, -.15
            // halfway and nearly -3 at the end.
            track[i].Lift += mood.Lift + mood.End * part * part + (1 - part) * voice.Melody * .4;
        }

        // Add silence, as the vocal cords need a moment to start, and the breath a moment to end.
        return [.. Rest(track[0], 12), .. track, .. Rest(track[^1], 60)];
    }

    /// <summary>
    /// Every block gets its own copy, as Blend writes into the poses. Mouth shape and pitch stay
    /// those of the neighbour, so only the sound fades.
    /// </summary>
    private static IEnumerable<Pose> Rest(Pose near, int blocks) =>
        Enumerable.Range(0, blocks).Select(_ => near with { Voiced = 0, Hiss = 0, Breath = 0 });

    /// <summary>Smooths the poses. Tongue and jaw move slowly, vocal cords and air faster.</summary>
    private static void Smooth(Pose[] track)
    {
        Blend(track, 22, static pose => pose.F1, static (pose, value) => pose.F1 = value);
        Blend(track, 26, static pose => pose.F2, static (pose, value) => pose.F2 = value);
        Blend(track, 26, static pose => pose.F3, static (pose, value) => pose.F3 = value);
        Blend(track, 50, static pose => pose.Lift, static (pose, value) => pose.Lift = value);
        Blend(track, 12, static pose => pose.Voiced, static (pose, value) => pose.Voiced = value);
        Blend(track, 8, static pose => pose.Breath, static (pose, value) => pose.Breath = value);
        Blend(track, 11, static pose => pose.Hiss, static (pose, value) => pose.Hiss = value);
    }

    /// <summary>
    /// Replaces a value by its running mean over width blocks, twice, which rounds the corners of
    /// the ramps. Beyond the ends, the first and last values count as repeated.
    /// </summary>
    private static void Blend(Pose[] track, int width, Func<Pose, double> read, Action<Pose, double> write)
    {
        for (var pass = 0; pass < 2; pass++)
        {
            // The mean needs the values from before this pass, since write changes the same poses.
            var values = Array.ConvertAll(track, pose => read(pose));
            var sum = values[0] * width;
            for (var i = -width / 2; i < track.Length; i++)
            {
                var (comes, goes) = (Math.Min(i + width / 2, values.Length - 1), Math.Max(0, i - width + width / 2));
                sum += values[Math.Max(0, comes)] - values[goes];
                if (i >= 0) write(track[i], sum / width);
            }
        }
    }

    private static Wave Sound(Random random, Pose[] track, Voice voice, Mood mood)
    {
        var samples = new float[track.Length * Block];
        var mouth = Array.ConvertAll(Widths, _ => new Resonance());
        var teeth = new Filter(5000, 1.3);
        var lips = new Filter(5000);
        double breath = voice.Breath + mood.Breath, rasp = voice.Rasp + mood.Rasp, tremble = voice.Tremble + mood.Tremble;
        var dull = 1 - Math.Exp(-Math.Tau * voice.Bright / Wave.Rate);
        double phase = 0, edge = 0, period = 1, strength = 1, hissHertz = 5000;
        for (var i = 0; i < samples.Length; i++)
        {
            var pose = track[i / Block];
            var time = i / (double)Wave.Rate;
            if (i % Block == 0)
            {
                Shape(mouth, pose, voice.Mouth);
                // Sounds without a hiss have 0 here and keep the last tuning, so a hiss that
                // Smooth spreads into them keeps its colour.
                if (pose.HissHertz > 0 && pose.HissHertz != hissHertz) teeth.Tune(hissHertz = pose.HissHertz, 1.3);
            }

            // Let the pitch waver a little, as in every voice.
            var sway = Math.Sin(Math.Tau * 12.7 * time) + Math.Sin(Math.Tau * 7.1 * time) + Math.Sin(Math.Tau * 4.7 * time);
            var hertz = voice.Hertz * Math.Pow(2, pose.Lift / 12) * (1 + .006 * sway + tremble * Math.Sin(Math.Tau * 6.1 * time));
            // One cycle of the vocal cords runs from 0 to 1. Rasp varies the speed and strength
            // anew for each cycle: at .01, the speed by up to 2 percent.
            phase += hertz / Wave.Rate * period;
            if (phase >= 1)
            {
                phase -= 1;
                period = 1 + rasp * random.Between(-2, 2);
                strength = 1 - rasp * random.Between(0, 9);
            }

            const double open = .62;
            var x = phase / open;
            // The pulse 2x - 3x² sums to zero over the open part and drops to -1 just before the
            // cords shut. The low-pass at voice.Bright softens that edge.
            edge += dull * ((x < 1 ? 2 * x - 3 * x * x : 0) * strength - edge);
            var air = random.NextDouble() * 2 - 1;
            var cords = pose.Voiced * (edge + breath * air * (x < 1 ? 1 : .3));
            var sound = cords + pose.Breath * air * .5;
            foreach (var resonance in mouth) sound = resonance.Pass(sound);
            // Add some breath when the vocal cords open. Without this breath, a voice sounds like a telephone.
            var spill = lips.Band((float)(pose.Voiced * air * (x < 1 ? x : 0))) * Spill;
            samples[i] = (float)(sound * .5 + spill + teeth.Band((float)air) * pose.Hiss * .75);
        }

        return new(samples);
    }

    /// <summary>
    /// Scales pitches and widths alike, so a size of 1.17 moves 3500 to 4095. The upper three
    /// pitches are the same for all sounds.
    /// </summary>
    private static void Shape(Resonance[] mouth, Pose pose, double size)
    {
        Span<double> pitches = [pose.F1, pose.F2, pose.F3, 3500, 4500, 5600];
        for (var n = 0; n < mouth.Length; n++) mouth[n].Tune(pitches[n] * size, Widths[n] * size);
    }

    /// <summary>
    /// A record for the copies in Rest, with setters for Blend.
    /// </summary>
    private sealed record Pose
    {
        public double F1 { get; set; }
        public double F2 { get; set; }
        public double F3 { get; set; }
        public double Voiced { get; set; }
        public double Breath { get; set; }
        public double Hiss { get; set; }
        public double HissHertz { get; set; }
        public double Lift { get; set; }
    }
}
