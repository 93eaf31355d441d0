using System.Collections;

namespace Faceoff.GameCore.Shell;

/// <content>The start of the main menu, and the dialogs that wait until they can be shown in it.</content>
public sealed partial class MenuManager
{
    /// <summary>The number of dialogs that wait until they can be shown in the main menu.</summary>
    private int untold;

    /// <summary>Whether another message follows the open one in the main menu.</summary>
    internal static bool HasMoreToTell =>
        InstanceIfAny is { isAtTable: false } menus && StateManager.InstanceIfAny is { NumStates: <= 2 } && (menus.untold > 0 || Interface.All<ModalDialog>().Any(static box => box is { IsAlive: true, HasMoreToTell: true }));

    private IEnumerator WaitForBackendAuthCoroutine()
    {
        var server = HxServerManager.Instance;
        yield return Wait.Until(() => server.loginAndRegistrationHandler.IsLoggedIn && server.HasFinishedLoadingPlayerData);

        LeaderboardsManager.Instance.Init();
        heroBustManager.Initialise();
        this.Hear(NotificationType.RefreshPlayerData, _ => heroBustManager.OnAccountLoaded());
        gameButtonsGrpObj.Object.IsActive = true;
        MenuBase.Setup(mainBgUITexture);
        rarivorShop.Init();
        heroSelectionButtonTransform.IsActive = true;
        RepositionHeroSelectionButton();

        // Go on in the frame in which the splash screen ends, so that a new player can't press a button before the tutorial.
        if (isSplashScreen) yield return Wait.Until(static () => !isSplashScreen);
        CurrencyDataChips.RestoreLostChips();
        // Remember the tournament seat from the game's last run: the player is asked about it later, and may have another seat by then.
        var placeOfLastRun = KeptPlace.Last;
        yield return FTUEManager.Instance.newPlayerTutorial.NewPlayerCoroutine();
        FTUEManager.Instance.deckTutorial.CheckForTutorialsWhenInMainMenu();
        WhenInMainMenu(() => WayBack.OfferKeptPlace(placeOfLastRun));
    }

    private void RepositionHeroSelectionButton()
    {
        var button = heroSelectionButtonTransform;
        button.Position = button.Position with { X = heroBustManager.ContainerWorldPosition.X };
        var transition = button.Require<UIElementTransition>();
        transition.hiddenPosition = button.LocalPosition with { Y = transition.hiddenPosition.Y };
        transition.OverrideOriginalLocalPos(button.LocalPosition);
    }

    /// <summary>Runs <paramref name="show"/> at once, or if the player is at a table, later in the main menu.</summary>
    public static void WhenAwayFromTable(Action show)
    {
        if (MultiplayerManager.IsAway) show();
        else WhenInMainMenu(show);
    }

    /// <summary>Opens a dialog as soon as the player is in the main menu and nothing covers that. At a table it could cost the player a turn.</summary>
    /// <param name="tell">Opens a dialog.</param>
    /// <param name="isNewLevel">Whether this is the dialog for a new level. All other dialogs wait until that one has been shown.</param>
    public static void WhenInMainMenu(Action tell, bool isNewLevel = false)
    {
        var menus = InstanceIfAny;
        CoroutineRunner.RunCoroutine(Wait());

        IEnumerator Wait()
        {
            menus?.untold += 1;
            try
            {
                // Also check that the main menu is visible: after it has closed, the state may still be MainMenu.
                yield return Engine.Wait.Until(() =>
                    !isSplashScreen && !GameController.IsDark && !throbbler.IsShowing && Dialog.CurrentDialog is null
                    && (isNewLevel || XPInfoManager.VGoodsRewardedFromLevelUP.Count == 0)
                    && StateManager.InstanceIfAny is { NumStates: > 0 } places && places.CurrentState == StateManager.State.MainMenu
                    && menus?.mainMenu is not { IsUp: false } && MultiplayerManager.IsAway);
            }
            finally
            {
                menus?.untold -= 1;
            }

            tell();
        }
    }
}
