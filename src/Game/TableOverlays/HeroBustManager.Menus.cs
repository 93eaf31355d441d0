namespace Faceoff.GameCore.TableOverlays;

/// <content>How the player looks through the heroes, takes one and buys one.</content>
public sealed partial class HeroBustManager
{
    /// <summary>The player's hero when the choice was opened.</summary>
    private Hero prevHero = Hero.UNKNOWN;

    private IDisposable? switching;

    public void ShowMenus()
    {
        StateManager.Instance.CurrentState = StateManager.State.HeroSelectorMenu;
        switching = NotificationCenter.Hear(NotificationType.SwitchHero, OnSwitchHero);
        prevHero = FavoriteHeroPref;
        heroSelectorMenu.Show();
    }

    /// <summary>Whoever was only looked at goes again, and the player's hero comes back.</summary>
    public void HideMenus()
    {
        if (!heroSelectorMenu.IsActive) return;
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
        StateManager.Instance.GotoPreviousState();
    }

    /// <summary>An arrow has led on to this hero.</summary>
    public void ArrowClickAction(int hero) => LookAt((Hero)hero);

    /// <summary>Makes the hero that stands in the menu the player's, for gold if need be.</summary>
    /// <param name="onSuccess">Not called when the player can't or may not buy.</param>
    public void OnBuyHero(Action onSuccess)
    {
        var hero = heroSelectorMenu.currentSelected;
        if (!IsHeroLocked((int)hero))
        {
            Take();
            return;
        }

        IAPShop.Instance.BuyHero((int)hero, purchase =>
        {
            if (purchase is null) return;
            PlayerData.boughtHeroes.Add((int)hero);
            AchievementsAndMissionsManager.Instance.PurchasedHero();
            AnalyticsManager.Instance.ItemAcquired(
                "HeroBustManager", purchase.CurrencyConsumed, purchase.VirtualGoodShortCode, PlayerData.currency.gold!.serverCachedVal, "HERO");
            heroSelectorMenu.Unlock(hero);
            Take();
        });

        void Take()
        {
            SetFavoriteHeroIfNotLocked(hero);
            onSuccess();
        }
    }

    private void OnSwitchHero(Notification note) => LookAt((Hero)(byte)note.data!);

    private void LookAt(Hero hero)
    {
        SwitchHero(hero, withAnimation: true);
        heroSelectorMenu.CenterScrollOnCurrentView();
    }
}
