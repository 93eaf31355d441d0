/*
 * Polls the keyboard on each update and turns a key press into a change at the poker table or a
 * sound. OnUpdate passes at most one table key to Press, which expands the community cards, plays
 * the winners' animation or hands the key on to ChangeStacks. WriteToFile stands apart and uses
 * none of the component's state.
 */
using Faceoff.Engine.Device;

namespace Faceoff.GameCore.Foundation;

/// <summary>Lets developers change a hand with letter keys. The keys are ignored while a text is typed.</summary>
public sealed class ToDelete : Component
{
    private const string PATH = "ToDelete/";

    /// <summary>If several of these keys are pressed at once, the first in this list counts.</summary>
    private static readonly Key[] TableKeys = [Key.S, Key.D, Key.A, Key.H, Key.J, Key.K, Key.L, Key.O];

    /// <summary>Seconds from pressing the T key to the sound of a bear trap.</summary>
    public float delay { get; set; } = 2f;

    private bool IsWriting => World.Router.HasTextFocus || DebugViewManager.isShowingDebug;

    /// <summary>Writes lines to a file in the folder "ToDelete", for developers to read.</summary>
    public static void WriteToFile(string name, IEnumerable<string> lines)
    {
        Directory.CreateDirectory(PATH);
        // Replaces a file of the same name. The path is relative, so the folder lies in the
        // process's current directory.
        File.WriteAllLines(PATH + name, lines);
    }

    protected override void OnUpdate()
    {
        var keyboard = World.Machine.Keyboard;
        if (!keyboard.AnyWentDown || IsWriting) return;
        // Table keys need a started game with a table. Otherwise they are skipped, while T and Y
        // still work.
        if (MultiplayerManager.InstanceIfAny is { isGameStarted: true } && GameController.InstanceIfAny is { pokerTable: not null } game)
        {
            foreach (var key in TableKeys)
            {
                if (!keyboard.WentDown(key)) continue;
                Press(key, game);
                // A table key ends the update, so T or Y pressed in the same update makes no
                // sound.
                return;
            }
        }

        if (keyboard.WentDown(Key.T)) SimpleSoundManager.Play(BearTrapSounds.TRAP_CLOSE, delay);
        else if (keyboard.WentDown(Key.Y)) SimpleSoundManager.Play(BearTrapSounds.TRAP_OPEN);
    }

    private static void ChangeStacks(Key key, GameController game)
    {
        var current = game.CurrentPlayer!;
        // Leaves out the first player in the list. The query is lazy: it runs only when Ruin loops
        // over it.
        var bots = game.playerList!.Skip(1).Where(static player => player.IsBot);
        switch (key)
        {
            case Key.H:
                SetStack(current, 1, "Chip Stack: 1");
                break;
            case Key.J:
                SetStack(current, current.ChipStack - 100, "Chip Stack: -100");
                break;
            case Key.K:
                SetStack(current, current.ChipStack - 1000, "Chip Stack: -1000");
                break;
            case Key.L:
                Ruin(bots, "**** I'm sorry bots ******* Bots now only have 1$");
                break;
            // Of the table keys only O gets here. A key added to TableKeys without a case of its
            // own would land here too.
            default:
                Ruin(bots.Take(3), "**** I'm sorry bots.. Affects 3 of bottles******* Bots now only have 1$");
                break;
        }
    }

    private static void SetStack(Player player, int chips, string message)
    {
        HxDebug.Log(message);
        // Stops at zero: a stack of 60 less 100 would be -40, and is stored as 0.
        player.ChipStack = Math.Max(chips, 0);
    }

    private static void Ruin(IEnumerable<Player> bots, string message)
    {
        HxDebug.Log(message);
        foreach (var bot in bots) bot.ChipStack = 1;
    }

    private void Press(Key key, GameController game)
    {
        // A is tested before MayCheat and so works without it. The keys below all need it.
        if (key == Key.A) game.dealer.communityCardsGrid.Expand((int)game.PreviousPokerStage, (int)game.PokerStage);
        else if (!DeveloperTools.MayCheat) return;
        else if (key == Key.S) Present([game.CurrentPlayer!], game);
        else if (key == Key.D) Present([.. game.playerList!], game);
        else ChangeStacks(key, game);
    }

    private void Present(List<Player> winners, GameController game) => StartRoutine(game.winningViewManager!.AnimateWinnersCoroutine(winners));
}
