using System.Collections;

namespace Faceoff.GameCore.Shell;

/// <content>Handles the buttons of the main menu, and opens and closes the other menus.</content>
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

    /// <summary>Opens the menu where the player chooses a hero.</summary>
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

    /// <summary>Goes from the menu of heroes to the menu with their speech bubbles.</summary>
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

    /// <summary>Starts or stops the random idle animations of the hero in the menu.</summary>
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
    /// Opens a screen without a hero. If the hero is still walking in, waits for that first. Does nothing if another button has opened a menu meanwhile.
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
