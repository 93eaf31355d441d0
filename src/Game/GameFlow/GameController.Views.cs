using System.Collections;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.GameFlow;

/// <content>What the player sees of the game's course: buttons, pot, tip, banner.</content>
public sealed partial class GameController
{
    private const float BannerTime = 1.5f;
    private const float TurnBannerTime = 1.75f;
    private const float TimeToDecideAfterCard = 5f;

    private Routine? _hideBannerCoroutine;

    /// <summary>There is something on it to be read, or will be as soon as the board for instructions has made room.</summary>
    private bool IsBannerInUse => _hideBannerCoroutine is { IsRunning: true };

    /// <summary>The words on the banner across the table.</summary>
    public UiLabel lblBanner { get; set; } = null!;

    public ScreenBase roundBanner { get; set; } = null!;

    public InstructionBanner instructionBanner { get; set; } = null!;

    public UiLabel lblPot { get; set; } = null!;

    /// <summary>Names the local player's best hand.</summary>
    public UiLabel lblTip { get; set; } = null!;

    /// <summary>Stands over it.</summary>
    public WinPercentageIndicator winPercentageIndicator { get; set; } = null!;

    /// <summary>Where heroes who leave their ring stand, large before the table.</summary>
    public SceneObject heroAbilityAnchor { get; set; } = null!;

    /// <summary>Covers the whole screen while a table is left or opened.</summary>
    public UIElementTransition ScreenBlocker_UIElementTransition { get; set; } = null!;

    public UiWidget ScreenBlocker_UISprite { get; set; } = null!;

    /// <summary>Chips that are still to be seen on their way from one place to another.</summary>
    internal List<Loot> LootUnderWay { get; } = [];

    /// <summary>The action card that was used last in this hand, by whomever.</summary>
    public ActionCard? lastUsedActionCard { get; internal set; }

    /// <summary>The next time that the buttons would come, they don't: somebody else goes first.</summary>
    public bool CancelNextShowButtons { get; private set; }

    /// <summary>An action card or a hero's ability is at work, and the buttons are away.</summary>
    public bool UsingActionOrHeroPower
    {
        get;
        set
        {
            if (value) HideButtons();
            else ShowButtonsToLocalPlayer();
            field = value;
        }
    }

    /// <summary>Whether the player on turn can pay for one of his or her action cards, and may.</summary>
    public bool CanPlayAnActionCard =>
        CurrentPlayer is { CannotUseActionCardsForBettingRound: false } player &&
        player.actionCards.Exists(card => card.GetShots() <= player.ShotsLeft);

    /// <summary>Whoever has watched what the own card or hero does gets a moment to decide. Who has called it off has seen nothing.</summary>
    internal void LeaveTimeToDecide()
    {
        var clock = CurrentPlayerAvatar.turnClock;
        if (clock.TimeShortOf(TimeToDecideAfterCard) is > 0f and var missing && CurrentPlayer!.isWaitingForTurn) clock.AddExtraTime(missing);
    }

    public void ShowButtonsToLocalPlayer()
    {
        // Who only chooses something for a card, between two rounds, has nothing to bet.
        if (!IsHandUnderWay || !IsLocalPlayerPlaying || !LocalPlayer.isWaitingForTurn) return;
        if (CancelNextShowButtons)
        {
            HxDebug.Log("Canceling showing button");
            CancelNextShowButtons = false;
            return;
        }

        if (CanPlayAnActionCard) actionCardsMenu.HighlightUsableActionCards();
        HxDebug.Log("Showing buttons");
        actionCardsMenu.Show();
        pokerActionsPanel.Show();
    }

    public void HideButtons()
    {
        HxDebug.Log("Hiding buttons");
        pokerActionsPanel.Hide();
        actionCardsMenu.Show();
        NotificationCenter.Post(NotificationType.UpdateCards);
    }

    public void UnhighlightActionCards() => actionCardsMenu.IsHighlighted = false;

    /// <summary>Shows what is in the pot and before the seats.</summary>
    public void UpdatePotAndMonies()
    {
        if (pokerTable is null) return;
        UpdatePot();
        UpdateAllPlayersAvatar(skipAnimation: false);
    }

    public void UpdatePot()
    {
        if (pokerTable is not null) lblPot.Text = ChipsSeenAt(null).InMoney();
    }

