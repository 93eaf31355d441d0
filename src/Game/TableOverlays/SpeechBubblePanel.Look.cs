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

    /// <summary>From row to row: the more there are, the closer they stand.</summary>
    public static float StepFor(int rows) => MathF.Min(SpeechBubbleLook.Size.Y, Highest / Math.Max(1, rows));

    /// <summary>The corner of the screen in which the button hangs; the board stands in the one below.</summary>
    public required SceneObject ButtonCorner { get; init; }

    protected override void Fill(SpeechBubblePanel panel, SceneObject ground)
    {
        // Above the other tools: while the board is open, it is the nearest way back.
        panel.speechBubbleButton = TableParts.Panel(ButtonCorner, "", TableParts.Beam + 3);
        panel.chatButton = Parts.Tool(panel.speechBubbleButton.Object, "chatButton", "icon-sayings", new(36f, -26f), panel.Show);

        // Whoever looks for something to say reads it whatever others say meanwhile.
        var holder = TableParts.Panel(ground, "", TableParts.Bubbles + 2).Object;
        // There as long as the board is, and below all cards.
        var beside = TableParts.Panel(holder, "Beside Sayings", TableParts.Room).Object;
        beside.Add<BoxCollider>(collider => collider.Size = new(4f * Parts.WholeScreen(holder), 0f));
        beside.Add<ClickForwarder>(click => click.target = ground);
        // Over the player's own cards: nobody else and no bet is hidden.
        var foot = Parts.At(holder, "Foot", new(SeatPlan.OwnCardsX, FromEdge));
        panel.board = Parts.Sprite(foot, "panel-board", default, new((Columns * SpeechBubbleLook.Size.X) + Margins, Highest + Margins));
        // Nothing below the board is touched through its gaps.
        panel.board.Object.Add<BoxCollider>();
        panel.board.ResizesCollider = true;
        MenuParts.Slide(foot, new(0f, -260f), 0.25f, 0.2f);
        panel.screenBase = holder.Add<ScreenBase>(static screen => screen.StartsHidden = true);
    }
}
