/*
 * Builds a note from fading sine waves, two for each partial. Play sets their pitch, level and
 * half-life, Ring adds them to the note's samples, and a knock and an envelope complete it. The
 * order of the random draws matters: changing it changes the note that a seed gives.
 */
namespace Faceoff.Sounds.Synth;

/// <summary>The saloon's upright: two strings for each key, and nobody has tuned them for years.</summary>
public sealed record Piano(double Detune, double Softness)
{
    public static readonly Piano HonkyTonk = new(.0042, 1.05);
    public static readonly Piano Parlour = new(.0006, 1.15);

    private const double Stiffness = .0004;

    public Wave Play(Random random, double hertz, double seconds, double force = .7)
    {
        var note = new Wave(seconds + .12);
        // Deep notes ring longer: 261.6 Hz gives .9 s, an octave lower about 1.32 s.
        var life = .9 * Math.Pow(261.6 / hertz, .55);
        var partials = (int)Math.Clamp(8000 / hertz, 2, 40);
        for (var n = 1; n <= partials; n++)
        {
            var stretched = hertz * n * Math.Sqrt(1 + Stiffness * n * n);
            // More force weakens high partials less. Those near a multiple of 7.3 almost vanish:
            // for the 7th, the sine is about .13.
            var level = Math.Pow(n, -Softness * (1.6 - .7 * force)) * Math.Abs(Math.Sin(Math.PI * n / 7.3)) * 2;
            var halfLife = life / (1 + .28 * (n - 1));
            Ring(note.Samples, stretched * (1 + Detune), halfLife, level, random.NextDouble());
            // This string is flat and the other sharp, so they beat: at 440 Hz, HonkyTonk's lowest
            // partials differ by about 3 to 3.7 Hz.
            Ring(note.Samples, stretched * (1 - Detune * random.Between(.6, 1)), halfLife * 1.5, level * .7, random.NextDouble());
        }

        note.Add(Struck.Wood(random, 190, .012, .3), 0, .25 * force);
        return note.Shape(Envelope.Hold(note.Seconds, .0015, .12)).Gain(force * .16);
    }

    private static void Ring(float[] samples, double hertz, double halfLife, double level, double phase)
    {
        var decay = Math.Pow(.5, 1 / (halfLife * Wave.Rate));
        var step = Math.Tau * hertz / Wave.Rate;
        // Each sample follows from the two before it, which saves a sine and a power per sample.
        var turn = 2 * decay * Math.Cos(step);
        double last = level * Math.Sin(Math.Tau * phase) / decay, now = level * Math.Sin(Math.Tau * phase + step);
        for (var i = 0; i < samples.Length; i++)
        {
            samples[i] += (float)now;
            (last, now) = (now, turn * now - decay * decay * last);
        }
    }
}
