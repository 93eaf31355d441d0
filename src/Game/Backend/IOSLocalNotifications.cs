namespace Faceoff.GameCore.Backend;

/// <summary>Asks the player for permission to show reminders, but schedules none, unlike <see cref="AndroidLocalNotifications"/>.</summary>
public sealed class IOSLocalNotifications : LocalNotifications
{
    public override void ApplicationPause(bool isPaused) { }

    public override void CreateNotification(string textKey, DateTime date) { }

    public override void ReSetUpLocalNotifications() { }

    /// <summary>Asks once for permission to show reminders, but never during a tutorial.</summary>
    public override void CheckForNotificationsPermissions()
    {
        if (HasAlreadyAskedForNotificationsPermission || FTUEManager.IsInTutorial) return;
        HasAlreadyAskedForNotificationsPermission = true;
        _ = new ModalDialogInfo(
            "registerForNotifications.title", "registerForNotifications.text", "button.yes", "button.no", static () => HxDebug.Log("Waiting for deviceToken"));
    }

    protected override void OnDebugView()
    {
        if (HasAlreadyAskedForNotificationsPermission || FTUEManager.IsInTutorial) return;
        if (!World.Current.Gui.Button("Ask for notifications permission (iOS)")) return;
        CheckForNotificationsPermissions();
        DebugViewManager.isShowingDebug = false;
    }
}
