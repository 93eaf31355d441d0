using System.Text;

namespace Faceoff.GameCore.Backend;

/// <summary>Records what players do: which screens they visit, how tables and tutorials end, what they earn and buy.</summary>
public sealed partial class AnalyticsManager : HxInstance<AnalyticsManager>
{
    private const string SESSION_COUNT_KEY = "SessionCount";
    private const int RememberedEvents = 5;

    private readonly IAnalyticsProvider? analyticsProvider = AnalyticsProviderFactory.Create();

    /// <summary>The values of the event that is being recorded.</summary>
    private readonly Dictionary<string, object> eventData = [];

    private readonly Queue<EventCode> HxDEBUG_lastRecordedEventQueue = [];

    public AnalyticsManager() => OnScreenDebugLog.AddDebugGlobalCallback(Describe);

    /// <summary>The screen that was visited last, for the developers' overlay.</summary>
    public string HxDEBUG_lastRecordedScreenVisit { get; private set; } = "";

    /// <summary>
    /// Requests the address of the privacy page of the service that collects the recorded events. Calls the first callback with the address, or the second one
    /// with an error. Null as long as the events don't leave this machine.
    /// </summary>
    public Action<Action<string>, Action<string>>? privacyPage { get; set; }

    /// <summary>How many times the game has been started on this machine.</summary>
    public static int SessionCount
    {
        get => HxPrefs.Instance.GetInt(SESSION_COUNT_KEY);
        set
        {
            HxPrefs.Instance.SetInt(SESSION_COUNT_KEY, value);
            HxPrefs.Instance.Save();
        }
    }

    /// <summary>Records an event with its values. Secrets must not be among them.</summary>
    public void RecordEvent(EventCode code, params ReadOnlySpan<(string Name, object Value)> data)
    {
        eventData.Clear();
        foreach (var (name, value) in data) eventData.Add(name, value);
        eventData.Add("build", VersionChecker.LocalBundleVersion.ToString(GameCulture.Numbers));
        HxDebug.LogSF("AnalyticsManager: event -> {0}, data -> {1}", code, string.Join(", ", eventData));
        HxDEBUG_lastRecordedEventQueue.Enqueue(code);
        if (HxDEBUG_lastRecordedEventQueue.Count > RememberedEvents) HxDEBUG_lastRecordedEventQueue.Dequeue();
        analyticsProvider?.RecordEvent(code, eventData);
    }

    private void Describe(StringBuilder sb)
    {
        sb.Append("ANALYTICS MANAGER:\n");
        foreach (var (age, code) in HxDEBUG_lastRecordedEventQueue.Reverse().Index()) sb.Append(GameCulture.Numbers, $"lastRecordedEvent {age}: {code}\n");
        sb.Append("lastRecordedScreenVisit: ").Append(HxDEBUG_lastRecordedScreenVisit);
    }
}
