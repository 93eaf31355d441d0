namespace Faceoff.GameCore.TableOverlays;

/// <content>How the player looks through the heroes, takes one and buys one.</content>
public sealed partial class HeroBustManager
{
    /// <summary>The player's hero when the choice was opened.</summary>
    private Hero prevHero = Hero.UNKNOWN;

    private IDisposable? switching;

    /// <summary>Whether the menu of the heroes, or of their speech bubbles, is open.</summary>
    public bool IsMenuActive => heroSelectorMenu.IsActive || heroSpeechBubbleMenu.IsActive;

    public void ShowMenus()
    {
        StateManager.Instance.CurrentState = StateManager.State.HeroSelectorMenu;
        prevHero = FavoriteHeroPref;
        ShowHeroSelectorMenu();
        // A player without a hero looks at the first available one, as there is no board about the dealer.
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

    /// <summary>Closes the menus at once when a table opens: they must neither slide out over it, nor still be open when the player is back.</summary>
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

    /// <returns>Whether the menus may close: the way back from the speech bubbles leads to the heroes.</returns>
    public bool OnBackButtonMsg()
    {
        if (!heroSpeechBubbleMenu.IsActive) return true;
        HideHeroSpeechBubbleMenu();
        ShowHeroSelectorMenu();
        return false;
    }

    /// <summary>Shows the hero to whom an arrow has led.</summary>
    public void ArrowClickAction(int hero)
    {
        SwitchHero((Hero)hero, withAnimation: true);
        heroSelectorMenu.CenterScrollOnCurrentView();
    }

    /// <summary>Makes the hero in the menu the player's own, for gold if need be.</summary>
    /// <param name="onSuccess">Not called when the player can't or may not buy, or has left the heroes before the answer.</param>
    public void OnBuyHero(Action onSuccess)
    {
        var hero = heroSelectorMenu.currentSelected;
        if (!IsHeroLocked((int)hero))
        {
            SetFavoriteHeroIfNotLocked(hero);
            onSuccess();
            return;
        }

        // A new hero says hello later, when he or she is introduced.
        Buy(hero, nameof(HeroBustManager), () =>
        {
            heroSelectorMenu.Unlock(hero);
            // Over a slow connection, the player may have left the menu by now, with another hero.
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

    /// <summary>Shows the clicked hero. The row stays as it is: the next click is meant for the hero under the pointer.</summary>
    private void OnSwitchHero(Notification note) => SwitchHero((Hero)(byte)note.data!, withAnimation: true);
}
