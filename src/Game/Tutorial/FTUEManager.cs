using Faceoff.GameCore.Test;

namespace Faceoff.GameCore.Tutorial;

/// <summary>Runs the tutorials.</summary>
public sealed partial class FTUEManager
{
    private static readonly Queue<ScriptedCommandInfo> QueuedCommands = [];

    /// <summary>A tutorial is played at the table: its script deals the cards.</summary>
    public static bool IsInTutorial { get; set; }

    /// <summary>The tutorial explains something: nobody moves until it has done.</summary>
    public static bool AreMovesPaused { get; set; }

    /// <summary>The action cards that the tutorial gives each seat a hand.</summary>
    public static int NumActionCardsEach { get; set; }

    public static void QueueScriptedCommand(ScriptedCommandInfo command) => QueuedCommands.Enqueue(command);

    /// <summary>The next move or choice of the script, if there is one.</summary>
    public static ScriptedCommandInfo? GetNextScriptedCommand()
    {
        if (!QueuedCommands.TryDequeue(out var command)) return null;
        command.ExpectedMoveCount = GameController.Instance.Table.moveCount;
        return command;
    }
}
