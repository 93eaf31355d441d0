using System.Collections;

namespace Faceoff.GameCore.Tutorial;

/// <summary>Shows the collection book to a player who returns from the first game, and lets the player add a missing card to the new deck.</summary>
public sealed class FTUEManagerMenuTutorialDeck
{
    /// <summary>The depth of the shade: in front of the book's pages, but behind the deck and the card that the player drags to the deck.</summary>
    private const int ShadeOverPages = MenuParts.Dialogs + 13;

    private Routine? tour;

    public static bool HasCompletedDeckTutorial
    {
        get => ZoreCopyAndRun.AreTutorialsSkipped || PlayerData.FTUE_HasCompletedDeckTutorial;
        private set => PlayerData.FTUE_HasCompletedDeckTutorial = value;
    }

    private static CardType TestCard => (CardType)GameConstants.DECK_TUTORIAL_TEST_ACTION_CARD;

    private static CardsViewerDialog Book => Interface.Get<CardsViewerDialog>();

    private static FTUEManagerMenuTutorial GuideToDeck => new(
        new(StateManager.State.MainMenu, "ftue.book") { button = static () => World.Current.Find("collection") },
        new(StateManager.State.CardsViewerAction, "ftue.card")
        {
            button = FindCard,
            dragTo = static () => Book.deckStrip.freePlaceSprite.Object,
            conditionEnd = static () => Book.IsInDeck(TestCard) || Book.deckViewer.DeckIsFull,
            shadeDepth = ShadeOverPages,
        },
        new(StateManager.State.CardsViewerAction, "ftue.deck"),
        new(StateManager.State.CardsViewerAction, "ftue.goals") { button = static () => Book.buttonTabs[(int)CardsViewerDialog.Viewing.Achievements].Object });

    /// <summary>Offers the tour through the collection book, if it is due.</summary>
    public void CheckForTutorialsWhenInMainMenu()
    {
        if (tour is { IsRunning: true } || HasCompletedDeckTutorial || !MenuManager.IsInMainMenu || !FTUEManagerMenuTutorialNewPlayer.HasCompletedIntroTutorials ||
            !FTUEManagerMenuTutorialNewPlayer.HasBeenGuidedToFirstGame) return;
        tour = CoroutineRunner.RunCoroutine(Offer());
    }

    /// <summary>Offers the tour through the collection book. If the player goes to a table instead, offers it again afterwards.</summary>
    private static IEnumerator Offer()
    {
        yield return Wait.Seconds(MissedNews.UntilChipsAreHome);
        yield return Wait.For(static done => MenuManager.WhenInMainMenu(done));
        MissedNews.Instance.Tell();
        var isAccepted = false;
        // A player who has already filled the deck gets another text.
        var offer = PlayerData.customCardsDeck.Count < GameConstants.MINIMUM_ACTION_CARDS_IN_CUSTOM_DECK ? "ftue.deckTutorial" : "ftue.fullDeck";
        _ = new ModalDialogInfo(
            offer + ".title", offer + ".text", "ftue.deckTutorial.okButton", cancelButtonTextKey: null, onOk: () => isAccepted = true,
            showClosebutton: false, isOutdated: static () => !MultiplayerManager.IsAway);
        yield return Wait.Until(() => isAccepted || !MultiplayerManager.IsAway);
        if (isAccepted) yield return DeckTutorialCoroutine();
    }

    private static IEnumerator DeckTutorialCoroutine()
    {
        yield return GuideToDeck.MenuTutorialCoroutine(static () => StateManager.Instance.CurrentState == StateManager.State.CardsViewerAchievements);
        // Save the deck now, as the player may quit the game from here.
        Book.KeepDeck();
        HasCompletedDeckTutorial = true;
        PlayerData.shouldSavePlayerData?.CheckIfShouldSave();
    }

    private static SceneObject? FindCard() =>
        Book.cardsViewerPageManager.Content<ZoomableActionCardInViewer>().FirstOrDefault(static card => card.actionCardView.actionCard!.Type == TestCard)?.Object;
}
