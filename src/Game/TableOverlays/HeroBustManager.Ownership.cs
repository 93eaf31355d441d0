namespace Faceoff.GameCore.TableOverlays;

/// <summary>The heroes in the menus: which of them the player may use, and which one stands in the main menu.</summary>
public sealed partial class HeroBustManager
{
    private const int FreeHeroesAWeek = 5;
    private const int NoWeek = -1;

    /// <summary>The number of the week by the server's count; -1 until the account is loaded.</summary>
    public static int weekNumber
    {
        get => Week.Instance.Number;
        set => Week.Instance.Number = value;
    }

    /// <summary>Chooses at random the heroes that everybody may use this week. All clients choose the same heroes.</summary>
    public static void SetFreeWeeklyHeroes(Action? onComplete = null)
    {
        HxDebug.Assert(weekNumber != NoWeek, "Some how weeknumber was not loaded correctly. It shuld be loade with player data.");
        // All clients must choose the same heroes: with the same seed, Random gives them the same sequence.
        var heroes = new GenericShuffleBag<int>((int)Hero.MAX, new Random(weekNumber));
        for (var hero = 0; hero < (int)Hero.MAX; hero++) heroes.Add(hero, 1);
        var free = new int[FreeHeroesAWeek];
        for (var i = 0; i < FreeHeroesAWeek; i++) free[i] = heroes.Next();
        Week.Instance.FreeHeroes = free;
        onComplete?.Invoke();
    }

    public static bool IsFreeWeeklyHero(int heroIndex) => Week.Instance.FreeHeroes.Contains(heroIndex);

    /// <summary>Whether the player can't use the hero, because the hero is neither bought nor free this week.</summary>
    public static bool IsHeroLocked(int heroIndex) => !PlayerData.boughtHeroes.Contains(heroIndex) && !IsFreeWeeklyHero(heroIndex);

    /// <summary>Buys a hero for gold, after asking the player, and then introduces the hero.</summary>
    /// <param name="hero">The hero to buy.</param>
    /// <param name="context">Where in the game the player buys.</param>
    /// <param name="onSuccess">Called only after a purchase.</param>
    public static void Buy(Hero hero, string context, Action onSuccess)
    {
        var shop = IAPShop.Instance;
        if (shop.CanPayHero((int)hero)) IAPShop.Ask("hireHero", $"hero.{hero}", shop.GetHeroPrice((int)hero), Pay, () => PlayerData.boughtHeroes.Contains((int)hero));
        // If the player has too little gold, Pay opens the dialog that sells gold.
        else Pay();

        void Pay() => shop.BuyHero((int)hero, purchase =>
        {
            if (purchase is null) return;
            HxServerVirtualGoods.Unlock(HxServerVirtualGoods.HeroPrefix, (int)hero);
            AchievementsAndMissionsManager.Instance.ForcePushAchievements();
            AnalyticsManager.Instance.ItemAcquired(
                context, purchase.CurrencyConsumed, purchase.VirtualGoodShortCode, PlayerData.currency.gold!.serverCachedVal, "HERO");
            onSuccess();
            MenuManager.WhenAwayFromTable(() => NotificationCenter.Post(NotificationType.ShowHeroAcquired, (byte)hero));
        });
    }

    /// <summary>Returns a hero for a bot: one that nobody in the room has, and if possible one that isn't free this week.</summary>
    public static byte GetRandomHeroBotsOnly()
    {
        var toBuy = Enumerable.Range(0, (int)Hero.MAX).Where(static hero => !IsFreeWeeklyHero(hero) && !IsHeroAlreadyChosenBySomeone(hero)).ToArray();
        var left = toBuy.Length > 0 ? toBuy : [.. Week.Instance.FreeHeroes.Where(static hero => !IsHeroAlreadyChosenBySomeone(hero))];
        if (left.Length > 0) return (byte)World.Current.Random.GetItems(left, 1)[0];
        HxDebug.LogError("Warning!! No hero available for BOT to select! Giving a duplicate (Hero Index: 0, cowGril) in order to continue the game!");
        return (byte)Hero.Cowgirl;
    }

    public static bool IsHeroAlreadyChosenBySomeone(int heroIndex) =>
        MultiplayerManager.Instance.GetActorIdToSelectedHeroIdDictionary(includingLateJoiners: true).ContainsValue((byte)heroIndex);

    /// <summary>The current week and its free heroes.</summary>
    private sealed class Week : HxInstance<Week>
    {
        public int Number { get; set; } = NoWeek;
        public int[] FreeHeroes { get; set; } = [];
    }
}
