namespace Faceoff.GameCore.Foundation;

public static class DateTimeExtensions
{
    /// <summary>The first moment of the week that a time lies in.</summary>
    public static DateTime StartOfWeek(this DateTime dt, DayOfWeek startOfWeek) =>
        dt.Date.AddDays(-((dt.DayOfWeek - startOfWeek + 7) % 7));
}
