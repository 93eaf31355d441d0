using System.Collections;

namespace Faceoff.GameCore.Shell;

/// <content>How the main menu comes to life, and what it has to tell.</content>
public sealed partial class MenuManager
{
    private IEnumerator WaitForBackendAuthCoroutine()
    {
        var server = HxServerManager.Instance;
        yield return Wait.Until(() => server.loginAndRegistrationHandler.IsLoggedIn && server.HasFinishedLoadingPlayerData);

        heroBustManager.Initialise();
        gameButtonsGrpObj.Object.IsActive = true;
        MenuBase.Setup(mainBgUITexture);
        rarivorShop.Init();
        heroSelectionButtonTransform.IsActive = true;
        RepositionHeroSelectionButton();
        ShowNotices();

        yield return Wait.Until(static () => !isSplashScreen);
        CurrencyDataChips.RestoreLostChips();
        yield return FTUEManager.newPlayerTutorial.NewPlayerCoroutine();
    }

    private void RepositionHeroSelectionButton()
    {
        var button = heroSelectionButtonTransform;
        button.Position = button.Position with { X = heroBustManager.ContainerWorldPosition.X };
        var transition = button.Require<UIElementTransition>();
        transition.hiddenPosition = button.LocalPosition with { Y = transition.hiddenPosition.Y };
        transition.OverrideOriginalLocalPos(button.LocalPosition);
    }

    /// <summary>What the player has to be told on coming to the main menu.</summary>
    private static void ShowNotices()
    {
        if (throbbler.IsShowing || !HasBeenAwardedLevelUpRewards) return;
        var text = World.Current.Localisation.Format("levelUp.text", PlayerData.LevelGet());
        ModalDialogInfo.Tell("levelUp.title", $"{text}\n\n{XPInfoManager.GetModalText()}");
    }
}
