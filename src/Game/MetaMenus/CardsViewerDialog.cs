using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.MetaMenus;

/// <summary>
/// The collection book: all that the player can collect, and below it the deck of action cards for the tables, which the player builds here. The book doesn't
/// close while the deck is incomplete.
/// </summary>
public sealed class CardsViewerDialog : Dialog
{
    private const string SeenCardsKey = "hasAlreadySeenCards";
    private const float TimeToGlide = 0.3f;

    private readonly List<ActionCard> selectedCardsDeck = [];
    private CardsViewerPage[] pages = [];
    private bool isEditingDeck;
    private ZoomableObject? seenLarge;
    private string seenBefore = "";
    private string? claimant;
    private Routine? gliding;

    /// <summary>What the collection book's tabs show, from the top.</summary>
    public enum Viewing
    {
        ActionCards = 0,
        Achievements = 1,
        Missions = 2,
        Lore = 3,
        ActionCardsBack = 4,
    }

    /// <summary>The name of the open tab; for the action cards, also the size of the deck.</summary>
    public UiLabel bannerLabel { get; set; } = null!;

    public DeckViewer deckViewer { get; private set; } = null!;

    public DeckViewerActionCardIconManager deckStrip { get; set; } = null!;

    public CardsViewerPageManager cardsViewerPageManager { get; set; } = null!;

    public UiLabel leftPageNumber { get; set; } = null!;

    public UiLabel rightPageNumber { get; set; } = null!;

    public SceneObject leftArrow { get; set; } = null!;

    public SceneObject rightArrow { get; set; } = null!;

    /// <summary>The tabs, in the order of <see cref="Viewing"/>.</summary>
    public ButtonTab[] buttonTabs { get; set; } = [];

    /// <summary>The collection book, without the deck below it.</summary>
    public Component book { get; set; } = null!;

    /// <summary>Holds the collection book's tabs. They don't move with the book, so that the player can tap one after the other.</summary>
    public SceneObject tabs { get; set; } = null!;

    /// <summary>How far the collection book moves down while no deck is shown below it.</summary>
    public float loweredBy { get; set; }

    /// <summary>Explains the card that is enlarged.</summary>
    public UIElementTransition explanation { get; set; } = null!;

    public UiLabel explanationLabel { get; set; } = null!;

    /// <summary>Darkens the collection book behind an enlarged card or poster.</summary>
    public UIElementTransition dark { get; set; } = null!;

    public Viewing currentView { get; private set; }

    /// <summary>Whether this player has claimed a reward and the service hasn't answered yet. Claims of other accounts don't count.</summary>
    public bool isClaiming
    {
        get => claimant == PlayerData.UserID;
        set => claimant = value ? PlayerData.UserID : null;
    }

    /// <summary>
    /// Whether the collection book stays visible under a message box: not while a card or poster is enlarged, as that would cover the message.
    /// </summary>
    public override bool StaysUnderMessages => seenLarge is null;

    /// <summary>
    /// The names of the cards that the player has seen in the collection book, joined into one text. The account stores them for the player's other machines.
    /// </summary>
    public static string SeenCards
    {
        get => HxPrefs.Instance.GetString(SeenCardsKey);
        private set
        {
            HxPrefs.Instance.SetString(SeenCardsKey, value);
            HxPrefs.Instance.Save();
        }
    }

    /// <summary>The key of the text that says why the deck can't be played; null if it can.</summary>
    private string? DeckProblem => selectedCardsDeck.Count switch
    {
        < GameConstants.MINIMUM_ACTION_CARDS_IN_CUSTOM_DECK => "deckEditor.notEnoughCards",
        > GameConstants.MAXIMUM_ACTION_CARDS_IN_CUSTOM_DECK => "deckEditor.tooMuchCards",
        _ => null,
    };

