using System.Numerics;
using System.Text;
using Faceoff.GameCore.Test;

namespace Faceoff.GameCore.Tutorial;

/// <summary>Runs the tutorials.</summary>
public sealed partial class FTUEManager : HxInstanceMB<FTUEManager>
{
    /// <summary>From a button to the middle of the hand that points at it.</summary>
    public static readonly Vector2 INSTRUCTION_HAND_BUTTON_OFFSET = new(-130f, -50f);

    private static readonly Queue<ScriptedCommandInfo> QueuedCommands = [];

    /// <summary>A tutorial is played at the table: its script deals the cards.</summary>
    public static bool IsInTutorial { get; set; }

    /// <summary>The tutorial explains something: nobody moves until it has done.</summary>
    public static bool AreMovesPaused { get; set; }

    /// <summary>The action cards that the tutorial gives each seat a hand.</summary>
    public static int NumActionCardsEach { get; set; }

    public InstructionHand instructionHand { get; set; } = null!;

    /// <summary>What the dealer explains at the table.</summary>
    public TutorialCallOut callOut { get; set; } = null!;

    public static void QueueScriptedCommand(ScriptedCommandInfo command) => QueuedCommands.Enqueue(command);

    /// <summary>The next move or choice of the script, if there is one.</summary>
    public static ScriptedCommandInfo? GetNextScriptedCommand()
    {
        if (!QueuedCommands.TryDequeue(out var command)) return null;
        command.ExpectedMoveCount = GameController.Instance.Table.moveCount;
        return command;
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        if (!IsAlive) return;
        instructionHand.Initialise();
        this.Hear(NotificationType.StateChange, instructionHand.OnStateChange);
        OnScreenDebugLog.AddDebugGlobalCallback(Describe);
    }

    protected override void OnUpdate() => instructionHand.Update();

    protected override void OnDestroy() => OnScreenDebugLog.RemoveDebugGlobalCallback(Describe);

    private void Describe(StringBuilder text) => instructionHand.Describe(text);
}
