namespace Faceoff.Online.Local;

/// <summary>The time in <see cref="LocalRooms"/>. It stands still until somebody moves it on.</summary>
public sealed class SteppedClock : TimeProvider
{
    /// <summary>Since the start.</summary>
    public TimeSpan Now { get; private set; }

    public override long TimestampFrequency => TimeSpan.TicksPerSecond;

    public override long GetTimestamp() => Now.Ticks;

    public void Advance(TimeSpan time) => Now += time;
}
