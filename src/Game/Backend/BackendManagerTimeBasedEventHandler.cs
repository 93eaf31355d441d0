namespace Faceoff.GameCore.Backend;

/// <summary>The service's time, and when the free heroes change.</summary>
public sealed class BackendManagerTimeBasedEventHandler
{
    /// <summary>How far the service's clock is ahead of this machine's.</summary>
    private TimeSpan ahead;

    /// <summary>The service's time when the account was last loaded.</summary>
    public DateTime? serverUTCTime { get; private set; }

    /// <summary>The service's time; before the account is loaded, this machine's.</summary>
    public DateTimeOffset Now => new(World.Current.Clock.UtcNow + ahead, TimeSpan.Zero);

    /// <summary>When the heroes that are free this week change, in the service's time.</summary>
    public DateTime? nextHeroesTime { get; set; }

    /// <param name="ticks">Milliseconds since 1970.</param>
    public static DateTime ConvertServerTicksToUTCTime(long ticks) => DateTimeOffset.FromUnixTimeMilliseconds(ticks).UtcDateTime;

    /// <summary>Converts milliseconds since 1970 to local time, but ignores the half hour of zones such as UTC+5:30.</summary>
    public static DateTime ConvertServerTicksToLocalTime(long ticks)
    {
        var time = ConvertServerTicksToUTCTime(ticks);
        return DateTime.SpecifyKind(time.AddHours(TimeZoneInfo.Local.GetUtcOffset(time).Hours), DateTimeKind.Local);
    }

    /// <summary>Takes over the service's time, and works out when the free heroes change: on Monday of next week. Weeks begin on Sunday.</summary>
    public void SyncTime(long serverTicks)
    {
        var time = ConvertServerTicksToUTCTime(serverTicks);
        (serverUTCTime, ahead) = (time, time - World.Current.Clock.UtcNow);
        nextHeroesTime = DateTime.SpecifyKind(time.Date, DateTimeKind.Unspecified).AddDays(8 - (int)time.DayOfWeek);
    }
}
