/*
 * Schedules reminders and stores their ids in the preferences, so that even a new run of the game
 * can cancel them. A pause cancels the stored reminders and schedules a fresh set; a return to the
 * game, or the constructor, only cancels. CreateNotification adds each id to the list, which
 * CancelAll reads and then deletes.
 */
using System.Globalization;
using Faceoff.Engine.Device;

namespace Faceoff.GameCore.Backend;

/// <summary>Schedules reminders when the game goes into the background, and cancels them when it comes back or starts again.</summary>
public sealed class AndroidLocalNotifications : LocalNotifications
{
    private const string IdsKey = "androidNotificationIds";

    private readonly IReminders reminders;
    private bool _createTestNotificationOnPause;

    public AndroidLocalNotifications(IReminders reminders)
    {
        this.reminders = reminders;
        CancelAll();
    }

    public override void ApplicationPause(bool isPaused)
    {
        if (isPaused)
        {
            HxDebug.Log("Setting up local notifications");
            ReSetUpLocalNotifications();
        }
        else
        {
            CancelAll();
        }
    }

    public override void ReSetUpLocalNotifications()
    {
        // Without this, each further set-up would add a second set of reminders to the first.
        CancelAll();
        if (_createTestNotificationOnPause) CreateNotification("Testing notifications", World.Current.Clock.LocalNow.AddMinutes(1));
        PrepareAllReminders();
    }

    public override void CreateNotification(string textKey, DateTime date)
    {
        var id = reminders.Schedule("Faceoff", World.Current.Localisation.Get(textKey), "notification", date);
        HxDebug.LogSF("Saving Android local notification {0}", id);
        var known = HxPrefs.Instance.GetString(IdsKey);
        // If "12" is stored and the new id is 7, the list becomes "12,7"; a first id gets no
        // comma.
        HxPrefs.Instance.SetString(IdsKey, (known.Length > 0 ? known + "," : "") + id.ToString(CultureInfo.InvariantCulture));
        // Saved at once, as Android may end a game in the background without notice.
        HxPrefs.Instance.Save();
    }

    /// <summary>Does nothing: on Android, the game asks for no permission.</summary>
    public override void CheckForNotificationsPermissions() { }

    /// <summary>Schedules a single reminder. A player who ignores it would ignore others, too.</summary>
    protected override void PrepareComeBackReminders()
    {
        HxDebug.Log("Setting up come back reminders");
        Remind(3);
    }

    protected override void OnDebugView()
    {
        if (World.Current.Gui.Button("Test local notification in 1min (Minimize app)")) _createTestNotificationOnPause = true;
    }

    private void CancelAll()
    {
        HxDebug.Log("Cancelling all Android local notifications");
        var ids = HxPrefs.Instance.GetString(IdsKey).Split(',', StringSplitOptions.RemoveEmptyEntries);
        HxDebug.LogSF("Found Android local notifications: {0}", ids.Length);
        foreach (var id in ids)
        {
            HxDebug.LogSF("Cancelling {0}", id);
            // Negative ids are accepted, as CreateNotification writes them with their sign. An
            // entry that is no number is skipped, and goes when the key is deleted.
            if (int.TryParse(id, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number)) reminders.Cancel(number);
        }

        if (ids.Length > 0) HxPrefs.Instance.DeleteKey(IdsKey);
    }
}
