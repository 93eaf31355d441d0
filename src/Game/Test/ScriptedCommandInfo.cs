using System.Globalization;
using System.Text;

namespace Faceoff.GameCore.Test;

/// <summary>One move or choice in a scripted hand.</summary>
public sealed class ScriptedCommandInfo
{
    /// <summary>The code of each <see cref="ScriptedCommandType"/>.</summary>
    private static readonly string[] CommandCodes =
    [
        CommandCode.CallCheck, CommandCode.AllIn, CommandCode.Fold, CommandCode.SitOut, CommandCode.Bet, CommandCode.Raise,
        CommandCode.ChooseActionCard, CommandCode.ChoosePlayer, CommandCode.ChooseHoleCard, CommandCode.ChooseCommunityCard,
        CommandCode.PlayActionCard, CommandCode.PlayAbility, CommandCode.Delay, CommandCode.SpeechBubble,
    ];

    public ScriptedCommandType command;

    /// <summary>The arguments of the command, separated by commas.</summary>
    public string options = "";

    /// <summary>The number of the move for which the command is valid; -1 for any.</summary>
    public int ExpectedMoveCount = -1;

    public static string GetCommandCode(ScriptedCommandType type) => CommandCodes[(int)type];

    public static char GetCommandSeperator(ScriptedCommandType type) => type == ScriptedCommandType.SitOut ? '|' : '-';

    public PlayerActionCommand ToCommand()
    {
        var text = new StringBuilder(GetCommandCode(command));
        foreach (var option in options.Split(',', StringSplitOptions.RemoveEmptyEntries)) text.Append(GetCommandSeperator(command)).Append(option);
        if (ExpectedMoveCount >= 0) text.Append(CultureInfo.InvariantCulture, $"-{ExpectedMoveCount}");
        return text.ToString();
    }
}
