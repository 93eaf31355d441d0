/*
 * Replays written commands for this player's seat, each one when the table's move count equals its
 * own. ProcessScriptedCommand is the gate: a command whose count differs goes to a coroutine,
 * which later sends it through the same gate again. A command that passes is tried by Execute and
 * then, if it came from a script, by ExecuteScriptOnly. Poker moves end in the betting methods,
 * while most other choices are posted as notifications for listeners to carry out.
 */
using System.Collections;
using System.Globalization;

namespace Holdem;

/// <content>Makes the moves and choices that were written elsewhere: on another client, or in a script.</content>
public sealed partial class Player
{
    /// <summary>
    /// Plays a move or choice that was written elsewhere, as soon as the table has come to that move. What makes no sense is logged and
    /// dropped: it may come from anybody.
    /// </summary>
    /// <param name="isFromScript">Scripts may also set their own pace and make seats talk.</param>
    public void ProcessScriptedCommand(PlayerActionCommand command, bool isFromScript = false)
    {
        Log("executing scripted command " + command);
        // Checked before the comparison below, so that a count such as 256 or -1 is dropped at
        // once and no routine waits for it.
        if (command.Move is < byte.MinValue or > byte.MaxValue)
        {
            HxDebug.LogErrorSF("Command without a move count : {0}", command);
        }
        else if (command.Move != Table.moveCount)
        {
            Log($"waiting for correct move count (remote {command.Move} vs local {Table.moveCount})");
            GameController.Instance.StartRoutine(WaitForCorrectMoveCountCoroutine(command, isFromScript));
        }
        else if (!Execute(command) && !(isFromScript && ExecuteScriptOnly(command)))
        {
            // A choice of a card without a view also ends here, because Select then returns false.
            HxDebug.LogErrorSF("Command unknown : {0}", command);
        }
    }

    /// <summary>Plays the tutorial's next move or choice for this seat.</summary>
    /// <returns>False when there is none.</returns>
    public bool ConsumeNextScriptedCommand(out bool isPokerAction)
    {
        isPokerAction = false;
        if (!FTUEManager.IsInTutorial || FTUEManager.GetNextScriptedCommand() is not { } next) return false;
        var command = next.ToCommand();
        isPokerAction = command.IsPokerAction;
        ProcessScriptedCommand(command, isFromScript: true);
        // True means that a command was taken from the script. It may still be waiting for its
        // move count, or have been dropped.
        return true;
    }

    private bool ExecuteScriptOnly(PlayerActionCommand command)
    {
        switch (command.Code, command.ExtractOptions())
        {
            case (CommandCode.Delay, [var seconds, _]):
                // The value may be a fraction, so the pattern doesn't ask for an int. The
                // invariant culture reads "1.5" alike on devices that write a decimal comma.
                FTUEManager.TimeBetweenScriptedCommands = Convert.ToSingle(seconds, CultureInfo.InvariantCulture);
                return true;
            case (CommandCode.SpeechBubble, [int bubble, _]):
                SpeechBubbleManager.TriggerBubble(localSeatIndex, bubble);
                return true;
            default:
                return false;
        }
    }

    private static bool Select(CardViewBase? view)
    {
        if (view is not null) NotificationCenter.Post(NotificationType.SelectedCard, view);
        return view is not null;
    }

    private IEnumerator WaitForCorrectMoveCountCoroutine(PlayerActionCommand command, bool isFromScript)
    {
        while (command.Move != Table.moveCount) yield return null;
        // Nothing yields between the loop's last test and this call, so the counts still match and
        // the command is played without another wait.
        ProcessScriptedCommand(command, isFromScript);
    }

    /// <returns>False when the command is not understood.</returns>
    private bool Execute(PlayerActionCommand command)
    {
        // List patterns also check the length: [int amount, _] needs exactly two options, the
        // first an int. Anything else falls through to the default.
        switch (command.Code, command.ExtractOptions())
        {
            case (CommandCode.CallCheck, _):
                CallOrCheck();
                break;
            case (CommandCode.AllIn, _):
                AllIn(logAction: true);
                break;
            case (CommandCode.Fold, _):
                Fold(logAction: true);
                break;
            case (CommandCode.SitOut, _):
                SitOut(command.IsSittingOut, logAction: true);
                break;
            case (CommandCode.Bet, [int amount, _]):
                Bet(amount, logAction: true);
                break;
            case (CommandCode.Raise, [int amount, _]):
                // The amount is the total for the betting round: with 40 already added, 100 moves
                // 60 more.
                RaiseTo(amount, logAction: true);
                break;
            case (CommandCode.ChooseActionCard, [int owner, int card, int move]):
                NotificationCenter.Post(NotificationType.ReplayChosenActionCard, new[] { owner, card, move });
                break;
            case (CommandCode.ChooseNewCard, [int card, int move]):
                NotificationCenter.Post(NotificationType.ReplayChosenNewCard, new[] { card, move });
                break;
            case (CommandCode.ChoosePlayer, [int player, _]):
                // A single value is posted as a bare int, several as an int array in the order of
                // the options. Listeners depend on that shape.
                NotificationCenter.Post(NotificationType.ReplayChosenPlayer, player);
                break;
            case (CommandCode.ChooseNewHand, [int hand, _]):
                NotificationCenter.Post(NotificationType.ReplayChosenNewHand, hand);
                break;
            case (CommandCode.ChooseHoleCard, [int id, int card, _]):
                // The card's owner is found by ActorId and may be another player than this one. An
                // unknown id gives null, and so false.
                return Select(Table.GetPlayers().Find(player => player.ActorId == id)?.HoleCardView(card));
            case (CommandCode.ChooseCommunityCard, [int card, _]):
                return Select(GameController.Instance.dealer.CommunityCardView(card));
            case (CommandCode.PlayActionCard, [int owner, int card, int move]):
                NotificationCenter.Post(NotificationType.ReplaySelectedActionCard, new[] { owner, card, move });
                break;
            case (CommandCode.Stop, _):
                NotificationCenter.Post(NotificationType.HideInstruction);
                // This also ends the wait of a bot whose card is in progress, as it listens for
                // this notification.
                NotificationCenter.Post(NotificationType.CancelledAction);
                break;
            case (CommandCode.PlayAbility, _):
                NotificationCenter.Post(NotificationType.ReplayDoAbility);
                break;
            default:
                return false;
        }

        // True means understood, not carried out: RaiseTo, for example, may have refused the
        // amount.
        return true;
    }

    /// <summary>
    /// A negative index or an empty place gives null, which Select reports as false.
    /// </summary>
    private CardViewBase? HoleCardView(int index) => index >= 0 ? holeCards[index]?.view : null;
}
