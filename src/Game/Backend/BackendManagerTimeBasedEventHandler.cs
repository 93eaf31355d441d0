namespace Faceoff.GameCore.Backend;

/// <summary>The server's clock, and what happens by it.</summary>
public sealed class BackendManagerTimeBasedEventHandler
{
    /// <summary>How far the server's clock is ahead of this machine's, which goes on while the machine sleeps.</summary>
    private TimeSpan ahead;

    /// <summary>The server's time when the account was last loaded.</summary>
    public DateTime? serverUTCTime { get; private set; }

    /// <summary>The server's time; before the account is loaded, this machine's.</summary>
    public DateTimeOffset Now => new(World.Current.Clock.UtcNow + ahead, TimeSpan.Zero);

    /// <summary>When other heroes become free, by the server's clock.</summary>
    public DateTime? nextHeroesTime { get; set; }

    /// <param name="ticks">Milliseconds since 1970.</param>
    public static DateTime ConvertServerTicksToUTCTime(long ticks) => DateTimeOffset.FromUnixTimeMilliseconds(ticks).UtcDateTime;

    /// <summary>The same on this machine's clock, to the whole hour of its time zone.</summary>
    public static DateTime ConvertServerTicksToLocalTime(long ticks)
    {
        var time = ConvertServerTicksToUTCTime(ticks);
        return DateTime.SpecifyKind(time.AddHours(TimeZoneInfo.Local.GetUtcOffset(time).Hours), DateTimeKind.Local);
    }

    /// <summary>Takes the server's time. The heroes change on the Monday after this week; Sunday counts to the next.</summary>
    public void SyncTime(long serverTicks)
    {
        var time = ConvertServerTicksToUTCTime(serverTicks);
        (serverUTCTime, ahead) = (time, time - World.Current.Clock.UtcNow);
        nextHeroesTime = DateTime.SpecifyKind(time.Date, DateTimeKind.Unspecified).AddDays(8 - (int)time.DayOfWeek);
    }
}