    /// <summary>Returns how many of the player's cards are new in the collection book.</summary>
    public static int CalculateNumOfUnseenCards() =>
        Enum.GetValues<CardType>()[..(int)CardType.MAX].Count(static kind => PlayerData.unlockCardsManager.Contains(kind) && !HasAlreadySeen(kind, markAsSeen: false));

    /// <summary>Whether the player has seen a card in the collection book before.</summary>
    /// <param name="markAsSeen">Whether the card counts as seen from now on.</param>
    public static bool HasAlreadySeen(CardType cardType, bool markAsSeen)
    {
        if (SeenCards.Contains(cardType.ToString(), StringComparison.Ordinal)) return true;
        if (markAsSeen) SeenCards += cardType;
        return false;
    }

    /// <summary>Joins the account's list of seen cards with this machine's, which may contain cards that were never reported to the account.</summary>
    public static void AddSeenCards(string inAccount) =>
        SeenCards = inAccount + string.Concat(Enum.GetNames<CardType>().Where(
            kind => SeenCards.Contains(kind, StringComparison.Ordinal) && !inAccount.Contains(kind, StringComparison.Ordinal)));

    /// <summary>Opens the collection book, with the saved deck.</summary>
    public void OnShowMsg()
    {
        isEditingDeck = true;
        // Report the achievements again: some depend on the balance, which a table's chips may have changed since the last report.
        AchievementsAndMissionsManager.Instance.ForcePushAchievements();
        NotificationCenter.Post(NotificationType.HideInfoBar);
        MenuBase.PlayMusic(CommonSounds.DECK_BUILDING);
        RestoreDeck();
        seenBefore = SeenCards;
        Show();
        SwitchView(Viewing.ActionCards);
    }

    public void SwitchView(Viewing view)
    {
        currentView = view;
        for (var i = 0; i < buttonTabs.Length; i++)
        {
            if (i == (int)view) buttonTabs[i].Extend();
            else buttonTabs[i].Retract();
        }

        var hasDeck = view == Viewing.ActionCards;
        if (!hasDeck) deckViewer.Hide(null);
        else if (ScreenBase.IsShowing) deckViewer.Show();
        gliding?.Stop();
        gliding = book.StartRoutine(Motion.ValueTo(tabs.LocalPosition.Y, hasDeck ? 0f : loweredBy, TimeToGlide, Lower, MyTween.Ease.OutCubic));
        cardsViewerPageManager.SwitchPage(pages[(int)view]);
        BannerLabelUpdate();
        StateManager.Instance.ReplaceCurrentState(view switch
        {
            Viewing.ActionCards => StateManager.State.CardsViewerAction,
            Viewing.Achievements => StateManager.State.CardsViewerAchievements,
            Viewing.Missions => StateManager.State.CardsViewerMissions,
            Viewing.Lore => StateManager.State.CardsViewerLore,
            _ => StateManager.State.CardsViewerActionCardsBack,
        });
    }

    private void Lower(float by) => (book.Object.LocalPosition, tabs.LocalPosition) = (new(0f, -by, 0f), new(0f, by, 0f));

    /// <summary>Lays out the collection book's open pages anew.</summary>
    public void UpdatePage() => cardsViewerPageManager.PageUpdate();

    public void OnNextPageMsg() => cardsViewerPageManager.Turn(1);

    public void OnPrevPageMsg() => cardsViewerPageManager.Turn(-1);

    /// <summary>Closes the collection book and saves the deck. With an incomplete deck, the book stays open.</summary>
    public void OnCloseButtonMsg()
    {
        if (!IsDeckValid()) return;
        KeepChanges();
        isEditingDeck = false;
        deckViewer.Hide(null);
        // Close the collection book even if another dialog has covered it meanwhile.
        Close();
        MenuBase.PlayMusic(CommonSounds.MUSIC_MAIN);
        NotificationCenter.Post(NotificationType.RefreshUnseenCards);
        NotificationCenter.Post(NotificationType.ShowInfoBar);
        MenuManager.InstanceIfAny?.OnBackButtonMsg();
    }

