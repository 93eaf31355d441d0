using Faceoff.Engine.Input;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.TableView;

/// <content>The toggles for a player who is not on turn yet: call any bet, check or else fold, and sit out.</content>
public sealed partial class PokerActionsPanel
{
    /// <summary>The widgets of the toggles CALL ANY and CHECK/FOLD.</summary>
    private readonly List<UiWidget> quickActionFaces = [];

    /// <summary>The toggle that corresponds to the player's last move; None for a bet or raise.</summary>
    private QuickActionStateEnum lastMove;
    private double lastMoveAt;
    private BoxCollider callAnyCollider = null!;
    private BoxCollider checkFoldCollider = null!;

    public enum QuickActionStateEnum
    {
        None = 0,
        CallAny = 1,
        CheckFold = 2,
    }

    /// <summary>The toggles for the next move, shown between the player's turns.</summary>
    public ScreenBase quickActionsScreen { get; set; } = null!;

    /// <summary>The background of the toggles for the next move.</summary>
    public UiSprite quickActionsBoard { get; set; } = null!;

    public UiSprite callAnyButton { get; set; } = null!;

    public UiSprite checkFoldButton { get; set; } = null!;

    public UiSprite callAnyOn { get; set; } = null!;

    public UiSprite callAnyOff { get; set; } = null!;

    public UiSprite checkFoldOn { get; set; } = null!;

    public UiSprite checkFoldOff { get; set; } = null!;

    public SceneObject sitOutObj { get; set; } = null!;

    public UiSprite sitOutOn { get; set; } = null!;

    public UiSprite sitOutOff { get; set; } = null!;

    /// <summary>Whether the next turn ignores CALL ANY and CHECK/FOLD.</summary>
    public bool skipQuickAction { get; set; }

    private static bool CanSitOut => Game.CurrentTableType != TableType.CashGame;

    /// <summary>Whether the player can still decide something in this hand, even if only to stop sitting out in a tournament.</summary>
    private static bool HasChoice => Game.LocalPlayer is { IsAllIn: false } player && (!player.IsFolded || (player.IsSittingOut && CanSitOut));

    /// <summary>The toggle that is set for the next turn.</summary>
    public QuickActionStateEnum QuickActionState
    {
        get;
        set
        {
            field = value;
            ShowToggle(callAnyOn, callAnyOff, value == QuickActionStateEnum.CallAny);
            ShowToggle(checkFoldOn, checkFoldOff, value == QuickActionStateEnum.CheckFold);
        }
    }

    public void ResetForNewMatch()
    {
        // Show the toggles even if the player folded the last hand.
        ShowQuickActions(hasChoice: true);
        QuickActionState = QuickActionStateEnum.None;
    }

    /// <summary>Shows the toggles for the next move if the player still has a choice.</summary>
    public void ShowQuickActions() => ShowQuickActions(HasChoice);

    public void OnToggleCallAnyMsg() => Toggle(QuickActionStateEnum.CallAny);

    public void OnToggleCheckFoldMsg() => Toggle(QuickActionStateEnum.CheckFold);

    public void OnToggleSitOutMsg()
    {
        var player = Game.LocalPlayer;
        if (!player.IsSitOutRequest && IsMeantForLastMove(QuickActionStateEnum.None)) return;
        if (!player.IsSitOutRequest && player.isWaitingForTurn && Game is { IsTurnUnderWay: true, IsLocalPlayerPlaying: true })
        {
            // RAISE is about to replace SIT OUT, and the click may be meant for either: ignore it, and also any bet in the next second.
            paysFrom = Clock.RealTime + TimeToNotice;
            return;
        }

        player.IsSitOutRequest = !player.IsSitOutRequest;
        SimpleSoundManager.Play(player.IsSitOutRequest ? CommonSounds.TOGGLE_ON : CommonSounds.TOGGLE_OFF);
        UpdateButtonsAccordingToSitOut();
    }

    private void ShowQuickActions(bool hasChoice)
    {
        if (FTUEManager.IsInTutorial || Game.NumMatches == 0 || Game.LocalPlayer.isBusted)
        {
            quickActionsScreen.Hide();
            return;
        }

        if (!hasChoice) return;
        quickActionsScreen.Show();
        StateManager.Instance.ReplaceStateAtIndex(StateManager.State.PlayQuick, 0);
        sitOutObj.IsActive = CanSitOut;
        PokerActionsPanelLook.FitBoard(quickActionsBoard, CanSitOut ? 3 : 2);
        UpdateButtonsAccordingToSitOut();
    }

    private static void ShowToggle(UiSprite on, UiSprite off, bool isOn)
    {
        on.Object.IsActive = isOn;
        off.Object.IsActive = !isOn;
    }

    /// <summary>Hides the toggles for the next move if the player was folded by a card, or went all-in with a blind.</summary>
    private void OnOutOfTheBetting(Notification note)
    {
        if (note.data is 0 && !HasChoice) quickActionsScreen.Hide();
    }

    private void Toggle(QuickActionStateEnum action)
    {
        var isOn = QuickActionState != action;
        if (isOn && IsMeantForLastMove(action)) return;
        QuickActionState = isOn ? action : QuickActionStateEnum.None;
        SimpleSoundManager.Play(isOn ? CommonSounds.TOGGLE_ON : CommonSounds.TOGGLE_OFF);
    }

    private void KeepLastMove(QuickActionStateEnum choice) => (lastMove, lastMoveAt) = (choice, Clock.RealTime);

    /// <summary>Whether a click on this toggle was probably meant for the last move, whose button was in the same place until just now.</summary>
    private bool IsMeantForLastMove(QuickActionStateEnum choice) => choice == lastMove && Clock.RealTime - lastMoveAt < TimeToNotice;

    /// <summary>Makes the poker move that the player has chosen in advance with a toggle.</summary>
    /// <returns>False if no toggle was set: then the buttons must be shown.</returns>
    private bool PlayQuickAction()
    {
        if (skipQuickAction || QuickActionState == QuickActionStateEnum.None)
        {
            skipQuickAction = false;
            return false;
        }

        var chosen = QuickActionState;
        Toggle(chosen);
        KeepLastMove(chosen);
        if (chosen == QuickActionStateEnum.CallAny || Game.LocalPlayer.AmountOwed == 0) Game.LocalPlayer.CallOrCheck();
        else OnFoldClickMsg();
        return true;
    }

    /// <summary>Carries out the player's request to sit out or to play again. Returns whether this has ended the player's turn.</summary>
    private bool SitsOut(Player player)
    {
        var isRequested = player.IsSitOutRequest;
        if (!(isRequested && !player.IsFolded) && isRequested == player.IsSittingOut) return false;
        if (isRequested && player.AmountOwed == 0)
        {
            player.CallOrCheck();
            return true;
        }

        player.SitOut(isRequested, logAction: true);
        return isRequested;
    }

    /// <summary>Disables CALL ANY and CHECK/FOLD while the player sits out or has folded.</summary>
    private void UpdateButtonsAccordingToSitOut()
    {
        var player = Game.LocalPlayer;
        ShowToggle(sitOutOn, sitOutOff, player.IsSitOutRequest);
        var hasTurn = !player.IsSitOutRequest && !player.IsFolded;
        callAnyCollider.Enabled = checkFoldCollider.Enabled = hasTurn;
        foreach (var face in quickActionFaces) face.Alpha = hasTurn ? 1f : UnavailableAlpha;
    }
}
