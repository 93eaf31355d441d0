using Faceoff.Sounds.Synth;

namespace Faceoff.Sounds.Voices;

/// <summary>One hollow of the mouth. Deep tones pass as they are, the hollow's own pitch is lifted.</summary>
internal sealed class Resonance
{
    private double input, near, far;
    private double last, beforeLast;

    public void Tune(double hertz, double width)
    {
        far = -Math.Exp(-Math.Tau * width / Wave.Rate);
        near = 2 * Math.Exp(-Math.PI * width / Wave.Rate) * Math.Cos(Math.Tau * hertz / Wave.Rate);
        input = 1 - near - far;
    }

    public double Pass(double x)
    {
        var y = input * x + near * last + far * beforeLast;
        (beforeLast, last) = (last, y);
        return y;
    }
}
