namespace Faceoff.Sounds.Voices;

/// <summary>What makes a character's voice recognisable.</summary>
/// <param name="Hertz">The usual pitch.</param>
/// <param name="Mouth">How small the mouth is: a man's is 1, a woman's about 1.17.</param>
/// <param name="Melody">How far the pitch moves, in half tones.</param>
/// <param name="Drawl">How long the vowels last.</param>
internal sealed record Voice(double Hertz, double Mouth, double Melody = 3, double Drawl = 1)
{
    /// <summary>How breathy the voice is.</summary>
    public double Breath { get; init; } = .05;

    /// <summary>How much the voice rasps.</summary>
    public double Rasp { get; init; } = .01;

    /// <summary>How much the voice shakes.</summary>
    public double Tremble { get; init; }

    /// <summary>The frequency above which the voice gets quieter.</summary>
    public double Bright { get; init; } = 3200;

    /// <summary>How nasal the voice is.</summary>
    public double Nose { get; init; }

    /// <summary>The highest frequency that a scarf over the mouth lets through; null without a scarf.</summary>
    public double? Scarf { get; init; }
}
