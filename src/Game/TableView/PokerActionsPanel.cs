using Faceoff.Engine.Input;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.TableView;

/// <summary>
/// The panel with which the local player bets. In the player's turn it has buttons for the allowed moves, with their costs; between turns, toggles
/// for the next move.
/// </summary>
public sealed partial class PokerActionsPanel : Component
{
    private const int Smallest = 0;
    private const int Medium = 1;
    private const int Large = 2;
    private const int Everything = 3;
    private const int NotOffered = -1;
    private const float UnavailableAlpha = 0.5f;

    /// <summary>
    /// For these seconds after a press of BET or RAISE, the button that confirms the bet does nothing: it appears in the same place, and a double click would
    /// press it.
    /// </summary>
    private const double DoubleClickTime = 0.35;

    /// <summary>Seconds that a player needs to notice a missed turn or changed buttons.</summary>
    private const double TimeToNotice = 1;

    /// <summary>Seconds after new buttons appear in which a click may still have been meant for the old ones.</summary>
    private const double TimeToHoldBack = 0.3;

    private readonly List<UiButton> pokerActionsButton = [];

    /// <summary>The smallest, medium and large bet, and all-in; <see cref="NotOffered"/> if the limit doesn't allow all-in.</summary>
    private int[] bettingOptionAmounts = [];

    /// <summary>Whether the player has too few chips for any bet but all-in.</summary>
    private bool isOnlyAllInLeft;

    /// <summary>The sums used in the betting buttons' texts.</summary>
    private (int Owed, int Chips, int Pot) termsShown;

    private int amountToBetOrRaise;

    /// <summary>The confirming button's text key, unless the bet is all-in.</summary>
    private string confirmKey = "";

    /// <summary>Until this time, a click makes no bet, as it may have been meant for another button.</summary>
    private double paysFrom;
    private double upSince;

    /// <summary>Whether the turn's buttons have replaced the toggles for the next move. False if the buttons return after the use of a card.</summary>
    private bool hasReplacedToggles;
    private bool hasMissedTurn;
    private bool isSliderFollowing;

    /// <summary>The panel with the buttons of the player's turn.</summary>
    public ScreenBase pokerActionsScreen { get; set; } = null!;

    /// <summary>The parent of the button that opens the choice of the bet's size.</summary>
    public SceneObject actionButtons { get; set; } = null!;

    /// <summary>The parent of all controls for the bet's size.</summary>
    public SceneObject bettingOptions { get; set; } = null!;

    public UiLabel callOrCheckLabel { get; set; } = null!;

    public UiButton betOrRaiseButton { get; set; } = null!;

    /// <summary>The background of the turn's three main buttons.</summary>
    public UiSprite actionBoard { get; set; } = null!;

    public UiLabel betOrRaiseLable { get; set; } = null!;

    /// <summary>The least bet, or the player's stack if only all-in is possible.</summary>
    public UiLabel betOrRaiseCostLabel { get; set; } = null!;

    /// <summary>The name of the move on the confirming button.</summary>
    public UiLabel confirmLabel { get; set; } = null!;

    public UiLabel amountToBetOrRaiseLabel { get; set; } = null!;

    /// <summary>The label for half the pot (bet) or three times the last bet (raise).</summary>
    public UiLabel option2Label { get; set; } = null!;

    public UiSlider betSlider { get; set; } = null!;

    public UiLabel allInLabel { get; set; } = null!;

    public bool IsShowing => pokerActionsScreen.IsUp;

    /// <summary>The highest bet on offer.</summary>
    private int MaxSliderAmount => IsAllInOffered ? bettingOptionAmounts[Everything] : bettingOptionAmounts[Large];

    internal bool IsAllInOffered => bettingOptionAmounts[Everything] != NotOffered;

    private static (int Owed, int Chips, int Pot) Terms => (Game.LocalPlayer.AmountOwed, Game.LocalPlayer.ChipStack, Game.Table.getPot().Amount);

