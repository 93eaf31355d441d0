using System.Collections;

namespace Faceoff.GameCore.Shell;

/// <content>The buttons of the main menu, and the menus that they open.</content>
public sealed partial class MenuManager
{
    public void OnPlayButtonMsg() => LeaveWithHero(cashAndTournamentMenu.Show);

    public void OnCashGameButtonMsg()
    {
        gamePreferancesMenu.Show(isTournament: false);
        StateManager.Instance.CurrentState = StateManager.State.TableSelectCash;
    }

    public void OnTournamentButtonMsg()
    {
        gamePreferancesMenu.Show(isTournament: true);
        StateManager.Instance.CurrentState = StateManager.State.TableSelectTournament;
    }

    /// <summary>Opens the map, on which the player can choose any table.</summary>
    public void OnMapButtonMsg() => Interface.Get<AreaMapMenu>().Show();

    /// <summary>Opens the shop.</summary>
    public void OnBuyFromShopButtonMsg()
    {
        HideMainMenu(showBackButton: true);
        rarivorShop.Show();
    }

    /// <summary>Opens the menu of heroes.</summary>
    public void OnCharacterSelectionButtonMsg()
    {
        // A player without a hero must choose one before going back.
        HideMainMenu(showBackButton: HeroBustManager.FavoriteHeroPref != Hero.UNKNOWN);
        heroBustManager.ShowMenus();
    }

    /// <summary>Opens the collection book.</summary>
    public void OnDeckButtonMsg() => LeaveWithHero(Interface.Get<CardsViewerDialog>().OnShowMsg);

    /// <summary>Opens the weekly leaderboards.</summary>
    public void OnLeaderboardButtonMsg()
    {
        HideMainMenu(showBackButton: true);
        Interface.Get<LeaderboardMenu>().Show();
    }

    /// <summary>Chooses or buys the hero who stands in the menu.</summary>
    public void OnBuyHero() => heroBustManager.OnBuyHero(OnBackButtonMsg);

    /// <summary>Opens the menu of what the hero can say at the table.</summary>
    public void OnHeroSpeechBubbleMenuButton() => heroBustManager.OnHeroSpeechBubbleMenuButton();

    public void OnBackButtonMsg()
    {
        if (heroBustManager.OnBackButtonMsg()) ShowMainMenu();
    }

    /// <summary>Shows or hides the back button. While it is shown, it replaces the settings button beside the info bar.</summary>
    public void BackButtonShowHide(bool show)
    {
        if (show == IsBackButtonShowing()) return;
        if (show) backButtonView.Show();
        else backButtonView.Hide();
        if (infoBar.Object.IsActiveInHierarchy) infoBar.ContractSettings(show);
    }

    /// <summary>Whether the back button is shown or sliding in.</summary>
    public bool IsBackButtonShowing() => HasMenus && backButtonView.IsUp;

    /// <summary>Shows the buttons of the main menu, or hides them without an animation.</summary>
    public void ShowButtons(bool show)
    {
        if (show) gameButtonsGrpObj.Show();
        else gameButtonsGrpObj.InstantHide();
    }

    /// <summary>Starts or stops the hero's idle animations.</summary>
    public void RandomFavoriteHeroAnimationManualSet(bool value) => heroBustManager.SetIsRandomIdleAnimation(value);

    private void ShowMainMenu()
    {
        heroBustManager.HideMenus();
        BackButtonShowHide(false);
        if (MenuBase.currentActiveMenu is not { } active)
        {
            MenuBase.CancelSwitch();
            ShowBar();
        }
        else if (active.IsAtBar)
        {
            heroBustManager.Show();
            active.BackToMainMenu(() => mainMenu.Show());
        }
        else
        {
            active.BackToMainMenu(ShowBar);
        }

        StateManager.Instance.ClearPreviousStatesAndSet(StateManager.State.MainMenu);
        if (Dialog.CurrentDialog is { } open) StateManager.Instance.CurrentState = open.CurrentState;
        FTUEManager.Instance.deckTutorial.CheckForTutorialsWhenInMainMenu();
    }

    private void ShowBar()
    {
        heroBustManager.Show();
        mainMenu.Show();
    }

    /// <summary>
    /// Waits until the hero has walked into the main menu, then hides the hero and opens another screen. Does nothing if another menu was opened first.
    /// </summary>
    private void LeaveWithHero(Action show)
    {
        StartRoutine(Leave());

        IEnumerator Leave()
        {
            while (mainMenu.IsUp && heroBustManager.CurrentStatus != TransitionStatus.Showing) yield return null;
            if (!mainMenu.IsUp) yield break;
            HideMainMenu(showBackButton: true);
            heroBustManager.Hide(tryHideHeroFirst: true);
            show();
        }
    }

    private void HideMainMenu(bool showBackButton)
    {
        BackButtonShowHide(showBackButton);
        mainMenu.Hide();
    }
}
