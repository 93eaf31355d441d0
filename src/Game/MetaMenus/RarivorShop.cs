namespace Faceoff.GameCore.MetaMenus;

/// <summary>The shop, with loot sacks to buy in a cabinet, and the player's own sacks on the bar.</summary>
public sealed class RarivorShop : MenuWithCharacterRapresentative
{
    private static readonly string[] GreetingsSounds =
        [HeroesSounds.VOICE_GENERAL, RarivorSoundsData.SHOP_GREETING_1, RarivorSoundsData.SHOP_GREETING_2];

    private ScreenBase? screenBase;

    public SackContentInfoDialog SackContentInfoDialog => Interface.Get<SackContentInfoDialog>();

    public PredefinedSackPanel[] buyPanels { get; set; } = [];

    /// <summary>The player's own sacks, by rarity.</summary>
    public SackPanel[] sackPanels { get; set; } = [];

    public OwnSacksRow openSacksView { get; set; } = null!;

    public SackStage sackStage { get; set; } = null!;

    public ScreenBase ScreenBase => screenBase ??= Object.Require<ScreenBase>();

    /// <summary>The sack that is being opened; null once the player has taken the rest of its contents.</summary>
    public SackView? currentOpenedSack { get; private set; }

    protected override string BgMusic => CommonSounds.RARIVOR_SHOP;

    protected override Hero heroRapresentative => Hero.UNKNOWN;

    /// <summary>Empty, as the dealer has no greeting for the shop. The voice of Rarivor, its owner, is heard instead.</summary>
    protected override string GreetingsSound => "";

    private static SackManager sackManager => IAPShop.Instance.sackManager;

    public override void Init() => sackManager.onBoughtNewSack = OnBoughtNewSack;

    public void OnOpenedSack(SackView sack) => currentOpenedSack = sack;

    public void OnDoneOpeningSack()
    {
        currentOpenedSack = null;
        if (ScreenBase.IsShowing) UpdateSackView();
    }

    /// <summary>Takes all that is still in the sack.</summary>
    public void OnDoneOpeningParcelsButtonMsg()
    {
        // Take all prizes, then forget the sack, so that a second tap on the button does nothing.
        currentOpenedSack?.OnDoneOpeneingParcels();
        currentOpenedSack = null;
    }

    /// <summary>Shows the player's own sacks on the bar of the shop.</summary>
    /// <returns>Whether the player has sacks.</returns>
    public bool UpdateSackView()
    {
        var hasSacks = sackManager.TotalSacksOwnedCount() > 0;
        MoveTo(hasSacks ? StateManager.State.ShopOpen : StateManager.State.ShopBuy);
        DisplaySacksToOpen();
        return hasSacks;
    }

    public void DisplaySacksToOpen()
    {
        HxDebug.Log("Displaying Sacks to Open");
        var owned = sackManager.GetOwnedSacks();
        for (var rarity = 0; rarity < sackPanels.Length; rarity++)
        {
            sackPanels[rarity].MergedSacksAmount = owned[rarity];
            if (owned[rarity] > 0) sackPanels[rarity].Init(sackManager.SackProbabilityData[rarity]);
        }

        openSacksView.Arrange(sackPanels);
        if (sackManager.HasLostSack && !SackPanel.IsOpeningSack) sackPanels[(int)sackManager.GetLostSack().Rarity].AutoOpenSack();
    }

    protected override void ShowInternal()
    {
        Object.IsActive = true;
        MenuManager.Instance.heroBustManager.mainMenuBGScreen.Hide();
        foreach (var panel in buyPanels) panel.Refresh();
        ScreenBase.Show();
        UpdateSackView();
        BustFactory.PlayeHeroSound(Hero.Rarivor, GreetingsSounds[World.Random.Next(GreetingsSounds.Length)]);
    }

    protected override void HideInternal()
    {
        ScreenBase.Hide(() => Object.IsActive = false);
        AchievementsAndMissionsManager.Instance.ForcePushAchievements();
        StateManager.Instance.GotoPreviousState();
    }

    /// <summary>Sets the shop's entry in the history of open screens.</summary>
    private static void MoveTo(StateManager.State place)
    {
        var states = StateManager.Instance;
        var index = Enumerable.Range(0, states.NumStates).LastOrDefault(index => states.StateAtIndex(index) is StateManager.State.ShopBuy or StateManager.State.ShopOpen, -1);
        if (index < 0) states.CurrentState = place;
        else states.ReplaceStateAtIndex(place, index);
    }

    private void OnBoughtNewSack()
    {
        if (ScreenBase.IsShowing && !SackPanel.IsOpeningSack) UpdateSackView();
    }
}
