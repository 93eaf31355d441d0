using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.MetaMenus;

/// <summary>
/// The menu where the player chooses sayings for the table, by dragging them between two lists: the chosen ones, in order, and all others. The player can also
/// buy sayings. When a saying is chosen, the hero in the menu plays its animation.
/// </summary>
public sealed class HeroSpeechBubbleMenu
{
    private bool executeOnHideComplete;

    /// <summary>Whether the menu of heroes' sayings is open.</summary>
    public bool IsActive { get; private set; }

    public ScreenBase screenBase { get; set; } = null!;

    public ScrollViewPlaceholderExtension active { get; set; } = null!;

    public ScrollViewPlaceholderExtension available { get; set; } = null!;

    /// <summary>The number of sayings chosen for the hero, and the most allowed.</summary>
    public UiLabel countLabel { get; set; } = null!;

    private static HeroBustManager Heroes => MenuManager.Instance.heroBustManager;

    /// <summary>The numbers of the sayings chosen for the hero, in the player's order.</summary>
    private List<int> AtHand
    {
        get
        {
            var indexes = new List<int>();
            foreach (var child in active.GetChildList)
            {
                if (child.Get<UIDragDropItemPlaceholder>() is { IsPlaceHolder: false } item) indexes.Add(item.index);
            }

            return indexes;
        }
    }

    public void Initialise()
    {
        screenBase.RegisterToCallBck(TransitionStatus.Hidden, () =>
        {
            if (!IsActive && executeOnHideComplete) Empty();
        });
        screenBase.Hear(NotificationType.ChangedLanguageSpeechBubbles, OnChangedLanguageSpeechBubbles);
    }

    public void Show()
    {
        // If the menu is still closing, empty its lists now.
        if (executeOnHideComplete) Empty();
        IsActive = true;
        screenBase.Show();
        FillActive(SpeechBubbleManager.IndexesActive);
        FillAvailable(SpeechBubbleManager.IndexesActive);
        ShowCount();
        Heroes.SetIsRandomIdleAnimation(false);
    }

    /// <summary>Saves which sayings the player has chosen for the hero.</summary>
    public void KeepChanges()
    {
        if (!IsActive) return;
        SpeechBubbleManager.SaveActiveIndexes(AtHand);
        PlayerData.shouldSavePlayerData?.CheckIfShouldSave();
    }

    public void Hide()
    {
        if (IsActive)
        {
            KeepChanges();
            Heroes.SetIsRandomIdleAnimation(true);
            executeOnHideComplete = true;
        }

        IsActive = false;
        AchievementsAndMissionsManager.Instance.ForcePushAchievements();
        screenBase.Hide();
    }

    private static int ActiveSortComparer(SceneObject x, SceneObject y) => Compare(x, y, static index => SpeechBubbleManager.IndexesActive.IndexOf(index));

    private static int AvailableSortComparer(SceneObject x, SceneObject y) => Compare(x, y, static index => index);

    private static int Compare(SceneObject x, SceneObject y, Func<int, int> rank)
    {
        return Nullable.Compare(Rank(x), Rank(y));

        int? Rank(SceneObject element) => element.Get<UIDragDropItemPlaceholder>() is { } item ? rank(item.index) : null;
    }

    private void FillActive(List<int> indexes)
    {
        active.MaxChildren = SpeechBubbleManager.MaxActive;
        active.Sorting(UiSorting.Custom);
        active.OnCustomSort(ActiveSortComparer);
        active.AddOnDragDropItemAddedCallback(item => OnAdded(item, UiDragRestriction.None));
        active.AddOnDragDropItemRemovedCallback(OnRemoved);
        active.Initialise(
            SpeechBubbleManager.MaxActive, null, 0, null, indexes.Count, (i, item) => Fill(item, indexes[i], UiDragRestriction.None));
        // Once the saved order is laid out, sort by position, so that dragging can change the order.
        MyTween.WaitForAFrame(active, () => MyTween.WaitForAFrame(active, () => active.Sorting(UiSorting.Vertical)));
    }

