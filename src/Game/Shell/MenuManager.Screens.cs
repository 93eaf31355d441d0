using System.Collections;

namespace Faceoff.GameCore.Shell;

/// <content>The main menu's buttons, and the ways between its screens.</content>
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

    /// <summary>Opens the map, on which every table can be picked.</summary>
    public void OnMapButtonMsg() => Interface.Get<AreaMapMenu>().Show();

    /// <summary>Opens the shop.</summary>
    public void OnBuyFromShopButtonMsg()
    {
        HideMainMenu(showBackButton: true);
        rarivorShop.Show();
    }

    /// <summary>Opens the choice of heroes.</summary>
    public void OnCharacterSelectionButtonMsg()
    {
        // A player without a hero must choose one before going back.
        HideMainMenu(showBackButton: HeroBustManager.FavoriteHeroPref != Hero.UNKNOWN);
        heroBustManager.ShowMenus();
    }

    /// <summary>Opens the collection book.</summary>
    public void OnDeckButtonMsg() => LeaveWithHero(Interface.Get<CardsViewerDialog>().OnShowMsg);

    /// <summary>Opens the weekly boards.</summary>
    public void OnLeaderboardButtonMsg()
    {
        HideMainMenu(showBackButton: true);
        Interface.Get<LeaderboardMenu>().Show();
    }

    /// <summary>Takes or buys the hero that stands in the menu.</summary>
    public void OnBuyHero() => heroBustManager.OnBuyHero(OnBackButtonMsg);

    /// <summary>Goes from the heroes to what they can say at the table.</summary>
    public void OnHeroSpeechBubbleMenuButton() => heroBustManager.OnHeroSpeechBubbleMenuButton();

    public void OnBackButtonMsg()
    {
        if (heroBustManager.OnBackButtonMsg()) ShowMainMenu();
    }

    /// <summary>Shows or hides the back button, which takes the place of the settings button beside the info bar.</summary>
    public void BackButtonShowHide(bool show)
    {
        if (show == IsBackButtonShowing()) return;
        if (show) backButtonView.Show();
        else backButtonView.Hide();
        if (infoBar.Object.IsActiveInHierarchy) infoBar.ContractSettings(show);
    }

    /// <summary>Whether the back button is shown, or on its way in.</summary>
    public bool IsBackButtonShowing() => HasMenus && backButtonView.IsUp;

    /// <summary>Shows the buttons of the main menu, or removes them at once.</summary>
    public void ShowButtons(bool show)
    {
        if (show) gameButtonsGrpObj.Show();
        else gameButtonsGrpObj.InstantHide();
    }

    /// <summary>Lets the hero look about and make faces, or stops that.</summary>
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

    /// <summary>Leaves the main menu, and the hero with it, as soon as he or she has walked in; not if another button was quicker.</summary>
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