    /// <summary>Whether a click now may still have been meant for the toggle that lay in the same place.</summary>
    private bool IsMeantForToggle => hasReplacedToggles && Clock.RealTime - upSince < TimeToHoldBack;

    private UiButton AllInButton => allInLabel.Object.Parent!.Require<UiButton>();

    private static GameController Game => GameController.Instance;

    /// <summary>Shows the buttons for the local player's turn. If the player has chosen a move in advance, makes this move instead.</summary>
    public void Show()
    {
        if (SitsOut(Game.LocalPlayer)) return;
        Game.LocalPlayer.WarnSleeper();
        hasReplacedToggles = quickActionsScreen.IsUp;
        quickActionsScreen.Hide();
        if (PlayQuickAction()) return;
        pokerActionsScreen.Show();
        OnHideBettingOptionsMsg();
        RefreshButtonsText();
        SetBetOrRaiseTo(bettingOptionAmounts[Smallest]);
        allInLabel.Alpha = IsAllInOffered ? 1f : UnavailableAlpha;
        allInLabel.Key = IsAllInOffered ? "pokerActionButtons.allIn" : "pokerActionButtons.potLimit";
    }

    /// <summary>
    /// Returns a callback that ignores clicks until the panel is fully shown, and right after a missed turn: they were probably meant for another button.
    /// </summary>
    internal Action On(ScreenBase board, Action clicked) => () =>
    {
        if (!board.IsShowing || (hasMissedTurn && Clock.RealTime - upSince < TimeToNotice)) return;
        hasMissedTurn = false;
        clicked();
    };

    public void Hide() => pokerActionsScreen.Hide();

    /// <summary>Hides the buttons and the toggles.</summary>
    public void HideAll()
    {
        pokerActionsScreen.Hide();
        quickActionsScreen.Hide();
    }

    /// <summary>Hides the buttons and the toggles at once when the table is left, and resets the toggles.</summary>
    public void InstantHideAll()
    {
        QuickActionState = QuickActionStateEnum.None;
        pokerActionsScreen.InstantHide();
        quickActionsScreen.InstantHide();
    }

    /// <summary>Updates the texts on the buttons: the moves and their costs.</summary>
    public void RefreshButtonsText()
    {
        var (table, player) = (Game.Table, Game.LocalPlayer);
        termsShown = Terms;
        var owed = player.AmountOwed;
        var texts = World.Localisation;
        callOrCheckLabel.Text = owed == 0 ? texts.Get("pokerActionButtons.check")
            : owed < player.ChipStack ? texts.Format("pokerActionButtons.call", owed.InMoney())
            : texts.Format("pokerActionButtons.callAllIn", player.ChipStack.InMoney());
        string action;
        if (player.Offer.IsRaise)
        {
            HxDebug.LogSF("Getting RAISE options {0}", owed);
            bettingOptionAmounts = player.Offer.GetRaiseOptions();
            // A player with no more chips than the call costs can't raise: the call is all-in.
            betOrRaiseButton.Object.IsActive = !table.CheckForAutoFaceOff() && owed < player.ChipStack;
            isOnlyAllInLeft = player.ChipStack + player.amountAddedToPotThisBettingRound < table.MinRaise();
            action = "raise";
        }
        else
        {
            HxDebug.LogSF("Getting BET options {0}", 0);
            bettingOptionAmounts = player.Offer.GetBetOptions();
            betOrRaiseButton.Object.IsActive = true;
            isOnlyAllInLeft = player.ChipStack <= bettingOptionAmounts[Smallest];
            action = "bet";
        }

        PokerActionsPanelLook.FitBoard(actionBoard, betOrRaiseButton.Object.IsActive ? 3 : 2);
        isOnlyAllInLeft &= IsAllInOffered;
        betOrRaiseLable.Text = texts.Get("pokerActionButtons." + (isOnlyAllInLeft ? "allIn" : action));
        betOrRaiseCostLabel.Text = isOnlyAllInLeft ? player.ChipStack.InMoney() : bettingOptionAmounts[Smallest].InMoney() + "+";
        confirmKey = "pokerActionButtons." + action;
        option2Label.Text = texts.Get(action == "bet" ? "pokerActionButtons.halfPot" : "pokerActionButtons.triple");
        HxDebug.LogSF(
            "Betting options: {0}, {1}, {2}, {3}", bettingOptionAmounts[Smallest], bettingOptionAmounts[Medium], bettingOptionAmounts[Large],
            bettingOptionAmounts[Everything]);
    }

