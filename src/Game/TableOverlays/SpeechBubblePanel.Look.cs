using Faceoff.Engine.Input;
using Faceoff.GameCore.Scenes.Table;

namespace Faceoff.GameCore.TableOverlays;

internal sealed class SpeechBubblePanelLook : Look<SpeechBubblePanel>
{
    public const int Columns = 2;
    public const float Margins = 18f;

    /// <summary>How high the bubbles may stand: the player's own bet lies above.</summary>
    private const float Highest = 194f;

    private const float FromEdge = 4f;

    /// <summary>Returns the distance from row to row: the more rows, the closer they stand.</summary>
    public static float StepFor(int rows) => MathF.Min(SpeechBubbleLook.Size.Y, Highest / Math.Max(1, rows));

    /// <summary>The corner of the screen in which the button hangs; the board stands in the one below.</summary>
    public required SceneObject ButtonCorner { get; init; }

    protected override void Fill(SpeechBubblePanel panel, SceneObject ground)
    {
        // The button hangs above the other tools, as the nearest way to close the open board.
        panel.speechBubbleButton = TableParts.Panel(ButtonCorner, "", TableParts.Beam + 3);
        panel.chatButton = Parts.Tool(panel.speechBubbleButton.Object, "chatButton", "icon-sayings", new(36f, -26f), panel.Show);

        // The board lies above others' speech bubbles, so that the player can read it meanwhile.
        var holder = TableParts.Panel(ground, "", TableParts.Bubbles + 2).Object;
        // Takes clicks beside the open board, which close it, but lies below all cards.
        var beside = TableParts.Panel(holder, "Beside Sayings", TableParts.Room).Object;
        beside.Add<BoxCollider>(collider => collider.Size = new(4f * Parts.WholeScreen(holder), 0f));
        beside.Add<ClickForwarder>(click => click.target = ground);
        // The board covers the player's own cards, but nobody else and no bet.
        var foot = Parts.At(holder, "Foot", new(SeatPlan.OwnCardsX, FromEdge));
        panel.board = Parts.Sprite(foot, "panel-board", default, new((Columns * SpeechBubbleLook.Size.X) + Margins, Highest + Margins));
        // Nothing below the board is touched through its gaps.
        panel.board.Object.Add<BoxCollider>();
        panel.board.ResizesCollider = true;
        MenuParts.Slide(foot, new(0f, -260f), 0.25f, 0.2f);
        panel.screenBase = holder.Add<ScreenBase>(static screen => screen.StartsHidden = true);
    }
}