    /// <summary>Saves what the player has changed in the collection book. An incomplete deck isn't saved: the account keeps the former one.</summary>
    public void KeepChanges()
    {
        if (!isEditingDeck) return;
        if (PlayerData.shouldSavePlayerData is { isDirty: true }) AnalyticsManager.Instance.SwindlerDeckEdited();
        if (SeenCards != seenBefore) PlayerData.MarkAsChanged();
        seenBefore = SeenCards;
        if (DeckProblem is null) KeepDeck();
        else PlayerData.shouldSavePlayerData?.CheckIfShouldSave();
        AchievementsAndMissionsManager.Instance.missions.PushMissionStartToServer();
    }

    /// <summary>Saves the deck. From now on, the player gets its cards at the tables.</summary>
    public void KeepDeck()
    {
        deckViewer.SortAsShown(selectedCardsDeck);
        PlayerData.SavePlayerDeck(selectedCardsDeck);
    }

    /// <summary>Returns whether the deck can be played. If not, the player is told why.</summary>
    public bool IsDeckValid()
    {
        if (DeckProblem is not { } problem) return true;
        ModalDialogInfo.Tell("deckEditor.invalidDeck", World.Localisation.Format(problem, GameConstants.MAXIMUM_ACTION_CARDS_IN_CUSTOM_DECK));
        return false;
    }

    public bool IsInDeck(CardType cardType) => selectedCardsDeck.Exists(card => card.GetActionCardByteCode() == (byte)cardType);

    /// <summary>Puts a card into the deck, or takes it out.</summary>
    public void ToggleInDeck(CardType cardType)
    {
        HxDebug.Assert(PlayerData.unlockCardsManager.Contains(cardType), "Locked Cards should not be draggable!");
        SimpleSoundManager.Play(CommonSounds.CARD_DEAL);
        PlayerData.MarkAsChanged();
        if (selectedCardsDeck.RemoveAll(card => card.GetActionCardByteCode() == (byte)cardType) > 0)
        {
            // Show the deck without the removed card.
            deckViewer.RestoreDeck(selectedCardsDeck);
        }
        else
        {
            HxDebug.Assert(
                selectedCardsDeck.Count < GameConstants.MAXIMUM_ACTION_CARDS_IN_CUSTOM_DECK,
                "Deck count should not excceed: " + GameConstants.MAXIMUM_ACTION_CARDS_IN_CUSTOM_DECK);
            selectedCardsDeck.Add(ActionCard.CreateCard(cardType)!);
        }

        MarkCardsInDeck();
        BannerLabelUpdate();
    }

    /// <summary>Called when the player drags a card from the collection book.</summary>
    public void OnActionCardDragStart(ZoomableActionCardInViewer card)
    {
        deckViewer.CardDraggingStart(card.actionCardView);
        card.SetInDeck(true);
    }

    public void OnActionCardDragEnd()
    {
        deckViewer.CardDraggingStop();
        MarkCardsInDeck();
    }

    /// <summary>Updates the collection book after the player has bought a card.</summary>
    public void ShowNewCard(CardType kind)
    {
        UpdatePage();
        if (seenLarge is not null) Explain(ActionCard.CreateCard(kind)!);
        if (cardsViewerPageManager.Content<ZoomableActionCardInViewer>().FirstOrDefault(card => card.actionCardView.actionCard!.Type == kind)?.actionCardView is { } view)
            view.StartRoutine(NewCardDialog.ShineNewCardCoroutine(view));
    }

    /// <summary>Called when the player has chosen another card back.</summary>
    public void OnChangedActionCardsBack()
    {
        foreach (var back in cardsViewerPageManager.Content<ActionCardViewBackSelector>()) back.ShowChoice();
    }