    public void OnCallOrCheckClicked()
    {
        KeepLastMove(QuickActionStateEnum.CallAny);
        OnCallOrCheckClickMsg();
    }

    /// <summary>Folds. If FOLD has just replaced the toggle CHECK/FOLD, checks instead when possible, as the click may be meant for the toggle.</summary>
    public void OnFoldClicked()
    {
        KeepLastMove(QuickActionStateEnum.CheckFold);
        if (IsMeantForToggle && Game.LocalPlayer.AmountOwed == 0) Game.LocalPlayer.CallOrCheck();
        else OnFoldClickMsg();
    }

    /// <summary>Handles a click on BET or RAISE. Never goes all-in right after the button has replaced SIT OUT, which the player may have meant.</summary>
    public void OnBetOrRaiseClicked()
    {
        if (IsMeantForToggle && CanSitOut) paysFrom = Clock.RealTime + TimeToNotice;
        if (isOnlyAllInLeft && Clock.RealTime < paysFrom) return;
        KeepLastMove(QuickActionStateEnum.None);
        OnBetOrRaiseClickMsg();
    }

    public void OnCallOrCheckClickMsg()
    {
        if (SaysWhatItDoes()) Game.LocalPlayer.CallOrCheck();
    }

    public void OnFoldClickMsg()
    {
        if (!Game.LocalPlayer.IsFolded) Game.LocalPlayer.Fold(logAction: true);
    }

    /// <summary>Opens the choice of the bet's size; goes all-in if no other size is possible.</summary>
    public void OnBetOrRaiseClickMsg()
    {
        if (!SaysWhatItDoes()) return;
        if (isOnlyAllInLeft)
        {
            OnAllInClickMsg();
            OnConfirmBetOrRaiseButtonMsg();
            return;
        }

        paysFrom = Math.Max(paysFrom, Clock.RealTime + DoubleClickTime);
        bettingOptions.IsActive = true;
        actionButtons.IsActive = false;
        StateManager.Instance.ReplaceStateAtIndex(StateManager.State.PlayPokerBetting, 0);
    }

    public void OnHideBettingOptionsMsg()
    {
        bettingOptions.IsActive = false;
        actionButtons.IsActive = true;
        StateManager.Instance.ReplaceStateAtIndex(StateManager.State.PlayPokerAction, 0);
    }

    public void OnBettingOption1ClickedMsg() => SetBetOrRaiseTo(bettingOptionAmounts[Smallest]);

    public void OnBettingOption2ClickedMsg() => SetBetOrRaiseTo(bettingOptionAmounts[Medium]);

    public void OnBettingOption3ClickedMsg() => SetBetOrRaiseTo(bettingOptionAmounts[Large]);

    public void OnAllInClickMsg() => SetBetOrRaiseTo(bettingOptionAmounts[Everything]);

    /// <summary>Chooses an amount, or the nearest one that can be bet.</summary>
    public void SetBetOrRaiseTo(int amount)
    {
        var (lowest, highest) = (bettingOptionAmounts[Smallest], MaxSliderAmount);
        ShowAmount(Math.Min(Math.Max(amount, lowest), highest));
        isSliderFollowing = true;
        betSlider.Value = highest > lowest ? (float)((amountToBetOrRaise - lowest) / (double)(highest - lowest)) : 1f;
        isSliderFollowing = false;
    }

