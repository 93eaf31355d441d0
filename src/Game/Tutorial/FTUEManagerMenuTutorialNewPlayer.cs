using System.Collections;
using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Tutorial;

/// <summary>
/// Leads a new player from the first main menu to the first game: tutorials, a hero, a name, and the way to a table. If the player quits, the next start of
/// the game continues with the first unfinished part.
/// </summary>
public sealed class FTUEManagerMenuTutorialNewPlayer
{
    private const int NONE = -1;
    private const int QUIT = int.MinValue;

    /// <summary>The depth of the dealer while he offers the tutorials, in front of the dark shade.</summary>
    private const int DealerDepth = 2100;

    private int forceNextTutorialIndex = NONE;
    private bool finishedTutorials;

    /// <summary>How many tutorials of the series the player has started, including the current one.</summary>
    public int NumStartedTutorials { get; private set; }

    public static bool HasCompletedIntroTutorials
    {
        get => ZoreCopyAndRun.AreTutorialsSkipped || PlayerData.FTUE_HasCompletedIntroTutorials;
        private set => PlayerData.FTUE_HasCompletedIntroTutorials = value;
    }

    public static bool HasBeenGuidedToFirstGame
    {
        get => ZoreCopyAndRun.AreTutorialsSkipped || PlayerData.FTUE_HasBeenGuidedToFirstGame;
        private set => PlayerData.FTUE_HasBeenGuidedToFirstGame = value;
    }

    /// <summary>The key under which this machine stores the player's current tutorial, separately for each account.</summary>
    private static string LessonKey => "FTUE_lesson@" + PlayerData.LoggedInUser;

    private static MenuManager Menus => MenuManager.Instance;

    private static HeroBustManager Heroes => Menus.heroBustManager;

    /// <summary>Leads the player through what is still missing: tutorials, hero, name, first game. Runs at every start.</summary>
    public IEnumerator NewPlayerCoroutine()
    {
        if (!HasCompletedIntroTutorials)
        {
            yield return OfferLessons();
            HasCompletedIntroTutorials = true;
            Save();
        }

        if (HeroBustManager.FavoriteHeroPref == Hero.UNKNOWN) yield return ChooseHero();
        yield return Wait.Until(static () => Heroes.CurrentStatus == TransitionStatus.Showing);
        if (Menus.connectDialog.ShowSetDisplayNameDialogIfEmpty())
        {
            // Go on even if the player enters no name: the game asks again on the way to the table.
            yield return Wait.Until(static () => Dialog.CurrentDialog is null);
        }

        if (HasBeenGuidedToFirstGame) yield break;
        // Return to the first area, as the player may have looked at one in which even the lowest stake is too high.
        GamePreferancesMenu.AreaPrefs = 0;
        yield return GuideToFirstGame.MenuTutorialCoroutine(static () => !MenuManager.IsInMainMenu);
        HasBeenGuidedToFirstGame = true;
        Save();
    }

    /// <summary>Sets which tutorial of the series comes next.</summary>
    public void ForceNextTutorialIndex(int value) => forceNextTutorialIndex = value;

    /// <summary>Ends the series of tutorials after the current one.</summary>
    public void QuitTutorials() => forceNextTutorialIndex = QUIT;

    private static FTUEManagerMenuTutorial GuideToFirstGame => new(
        new(StateManager.State.MainMenu, "ftue.play") { button = static () => World.Current.Find("Play"), voice = DealerSoundsData.GIDDY_UP },
        new(StateManager.State.GameSelect, "ftue.cashGame") { button = static () => World.Current.Find("cashGame"), voice = DealerSoundsData.CASH_GAME },
        // Show the dealer's panel a little higher, so that it doesn't cover the text above the buttons.
        new(StateManager.State.TableSelectCash, "ftue.buyIn") { button = static () => World.Current.Find("Min"), callOutPosition = 1.2f * Vector2.UnitY });

    private static FTUEManagerMenuTutorial GuideToHero => new(
        new(StateManager.State.MainMenu, "ftue.hero") { button = static () => Menus.heroSelectionButtonTransform, callOutPosition = Vector2.UnitX },
        new(StateManager.State.HeroSelectorMenu, "") { button = static () => Heroes.heroSelectorMenu.scrollView.screenBase.Object });