    /// <summary>Called when a card or poster is enlarged, which blurs everything else, or is put back.</summary>
    public void OnZoomCardChange(ZoomableObject zoomed)
    {
        if (!zoomed.isScaled)
        {
            explanation.Hide();
            dark.Hide();
            NotificationCenter.Post(NotificationType.BlurGame, BlurSize);
            return;
        }

        seenLarge = zoomed;
        Object.SetLayerOfAll(Layer.Game);
        zoomed.Object.SetLayerOfAll(Layer.UI);
        NotificationCenter.Post(NotificationType.BlurGame);
        dark.Object.SetLayerOfAll(Layer.UI);
        dark.Show();
        if (zoomed is not ZoomableActionCard card) return;
        explanation.Object.SetLayerOfAll(Layer.UI);
        Explain(card.actionCardView.actionCard!);
        explanation.Show();
    }

    private void Explain(ActionCard shown)
    {
        explanationLabel.Text = shown.InstructionBannerHelper.GetDescription();
        if (!PlayerData.unlockCardsManager.IsUnlocked(shown.GetActionCardByteCode()) && PlayerData.unlockCardsManager.LevelOf(shown.Type) is { } level)
            explanationLabel.Text += "\n\n[8E2A22]" + World.Localisation.Format("cardsViewer.unlocksAt", level) + "[-]";
    }

    /// <summary>Called when an enlarged card or poster is back in its place.</summary>
    public void OnPutBack(ZoomableObject putBack)
    {
        if (seenLarge != putBack) return;
        seenLarge = null;
        // Normally, a tap on the card hides its explanation. If another dialog has covered the book, there was no tap: hide the explanation now.
        explanation.InstantHide();
        dark.InstantHide();
        Object.SetLayerOfAll(Layer.UI);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        deckViewer = new(this, deckStrip);
        pages = [new ActionCardsViewerPage(this), new AchievementsCardsViewerPage(), new MissionsCardsViewerPage(), new LoreViewerPage(), new ActionCardsCustomBackViewerPage()];
        cardsViewerPageManager.PageChanged = OnPageChanged;
        ScreenBase.RegisterToCallBck(TransitionStatus.Showing, OnOpened);
        this.Hear(NotificationType.ChangedLanguage, _ => BannerLabelUpdate());
    }

    /// <summary>Loads the saved deck, without duplicates and cards that the player doesn't own.</summary>
    private void RestoreDeck()
    {
        PlayerData.RestorePlayerDeck(selectedCardsDeck);
        var seen = new HashSet<byte>();
        selectedCardsDeck.RemoveAll(card => !seen.Add(card.GetActionCardByteCode()) || !PlayerData.unlockCardsManager.IsUnlocked(card.GetActionCardByteCode()));
        deckViewer.RestoreDeck(selectedCardsDeck);
    }

    /// <summary>Shows the deck as soon as the collection book has opened.</summary>
    private void OnOpened()
    {
        if (currentView == Viewing.ActionCards) deckViewer.Show();
    }

    private void MarkCardsInDeck()
    {
        foreach (var card in cardsViewerPageManager.Content<ZoomableActionCardInViewer>()) card.SetInDeck(IsInDeck((CardType)card.actionCardView.actionCard!.GetActionCardByteCode()));
    }

    private void BannerLabelUpdate()
    {
        var title = cardsViewerPageManager.GetCurrentPageTitle();
        bannerLabel.Text = currentView == Viewing.ActionCards
            ? $"{title} {selectedCardsDeck.Count}/{GameConstants.MAXIMUM_ACTION_CARDS_IN_CUSTOM_DECK}"
            : title;
    }

    private void OnPageChanged()
    {
        // The cards on these pages now count as seen.
        NotificationCenter.Post(NotificationType.RefreshUnseenCards);
        var page = cardsViewerPageManager.currentPage;
        leftPageNumber.Text = ((2 * page) - 1).ToString(GameCulture.Numbers);
        rightPageNumber.Text = (2 * page).ToString(GameCulture.Numbers);
        leftArrow.IsActive = page > 1;
        rightArrow.IsActive = page < cardsViewerPageManager.MaxPages;
    }
}
