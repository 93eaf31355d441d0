namespace Faceoff.Sounds.Synth;

/// <summary>How loud things are over time.</summary>
public static class Envelope
{
    /// <summary>Rises within the attack, then halves its level again and again.</summary>
    public static Func<double, double> Strike(double attack, double halfLife) =>
        time => time < attack ? time / attack : Math.Pow(.5, (time - attack) / halfLife);

    /// <summary>Swells to the peak and dies away, smoothly at both ends.</summary>
    public static Func<double, double> Swell(double seconds, double peak = .5) =>
        time => time <= 0 || time >= seconds ? 0
            : Math.Pow(Math.Sin(Math.PI / 2 * (time < peak * seconds ? time / (peak * seconds) : (seconds - time) / (seconds - peak * seconds))), 2);

    /// <summary>Up, hold, down.</summary>
    public static Func<double, double> Hold(double seconds, double attack, double release) =>
        time => Math.Clamp(Math.Min(time / attack, (seconds - time) / release), 0, 1);

    /// <summary>A value that goes from one to the other in equal ratios, as pitches do.</summary>
    public static Func<double, double> Glide(double from, double to, double seconds) =>
        time => from * Math.Pow(to / from, Math.Clamp(time / seconds, 0, 1));
}