    private IEnumerator OfferLessons()
    {
        finishedTutorials = false;
        BringDealer();
        // Until the dealer has entered, only dialogs can be clicked.
        World.Current.Router.MayTouch = static target => target.GetInParents<Dialog>() is not null;
        try
        {
            yield return Wait.Until(static () => Heroes.CurrentStatus == TransitionStatus.Showing);
        }
        finally
        {
            World.Current.Router.MayTouch = null;
        }

        BustFactory.PlayeHeroSound(Hero.UNKNOWN, DealerSoundsData.FACEOFF_POKER_OUTRIDERS);
        var isAnswered = false;
        var question = Ask(() => isAnswered = true);
        // Highlight the dealer only while his question is visible, as he would cover other dialogs.
        bool IsAsked() => Dialog.CurrentDialog is ModalDialog box && box.Shows(question);
        while (!isAnswered)
        {
            // Wait until the dealer's question is visible. If the player logs in to an account that needs no tutorials, wait until all dialogs are closed.
            yield return Wait.Until(() => isAnswered || (HasCompletedIntroTutorials ? Dialog.CurrentDialog is null : IsAsked()));
            if (isAnswered) break;
            if (HasCompletedIntroTutorials) yield break;
            using (new LitPiece(Heroes.heroBustContainer, DealerDepth, hasRim: false))
            using (new LitPiece(Menus.infoBar.settingsButtonElement.Object, DealerDepth, hasRim: false))
            {
                yield return Wait.Until(() => isAnswered || !IsAsked());
                // The player's answer may start a tutorial, which darkens the screen. Wait until it is dark, so that nobody sees the dealer's highlight end.
                if (isAnswered) yield return Wait.Seconds(GameController.SCREEN_BLOCKER_FADE_TIME);
            }
        }

        yield return Wait.Until(() => finishedTutorials);
    }

    private ModalDialogInfo Ask(Action onAnswer)
    {
        var lesson = Math.Clamp(HxPrefs.Instance.GetInt(LessonKey), 0, FTUETutorialSelectorDialog.tutorialNames.Length - 1);
        var isBack = lesson > 0;
        var question = isBack ? "ftue.nextLaunch" : "ftue.firstLaunch";
        // The message box translates this key, and does so again if the language changes. Only a text with numbers has to be translated here.
        var text = question + ".text";
        if (isBack) text = World.Current.Localisation.Format(text, lesson + 1, FTUETutorialSelectorDialog.tutorialNames.Length);
        return new(
            question + ".title", text, question + ".yes", question + ".no", TakeRow, isBack ? Stop : TakeOne, showClosebutton: false, AnchorSide.Right,
            isOutdated: static () => HasCompletedIntroTutorials);

        void TakeRow()
        {
            onAnswer();
            InTheDark(() => StartLesson(lesson));
        }

        void TakeOne()
        {
            onAnswer();
            InTheDark(() => FTUEManager.Instance.StartTutorial("Intro", false, false, false, _ =>
            {
                finishedTutorials = true;
                return false;
            }));
        }

        void Stop()
        {
            onAnswer();
            finishedTutorials = true;
        }
    }

    private static void InTheDark(Action onDark) => GameController.Instance.ScreenBlockerShow(1f, GameController.SCREEN_BLOCKER_FADE_TIME, onDark);

    private void StartLesson(int index)
    {
        NumStartedTutorials = index + 1;
        HxPrefs.Instance.SetInt(LessonKey, index);
        HxPrefs.Instance.Save();
        FTUEManager.Instance.StartTutorial(
            FTUETutorialSelectorDialog.tutorialNames[index], leaveTableButtonActivate: true,
            settingsButtonActivate: FTUETutorialSelectorDialog.tutorialActivateSettingsButton[index], settingsButtonEnableCollider: false, OnTutorialFinish);
    }

    /// <summary>Starts the next tutorial of the series after one was completed or left.</summary>
    /// <returns>Whether the next tutorial has begun.</returns>
    private bool OnTutorialFinish(string currentTutName)
    {
        var next = forceNextTutorialIndex == NONE ? Array.IndexOf(FTUETutorialSelectorDialog.tutorialNames, currentTutName) + 1 : forceNextTutorialIndex;
        forceNextTutorialIndex = NONE;
        if (next >= 0 && next < FTUETutorialSelectorDialog.tutorialNames.Length)
        {
            StartLesson(next);
            return true;
        }

        finishedTutorials = true;
        return false;
    }

    /// <summary>Lets the player choose a hero. If the tutorials are skipped, the first available hero is taken.</summary>
    private static IEnumerator ChooseHero()
    {
        if (ZoreCopyAndRun.AreTutorialsSkipped)
        {
            Heroes.SetFavoriteHeroIfNotLocked(Heroes.heroSelectorMenu.GetFirstAvailableHeroIndex());
            PlayerData.MarkAsChanged();
            Save();
            yield break;
        }

        BringDealer();
        // Hide the info bar, so that the player can't open the shop or the settings.
        NotificationCenter.Post(NotificationType.HideInfoBar);
        try
        {
            yield return GuideToHero.MenuTutorialCoroutine(static () =>
                HeroBustManager.FavoriteHeroPref != Hero.UNKNOWN && StateManager.Instance.CurrentState == StateManager.State.MainMenu);
        }
        finally
        {
            NotificationCenter.Post(NotificationType.ShowInfoBar);
        }
    }

    private static void BringDealer()
    {
        if (Heroes.CurrentStatus == TransitionStatus.Hidden) Heroes.FTUEShowDealer();
    }

    private static void Save() => PlayerData.shouldSavePlayerData?.CheckIfShouldSave();
}
