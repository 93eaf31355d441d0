using System.Collections;

namespace Faceoff.GameCore.Shell;

/// <content>The start of the main menu, and the dialogs that wait until they can be shown in it.</content>
public sealed partial class MenuManager
{
    /// <summary>The number of dialogs that wait until they can be shown in the main menu.</summary>
    private int untold;

    /// <summary>Whether another box follows the one that is open over the main menu.</summary>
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

        // Go on in the frame in which the splash screen ends: a new player must not press a button before the dealer has come.
        if (isSplashScreen) yield return Wait.Until(static () => !isSplashScreen);
        CurrencyDataChips.RestoreLostChips();
        // Note the last run's place now: a player who taps PLAY at once is asked only after that game, and may have another place by then.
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

    /// <summary>Shows the player something new at once, or later in the main menu if he or she is at a table by now.</summary>
    public static void WhenAwayFromTable(Action show)
    {
        if (MultiplayerManager.IsAway) show();
        else WhenInMainMenu(show);
    }

    /// <summary>Opens a dialog as soon as the player is in the main menu and nothing covers that. At a table it could cost the player a turn.</summary>
    /// <param name="tell">Opens a dialog.</param>
    /// <param name="isNewLevel">Whether the dialog celebrates a new level. It comes before the dialogs for that level's rewards.</param>
    public static void WhenInMainMenu(Action tell, bool isNewLevel = false)
    {
        var menus = InstanceIfAny;
        CoroutineRunner.RunCoroutine(Wait());

        IEnumerator Wait()
        {
            menus?.untold += 1;
            try
            {
                // Look at the main menu itself, too: a menu that has yet to appear isn't in the history.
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
