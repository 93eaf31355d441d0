namespace Faceoff.Sounds.Voices;

/// <summary>How something is said.</summary>
/// <param name="Lift">Half tones above the calm voice.</param>
/// <param name="Melody">How lively the pitch is.</param>
/// <param name="Pace">How long everything takes.</param>
/// <param name="End">Half tones that the phrase climbs or falls by its end.</param>
internal sealed record Mood(double Lift = 0, double Melody = 1, double Pace = 1, double End = -3)
{
    public static readonly Mood Calm = new();

    public double Breath { get; init; }
    public double Rasp { get; init; }
    public double Tremble { get; init; }
}
