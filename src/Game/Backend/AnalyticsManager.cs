namespace Faceoff.GameCore.Backend;

/// <summary>Keeps count of what players do in the game.</summary>
public sealed partial class AnalyticsManager : HxInstance<AnalyticsManager>
{
    /// <summary>The screen that was visited last, for the developers' overlay.</summary>
    public string HxDEBUG_lastRecordedScreenVisit { get; private set; } = "";

    public void ScreenVisit(string screenName) => HxDEBUG_lastRecordedScreenVisit = screenName;

    /// <summary>
    /// Asks those who count for the game for the page where a player sees what they know, and calls the first with its address or the second
    /// with what went wrong. There is none while nothing leaves this machine.
    /// </summary>
    public Action<Action<string>, Action<string>>? privacyPage { get; set; }

    /// <summary>How many times the game has been started on this machine.</summary>
    public static int SessionCount
    {
        get => HxPrefs.Instance.GetInt("SessionCount");
        set
        {
            HxPrefs.Instance.SetInt("SessionCount", value);
            HxPrefs.Instance.Save();
        }
    }
}
