using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Shell;

/// <summary>The settings for the table and the language, and the button for the tutorials.</summary>
public sealed class SettingsDialogSectionGameFeatures : SettingsDialogSectionBase
{
    /// <summary>The space above and below the flags together.</summary>
    private const float LanguageMargins = 25f;

    private readonly List<LanguageIcon> languageIcons = [];

    /// <summary>The row with the button for the tutorials, shown only in the main menu.</summary>
    public SceneObject tutorialsButtonObject { get; set; } = null!;

    public Template languageIconPrefab { get; set; } = null!;

    public SceneObject languangeLabelObject { get; set; } = null!;

    public UiGrid languangeGrid { get; set; } = null!;

    public UIAccordionElement languangeAccordionElement { get; set; } = null!;

    public SettingsToggle enableHandRankToggle { get; set; } = null!;

    public SettingsToggle enableGameLogToggle { get; set; } = null!;

    public SettingsToggle enableWinPercentageIndicatorToggle { get; set; } = null!;

    public void OnToggleEnableHandRank() => SetShowHandRankButton(!IsOn(SettingsDialog.enableHandRanksKey));

    public void OnToggleEnableGameLog() => SetShowGameLogButton(!IsOn(SettingsDialog.enableGameLogKey));

    public void OnToggleEnableWinPercentageIndicator() => SetShowWinPercentageIndicatorButton(!IsOn(SettingsDialog.enableWinPercentageIndicatorKey));

    /// <summary>Sets whether the seats at the table show the names of their hands.</summary>
    public void SetShowHandRankButton(bool value)
    {
        settings.SetTogglePref(enableHandRankToggle, value, SettingsDialog.enableHandRanksKey);
        GameController.InstanceIfAny?.SetTableAvatarHandRankLabelActive(value);
    }

    /// <summary>Sets whether the table has a log.</summary>
    public void SetShowGameLogButton(bool value)
    {
        settings.SetTogglePref(enableGameLogToggle, value, SettingsDialog.enableGameLogKey);
        ActionsLogView.InstanceIfAny?.Offer(value);
    }

    /// <summary>Sets whether the table shows the local player's chance to win the hand.</summary>
    public void SetShowWinPercentageIndicatorButton(bool value)
    {
        settings.SetTogglePref(enableWinPercentageIndicatorToggle, value, SettingsDialog.enableWinPercentageIndicatorKey);
        GameController.InstanceIfAny?.winPercentageIndicator.Offer(value);
    }

    public override void OnCreate(SettingsDialog settings)
    {
        base.OnCreate(settings);
        // After a log-in, the settings reappear before the account is loaded. Update them once it is loaded.
        settings.Hear(NotificationType.RefreshPlayerData, _ => OnEnable());
        foreach (var language in LanguageManager.SupportedLanguages)
        {
            var icon = languageIconPrefab.Clone(languangeGrid.Object);
            icon.Name = "language_" + language.isoCode;
            languageIcons.Add(icon.Require<LanguageIcon>());
        }

        languangeGrid.Reposition();
        var lines = (languageIcons.Count + languangeGrid.MaxPerLine - 1) / languangeGrid.MaxPerLine;
        languangeAccordionElement.sizeY = languangeGrid.CellHeight * lines + LanguageMargins;
    }

    public override void OnStart()
    {
        SetShowHandRankButton(IsOn(SettingsDialog.enableHandRanksKey));
        SetShowGameLogButton(IsOn(SettingsDialog.enableGameLogKey));
        SetShowWinPercentageIndicatorButton(IsOn(SettingsDialog.enableWinPercentageIndicatorKey));
    }

    public override void OnEnable()
    {
        // Don't offer tutorials to a new player: the dealer's offer is still open below this dialog.
        tutorialsButtonObject.IsActive = IsOpenedFromMainMenu() && FTUEManagerMenuTutorialNewPlayer.HasCompletedIntroTutorials;
        languangeLabelObject.IsActive = languangeAccordionElement.Object.IsActive = GameController.InstanceIfAny?.pokerTable is null;
        ShowLanguage();
    }

    private void ShowLanguage()
    {
        foreach (var (icon, language) in languageIcons.Zip(LanguageManager.SupportedLanguages)) icon.Initialise(language.isoCode);
    }

    /// <summary>Returns whether the settings were opened from the main menu, directly or from another dialog.</summary>
    private static bool IsOpenedFromMainMenu() => StateManager.Instance is { NumStates: > 0 } places && places.StateAtIndex(0) == StateManager.State.MainMenu;
}
