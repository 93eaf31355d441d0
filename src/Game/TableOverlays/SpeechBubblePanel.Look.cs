using Faceoff.Engine.Input;
using Faceoff.GameCore.Scenes.Table;

namespace Faceoff.GameCore.TableOverlays;

internal sealed class SpeechBubblePanelLook : Look<SpeechBubblePanel>
{
    public const float Margins = 18f;

    private const float Width = 260f;

    /// <summary>How far down the board may reach: the player's own hero stands below.</summary>
    private const float Longest = 424f - Margins;

    /// <summary>From bubble to bubble: the more there are, the closer they hang.</summary>
    public static float StepFor(int count) => MathF.Min(SpeechBubbleLook.Size.Y, Longest / Math.Max(1, count));

    protected override void Fill(SpeechBubblePanel panel, SceneObject ground)
    {
        // Above the other tools: while the board is open, it is the nearest way back.
        panel.speechBubbleButton = TableParts.Panel(ground, "", TableParts.Beam + 3);
        panel.chatButton = Parts.Tool(panel.speechBubbleButton.Object, "chatButton", "icon-sayings", new(36f, -26f), panel.Show);

        // Whoever looks for something to say reads it whatever others say meanwhile.
        var holder = TableParts.Panel(ground, "", TableParts.Bubbles + 2).Object;
        // There as long as the board is, and below all cards.
        var beside = TableParts.Panel(holder, "Beside Sayings", TableParts.Room).Object;
        beside.Add<BoxCollider>(collider => collider.Size = new(4f * Parts.WholeScreen(holder), 0f));
        beside.Add<ClickForwarder>(click => click.target = ground);
        var beam = Parts.At(holder, "Beam", new(137f, -60f));
        foreach (var side in (ReadOnlySpan<float>)[-54f, 70f]) Parts.Sprite(beam, "strap", new(side, 12f), depth: 1);
        panel.board = Parts.Sprite(beam, "panel-board", default, new(Width, 424f));
        // Nothing below the board is touched through its gaps.
        panel.board.Object.Add<BoxCollider>();
        panel.board.ResizesCollider = true;
        MenuParts.Slide(beam, new(0f, 560f), 0.3f, 0.2f);
        panel.screenBase = holder.Add<ScreenBase>(static screen => screen.StartsHidden = true);
    }
}
