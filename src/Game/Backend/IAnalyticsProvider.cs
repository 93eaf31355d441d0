namespace Faceoff.GameCore.Backend;

/// <summary>
/// Stores the events that <see cref="AnalyticsManager"/> records. Before a provider may send them away from this machine, the player has to agree in a setting.
/// </summary>
public interface IAnalyticsProvider
{
    /// <param name="code">The kind of event.</param>
    /// <param name="data">The event's values by name. The next event reuses the dictionary.</param>
    void RecordEvent(AnalyticsManager.EventCode code, IReadOnlyDictionary<string, object> data);
}
