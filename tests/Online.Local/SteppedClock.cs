namespace Faceoff.Online.Local;

/// <summary>The time in <see cref="LocalRooms"/>. It stands still until somebody moves it on.</summary>
public sealed class SteppedClock : TimeProvider
{
    /// <summary>A Wednesday.</summary>
    private static readonly DateTimeOffset Start = new(2026, 3, 4, 12, 0, 0, TimeSpan.Zero);

    /// <summary>Since the start.</summary>
    public TimeSpan Now { get; private set; }

    public override long TimestampFrequency => TimeSpan.TicksPerSecond;

    public override long GetTimestamp() => Now.Ticks;

    public override DateTimeOffset GetUtcNow() => Start + Now;

    public void Advance(TimeSpan time) => Now += time;
}
