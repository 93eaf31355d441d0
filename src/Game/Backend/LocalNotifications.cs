namespace Faceoff.GameCore.Backend;

/// <summary>Decides which reminders the player gets, and when. Derived classes schedule them.</summary>
public abstract class LocalNotifications : LocalNotificationsInterface
{
    private const string AskedKey = "HasAlreadyAskedForNotificationsPermission";
    private const int Tips = 21;

    protected LocalNotifications() => DebugViewManager.AddPage(OnDebugView);

    public static bool HasAlreadyAskedForNotificationsPermission
    {
        get => HxPrefs.Instance.GetInt(AskedKey) == 1;
        protected set
        {
            HxPrefs.Instance.SetInt(AskedKey, value ? 1 : 0);
            HxPrefs.Instance.Save();
        }
    }

    public abstract void ApplicationPause(bool isPaused);

    public abstract void CreateNotification(string textKey, DateTime date);

    public abstract void CheckForNotificationsPermissions();

    public abstract void ReSetUpLocalNotifications();

    /// <summary>Draws the debug page about reminders.</summary>
    protected abstract void OnDebugView();

    /// <summary>Returns a random time today, from 9:00 to 19:59.</summary>
    protected static DateTime GetRandomTimeBetween9amAnd7pm()
    {
        var random = World.Current.Random;
        return World.Current.Clock.LocalNow.Date.AddHours(random.Next(9, 20)).AddMinutes(random.Next(0, 60));
    }

    /// <summary>Schedules all reminders that the player has not switched off in the settings.</summary>
    protected void PrepareAllReminders()
    {
        if (SettingsDialogSectionNotifications.IsMiscellaneousNotificationOn) PrepareComeBackReminders();
        if (SettingsDialogSectionNotifications.IsDailyTipsNotificationOn) PrepareDailyTipsReminder();
        if (SettingsDialogSectionNotifications.IsNewHeroesNotificationOn) PrepareNewHeroesReminder();
    }

    /// <summary>Schedules reminders to come back: every third day for a month, and then once a week.</summary>
    protected virtual void PrepareComeBackReminders()
    {
        HxDebug.Log("Setting up come back reminders");
        for (var i = 1; i <= 10; i++) Remind(3 * i);
        for (var i = 1; i <= 10; i++) Remind(30 + 7 * i);
    }

    protected void Remind(int daysFromNow) => CreateNotification("reminder.comeback", GetRandomTimeBetween9amAnd7pm().AddDays(daysFromNow));

    private void PrepareDailyTipsReminder()
    {
        var tomorrow = GetRandomTimeBetween9amAnd7pm().AddDays(1);
        CreateNotification("reminder.tip" + (tomorrow.DayNumber() % Tips).ToString(GameCulture.Numbers), tomorrow);
    }

    private void PrepareNewHeroesReminder()
    {
        if (BackendManager.Instance.timeBasedEventHandler.nextHeroesTime is not { } change) return;
        CreateNotification("reminder.newHeroes", DateTime.SpecifyKind(change, DateTimeKind.Utc).ToLocalTime());
    }
}
