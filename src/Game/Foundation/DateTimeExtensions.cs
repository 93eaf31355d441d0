namespace Faceoff.GameCore.Foundation;

public static class DateTimeExtensions
{
    /// <summary>The first moment of the week that a time lies in.</summary>
    public static DateTime StartOfWeek(this DateTime dt, DayOfWeek startOfWeek) =>
        dt.Date.AddDays(-((dt.DayOfWeek - startOfWeek + 7) % 7));

    /// <summary>Counts the days: one more each day, but for a jump at New Year.</summary>
    public static int DayNumber(this DateTime date) => (date.Year * 366) + date.DayOfYear;
}
