namespace Faceoff.Sounds.Synth;

/// <summary>Keys of the piano: 60 is the middle C.</summary>
public static class Pitch
{
    public static double Hertz(double key) => 440 * Math.Pow(2, (key - 69) / 12);
}
