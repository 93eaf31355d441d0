/*
 * Plays a tutorial's script at the table: a coroutine waits for the deal, then takes the lines
 * after the header in order. TryExecute parses a line and hands the command to Execute, which acts
 * at once and may return a wait; the coroutine yields that wait before it takes the next line. An
 * exception from a line is caught in TryExecute, reported, and ends the tutorial. The current line
 * and step are kept in fields, so that the developers' overlay can read them while the coroutine
 * waits.
 */
using System.Collections;
using System.Globalization;

namespace Faceoff.GameCore.Tutorial;

/// <content>Runs the script of a tutorial, one line after the other.</content>
public sealed partial class FTUEManager
{
    /// <summary>The line of the tutorial's script that is being played, counted from 0.</summary>
    private int currentLineNumber;

    /// <summary>The current step of the tutorial, for the developers' overlay.</summary>
    private (int Id, string Message) step;

    /// <summary>Runs the script once the cards are dealt. Closes the table after the last line, or after a line with a mistake.</summary>
    private IEnumerator ExecuteScriptCoroutine(string[] lines)
    {
        try
        {
            // Pause all players' moves until the script begins. Otherwise, on a slow machine, the first turn could begin earlier.
            AreMovesPaused = true;
            var isDealt = false;
            // Listening starts before the two waits below, so a deal that finishes during the fade
            // still counts.
            using (NotificationCenter.Hear(NotificationType.FinishedDealingCommunityCards, _ => isDealt = true))
            {
                yield return Wait.Seconds(GameController.WAIT_BEFORE_FADE_IN_TIME);
                Game.ScreenBlockerHide(GameController.SCREEN_BLOCKER_FADE_TIME, null);
                yield return Wait.Until(() => isDealt);
            }

            // Locking uses each card's view without a null test, so it has to come after the deal.
            // It also comes before the moves continue, so that the player starts with locked
            // action cards.
            LockLocalActionCards();
            AreMovesPaused = false;
            for (currentLineNumber = HeaderEnd + 1; currentLineNumber < lines.Length; currentLineNumber++)
            {
                // A yield return can't stand in a try block that has a catch, so the catching is
                // done in TryExecute and the waiting here.
                if (!TryExecute(lines[currentLineNumber], out var wait)) yield break;
                // Without a wait the loop goes straight on, so successive commands such as
                // Highlight and PauseMoves run in the same step of the coroutine.
                if (wait is not null) yield return wait;
            }
        }
        finally
        {
            // This also runs after the yield break above, so a finished script, a faulty line and
            // a script that simply runs out leave the table the same way.
            if (IsInTutorial) Game.LeaveTable();
        }
    }

    /// <returns>False if the tutorial has ended.</returns>
    private bool TryExecute(string line, out object? wait)
    {
        wait = null;
        HxDebug.LogSF("Parsing {0}", line);
        try
        {
            HxDebug.Assert(ParseLine(line, out var command, out var content), "it names no command");
            // TutorialFinished never reaches Execute. It reports the completion and returns false;
            // a script that ends without it closes the table but reports nothing.
            if (command != FTUECommandType.TutorialFinished) wait = Execute(command, content);
            else AnalyticsManager.Instance.TutorialComplete();
            return command != FTUECommandType.TutorialFinished;
        }
        catch (Exception fault)
        {
            var report = string.Create(CultureInfo.InvariantCulture, $"Do not know how to handle line {currentLineNumber}: {line} ({fault.Message})");
            HxDebug.LogError(report);
            TellOfFault(report);
            return false;
        }
    }

