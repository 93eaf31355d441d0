using Faceoff.Engine.Input;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.TableView;

/// <summary>
/// Where the local player bets. On the player's turn it offers what the rules allow, with what it costs; between turns, what can be decided
/// in advance.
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
    /// The button that asks for the size and the one that confirms it share a place: a key that is struck in haste only asks. This is for keys alone, as
    /// the <see cref="InputRouter"/> looks after the pointer's double clicks.
    /// </summary>
    private const double DoubleClickTime = 0.35;

    /// <summary>How long it takes to see that the time was up, and that something else stands there by now.</summary>
    private const double TimeToNotice = 1;

    /// <summary>How long a press can't be held back any more that was meant for what stood there before.</summary>
    private const double TimeToHoldBack = 0.3;

    private readonly List<UiButton> pokerActionsButton = [];

    /// <summary>Smallest, medium and large bet, and everything if that is little more; the player's own array.</summary>
    private int[] bettingOptionAmounts = [];

    /// <summary>The chips are too few for a bet of any other size.</summary>
    private bool isOnlyAllInLeft;

    /// <summary>What the words on the buttons go by.</summary>
    private (int Owed, int Chips, int Pot) termsShown;

    private int amountToBetOrRaise;

    /// <summary>Names the move that isn't all-in.</summary>
    private string confirmKey = "";

    /// <summary>Until then, a click may be the second one of somebody who meant another button, and pays nothing.</summary>
    private double paysFrom;
    private double upSince;

    /// <summary>The turn's board has come in place of the toggles, and not back after a card.</summary>
    private bool hasReplacedToggles;
    private bool hasMissedTurn;
    private bool isSliderFollowing;

    /// <summary>The board of the player's turn.</summary>
    public ScreenBase pokerActionsScreen { get; set; } = null!;

    /// <summary>The button that leads to the bet's size.</summary>
    public SceneObject actionButtons { get; set; } = null!;

    /// <summary>All that settles the bet's size.</summary>
    public SceneObject bettingOptions { get; set; } = null!;

    public UiLabel callOrCheckLabel { get; set; } = null!;

    public UiButton betOrRaiseButton { get; set; } = null!;

    /// <summary>What the main buttons stand on.</summary>
    public UiSprite actionBoard { get; set; } = null!;

    public UiLabel betOrRaiseLable { get; set; } = null!;

    /// <summary>The least bet, or what is left to go all-in with.</summary>
    public UiLabel betOrRaiseCostLabel { get; set; } = null!;

    /// <summary>Names the move on the button that makes it.</summary>
    public UiLabel confirmLabel { get; set; } = null!;

    public UiLabel amountToBetOrRaiseLabel { get; set; } = null!;

    /// <summary>Half the pot for a bet, three times the last one for a raise.</summary>
    public UiLabel option2Label { get; set; } = null!;

    public UiSlider betSlider { get; set; } = null!;

    public UiLabel allInLabel { get; set; } = null!;

    public bool IsShowing => pokerActionsScreen.IsUp;

    /// <summary>The highest bet on offer.</summary>
    private int MaxSliderAmount => IsAllInOffered ? bettingOptionAmounts[Everything] : bettingOptionAmounts[Large];

    internal bool IsAllInOffered => bettingOptionAmounts[Everything] != NotOffered;

    private static (int Owed, int Chips, int Pot) Terms => (Game.LocalPlayer.AmountOwed, Game.LocalPlayer.ChipStack, Game.Table.getPot().Amount);

    /// <summary>Whoever clicks now may still mean the toggle that lay in this place between turns.</summary>
    private bool IsMeantForToggle => hasReplacedToggles && Clock.RealTime - upSince < TimeToHoldBack;

    private UiButton AllInButton => allInLabel.Object.Parent!.Require<UiButton>();

    private static GameController Game => GameController.Instance;

    /// <summary>Offers the moves of the local player's turn, or makes the one that was chosen before.</summary>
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
    /// Has a button work only while its board is up. A click that was meant for the board before it must not fold a hand, nor one call that comes too
    /// late to check, and a double click must not move twice.
    /// </summary>
    internal Action On(ScreenBase board, Action clicked) => () =>
    {
        if (!board.IsShowing || (hasMissedTurn && Clock.RealTime - upSince < TimeToNotice)) return;
        hasMissedTurn = false;
        clicked();
    };

    public void Hide() => pokerActionsScreen.Hide();

    /// <summary>There is nothing more to decide at this table.</summary>
    public void HideAll()
    {
        pokerActionsScreen.Hide();
        quickActionsScreen.Hide();
    }

    /// <summary>The table is left, and what was chosen for the next turn there with it.</summary>
    public void InstantHideAll()
    {
        QuickActionState = QuickActionStateEnum.None;
        pokerActionsScreen.InstantHide();
        quickActionsScreen.InstantHide();
    }

    /// <summary>Writes on the buttons what they do now and what that costs.</summary>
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
            // Who can only just call, or not even that, goes all-in with it.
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

    /// <summary>Folds on the player's own click. One that was meant for CHECK/FOLD gives up nothing that is free.</summary>
    public void OnFoldClicked()
    {
        KeepLastMove(QuickActionStateEnum.CheckFold);
        if (IsMeantForToggle && Game.LocalPlayer.AmountOwed == 0) Game.LocalPlayer.CallOrCheck();
        else OnFoldClickMsg();
    }

    /// <summary>Bets on the player's own click. One that was meant for SIT OUT doesn't go all-in, nor does the next: no star has lit, so people press again.</summary>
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

    /// <summary>Asks for the size of the bet; with too few chips for that, goes all-in.</summary>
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
        // The pot may be too small for the smallest raise.
        var lowest = Math.Min(bettingOptionAmounts[Smallest], MaxSliderAmount);
        var amount = double.Lerp(lowest, MaxSliderAmount, betSlider.Value);
        // It comes to rest at sums that can be laid in chips, and at both ends.
        var chip = Game.Table.SmallBlindAmount;
        int[] sums = [Math.Clamp((int)Math.Round(amount / chip) * chip, lowest, MaxSliderAmount), lowest, MaxSliderAmount];
        ShowAmount(sums.MinBy(sum => Math.Abs(sum - amount)));
    }

    /// <summary>Confirms the size on the player's own click.</summary>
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
        // A card that still asks is called off next, and gives the turn back for a moment.
        QuickActionState = QuickActionStateEnum.None;
    }

    /// <summary>Nobody pays another sum than the one that can be read. Where it has changed since it was written, a click only brings the new one.</summary>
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

    /// <summary>Nobody bets while a card is at work. In a lesson, what is not to be touched shows it.</summary>
    private bool CanBeClicked(UiButton button) =>
        !ActionCard.CardBusy && (button != AllInButton || (bettingOptionAmounts.Length > 0 && IsAllInOffered)) &&
        (!FTUEManager.IsInTutorial || button.Object.Require<BoxCollider>().Enabled);
}
