/*
 * Writes two texts for developers: which menu tutorials are completed, and where the current table
 * tutorial stands. The second reads the fields that the script's coroutine updates, and changes
 * nothing.
 */
using System.Globalization;
using System.Text;

namespace Faceoff.GameCore.Tutorial;

/// <content>Shows developers the completed tutorials, and the line of the current one.</content>
public sealed partial class FTUEManager
{
    private const int LinesAhead = 4;

    private static void DescribeProgress(StringBuilder text) => text
        .Append("FTUE Manager Menu Tutorial New Player:")
        .Append("\nHasCompletedIntroTutorials: ").Append(FTUEManagerMenuTutorialNewPlayer.HasCompletedIntroTutorials)
        .Append("\nHasBeenGuidedToFirstGame: ").Append(FTUEManagerMenuTutorialNewPlayer.HasBeenGuidedToFirstGame)
        .Append("\nFTUE Manager Menu Tutorial Deck:")
        .Append("\nHasCompletedDeckTutorial: ").Append(FTUEManagerMenuTutorialDeck.HasCompletedDeckTutorial).Append('\n');

    private void DescribeLesson(StringBuilder text)
    {
        // Nothing is written outside a tutorial or before its data is set.
        if (!IsInTutorial || currentTutorialData is not { } data) return;
        var culture = CultureInfo.InvariantCulture;
        text.AppendLine("FTUE MANAGER:");
        text.AppendLine(culture, $"Name: {data.fileName}");
        text.AppendLine(culture, $"Num Action Cards Each: {data.numActionCardsEach}");
        text.AppendLine(culture, $"Num Bots: {data.numBots}");
        text.AppendLine(culture, $"Dealer Position: {data.dealerPosition}");
        text.AppendLine(culture, $"Big Blind: {data.bigBlind}");
        text.AppendLine(culture, $"Is Cards Face Up: {data.isCardsFaceUp}");
        text.AppendLine(culture, $"Paused Poker Actions: {AreMovesPaused}").AppendLine();
        text.AppendLine(culture, $"Current Step: {step.Id} -> {step.Message}").AppendLine();
        // Shows the current line and up to four after it: at index 10 that is 10 to 14, or fewer
        // near the script's end. After the last line the index equals the length, and none are
        // shown.
        for (var i = currentLineNumber; i <= currentLineNumber + LinesAhead && i < data.lines.Length; i++)
        {
            // Numbers are shown from 1, so index 10 reads as 11, whereas the fault report in
            // TryExecute gives the index itself.
            text.AppendLine(culture, $"{(i == currentLineNumber ? "Current FTUE Command" : "Command")} {i + 1}: {data.lines[i].Trim()}");
        }

        foreach (var move in queuedScriptedCommands) text.AppendLine(culture, $"Scripted Command: {move}");
    }
}
