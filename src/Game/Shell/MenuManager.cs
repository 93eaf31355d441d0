using Faceoff.Engine.Ui;
using Faceoff.GameCore.Scenes.Menu;

namespace Faceoff.GameCore.Shell;

/// <summary>
/// The main menu and everything that opens from it: it takes over from the splash screen once the player's account is loaded, hands the screen
/// to a table and takes it back afterwards. At a table without menus around it, it only knows which table that is.
/// </summary>
public sealed partial class MenuManager : HxInstanceMB<MenuManager>
{
    private static BlockingThrobbler? busyOverlay;

    private bool isAtTable;

    /// <summary>Whether the splash screen is still up.</summary>
    public static bool isSplashScreen { get; set; }

    /// <summary>Whether the player is in the menus and not at a table.</summary>
    public static bool IsInMainMenu => InstanceIfAny is { isAtTable: false };

    /// <summary>The one overlay for everything that the player has to wait for.</summary>
    public static BlockingThrobbler throbbler => busyOverlay is { IsOfThisRun: true } ? busyOverlay : busyOverlay = new BlockingThrobbler();

    /// <summary>The interface that the menus belong to.</summary>
    public SceneObject? newMainMenuObj { get; set; }

    public ConnectDialog connectDialog => Interface.Get<ConnectDialog>();

    public LoginOrRegisterDialog loginOrRegisterDialog => Interface.Get<LoginOrRegisterDialog>();

    /// <summary>Invites the player to connect the social network; none where there is no such network.</summary>
    public Dialog? enticeToFacebookDialog { get; set; }

    /// <summary>Objects that are hidden at first. Each has to be active for a moment, so that its components are created.</summary>
    public SceneObject[] enableDisableList { get; set; } = [];

    /// <summary>The ground of all menus.</summary>
    public UiTexture mainBgUITexture { get; set; } = null!;

    /// <summary>Holds everything that all menus have in common; a table has its own.</summary>
    public SceneObject menuGround { get; set; } = null!;

    public ScreenBase mainMenu { get; set; } = null!;

    /// <summary>Leads from the main menu to the tables.</summary>
    internal WayOut wayOut { get; set; } = null!;

    public Infobar infoBar => Interface.Get<Infobar>();

    public ScreenBase backButtonView { get; set; } = null!;

    /// <summary>The buttons of the main menu.</summary>
    public ScreenBase gameButtonsGrpObj { get; set; } = null!;

    /// <summary>Stands where the hero does, and opens the choice of heroes.</summary>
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
        // Requests to show and hide the bar are counted: this is the main menu's own, before any other part hides the bar for a while.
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