    /// <summary>The chips that everybody sees a player have, or without a player in the pot, while cards may still carry some about.</summary>
    internal int ChipsSeenAt(Player? owner) => (owner?.ChipStack ?? Table.getPot().Amount) + LootUnderWay.Sum(loot => loot.SurplusOf(owner));

    public void UpdateTip()
    {
        var best = LocalPlayer.GetBestHand();
        var isShortOfCards = LocalPlayer.IsInHand && !Table.IsInPreflop && !best.IsAPokerHand();
        lblTip.Text = !isShortOfCards ? best.Title
            : Table.IsInRiverOrFaceoff ? World.Localisation.Get("seat.tooFewCards")
            : HandCombination.getBeginning(LocalPlayer.GetAllUnburntCards()).TitleSoFar;
        winPercentageIndicator.Refresh();
    }

    /// <summary>Shows the banner for a moment, if there is anything on it.</summary>
    /// <param name="onComplete">Called when it goes; not at all when another one comes before that.</param>
    public void ShowBanner(Action? onComplete)
    {
        if (lblBanner.Text.Length == 0)
        {
            onComplete?.Invoke();
            return;
        }

        _hideBannerCoroutine?.Stop();
        _hideBannerCoroutine = CoroutineRunner.RunCoroutine(TakeTurn());

        IEnumerator TakeTurn()
        {
            yield return instructionBanner.MakeRoom();
            roundBanner.Show();
            yield return Wait.Seconds(BannerTime);
            roundBanner.Hide();
            onComplete?.Invoke();
            while (roundBanner.CurrentState != TransitionStatus.Hidden) yield return null;
            instructionBanner.ComeBack();
        }
    }

    public void ShowBanner(string text, Action? onComplete)
    {
        lblBanner.Text = text;
        ShowBanner(onComplete);
    }

    /// <summary>Announces the next cards; a routine that ends when the banner is gone.</summary>
    public IEnumerator ShowTurnBanner(string localisationKey)
    {
        // A board that hangs there is let be read. Who only watches bots hurry doesn't wait for that, as the sign says no more than the cards show.
        var isWatching = IsHurryingWithoutPlayer;
        if (!isWatching) yield return instructionBanner.LetBeRead();
        ShowBanner(World.Localisation.Get(localisationKey), null);
        while (!isWatching && instructionBanner.IsUp) yield return null;
        yield return Wait.Seconds(TurnBannerTime);
    }

    /// <summary>Whether the screen is dark, or not quite light yet: then there is nobody to tell anything.</summary>
    internal static bool IsDark => InstanceIfAny is { ScreenBlocker_UIElementTransition: { CurrentState: not TransitionStatus.Hidden } };

    public void ScreenBlockerShow(float endAlpha, float time, Action? onComplete)
    {
        ScreenBlocker_UISprite.Alpha = endAlpha;
        ScreenBlocker_UIElementTransition.transitionInTime = time;
        ScreenBlocker_UIElementTransition.Show(onComplete);
    }

    public void ScreenBlockerHide(float time, Action? onComplete)
    {
        ScreenBlocker_UIElementTransition.transitionOutTime = time;
        ScreenBlocker_UIElementTransition.Hide(onComplete);
    }

    /// <summary>Tells the log of the game what happens to all alike.</summary>
    private void LogOnTable(string localisationKey)
    {
        var text = World.Localisation.Get(localisationKey);
        NotificationCenter.Post(NotificationType.AppendToLog, text);
        ActionsLogView.InstanceIfAny?.AddPokerLogAction(text);
    }

    private void OnUsedActionCard(Notification note)
    {
        var card = (ActionCard)note.data!;
        if (card == lastUsedActionCard) HxDebug.LogErrorSF("Fired used card twice on same card {0}", card.Name);
        UpdateTip();
        if (!card.isBeingUsedForHeroAbility) lastUsedActionCard = card;
        LeaveTimeToDecide();
    }

    private void OnUpdatePlayersMoney(Notification note) => UpdateAllPlayersAvatar(skipAnimation: false);

    private void OnExpandedSomeCards(Notification note) => HideButtons();

    private void OnReceivedGameStateFromNetwork(Notification note)
    {
        foreach (var player in Table) player.Avatar.connection.SetRoomPlayer(Room.PlayerWithActorId(player.ActorId));
        UpdatePotAndMonies();
        UpdateTip();
    }
}
