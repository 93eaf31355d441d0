namespace Faceoff.Sounds.Voices;

/// <summary>What makes a character known by ear.</summary>
/// <param name="Hertz">The pitch they speak at.</param>
/// <param name="Mouth">How small the mouth is: a man's is 1, a woman's about 1.17.</param>
/// <param name="Melody">How far the pitch moves, in half tones.</param>
/// <param name="Drawl">How long the vowels last.</param>
internal sealed record Voice(double Hertz, double Mouth, double Melody = 3, double Drawl = 1)
{
    /// <summary>How much air goes unused.</summary>
    public double Breath { get; init; } = .05;

    /// <summary>How much it rasps.</summary>
    public double Rasp { get; init; } = .01;

    /// <summary>How much it shakes.</summary>
    public double Tremble { get; init; }

    /// <summary>Where it begins to lose its edge.</summary>
    public double Bright { get; init; } = 3200;

    /// <summary>How much of it goes through the nose.</summary>
    public double Nose { get; init; }

    /// <summary>What hangs before the mouth lets through; none for a free mouth.</summary>
    public double? Scarf { get; init; }
}
