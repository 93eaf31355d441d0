namespace Faceoff.Engine;

/// <summary>Game time and real time. They only advance from frame to frame, by as many seconds as the program or a test says.</summary>
public sealed class Clock
{
    /// <summary>The length of a fixed step, in seconds of game time.</summary>
    public const float FixedDelta = 0.02f;

    private readonly List<Clock> followers = [];
    private double fixedTime;

    /// <param name="source">
    /// The clock that drives the new one; null for a clock that its owner advances. The new clock has its own time scale, so that some objects can run faster
    /// than the rest of the game.
    /// </param>
    public Clock(Clock? source = null)
    {
        if (source is null) return;
        (Time, RealTime, UtcNow, Frame) = (source.Time, source.RealTime, source.UtcNow, source.Frame);
        source.followers.Add(this);
    }

    /// <summary>How fast game time runs compared with real time; 0 pauses it.</summary>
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

    /// <summary>The player's local date and time.</summary>
    public DateTime LocalNow => UtcNow.ToLocalTime();

    /// <summary>The number of the current frame; 0 before the first.</summary>
    public long Frame { get; private set; }

    internal void Advance(double seconds)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(seconds);
        Advance(seconds, seconds, UtcNow.AddSeconds(seconds));
    }

    /// <summary>Whether game time has moved on far enough for another fixed step; if so, that step is taken.</summary>
    internal bool TakeFixedStep()
    {
        if (Time - fixedTime < FixedDelta) return false;
        fixedTime += FixedDelta;
        return true;
    }

    private void Advance(double realSeconds, double seconds, DateTime now)
    {
        Frame++;
        UnscaledDelta = (float)realSeconds;
        RealTime += realSeconds;
        UtcNow = now;
        seconds *= TimeScale;
        Delta = (float)seconds;
        Time += seconds;
        foreach (var follower in followers) follower.Advance(realSeconds, seconds, now);
    }
}
