using Faceoff.Engine.Input;
using Faceoff.GameCore.Scenes.Table;

namespace Faceoff.GameCore.TableOverlays;

internal sealed class SpeechBubblePanelLook : Look<SpeechBubblePanel>
{
    public const int Columns = 2;
    public const float Margins = 18f;

    /// <summary>The height for all rows of speech bubbles together, below the player's own bet.</summary>
    private const float Highest = 194f;

    private const float FromEdge = 4f;

    /// <summary>Returns the distance between rows of speech bubbles: the more rows, the smaller.</summary>
    public static float StepFor(int rows) => MathF.Min(SpeechBubbleLook.Size.Y, Highest / Math.Max(1, rows));

    /// <summary>The upper left corner of the screen, which holds the button for the speech bubbles.</summary>
    public required SceneObject ButtonCorner { get; init; }

    protected override void Fill(SpeechBubblePanel panel, SceneObject ground)
    {
        // This button also closes its panel. Place it in front of the leave button: Escape presses the foremost one, and has to close the panel first.
        panel.speechBubbleButton = TableParts.Panel(ButtonCorner, "", TableParts.Beam + 3);
        panel.chatButton = Parts.Tool(panel.speechBubbleButton.Object, "chatButton", "icon-sayings", new(36f, -26f), panel.Show);

        // The panel is in front of other players' speech bubbles, so that they don't cover it.
        var holder = TableParts.Panel(ground, "", TableParts.Bubbles + 2).Object;
        // Takes the clicks beside the open panel, which close it.
        var beside = TableParts.Panel(holder, "Beside Sayings", TableParts.Room).Object;
        beside.Add<BoxCollider>(collider => collider.Size = new(4f * Parts.WholeScreen(holder), 0f));
        beside.Add<ClickForwarder>(click => click.target = ground);
        // Place the panel over the player's own cards, where it covers no other player and no bet.
        var foot = Parts.At(holder, "Foot", new(SeatPlan.OwnCardsX, FromEdge));
        panel.board = Parts.Sprite(foot, "panel-board", default, new((Columns * SpeechBubbleLook.Size.X) + Margins, Highest + Margins));
        // Prevents clicks through the gaps between the bubbles.
        panel.board.Object.Add<BoxCollider>();
        panel.board.ResizesCollider = true;
        MenuParts.Slide(foot, new(0f, -260f), 0.25f, 0.2f);
        panel.screenBase = holder.Add<ScreenBase>(static screen => screen.StartsHidden = true);
    }
}
