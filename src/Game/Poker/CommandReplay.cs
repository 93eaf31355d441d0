using System.Collections;
using System.Globalization;

namespace Holdem;

/// <summary>Replays a seat's moves and choices that come from another client or from a tutorial's script.</summary>
internal sealed class CommandReplay(Player player)
{
    private static GameController Game => GameController.Instance;

    private Table Table => player.Table;

    /// <summary>
    /// Plays a move or choice once the table has reached the command's move number. Invalid commands, as from a modified client, are logged and ignored.
    /// </summary>
    /// <param name="isFromScript">Whether the command comes from a script, which may also set the pace and make seats talk.</param>
    public void ProcessScriptedCommand(PlayerActionCommand command, bool isFromScript = false)
    {
        player.Log("executing scripted command " + command);
        if (command.Move is < byte.MinValue or > byte.MaxValue)
        {
            HxDebug.LogErrorSF("Command without a move count : {0}", command);
        }
        else if (command.Move != Table.moveCount)
        {
            player.Log($"waiting for correct move count (remote {command.Move} vs local {Table.moveCount})");
            Game.StartRoutine(WaitForCorrectMoveCountCoroutine(command, isFromScript));
        }
        else if (!Execute(command) && !(isFromScript && ExecuteScriptOnly(command)))
        {
            HxDebug.LogErrorSF("Command unknown : {0}", command);
        }
    }

    /// <summary>Plays the tutorial script's commands for this turn, up to the move that ends it.</summary>
    /// <returns>A routine for the other commands, as this method starts the first one itself; null if the script leaves the turn to the player.</returns>
    public IEnumerator? PlayScript() => ConsumeNextScriptedCommand(out var isPokerAction) ? PlayOn(isPokerAction) : null;

    private IEnumerator PlayOn(bool isPokerAction)
    {
        while (!isPokerAction)
        {
            yield return Wait.Seconds(FTUEManager.TimeBetweenScriptedCommands);
            while (CardViewBase.AreCardsMoving) yield return null;
            ConsumeNextScriptedCommand(out isPokerAction);
        }
    }

    /// <returns>False if the script has no command for this seat.</returns>
    private bool ConsumeNextScriptedCommand(out bool isPokerAction)
    {
        isPokerAction = false;
        if (!FTUEManager.IsInTutorial || FTUEManager.GetNextScriptedCommand() is not { } next) return false;
        var command = next.ToCommand();
        isPokerAction = command.IsPokerAction;
        ProcessScriptedCommand(command, isFromScript: true);
        return true;
    }

    private IEnumerator WaitForCorrectMoveCountCoroutine(PlayerActionCommand command, bool isFromScript)
    {
        while (command.Move != Table.moveCount) yield return null;
        ProcessScriptedCommand(command, isFromScript);
    }

    /// <returns>False if the command is unknown.</returns>
    private bool Execute(PlayerActionCommand command)
    {
        switch (command.Code, command.ExtractOptions())
        {
            case (CommandCode.CallCheck, _):
                player.CallOrCheck();
                break;
            case (CommandCode.AllIn, _):
                player.AllIn(logAction: true);
                break;
            case (CommandCode.Fold, _):
                player.Fold(logAction: true);
                break;
            case (CommandCode.SitOut, _):
                player.SitOut(command.IsSittingOut, logAction: true);
                break;
            case (CommandCode.Bet, [int amount, _]):
                player.Bet(amount, logAction: true);
                break;
            case (CommandCode.Raise, [int amount, _]):
                player.RaiseTo(amount, logAction: true);
                break;
            case (CommandCode.ChoosePlayer, [int chosen, _]) when IsGone(chosen):
            case (CommandCode.ChooseActionCard or CommandCode.ChooseHoleCard, [int holder, _, _]) when IsGone(holder):
                // The chosen target has left the table. Cancel the action card, which would wait for ever for a valid target.
                NotificationCenter.Post(NotificationType.CancelledAction);
                break;
            case (CommandCode.ChooseActionCard, [int owner, int card, int move]):
                NotificationCenter.Post(NotificationType.ReplayChosenActionCard, new[] { owner, card, move });
                break;
            case (CommandCode.ChooseNewCard, [int card, int move]):
                NotificationCenter.Post(NotificationType.ReplayChosenNewCard, new[] { card, move });
                break;
            case (CommandCode.ChoosePlayer, [int opponent, _]):
                NotificationCenter.Post(NotificationType.ReplayChosenPlayer, opponent);
                break;
            case (CommandCode.ChooseNewHand, [int hand, _]):
                NotificationCenter.Post(NotificationType.ReplayChosenNewHand, hand);
                break;
            case (CommandCode.ChooseHoleCard, [int id, int card, _]):
                return Select(Table.GetPlayerWithActorId(id)!.GetHoleCards(), card);
            case (CommandCode.ChooseCommunityCard, [int card, _]):
                return Select(Game.dealer.CommunityCardView(card));
            case (CommandCode.PlayActionCard, [int owner, int card, int move]):
                NotificationCenter.Post(NotificationType.ReplaySelectedActionCard, new[] { owner, card, move });
                break;
            case (CommandCode.Stop, _):
                NotificationCenter.Post(NotificationType.HideInstruction);
                NotificationCenter.Post(NotificationType.CancelledAction);
                break;
            case (CommandCode.PlayAbility, _):
                NotificationCenter.Post(NotificationType.ReplayDoAbility);
                break;
            default:
                return false;
        }

        return true;
    }

    private bool IsGone(int actorId) => !Table.GetPlayers().Exists(player => player.ActorId == actorId);

    private bool ExecuteScriptOnly(PlayerActionCommand command)
    {
        switch (command.Code, command.ExtractOptions())
        {
            case (CommandCode.Delay, [var seconds, _]):
                FTUEManager.TimeBetweenScriptedCommands = Convert.ToSingle(seconds, CultureInfo.InvariantCulture);
                return true;
            case (CommandCode.SpeechBubble, [int bubble, _]):
                SpeechBubbleManager.TriggerBubble(player.localSeatIndex, bubble);
                return true;
            default:
                return false;
        }
    }

    private static bool Select(Hand? hand, int index) => Select(index >= 0 ? hand?[index]?.view : null);

    private static bool Select(CardViewBase? view)
    {
        if (view is not null) NotificationCenter.Post(NotificationType.SelectedCard, view);
        return view is not null;
    }
}
