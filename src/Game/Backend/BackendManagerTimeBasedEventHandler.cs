namespace Faceoff.GameCore.Backend;

/// <summary>The service's clock, and the time of the events that depend on it.</summary>
public sealed class BackendManagerTimeBasedEventHandler
{
    /// <summary>How far the service's clock is ahead of this machine's.</summary>
    private TimeSpan ahead;

    /// <summary>The service's time when the account was last loaded.</summary>
    public DateTime? serverUTCTime { get; private set; }

    /// <summary>The service's time; before the account is loaded, this machine's.</summary>
    public DateTimeOffset Now => new(World.Current.Clock.UtcNow + ahead, TimeSpan.Zero);

    /// <summary>When other heroes become free, by the service's clock.</summary>
    public DateTime? nextHeroesTime { get; set; }

    /// <param name="ticks">Milliseconds since 1970.</param>
    public static DateTime ConvertServerTicksToUTCTime(long ticks) => DateTimeOffset.FromUnixTimeMilliseconds(ticks).UtcDateTime;

    /// <summary>Converts milliseconds since 1970 to this machine's local time. Of the time zone's offset, only the whole hours count.</summary>
    public static DateTime ConvertServerTicksToLocalTime(long ticks)
    {
        var time = ConvertServerTicksToUTCTime(ticks);
        return DateTime.SpecifyKind(time.AddHours(TimeZoneInfo.Local.GetUtcOffset(time).Hours), DateTimeKind.Local);
    }

    /// <summary>Takes over the service's time. The heroes change on the next Monday; on a Sunday, that of the week after counts.</summary>
    public void SyncTime(long serverTicks)
    {
        var time = ConvertServerTicksToUTCTime(serverTicks);
        (serverUTCTime, ahead) = (time, time - World.Current.Clock.UtcNow);
        nextHeroesTime = DateTime.SpecifyKind(time.Date, DateTimeKind.Unspecified).AddDays(8 - (int)time.DayOfWeek);
    }
}