    private void FillAvailable(List<int> atHand)
    {
        var others = Enumerable.Range(0, SpeechBubbleManager.NumAvailable).Except(atHand).ToArray();
        available.MaxChildren = SpeechBubbleManager.NumAvailable;
        available.Sorting(UiSorting.Custom);
        available.OnCustomSort(AvailableSortComparer);
        available.AddOnDragDropItemAddedCallback(item => OnAdded(item, UiDragRestriction.Horizontal));
        available.AddOnDragDropItemRemovedCallback(OnRemoved);
        available.Initialise(
            SpeechBubbleManager.NumAvailable, static (i, slot) => Label(slot).Text = SpeechBubbleManager.GetString(i),
            atHand.Count, (i, place) => (place.index, place.Restriction) = (atHand[i], UiDragRestriction.Horizontal),
            others.Length, (i, item) => Fill(item, others[i], UiDragRestriction.Horizontal));
    }

    /// <summary>Shows a hero's saying as an item of a list.</summary>
    /// <param name="restriction">Which drags move the item: in a list that scrolls up and down, only horizontal ones.</param>
    private void Fill(UIDragDropItemPlaceholder item, int index, UiDragRestriction restriction)
    {
        (item.index, item.Restriction) = (index, restriction);
        var saying = item.Object.Require<HeroSpeechBubbleItem>();
        saying.label.Text = SpeechBubbleManager.GetString(index);
        saying.IsInHand = false;
        saying.IsOwned = SpeechBubbleManager.PlayerOwnsIndex(index);
        saying.buttonLabel.Text = SpeechBubbleManager.GetSpeechBubbleData(index).price.WithCommas();
        saying.buyButton.Clicked.Clear();
        saying.buyButton.Clicked.Add(() => OnBuySpeechBubble(saying));
    }

    private void OnAdded(UIDragDropItemPlaceholder item, UiDragRestriction restriction)
    {
        HxDebug.LogSF("'{0}' added to '{1}'", item.index, item.CurrentGrid!.Object.Name);
        item.Restriction = restriction;
        item.Object.Require<HeroSpeechBubbleItem>().IsInHand = false;
        if (item.CurrentGrid == active.grid && item.ChangedGrid) Heroes.PlayAnimation(SpeechBubbleManager.GetAnimationName(item.index), lookAtPrev: true);
        ShowCount();
    }

    private void OnRemoved(UIDragDropItemPlaceholder item)
    {
        HxDebug.LogSF("'{0}' removed from '{1}'", item.index, item.CurrentGrid!.Object.Name);
        item.Object.Require<HeroSpeechBubbleItem>().IsInHand = true;
        ShowCount();
    }

    private static void OnBuySpeechBubble(HeroSpeechBubbleItem saying)
    {
        var index = saying.item.index;
        IAPShop.Instance.BuySpeechBubble(index, SpeechBubbleManager.GetSpeechBubbleData(index).price, purchase =>
        {
            if (purchase is null) return;
            SpeechBubbleManager.OnBuySpeechBubble(index);
            AnalyticsManager.Instance.ItemAcquired(
                "HeroSpeechBubbleMenu", purchase.CurrencyConsumed, purchase.VirtualGoodShortCode, PlayerData.currency.gold!.serverCachedVal, "SPEECHBUBBLE");
            SimpleSoundManager.Play(CommonSounds.SUCCESSFUL_PURCHASE);
            // Mark the item as bought only if it still shows this saying: the player may have closed the menu meanwhile.
            if (saying.item.index == index) saying.IsOwned = true;
        });
    }

    private void ShowCount()
    {
        var count = AtHand.Count;
        countLabel.Text = World.Current.Localisation.Format("sayings.atHand", count, SpeechBubbleManager.MaxActive);
        foreach (var (i, slot) in active.GetBackgroundChildList!.Index()) slot.Child("Free")!.IsActive = i >= count;
    }

    private void Empty()
    {
        executeOnHideComplete = false;
        active.Reset();
        available.Reset();
    }

    private void OnChangedLanguageSpeechBubbles(Notification note)
    {
        if (!IsActive) return;
        foreach (var child in active.GetChildList.Concat(available.GetChildList))
        {
            if (child.Get<HeroSpeechBubbleItem>() is { } saying) saying.label.Text = SpeechBubbleManager.GetString(saying.item.index);
        }

        foreach (var (i, slot) in available.GetBackgroundChildList!.Index()) Label(slot).Text = SpeechBubbleManager.GetString(i);
        ShowCount();
    }

    private static UiLabel Label(SceneObject slot) => slot.GetInChildren<UiLabel>(includeInactive: true)!;
}