    public void OnSliderChangedValueMsg()
    {
        if (isSliderFollowing || bettingOptionAmounts.Length == 0) return;
        // In a small pot, the smallest raise can be above the pot limit: don't offer more than the limit.
        var lowest = Math.Min(bettingOptionAmounts[Smallest], MaxSliderAmount);
        var amount = double.Lerp(lowest, MaxSliderAmount, betSlider.Value);
        // The slider stops at multiples of the small blind, and at both ends.
        var chip = Game.Table.SmallBlindAmount;
        int[] sums = [Math.Clamp((int)Math.Round(amount / chip) * chip, lowest, MaxSliderAmount), lowest, MaxSliderAmount];
        ShowAmount(sums.MinBy(sum => Math.Abs(sum - amount)));
    }

    /// <summary>Confirms the bet when the player clicks the button.</summary>
    public void OnConfirmClicked()
    {
        if (Clock.RealTime < paysFrom) return;
        KeepLastMove(QuickActionStateEnum.None);
        OnConfirmBetOrRaiseButtonMsg();
    }

    public void OnConfirmBetOrRaiseButtonMsg()
    {
        if (!SaysWhatItDoes()) return;
        if (amountToBetOrRaise == bettingOptionAmounts[Everything])
        {
            AnalyticsManager.Instance.AllIn(amountToBetOrRaise);
            SimpleSoundManager.Play(CommonSounds.ALL_IN);
        }

        Game.BetOrRaiseTo(amountToBetOrRaise);
    }

    protected override void OnCreate()
    {
        callAnyCollider = callAnyButton.Object.Require<BoxCollider>();
        checkFoldCollider = checkFoldButton.Object.Require<BoxCollider>();
        callAnyButton.Object.CollectAll(quickActionFaces, below: true, includeInactive: true);
        checkFoldButton.Object.CollectAll(quickActionFaces, below: true, includeInactive: true);
        betSlider.Changed.Add(OnSliderChangedValueMsg);
        foreach (var board in (ScreenBase[])[pokerActionsScreen, quickActionsScreen]) board.RegisterToCallBck(TransitionStatus.Showing, () => upSince = Clock.RealTime);
        this.Hear(NotificationType.TimeUp, OnTimeUp);
        this.Hear(NotificationType.PlayerFolded, OnOutOfTheBetting);
        this.Hear(NotificationType.PlayerAllIn, OnOutOfTheBetting);
    }

    protected override void OnUpdate()
    {
        if (!pokerActionsScreen.Object.IsActiveInHierarchy || Game.pokerTable is null) return;
        if (pokerActionsButton.Count == 0) pokerActionsScreen.Object.CollectAll(pokerActionsButton, below: true, includeInactive: true);
        foreach (var button in pokerActionsButton) button.Enabled = CanBeClicked(button);
    }

    private void OnTimeUp(Notification note)
    {
        if (note.data is not 0) return;
        hasMissedTurn = true;
        // Forget the move chosen in advance: if the time-out cancels a card, `Show` is called, and would make that move.
        QuickActionState = QuickActionStateEnum.None;
    }

    /// <summary>Whether the buttons show the current sums. If not, updates them, and the click must be ignored, as the player has read other sums.</summary>
    private bool SaysWhatItDoes()
    {
        if (termsShown == Terms) return true;
        RefreshButtonsText();
        SetBetOrRaiseTo(amountToBetOrRaise);
        return false;
    }

    private void ShowAmount(int amount)
    {
        amountToBetOrRaise = amount;
        amountToBetOrRaiseLabel.Text = amount.InMoney();
        confirmLabel.Key = amount == bettingOptionAmounts[Everything] ? "pokerActionButtons.allIn" : confirmKey;
    }

    /// <summary>Whether a button is enabled: not while a card acts, and in a tutorial only if the script allows it.</summary>
    private bool CanBeClicked(UiButton button) =>
        !ActionCard.CardBusy && (button != AllInButton || (bettingOptionAmounts.Length > 0 && IsAllInOffered)) &&
        (!FTUEManager.IsInTutorial || button.Object.Require<BoxCollider>().Enabled);
}
