/*
 * Keeps a stored on/off setting for each kind of reminder, and the switches that show them. The
 * static properties read and write the stored settings without needing a dialog. The setters for
 * the switches save a choice through these properties and pass it to Show, which updates the
 * switch and, if needed, the one for all. AllNotificationsOn isn't stored: OnStart works it out
 * from the six kinds that have a switch. OnCreate must have supplied the dialog before a switch is
 * set.
 */
namespace Faceoff.GameCore.Shell;

/// <summary>The switches for reminders while the game is closed: one for each kind, and one for all.</summary>
public sealed class SettingsDialogSectionNotifications : SettingsDialogSectionBase
{
    /// <summary>
    /// The property's own name is the key of the stored setting, here and in the properties below.
    /// Renaming one would lose the player's choice: IsOn finds no entry under the new key, falls
    /// back to 1 and reads the setting as on.
    /// </summary>
    public static bool IsDailyTipsNotificationOn
    {
        get => IsOn(nameof(IsDailyTipsNotificationOn));
        set => SettingsDialog.SaveSettingToPref(nameof(IsDailyTipsNotificationOn), value);
    }

    public static bool IsNewHeroesNotificationOn
    {
        get => IsOn(nameof(IsNewHeroesNotificationOn));
        set => SettingsDialog.SaveSettingToPref(nameof(IsNewHeroesNotificationOn), value);
    }

    public static bool IsTournamentStartingNotificationOn
    {
        get => IsOn(nameof(IsTournamentStartingNotificationOn));
        set => SettingsDialog.SaveSettingToPref(nameof(IsTournamentStartingNotificationOn), value);
    }

    public static bool IsTournamentEndingNotificationOn
    {
        get => IsOn(nameof(IsTournamentEndingNotificationOn));
        set => SettingsDialog.SaveSettingToPref(nameof(IsTournamentEndingNotificationOn), value);
    }

    public static bool IsSpecialOffersNotificationOn
    {
        get => IsOn(nameof(IsSpecialOffersNotificationOn));
        set => SettingsDialog.SaveSettingToPref(nameof(IsSpecialOffersNotificationOn), value);
    }

    public static bool IsMiscellaneousNotificationOn
    {
        get => IsOn(nameof(IsMiscellaneousNotificationOn));
        set => SettingsDialog.SaveSettingToPref(nameof(IsMiscellaneousNotificationOn), value);
    }

    /// <summary>The setting for reminders of free chips. Some accounts have it, but the dialog has no switch for it.</summary>
    public static bool IsFreeChipsReminderNotificationOn
    {
        get => IsOn(nameof(IsFreeChipsReminderNotificationOn));
        set => SettingsDialog.SaveSettingToPref(nameof(IsFreeChipsReminderNotificationOn), value);
    }

    public SettingsToggle allNotificationsOnToggle { get; set; } = null!;

    public SettingsToggle dailyTipsNotificationToggle { get; set; } = null!;

    public SettingsToggle newHeroesNotificationToggle { get; set; } = null!;

    public SettingsToggle tournamentStartingNotificationToggle { get; set; } = null!;

    public SettingsToggle tournamentEndingNotificationToggle { get; set; } = null!;

    public SettingsToggle specialOffersNotificationToggle { get; set; } = null!;

    public SettingsToggle miscellaneousNotificationToggle { get; set; } = null!;

    /// <summary>Whether the switch for all reminders is on. Switching off any kind also switches it off.</summary>
    public bool AllNotificationsOn { get; private set; }

    /// <summary>
    /// Gives the six kinds the same value, overwriting the player's separate choices, so switching
    /// all off and on again leaves all six on. The setting for free chips keeps its value.
    /// </summary>
    public void SetAllNotificationsOnButton(bool value)
    {
        // Update AllNotificationsOn before the kinds: when the value is false, Show then finds it
        // already false and leaves this switch alone.
        settings.SetToggle(allNotificationsOnToggle, AllNotificationsOn = value);
        SetDailyTipsNotificationButton(value);
        SetNewHeroesNotificationButton(value);
        SetTournamentStartingNotificationButton(value);
        SetTournamentEndingNotificationButton(value);
        SetSpecialOffersNotificationButton(value);
        SetMiscellaneousNotificationButton(value);
    }

    /// <summary>
    /// The assignment is evaluated first and saves the setting; its result, the value itself, then
    /// goes to Show. The setters below work the same way.
    /// </summary>
    public void SetDailyTipsNotificationButton(bool value) => Show(dailyTipsNotificationToggle, IsDailyTipsNotificationOn = value);

    public void SetNewHeroesNotificationButton(bool value) => Show(newHeroesNotificationToggle, IsNewHeroesNotificationOn = value);

    public void SetTournamentStartingNotificationButton(bool value) =>
        Show(tournamentStartingNotificationToggle, IsTournamentStartingNotificationOn = value);

    public void SetTournamentEndingNotificationButton(bool value) => Show(tournamentEndingNotificationToggle, IsTournamentEndingNotificationOn = value);

    public void SetSpecialOffersNotificationButton(bool value) => Show(specialOffersNotificationToggle, IsSpecialOffersNotificationOn = value);

    public void SetMiscellaneousNotificationButton(bool value) => Show(miscellaneousNotificationToggle, IsMiscellaneousNotificationOn = value);

    public override void OnStart()
    {
        // One kind that is off is enough: with five on and special offers off, the switch for all
        // starts off. The setting for free chips doesn't count, as no switch here could turn it
        // back on.
        AllNotificationsOn = IsDailyTipsNotificationOn && IsNewHeroesNotificationOn && IsTournamentStartingNotificationOn
            && IsTournamentEndingNotificationOn && IsSpecialOffersNotificationOn && IsMiscellaneousNotificationOn;
        // Set the switches directly, because the setters would also write each setting back.
        settings.SetToggle(allNotificationsOnToggle, AllNotificationsOn);
        settings.SetToggle(dailyTipsNotificationToggle, IsDailyTipsNotificationOn);
        settings.SetToggle(newHeroesNotificationToggle, IsNewHeroesNotificationOn);
        settings.SetToggle(tournamentStartingNotificationToggle, IsTournamentStartingNotificationOn);
        settings.SetToggle(tournamentEndingNotificationToggle, IsTournamentEndingNotificationOn);
        settings.SetToggle(specialOffersNotificationToggle, IsSpecialOffersNotificationOn);
        settings.SetToggle(miscellaneousNotificationToggle, IsMiscellaneousNotificationOn);
    }

    private void Show(SettingsToggle toggle, bool value)
    {
        // Only switching a kind off affects the switch for all. Switching the last kind back on
        // leaves it off until OnStart runs again or all are switched on together.
        if (!value && AllNotificationsOn) settings.SetToggle(allNotificationsOnToggle, AllNotificationsOn = false);
        settings.SetToggle(toggle, value);
    }
}
