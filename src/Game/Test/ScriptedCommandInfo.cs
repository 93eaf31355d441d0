using System.Globalization;
using System.Text;

namespace Faceoff.GameCore.Test;

/// <summary>One move or choice of a script; its text is the command that players' moves travel as.</summary>
public sealed class ScriptedCommandInfo
{
    private static readonly string[] CommandCodes = ["C", "A", "F", "O", "B", "R", "CAC", "CP", "CHC", "CCC", "PAC", "PA", "Delay", "SB"];

    public ScriptedCommandType command;

    /// <summary>The arguments with commas between them.</summary>
    public string options = "";

    /// <summary>The move the command belongs to; -1 for any.</summary>
    public int ExpectedMoveCount = -1;

    public static string GetCommandCode(ScriptedCommandType type) => CommandCodes[(int)type];

    public static char GetCommandSeperator(ScriptedCommandType type) => type == ScriptedCommandType.SitOut ? '|' : '-';

    /// <summary>Whether the command ends the seat's turn.</summary>
    public static bool IsPokerAction(ScriptedCommandInfo info) =>
        info.command <= ScriptedCommandType.Raise && (info.command != ScriptedCommandType.SitOut || info.options == "T");

    public static bool IsPokerAction(string info) =>
        Array.Exists(["C-", "A-", "F-", "O|T", "B-", "R-"], start => info.StartsWith(start, StringComparison.Ordinal));

    public override string ToString()
    {
        var text = new StringBuilder(GetCommandCode(command));
        foreach (var option in options.Split(',', StringSplitOptions.RemoveEmptyEntries)) text.Append(GetCommandSeperator(command)).Append(option);
        if (ExpectedMoveCount >= 0) text.Append(CultureInfo.InvariantCulture, $"-{ExpectedMoveCount}");
        return text.ToString();
    }
}
