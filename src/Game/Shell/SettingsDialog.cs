using Faceoff.Engine.Drawing;
using Faceoff.Engine.Ui;
using Faceoff.Online.Protocol;

namespace Faceoff.GameCore.Shell;

/// <summary>
/// The dialog with the player's settings, in sections of which one is open at a time. Changes are stored at once; the player's name when the dialog closes.
/// </summary>
public sealed class SettingsDialog : Component
{
    public const string enableHandRanksKey = "enable_hand_rank";
    public const string enableGameLogKey = "enable_game_log";
    public const string enableWinPercentageIndicatorKey = "enable_win_percentage_indicator";

    /// <summary>How much taller the paper is than the list of settings on it.</summary>
    internal const int Margins = 90;

    private Routine? growing;
    private bool isFetchingEnginePrivacyPolicyURL;

    /// <summary>Whether the switches make a sound. They don't while the dialog sets them for the first time.</summary>
    private bool playSound;

    public SettingsDialog() => Sections = [sectionUserProfile, sectionSound, sectionGameFeatures, sectionNotifications];

    public UIAccordion accordion { get; set; } = null!;

    /// <summary>The paper, as high as the list of settings on it needs.</summary>
    public UiSprite background { get; set; } = null!;

    /// <summary>The wooden frame around the settings.</summary>
    public UiSprite frame { get; set; } = null!;

    /// <summary>Holds the title, the close button and the list, which move with the paper's upper edge.</summary>
    public SceneObject upperEdge { get; set; } = null!;

    public UiLabel versionLabel { get; set; } = null!;

    public UiLabel playerLabel { get; set; } = null!;

    public SettingsDialogSectionUserProfile sectionUserProfile { get; } = new();

    public SettingsDialogSectionSound sectionSound { get; } = new();

    public SettingsDialogSectionGameFeatures sectionGameFeatures { get; } = new();

    public SettingsDialogSectionNotifications sectionNotifications { get; } = new();

    internal SettingsDialogSectionBase[] Sections { get; }

    public Color32 toggleOnColour { get; set; }

    public Color32 toggleOffColour { get; set; }

    public UiButton enginePrivacyPolicyButton { get; set; } = null!;

    public void Show() => Object.Require<Dialog>().Show();

    public void Close() => Object.Require<Dialog>().Close();

    /// <summary>Stores the changed settings if the dialog is still open when the window is closed.</summary>
    public void KeepChanges()
    {
        if (IsRunning) OnDisable();
    }

    /// <summary>Sets a switch, and stores its value.</summary>
    public void SetTogglePref(SettingsToggle toggle, bool value, string? prefkey)
    {
        SetToggle(toggle, value);
        if (prefkey is not null) SaveSettingToPref(prefkey, value);
    }

    public void SetToggle(SettingsToggle toggle, bool value)
    {
        if (playSound) SimpleSoundManager.Play(value ? CommonSounds.TOGGLE_OFF : CommonSounds.TOGGLE_ON);
        (toggle.on.IsActive, toggle.off.IsActive) = (value, !value);
        toggle.labelBackground.Color = value ? toggleOnColour : toggleOffColour;
    }

    public static void SaveSettingToPref(string key, bool value)
    {
        HxPrefs.Instance.SetInt(key, value ? 1 : 0);
        HxPrefs.Instance.Save();
    }

    /// <summary>Adapts the height of the paper to the list of settings, at the same speed as the list's sections open and close.</summary>
    public void UpdateBackgroundHeight(bool immediate)
    {
        growing?.Stop();
        var height = MathF.Min(accordion.Height, accordion.Object.Require<UiPanel>().Height) + Margins;
        if (immediate) SetHeight(height);
        else growing = StartRoutine(Motion.ValueTo(background.Height, height, UIAccordion.animationTime, SetHeight));
    }

    /// <summary>
    /// Logs out and quits. The next start opens the device's own account, which needs no log-in. The file with the chips at a table stays, so that they aren't
    /// lost.
    /// </summary>
    public void OnLogout() => _ = new ModalDialogInfo("settings.logout", "settings.logout.message", onOk: () =>
    {
        // Claim back an unfinished tournament's fee now: DeleteAll also deletes the record of that tournament.
        if (KeptPlace.Last is { } place) TableChips.Instance.AskForFee(place.Table.FeeInChips, place.Room);
        HxPrefs.Instance.DeleteAll();
        World.Machine.Quit();
    }, isBinding: true);

    public void OnTermsOfUseButton() => Browser.OpenPage(WebPages.Terms);

    public void OnPrivacyPolicyButton() => Browser.OpenPage(WebPages.Privacy);

    public void OnContuctUsButton() =>
        HxServerManager.Instance.hxHomeServer.hxHomeContuctUs.ContactUs(PlayerData.UserID, PlayerData.LastNameUsed, WebPages.NoQuestionYet);

    /// <summary>Opens the page that shows which data about the player is stored for analytics.</summary>
    public void OnEnginePrivacyPolicyButton()
    {
        if (isFetchingEnginePrivacyPolicyURL) return;
        if (AnalyticsManager.Instance.privacyPage is not { } fetchPage)
        {
            ModalDialogInfo.Tell("settings.data", "settings.data.none");
            return;
        }

        isFetchingEnginePrivacyPolicyURL = true;
        fetchPage(
            page =>
            {
                isFetchingEnginePrivacyPolicyURL = false;
                Browser.Open(page);
            },
            failure =>
            {
                isFetchingEnginePrivacyPolicyURL = false;
                HxDebug.LogErrorSF("Could Not Find Url: {0}", failure);
            });
    }

    protected override void OnCreate()
    {
        foreach (var section in Sections) section.OnCreate(this);
        this.Hear(NotificationType.ChangedLanguage, OnChangedLanguage);
        // Close the dialog, as other settings are shown at a table.
        this.Hear(NotificationType.LaunchTable, _ => Close());
        this.Hear(NotificationType.KillTable, _ => Close());
    }

    protected override void OnStart()
    {
        accordion.onStart += () => UpdateBackgroundHeight(immediate: false);
        UpdateBackgroundHeight(immediate: true);
        accordion.scrollview.HoldsInside = true;
        foreach (var section in Sections) section.OnStart();
        playSound = true;
    }

    protected override void OnEnable()
    {
        foreach (var section in Sections) section.OnEnable();
        OnChangedLanguage();
        UpdateBackgroundHeight(immediate: true);
    }

    protected override void OnUpdate()
    {
        foreach (var section in Sections) section.OnUpdate();
    }

    protected override void OnDisable()
    {
        // A log-out deletes all data and quits: don't let the sections store it again.
        if (App.isQuitting) return;
        foreach (var section in Sections) section.OnDisable();
    }

    private void SetHeight(float height)
    {
        background.Height = height;
        frame.UpdateAnchors();
        upperEdge.LocalPosition = upperEdge.LocalPosition with { Y = background.Object.LocalPosition.Y + height / 2f };
    }

    private void OnChangedLanguage(Notification? note = null)
    {
        versionLabel.Text = World.Localisation.Format("settings.version", VersionChecker.LocalBundleVersion);
        // Groups of characters are easier to read aloud.
        playerLabel.Text = World.Localisation.Format("settings.player", string.Join(' ', PlayerData.UserID.Chunk(8).Select(static part => new string(part))));
    }
}
