namespace Faceoff.GameCore.Backend;

/// <summary>Keeps what <see cref="AnalyticsManager"/> records. One that sends it away from this machine needs a setting in which the player agrees.</summary>
public interface IAnalyticsProvider
{
    /// <param name="code">What has happened.</param>
    /// <param name="data">The event's values by name. The next event reuses the dictionary.</param>
    void RecordEvent(AnalyticsManager.EventCode code, IReadOnlyDictionary<string, object> data);
}
