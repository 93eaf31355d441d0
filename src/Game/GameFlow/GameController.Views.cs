using System.Collections;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.GameFlow;

/// <content>What the player sees of a hand: buttons, pot, hand name and banner.</content>
public sealed partial class GameController
{
    private const float BannerTime = 1.5f;
    private const float TurnBannerTime = 1.75f;
    private const float TimeToDecideAfterCard = 5f;

    private Routine? _hideBannerCoroutine;

    /// <summary>Whether the round's banner is on the screen or about to appear.</summary>
    private bool IsBannerInUse => _hideBannerCoroutine is { IsRunning: true };

    /// <summary>The text of the banner across the table.</summary>
    public UiLabel lblBanner { get; set; } = null!;

    public ScreenBase roundBanner { get; set; } = null!;

    public InstructionBanner instructionBanner { get; set; } = null!;

    public UiLabel lblPot { get; set; } = null!;

    /// <summary>Names the local player's best hand.</summary>
    public UiLabel lblTip { get; set; } = null!;

    /// <summary>The chance of winning, shown above <see cref="lblTip"/>.</summary>
    public WinPercentageIndicator winPercentageIndicator { get; set; } = null!;

    /// <summary>The place in front of the table where heroes perform their abilities, at a large size.</summary>
    public SceneObject heroAbilityAnchor { get; set; } = null!;

    /// <summary>The black cover over the whole screen while a table is left or opened.</summary>
    public UIElementTransition ScreenBlocker_UIElementTransition { get; set; } = null!;

    public UiWidget ScreenBlocker_UISprite { get; set; } = null!;

    /// <summary>Chips that cards have taken, and that still move on the screen. The real stacks and the real pot have already changed.</summary>
    internal List<Loot> LootUnderWay { get; } = [];

    /// <summary>The action card that any player has used last in this hand.</summary>
    public ActionCard? lastUsedActionCard { get; internal set; }

    /// <summary>Whether the next call of <see cref="ShowButtonsToLocalPlayer"/> is ignored, because secret cards act first.</summary>
    public bool CancelNextShowButtons { get; private set; }

    /// <summary>Whether the local player uses an action card or ability. Hides the betting buttons.</summary>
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

    /// <summary>Whether the player on turn may use action cards, and has enough shots (points) to pay for one.</summary>
    public bool CanPlayAnActionCard =>
        CurrentPlayer is { CannotUseActionCardsForBettingRound: false } player &&
        player.actionCards.Exists(card => card.GetShots() <= player.ShotsLeft);

    /// <summary>Gives the player on turn at least five seconds to decide after his or her card or ability has acted.</summary>
    internal void LeaveTimeToDecide()
    {
        var clock = CurrentPlayerAvatar.turnClock;
        if (clock.TimeShortOf(TimeToDecideAfterCard) is > 0f and var missing && CurrentPlayer!.isWaitingForTurn) clock.AddExtraTime(missing);
    }

    public void ShowButtonsToLocalPlayer()
    {
        // `isWaitingForTurn` is false if the local player only has to choose something for an action card: don't show the betting buttons then.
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

    /// <summary>Updates the sums of the pot and of all seats.</summary>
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

    /// <summary>
    /// Returns the chips to show for a player, or for the pot if owner is null. If a card takes chips, this sum changes later than the real one: when the
    /// chips leave or arrive on the screen.
    /// </summary>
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

    /// <summary>Shows the banner for a moment, unless its text is empty.</summary>
    /// <param name="onComplete">Called when the banner disappears; never if another banner replaces it.</param>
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

    /// <summary>Announces the next community cards, and ends when the banner is gone.</summary>
    public IEnumerator ShowTurnBanner(string localisationKey)
    {
        // Give the player time to read the instruction banner, unless he or she only watches bots.
        var isWatching = IsHurryingWithoutPlayer;
        if (!isWatching) yield return instructionBanner.LetBeRead();
        ShowBanner(World.Localisation.Get(localisationKey), null);
        while (!isWatching && instructionBanner.IsUp) yield return null;
        yield return Wait.Seconds(TurnBannerTime);
    }

    /// <summary>Whether the black cover hides the screen, or is still fading: the player can't read anything then.</summary>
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

    /// <summary>Adds a line to the game's log that belongs to no single player.</summary>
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
