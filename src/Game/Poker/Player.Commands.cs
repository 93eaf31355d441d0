using System.Collections;
using System.Globalization;
using Faceoff.GameCore.Test;

namespace Holdem;

public sealed partial class Player
{
    /// <summary>The numbers in a command: its options, and last the move it belongs to. What is no number is left out.</summary>
    public static object[] ExtractOptions(string command)
    {
        var options = new List<object>();
        foreach (var piece in command.Split('-').Skip(1))
        {
            if (int.TryParse(piece, NumberStyles.Integer, CultureInfo.InvariantCulture, out var whole)) options.Add(whole);
            else if (float.TryParse(piece, NumberStyles.Float, CultureInfo.InvariantCulture, out var number)) options.Add(number);
        }

        return [.. options];
    }

    /// <summary>
    /// Plays a move or choice that was written elsewhere, as soon as the table has come to that move. What makes no sense is logged and
    /// dropped: it may come from anybody.
    /// </summary>
    /// <param name="isFromScript">Scripts may also set their own pace and make seats talk.</param>
    public void ProcessScriptedCommand(string command, Pot mainPot, bool isFromScript = false)
    {
        Log("executing scripted command " + command);
        var options = ExtractOptions(command);
        if (options is not [.., int moveCount] || moveCount is < byte.MinValue or > byte.MaxValue)
        {
            HxDebug.LogErrorSF("Command without a move count : {0}", command);
        }
        else if (moveCount != Table.moveCount)
        {
            Log($"waiting for correct move count (remote {moveCount} vs local {Table.moveCount})");
            GameController.Instance.StartRoutine(WaitForCorrectMoveCountCoroutine(moveCount, command, mainPot, isFromScript));
        }
        else if (!Execute(command, options, mainPot) && !(isFromScript && ExecuteScriptOnly(command, options)))
        {
            HxDebug.LogErrorSF("Command unknown : {0}", command);
        }
    }

    /// <summary>Plays the tutorial's next move or choice for this seat.</summary>
    /// <returns>False when there is none.</returns>
    public bool ConsumeNextScriptedCommand(Pot mainPot, out bool isPokerAction)
    {
        isPokerAction = false;
        if (!FTUEManager.IsInTutorial || FTUEManager.GetNextScriptedCommand() is not { } command) return false;
        isPokerAction = ScriptedCommandInfo.IsPokerAction(command);
        ProcessScriptedCommand(command.ToString(), mainPot, isFromScript: true);
        return true;
    }

    private static string Code(string command) => command[..command.IndexOfAny(['-', '|'])];

    private bool ExecuteScriptOnly(string command, object[] options)
    {
        switch (Code(command), options)
        {
            case ("Delay", [var seconds, _]):
                FTUEManager.TimeBetweenScriptedCommands = Convert.ToSingle(seconds, CultureInfo.InvariantCulture);
                return true;
            case ("SB", [int bubble, _]):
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

    private IEnumerator WaitForCorrectMoveCountCoroutine(int expectedMoveCount, string action, Pot mainPot, bool isFromScript)
    {
        while (expectedMoveCount != Table.moveCount) yield return null;
        ProcessScriptedCommand(action, mainPot, isFromScript);
    }

    /// <returns>False when the command is not understood.</returns>
    private bool Execute(string command, object[] options, Pot mainPot)
    {
        switch (Code(command), options)
        {
            case ("C", _):
                if (amountAddedToPotThisBettingRound != mainPot.amountToCall) Call(mainPot, logAction: true);
                else Check(logAction: true, isForced: false);
                break;
            case ("A", _):
                AllIn(mainPot, logAction: true);
                break;
            case ("F", _):
                Fold(mainPot, isForced: false, logAction: true);
                break;
            case ("O", _):
                SitOut(command.StartsWith("O|T-", StringComparison.Ordinal), logAction: true, isForced: false);
                break;
            case ("B", [int amount, _]):
                Bet(amount, mainPot, logAction: true);
                break;
            case ("R", [int amount, _]):
                RaiseTo(amount, mainPot, logAction: true);
                break;
            case ("CAC", [int owner, int card, int move]):
                NotificationCenter.Post(NotificationType.ReplayChosenActionCard, new[] { owner, card, move });
                break;
            case ("CNC", [int card, int move]):
                NotificationCenter.Post(NotificationType.ReplayChosenNewCard, new[] { card, move });
                break;
            case ("CP", [int player, _]):
                NotificationCenter.Post(NotificationType.ReplayChosenPlayer, player);
                break;
            case ("NH", [int hand, _]):
                NotificationCenter.Post(NotificationType.ReplayChosenNewHand, hand);
                break;
            case ("CHC", [int id, int card, _]):
                return Select(Table.GetPlayers().Find(player => player.ActorId == id)?.HoleCardView(card));
            case ("CCC", [int card, _]):
                return Select(GameController.Instance.dealer.CommunityCardView(card));
            case ("PAC", [int owner, int card, int move]):
                NotificationCenter.Post(NotificationType.ReplaySelectedActionCard, new[] { owner, card, move });
                break;
            case ("Stop", _):
                NotificationCenter.Post(NotificationType.HideInstruction);
                NotificationCenter.Post(NotificationType.CancelledAction);
                break;
            case ("PA", _):
                NotificationCenter.Post(NotificationType.ReplayDoAbility);
                break;
            default:
                return false;
        }

        return true;
    }

    private CardViewBase? HoleCardView(int index) => index >= 0 ? holeCards[index]?.view : null;
}
