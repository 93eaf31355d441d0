using System.Collections;

namespace Faceoff.GameCore.Shell;

/// <content>How the main menu comes to life, and when it has something to tell.</content>
public sealed partial class MenuManager
{
    /// <summary>How many wait for the moment in which they can tell something.</summary>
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

        // Not a frame goes by in which a new player could press any of these buttons before the dealer has come.
        if (isSplashScreen) yield return Wait.Until(static () => !isSplashScreen);
        CurrencyDataChips.RestoreLostChips();
        // Whoever taps PLAY before the hero stands hears of it only when back in the menu, and may have another place by then.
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

    /// <summary>Shows the player what has come: at once, unless the answer is so late that he or she sits at a table by now.</summary>
    public static void WhenAwayFromTable(Action show)
    {
        if (MultiplayerManager.IsAway) show();
        else WhenInMainMenu(show);
    }

    /// <summary>Tells the player something at the next moment in the main menu without anything before it: nobody should miss a turn over it.</summary>
    /// <param name="tell">Opens a dialog.</param>
    /// <param name="isNewLevel">It celebrates a new level, and so comes before all that the level brings.</param>
    public static void WhenInMainMenu(Action tell, bool isNewLevel = false)
    {
        var menus = InstanceIfAny;
        CoroutineRunner.RunCoroutine(Wait());

        IEnumerator Wait()
        {
            menus?.untold += 1;
            try
            {
                // A menu that is on its way has no place in the history yet.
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
