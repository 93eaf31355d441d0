namespace Faceoff.GameCore.Foundation;

public static class DateTimeExtensions
{
    /// <summary>Returns the start of the week that contains this time.</summary>
    public static DateTime StartOfWeek(this DateTime dt, DayOfWeek startOfWeek) =>
        dt.Date.AddDays(-((dt.DayOfWeek - startOfWeek + 7) % 7));

    /// <summary>Returns a number for the day: one more each day, except for a jump at New Year.</summary>
    public static int DayNumber(this DateTime date) => (date.Year * 366) + date.DayOfYear;
}
