namespace Faceoff.Sounds.Synth;

/// <summary>The place a sound is heard in: eight echoes that feed one another and grow duller as they fade.</summary>
public sealed class Room(double seconds, double size = 1, double dullness = 4000)
{
    private static readonly double[] Echoes = [.0297, .0371, .0411, .0437, .0533, .0591, .0677, .0743];

    /// <summary>The room's answer alone, for the left and the right ear.</summary>
    public (Wave Left, Wave Right) Answer(Wave source, double tail)
    {
        var lines = Array.ConvertAll(Echoes, echo => new float[Wave.At(echo * size)]);
        var keep = Array.ConvertAll(lines, line => Math.Pow(.001, line.Length / (seconds * Wave.Rate)));
        var soften = 1 - Math.Exp(-Math.Tau * dullness / Wave.Rate);
        var dull = new double[lines.Length];
        Wave left = new(source.Seconds + tail), right = new(source.Seconds + tail);
        Span<double> heard = stackalloc double[lines.Length];
        for (var i = 0; i < left.Samples.Length; i++)
        {
            var sum = 0d;
            for (var n = 0; n < lines.Length; n++)
            {
                dull[n] += soften * (lines[n][i % lines[n].Length] - dull[n]);
                heard[n] = dull[n] * keep[n];
                sum += heard[n];
            }

            var x = i < source.Samples.Length ? source.Samples[i] : 0;
            for (var n = 0; n < lines.Length; n++) lines[n][i % lines[n].Length] = (float)(heard[n] - sum * 2 / lines.Length + x);
            left.Samples[i] = (float)(heard[0] - heard[2] + heard[4] - heard[6]) * .35f;
            right.Samples[i] = (float)(heard[1] - heard[3] + heard[5] - heard[7]) * .35f;
        }

        return (left, right);
    }

    /// <summary>The sound together with the room, for one ear.</summary>
    public Wave Around(Wave source, double wet)
    {
        var (left, _) = Answer(source, seconds);
        return left.Gain(wet).Add(source);
    }
}
