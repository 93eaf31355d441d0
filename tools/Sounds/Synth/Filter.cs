namespace Faceoff.Sounds.Synth;

/// <summary>A two-pole filter that can be retuned while it runs without a click.</summary>
public sealed class Filter
{
    private double g, damping, scale;
    private double first, second;

    public Filter(double hertz, double q = .7) => Tune(hertz, q);

    public void Tune(double hertz, double q)
    {
        g = Math.Tan(Math.PI * Math.Clamp(hertz, 5, Wave.Rate * .45) / Wave.Rate);
        damping = 1 / q;
        scale = 1 / (1 + g * (g + damping));
    }

    public float Low(float x)
    {
        Step(x, out _, out var low);
        return (float)low;
    }

    /// <summary>Passes the middle of the band at its own level, however narrow it is.</summary>
    public float Band(float x)
    {
        Step(x, out var band, out _);
        return (float)(band * damping);
    }

    public float High(float x)
    {
        Step(x, out var band, out var low);
        return (float)(x - damping * band - low);
    }

    private void Step(double x, out double band, out double low)
    {
        band = scale * (first + g * (x - second));
        low = second + g * band;
        first = 2 * band - first;
        second = 2 * low - second;
    }
}
