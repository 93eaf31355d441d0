namespace Faceoff.Online.Protocol.Accounts;

/// <summary>The weeks by which free heroes and leaderboards change: each begins on Monday at 00:00 UTC, for all players at once.</summary>
public static class GameWeek
{
    private static readonly DateTimeOffset FirstMonday = new(1970, 1, 5, 0, 0, 0, TimeSpan.Zero);

    public static int Of(DateTimeOffset moment) => (int)((moment - FirstMonday).Ticks / (TimeSpan.TicksPerDay * 7)) + 1;

    public static DateTimeOffset End(int week) => FirstMonday.AddDays(week * 7);

    public static bool IsLastDay(DateTimeOffset moment) => moment.UtcDateTime.DayOfWeek == DayOfWeek.Sunday;
}