    /// <summary>Executes one command of the tutorial's script.</summary>
    /// <returns>What the script's next line has to wait for; null for nothing.</returns>
    private object? Execute(FTUECommandType command, string content)
    {
        switch (command)
        {
            case FTUECommandType.EmptyLine or FTUECommandType.Comment:
                break;
            case FTUECommandType.Step:
                // A content of "3,Fold,now" gives step 3 with the message "Fold"; anything after a
                // second comma is dropped. Without a comma, the step goes back to its default, 0
                // with a null message.
                step = content.Split(',') is [var id, var message, ..] ? (Int(id), message) : default;
                break;
            case FTUECommandType.CallOut:
                return CallOut(content.Split('|', StringSplitOptions.TrimEntries));
            case FTUECommandType.EnableGameplayColliders or FTUECommandType.DisableGameplayColliders:
                EnableGameplayColliders(command == FTUECommandType.EnableGameplayColliders);
                break;
            case FTUECommandType.EnableColliders or FTUECommandType.DisableColliders:
                foreach (var name in content.Split(',')) EnableCollider(name, command == FTUECommandType.EnableColliders);
                break;
            case FTUECommandType.ActivateGOs or FTUECommandType.DeactivateGOs:
                foreach (var name in content.Split(',')) ActivateGO(name, command == FTUECommandType.ActivateGOs);
                break;
            case FTUECommandType.Highlight:
                var words = content.Split(',', StringSplitOptions.TrimEntries);
                var lerpAlpha = bool.Parse(words[0]);
                // The first word is the fade flag and the rest are names, as in
                // "true,ButtonConfirm". A name that isn't found is logged, and the next one is
                // still tried.
                foreach (var name in words[1..]) HighlightObject(name, lerpAlpha);
                break;
            case FTUECommandType.StopHighlight:
                StopHighlightObjectAll();
                break;
            case FTUECommandType.DisableLocalActionCards:
                LockLocalActionCards();
                break;
            case FTUECommandType.UnlockLocalActionCards:
                // Locks the whole hand first, so only the listed cards end up unlocked, whatever
                // earlier lines did. With "0,2" those are the first and third cards; with an empty
                // content none are.
                LockLocalActionCards();
                foreach (var card in LocalActionCards(content)) Lock(card, isLocked: false);
                break;
            case FTUECommandType.HighlightLocalActionCards:
                foreach (var card in Game.LocalPlayer.actionCards) card.view!.SetHighlighted(false, excludeDestroyed: false, excludeDimmed: false);
                foreach (var card in LocalActionCards(content))
                {
                    card.view!.SetHighlighted(true, excludeDestroyed: false, excludeDimmed: false);
                    // The availability is read now, and Lock sets it. An UnlockLocalActionCards
                    // line for the same card therefore has to come before this one if the
                    // spotlight is to treat the card as draggable.
                    Light(card.view.Object, isDragged: card.isAvailable);
                }

                break;
            case FTUECommandType.DisablePlayingCards:
                DisablePlayingCards();
                break;
            case FTUECommandType.EnablePlayingCardCollider:
                EnablePlayingCardCollider(content);
                break;
            case FTUECommandType.HighlightPlayingCard:
                HighlightPlayingCard(content);
                break;
            case FTUECommandType.UnlockPlayingCard:
                EnablePlayingCard(content);
                break;
            case FTUECommandType.LockPlayingCard:
                DisablePlayingCard(content);
                break;
            case FTUECommandType.PauseMoves or FTUECommandType.ContinueMoves:
                AreMovesPaused = command == FTUECommandType.PauseMoves;
                break;
            case FTUECommandType.PokerActions:
                queuedScriptedCommands.Enqueue(content);
                AreMovesPaused = false;
                // The script goes on when the queue is empty, which means the move has been taken
                // out. The moves stay unpaused afterwards until a PauseMoves line.
                return Wait.Until(static () => queuedScriptedCommands.Count == 0);
            case FTUECommandType.EnableHeroAbility:
                var player = Game.Table[Int(content)];
                // The amount is the whole remaining count: with 3 hands left, it asks for a
                // decrement of 3.
                player.DecrementHandsLeftToWinToRechargeAbility(player.HandsLeftToWinToRechargeAbility);
                break;
            case FTUECommandType.DiceResult:
                GameConstants.DICE_OVERRIDE = Int(content);
                break;
            case FTUECommandType.SpeechBubbleCustom:
                // Exactly three parts are accepted, so a further comma throws too, and TryExecute
                // then ends the tutorial. The first part is a localisation key, not the text
                // itself.
                var (text, face, seat) = content.Split(',') is [var key, var animation, var index]
                    ? (key, animation, Int(index))
                    : throw new FormatException("a speech needs a text, a face and a seat");
                SpeechBubbleManager.TriggerBubbleLocalCustom(seat, World.Localisation.Get(text), face.Trim().ToLowerInvariant());
                break;
            case FTUECommandType.OpenHandRanksDialog:
                Interface.Get<HandRanksDialog>().Open();
                break;
            case FTUECommandType.Delay:
                return Wait.Seconds(Float(content));
            case FTUECommandType.WaitForLocalPlayerTurn:
                // Tests a state and not an event, so a turn that has already begun ends the wait
                // at its first check.
                return Wait.Until(static () => Game.pokerActionsPanel.pokerActionsScreen.Object.IsActiveInHierarchy);
            case FTUECommandType.WaitForNotification:
                return WaitFor(Enum.Parse<NotificationType>(content), static _ => true);
            case FTUECommandType.WaitForState:
                var state = Enum.Parse<StateManager.State>(content);
                // The state's name is parsed before WaitFor is called, so a misspelt one is caught
                // in TryExecute and not later in the coroutine.
                return WaitFor(NotificationType.StateChange, note => (StateManager.State)note.data! == state);
            case FTUECommandType.ContinueOnMoveCount:
                var (table, move) = (Game.Table, Int(content));
                // Only the exact count ends the wait, so this line has to run before the table
                // passes that count.
                return Wait.Until(() => table.moveCount == move);
            default:
                ProgramHand(command, content.Split(',', StringSplitOptions.TrimEntries));
                break;
        }

