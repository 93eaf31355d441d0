using Faceoff.Engine.Input;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.TableView;

/// <content>What the player can choose before his or her turn has come: to call whatever it costs, to go on only for nothing, to sit out.</content>
public sealed partial class PokerActionsPanel
{
    /// <summary>The two toggles and the words and marks on them.</summary>
    private readonly List<UiWidget> quickActionFaces = [];

    /// <summary>The choice that means what the player has last done; for a bet or a raise, in whose place SIT OUT lies, none.</summary>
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

    /// <summary>The board between turns.</summary>
    public ScreenBase quickActionsScreen { get; set; } = null!;

    /// <summary>What the toggles stand on.</summary>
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

    /// <summary>The next turn is offered whatever was chosen for it.</summary>
    public bool skipQuickAction { get; set; }

    private static bool CanSitOut => Game.CurrentTableType != TableType.CashGame;

    /// <summary>The player can still decide something in this hand, if only to come back to a tournament.</summary>
    private static bool HasChoice => Game.LocalPlayer is { IsAllIn: false } player && (!player.IsFolded || (player.IsSittingOut && CanSitOut));

    /// <summary>What was chosen for the next turn.</summary>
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
        // Whoever gave up the last hand plays this one.
        ShowQuickActions(hasChoice: true);
        QuickActionState = QuickActionStateEnum.None;
    }

    /// <summary>Offers what can be chosen before the player's turn.</summary>
    public void ShowQuickActions() => ShowQuickActions(HasChoice);

    public void OnToggleCallAnyMsg() => Toggle(QuickActionStateEnum.CallAny);

    public void OnToggleCheckFoldMsg() => Toggle(QuickActionStateEnum.CheckFold);

    public void OnToggleSitOutMsg()
    {
        var player = Game.LocalPlayer;
        if (!player.IsSitOutRequest && IsMeantForLastMove(QuickActionStateEnum.None)) return;
        if (!player.IsSitOutRequest && player.isWaitingForTurn && Game is { IsTurnUnderWay: true, IsLocalPlayerPlaying: true })
        {
            // RAISE is about to come there, and may be meant. Whoever does mean SIT OUT sees no star, and presses again.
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

    /// <summary>A card may fold the player between turns, and a blind may take the last chips.</summary>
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

    /// <summary>Whoever presses CALL ANY right after a call has pressed twice, or wanted the choice back that has just been played. Neither is about the next turn.</summary>
    private bool IsMeantForLastMove(QuickActionStateEnum choice) => choice == lastMove && Clock.RealTime - lastMoveAt < TimeToNotice;

    /// <summary>Makes the move that was chosen before the turn.</summary>
    /// <returns>False when there is none: then the player is asked.</returns>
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

    /// <summary>Sees to a wish to sit out, or to come back.</summary>
    /// <returns>Whether the player's turn is over with that.</returns>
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

    /// <summary>Who sits out, or has missed the turn, has nothing else to choose.</summary>
    private void UpdateButtonsAccordingToSitOut()
    {
        var player = Game.LocalPlayer;
        ShowToggle(sitOutOn, sitOutOff, player.IsSitOutRequest);
        var hasTurn = !player.IsSitOutRequest && !player.IsFolded;
        callAnyCollider.Enabled = checkFoldCollider.Enabled = hasTurn;
        foreach (var face in quickActionFaces) face.Alpha = hasTurn ? 1f : UnavailableAlpha;
    }
}
