namespace Faceoff.GameCore.TableOverlays;

/// <content>How the player looks through the heroes, takes one and buys one.</content>
public sealed partial class HeroBustManager
{
    /// <summary>The player's hero when the choice was opened.</summary>
    private Hero prevHero = Hero.UNKNOWN;

    private IDisposable? switching;

    /// <summary>Whether the player is looking through heroes, or through what they say.</summary>
    public bool IsMenuActive => heroSelectorMenu.IsActive || heroSpeechBubbleMenu.IsActive;

    public void ShowMenus()
    {
        StateManager.Instance.CurrentState = StateManager.State.HeroSelectorMenu;
        prevHero = FavoriteHeroPref;
        ShowHeroSelectorMenu();
        // There is no board about the dealer: whoever has no hero yet looks at the first one to be had.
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

    /// <summary>There is a table: what is open must neither leave over it nor be open still when the player is back.</summary>
    public void PutMenusAway()
    {
        if (!IsMenuActive) return;
        HideMenus();
        foreach (var screen in (ReadOnlySpan<ScreenBase>)[heroSelectorMenu.scrollView.screenBase, heroSelectorMenu.arrows, heroSelectorMenu.FTUEBanner, heroSpeechBubbleMenu.screenBase])
            screen.InstantHide();
    }

    /// <summary>Goes from the heroes to what they can say at the table.</summary>
    public void OnHeroSpeechBubbleMenuButton()
    {
        StateManager.Instance.CurrentState = StateManager.State.HeroSpeechBubbleMenu;
        heroSpeechBubbleMenu.Show();
        HideHeroSelectorMenu();
    }

    /// <returns>Whether the player wants to leave: from what heroes say the way back leads to the heroes.</returns>
    public bool OnBackButtonMsg()
    {
        if (!heroSpeechBubbleMenu.IsActive) return true;
        HideHeroSpeechBubbleMenu();
        ShowHeroSelectorMenu();
        return false;
    }

    /// <summary>An arrow has led on to this hero.</summary>
    public void ArrowClickAction(int hero)
    {
        SwitchHero((Hero)hero, withAnimation: true);
        heroSelectorMenu.CenterScrollOnCurrentView();
    }

    /// <summary>Makes the hero that stands in the menu the player's, for gold if need be.</summary>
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

        // Whoever is new says hello when he or she is introduced.
        Buy(hero, nameof(HeroBustManager), () =>
        {
            heroSelectorMenu.Unlock(hero);
            // Over a slow line the player may be elsewhere by now, and has left the choice with another hero.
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

    /// <summary>Whoever was only looked at goes again, and the player's hero comes back.</summary>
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

    /// <summary>The row stays as it is: the next tap is meant for whoever is seen under the pointer.</summary>
    private void OnSwitchHero(Notification note) => SwitchHero((Hero)(byte)note.data!, withAnimation: true);
}
