namespace Faceoff.GameCore.TableView;

/// <summary>Where the local player bets.</summary>
public sealed partial class PokerActionsPanel : Component
{
    public bool IsShowing { get; private set; }

    public void Show() => IsShowing = true;

    public void Hide() => IsShowing = false;

    public void InstantHideAll() => IsShowing = false;

    /// <summary>Offers what can be chosen before the player's turn.</summary>
    public void ShowQuickActions()
    {
    }

    public void ResetForNewMatch() => ShowQuickActions();

    public void OnCallOrCheckClickMsg()
    {
        var player = GameController.Instance.CurrentPlayer!;
        if (player.AmountOwed != 0) player.Call(GameController.Instance.pokerTable!.getPot(), logAction: true);
        else player.Check(logAction: true, isForced: false);
    }
}
