namespace Faceoff.GameCore.TableOverlays;

/// <content>How the player looks through the heroes, chooses one and buys one.</content>
public sealed partial class HeroBustManager
{
    /// <summary>The player's hero from before the hero menu was opened.</summary>
    private Hero prevHero = Hero.UNKNOWN;

    private IDisposable? switching;

    /// <summary>Whether the menu of the heroes, or of their speech bubbles, is open.</summary>
    public bool IsMenuActive => heroSelectorMenu.IsActive || heroSpeechBubbleMenu.IsActive;

    public void ShowMenus()
    {
        StateManager.Instance.CurrentState = StateManager.State.HeroSelectorMenu;
        prevHero = FavoriteHeroPref;
        ShowHeroSelectorMenu();
        // A player without a hero sees the dealer here: show the first available hero instead.
        if (prevHero == Hero.UNKNOWN) SwitchHero(heroSelectorMenu.GetFirstAvailableHeroIndex(), withAnimation: true);
        CurrentHeroBustNeutralLook();
    }

    public void HideMenus()
    {
        if (!IsMenuActive) return;
        if (heroSpeechBubbleMenu.IsActive) HideHeroSpeechBubbleMenu();
        else HideHeroSelectorMenu();
        CurrentHeroBustNeutralLook();
        StateManager.Instance.GotoPreviousState();
    }

    /// <summary>Closes the menus of heroes and speech bubbles at once: they mustn't slide over the opening table.</summary>
    public void PutMenusAway()
    {
        if (!IsMenuActive) return;
        HideMenus();
        foreach (var screen in (ReadOnlySpan<ScreenBase>)[heroSelectorMenu.scrollView.screenBase, heroSelectorMenu.arrows, heroSelectorMenu.FTUEBanner, heroSpeechBubbleMenu.screenBase])
            screen.InstantHide();
    }

    /// <summary>Goes from the heroes to their speech bubbles.</summary>
    public void OnHeroSpeechBubbleMenuButton()
    {
        StateManager.Instance.CurrentState = StateManager.State.HeroSpeechBubbleMenu;
        heroSpeechBubbleMenu.Show();
        HideHeroSelectorMenu();
    }

    /// <returns>Whether the menus may close: false if the player has only gone back from the speech bubbles to the heroes.</returns>
    public bool OnBackButtonMsg()
    {
        if (!heroSpeechBubbleMenu.IsActive) return true;
        HideHeroSpeechBubbleMenu();
        ShowHeroSelectorMenu();
        return false;
    }

    /// <summary>Shows this hero after a click on one of the menu's arrows.</summary>
    public void ArrowClickAction(int hero)
    {
        SwitchHero((Hero)hero, withAnimation: true);
        heroSelectorMenu.CenterScrollOnCurrentView();
    }

    /// <summary>Chooses the hero in the menu as the player's hero. A locked one is bought first.</summary>
    /// <param name="onSuccess">Not called if the hero isn't bought, or if the player has left the menu before the service answers.</param>
    public void OnBuyHero(Action onSuccess)
    {
        var hero = heroSelectorMenu.currentSelected;
        if (!IsHeroLocked((int)hero))
        {
            SetFavoriteHeroIfNotLocked(hero);
            onSuccess();
            return;
        }

        // Don't play the hero's greeting here: the dialog after the purchase plays it.
        Buy(hero, nameof(HeroBustManager), () =>
        {
            heroSelectorMenu.Unlock(hero);
            // If the service has answered late, the player may have chosen another hero and closed the menu: keep that hero.
            if (!heroSelectorMenu.IsActive) return;
            FavoriteHeroPref = hero;
            onSuccess();
        });
    }

    private void ShowHeroSelectorMenu()
    {
        switching = NotificationCenter.Hear(NotificationType.SwitchHero, OnSwitchHero);
        heroSelectorMenu.Show();
    }

    /// <summary>Closes the menu, and brings back the player's own hero.</summary>
    private void HideHeroSelectorMenu()
    {
        switching?.Dispose();
        heroSelectorMenu.Hide();
        SwitchHero(FavoriteHeroPref, withAnimation: true);
        HxDebug.LogSF("Prev Hero: {0}, Favhero: {1}", prevHero, FavoriteHeroPref);
        if (prevHero != FavoriteHeroPref)
        {
            prevHero = FavoriteHeroPref;
            PlayerData.MarkAsChanged();
            AnalyticsManager.Instance.ChangedHero(prevHero);
        }

        PlayerData.shouldSavePlayerData?.CheckIfShouldSave();
    }

    private void HideHeroSpeechBubbleMenu()
    {
        StateManager.Instance.GotoPreviousState();
        heroSpeechBubbleMenu.Hide();
    }

    /// <summary>Shows the hero that was clicked in the row, without scrolling the row as the arrows do.</summary>
    private void OnSwitchHero(Notification note) => SwitchHero((Hero)(byte)note.data!, withAnimation: true);
}
