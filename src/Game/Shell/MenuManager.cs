using Faceoff.Engine.Ui;
using Faceoff.GameCore.Scenes.Menu;

namespace Faceoff.GameCore.Shell;

/// <summary>
/// Manages the main menu and everything that opens from it. It shows the main menu after the splash screen, and again after each table. In tests, a table
/// can run without menus.
/// </summary>
public sealed partial class MenuManager : HxInstanceMB<MenuManager>
{
    private static BlockingThrobbler? busyOverlay;

    private bool isAtTable;

    /// <summary>Whether the splash screen is still shown.</summary>
    public static bool isSplashScreen { get; set; }

    /// <summary>Whether the player is in the menus and not at a table.</summary>
    public static bool IsInMainMenu => InstanceIfAny is { isAtTable: false };

    /// <summary>The busy overlay, which is shown whenever the player has to wait.</summary>
    public static BlockingThrobbler throbbler => busyOverlay is { IsOfThisRun: true } ? busyOverlay : busyOverlay = new BlockingThrobbler();

    /// <summary>The interface that holds the menus; null if the game has none.</summary>
    public SceneObject? newMainMenuObj { get; set; }

    public ConnectDialog connectDialog => Interface.Get<ConnectDialog>();

    public LoginOrRegisterDialog loginOrRegisterDialog => Interface.Get<LoginOrRegisterDialog>();

    /// <summary>The dialog that invites the player to log in to a social network; null if the game has no such dialog.</summary>
    public Dialog? enticeToFacebookDialog { get; set; }

    /// <summary>Hidden objects that must be active for a moment, so that their components are created.</summary>
    public SceneObject[] enableDisableList { get; set; } = [];

    /// <summary>The background picture of all menus.</summary>
    public UiTexture mainBgUITexture { get; set; } = null!;

    /// <summary>Holds all that the menus have in common; inactive at a table.</summary>
    public SceneObject menuGround { get; set; } = null!;

    public ScreenBase mainMenu { get; set; } = null!;

    /// <summary>The animated walk from the main menu through the swinging doors.</summary>
    internal WayOut wayOut { get; set; } = null!;

    public Infobar infoBar => Interface.Get<Infobar>();

    public ScreenBase backButtonView { get; set; } = null!;

    /// <summary>The buttons of the main menu.</summary>
    public ScreenBase gameButtonsGrpObj { get; set; } = null!;

    /// <summary>The button below the hero, which opens the menu of heroes.</summary>
    public SceneObject heroSelectionButtonTransform { get; set; } = null!;

    public HeroBustManager heroBustManager { get; set; } = null!;

    public CashAndTournamentMenu cashAndTournamentMenu => Interface.Get<CashAndTournamentMenu>();

    public GamePreferancesMenu gamePreferancesMenu => Interface.Get<GamePreferancesMenu>();

    public RarivorShop rarivorShop => Interface.Get<RarivorShop>();

    private bool HasMenus => newMainMenuObj is not null;

    protected override void OnCreate()
    {
        base.OnCreate();
        if (!IsAlive) return;
        this.Hear(NotificationType.LocalPlayerJoinedRoom, OnLocalPlayerJoinedRoom);
        if (!HasMenus) return;
        gameButtonsGrpObj.Object.IsActive = heroSelectionButtonTransform.IsActive = false;
        throbbler.SwitchRoot(newMainMenuObj!);
        AnalyticsManager.SessionCount++;
        foreach (var hidden in enableDisableList)
        {
            hidden.IsActive = true;
            hidden.IsActive = false;
        }

        this.Hear(NotificationType.LaunchTable, OnLaunchTable);
        this.Hear(NotificationType.ChangedLanguage, OnChangedLanguage);
        OnScreenDebugLog.AddDebugGlobalCallback(heroBustManager.Describe, this);
        StateManager.Instance.ClearPreviousStatesAndSet(StateManager.State.MainMenu);
        NotificationCenter.Post(NotificationType.ShowInfoBar);
        GoOnline();
        StartRoutine(WaitForBackendAuthCoroutine());
    }

    private void GoOnline()
    {
        HxServerManager.Instance.OnLogInRefused = connectDialog.OnLogInRefused;
        HxServerManager.Instance.Start();
    }

    private void OnChangedLanguage(Notification note) => infoBar.OnChangedLanguage();
}
