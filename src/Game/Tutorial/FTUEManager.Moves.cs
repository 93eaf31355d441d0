using System.Diagnostics.CodeAnalysis;
using Faceoff.GameCore.Test;

namespace Faceoff.GameCore.Tutorial;

/// <content>The seats' moves in a tutorial's script. When a seat is on turn, it asks for its next move.</content>
public sealed partial class FTUEManager
{
    private const float UsualPace = 2f;

    /// <summary>The next moves, each written as "Name: Command, options".</summary>
    public static Queue<string> queuedScriptedCommands { get; } = [];

    /// <summary>Seconds between two choices that the tutorial makes for a seat. A script can change this time.</summary>
    public static float TimeBetweenScriptedCommands { get; set; } = UsualPace;

    /// <summary>Returns the tutorial's next move or choice for the seat on turn; null if the seat decides for itself.</summary>
    public static ScriptedCommandInfo? GetNextScriptedCommand()
    {
        if (!queuedScriptedCommands.TryDequeue(out var move)) return null;
        HxDebug.LogSF("Next poker action: {0}", move);
        var (seat, command) = move.Split(':') is [var name, var rest, ..]
            ? (World.Current.Localisation.Get(name.Trim()), rest.Split(',', StringSplitOptions.TrimEntries))
            : (move, []);
        var player = Game.CurrentPlayer!.Name;
        HxDebug.AssertSF(
            player.StartsWith(seat, StringComparison.Ordinal), "Scripted Command does not match player: Current Player is {0} but Recieved {1}", player, seat);
        if (TryParseMove(command, out var type, out var options)) return new() { command = type, options = options, ExpectedMoveCount = Game.Table.moveCount };
        HxDebug.LogErrorSF("Do not know how to interpret scripted command {0}", move);
        return null;
    }

    private static bool TryParseMove(string[] words, out ScriptedCommandType type, [NotNullWhen(true)] out string? options)
    {
        (type, options) = (default, null);
        if (words is not [var name, ..] || !TryParseName(name, out type)) return false;
        var numbers = type switch
        {
            ScriptedCommandType.CallCheck or ScriptedCommandType.AllIn or ScriptedCommandType.Fold or ScriptedCommandType.PlayAbility => 0,
            ScriptedCommandType.ChooseActionCard or ScriptedCommandType.PlayActionCard => 2,
            ScriptedCommandType.SitOut or ScriptedCommandType.ChooseHoleCard => -1,
            _ => 1,
        };
        if (numbers < 0 || words.Length <= numbers) return false;
        options = string.Join(',', words[1..(numbers + 1)]);
        return true;
    }
}
