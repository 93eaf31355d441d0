namespace Faceoff.Engine;

/// <summary>The times a frame runs on. They stand still within a frame, and tests set them as they like.</summary>
public sealed class Clock
{
    /// <summary>The length of a fixed step, in scaled seconds.</summary>
    public const float FixedDelta = 0.02f;

    /// <summary>How fast game time runs against real time; 0 holds it.</summary>
    public float TimeScale { get; set; } = 1f;

    /// <summary>Seconds of game time that this frame adds.</summary>
    public float Delta { get; private set; }

    /// <summary>Seconds of real time that this frame adds.</summary>
    public float UnscaledDelta { get; private set; }

    /// <summary>Game time since the start.</summary>
    public double Time { get; private set; }

    /// <summary>Real time since the start.</summary>
    public double RealTime { get; private set; }

    public DateTime UtcNow { get; set; } = DateTime.UtcNow;

    /// <summary>What a clock on the player's wall shows.</summary>
    public DateTime LocalNow => UtcNow.ToLocalTime();

    /// <summary>The number of the current frame; 0 before the first.</summary>
    public long Frame { get; private set; }

    private double fixedTime;

    internal void Advance(double seconds)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(seconds);
        Frame++;
        UnscaledDelta = (float)seconds;
        Delta = (float)(seconds * TimeScale);
        RealTime += seconds;
        Time += seconds * TimeScale;
        UtcNow = UtcNow.AddSeconds(seconds);
    }

    /// <summary>Whether game time has moved on far enough for another fixed step; if so, that step is taken.</summary>
    internal bool TakeFixedStep()
    {
        if (Time - fixedTime < FixedDelta) return false;
        fixedTime += FixedDelta;
        return true;
    }
}