        return null;
    }

    /// <summary>Lets the dealer explain something, and waits until the player has confirmed the text.</summary>
    private Wait CallOut(string[] fields)
    {
        // A wrong position is only logged and the text still appears, but a missing third field
        // throws and ends the tutorial.
        if (!TryParseName(fields[2], out TutorialCallOut.CallOutPosition position))
        {
            HxDebug.LogErrorSF("{0} is not a member of the TutorialCallOut.CallOutPosition enumeration.", fields[2]);
        }

        // The colliders aren't enabled again once the text is read; the script needs an
        // EnableGameplayColliders line for that.
        EnableGameplayColliders(false);
        var isRead = false;
        callOut.ShowCallOut(World.Localisation.Get(fields[0]), World.Localisation.Get(fields[1]), position, () => isRead = true);
        return Wait.Until(() => isRead);
    }

    /// <summary>
    /// As an iterator, it subscribes only when the coroutine starts to run it. Notifications posted
    /// before that don't count.
    /// </summary>
    private static IEnumerator WaitFor(NotificationType type, Predicate<Notification> isAwaited)
    {
        // The flag is combined with "or", so a later notification can't undo a match. If the
        // awaited state is followed by another before the next check, the wait still ends.
        var hasCome = false;
        using (NotificationCenter.Hear(type, note => hasCome |= isAwaited(note))) yield return Wait.Until(() => hasCome);
    }

    /// <summary>Shows or hides an object at the table. The object is also found while it is hidden.</summary>
    private static void ActivateGO(string name, bool enable)
    {
        // A name that is found neither way is skipped silently, and the script goes on.
        if ((Game.World.Find(name) ?? Game.gameView.Descendant(name)) is { } found) found.IsActive = enable;
    }

    /// <summary>Returns the local player's action cards with the given indices, such as "0,2".</summary>
    private static IEnumerable<ActionCard> LocalActionCards(string places)
    {
        foreach (var place in places.Split(','))
        {
            // Parts that aren't numbers, and negative ones, are skipped: "0,x,2" gives cards 0 and
            // 2. An index beyond the hand isn't filtered out here.
            if (int.TryParse(place, CultureInfo.InvariantCulture, out var index) && index >= 0) yield return Game.LocalPlayer.actionCards[index];
        }
    }

    private static void LockLocalActionCards()
    {
        foreach (var card in Game.LocalPlayer.actionCards) Lock(card, isLocked: true);
    }

    /// <summary>
    /// Keeps clicking, dragging and availability in step; change them together, as the highlighting
    /// of action cards relies on the availability.
    /// </summary>
    private static void Lock(ActionCard card, bool isLocked)
    {
        card.view!.SetCanBeClicked(!isLocked);
        card.isAvailable = card.view.CanBeDragged = !isLocked;
    }

    private static float Float(string text) => float.Parse(text, CultureInfo.InvariantCulture);
}
