using System.Drawing;
using System.Numerics;
using Faceoff.Engine.Device;
using Faceoff.Engine.Drawing;
using Faceoff.Engine.Input;
using Faceoff.Engine.Text;

namespace Faceoff.Engine.Gui;

/// <summary>
/// Draws the controls of the debug pages, above everything else. In each frame, <see cref="Component.OnGui"/> draws them anew, and each call returns
/// at once what the player has done. Places are in pixels from the top left of the screen.
/// </summary>
public sealed partial class GuiCanvas
{
    private readonly World world;
    private readonly Geometry drawn = new();
    private readonly List<TextBlock> texts = [];
    private readonly List<RectangleF> solid = [];
    private readonly TextEditor editor = new();
    private int nextText;
    private int nextControl;
    private int pressedControl = -1;
    private int editedControl = -1;
    private bool hasPass;
    private Font? font;

    internal GuiCanvas(World world)
    {
        this.world = world;
        world.At(FramePhase.Gui, Run);
    }

    /// <summary>The default styles of all controls.</summary>
    public GuiSkin Skin { get; } = new();

    /// <summary>Tints all controls that are drawn later in this frame.</summary>
    public Color32 Color { get; set; } = Color32.White;

    private ScreenInfo Screen => world.Machine.Screen;

    private Pointer Pointer => world.Machine.Pointer;

    /// <summary>The pointer's position, from the top left of the screen.</summary>
    private PointF PointerPlace => new(Pointer.Position.X, Screen.Height - Pointer.Position.Y);

    /// <summary>Returns whether a debug control covers this pixel, so that the pointer doesn't reach the game behind it.</summary>
    /// <param name="pixel">The pixel, counted from the bottom left like the pointer.</param>
    internal bool Covers(Vector2 pixel)
    {
        foreach (var place in solid)
        {
            if (place.Contains(pixel.X, Screen.Height - pixel.Y)) return true;
        }

        return false;
    }

    private void Run()
    {
        (nextText, nextControl, hasPass) = (0, 0, false);
        Color = Color32.White;
        solid.Clear();
        StartLayout();
        world.CallGui();
        if (Pointer.WentUp() || !Pointer.IsDown()) pressedControl = -1;
        if (editedControl >= nextControl) editedControl = -1;
    }

    private TextBlock TextOf(string text, GuiStyle style, float width, bool isPlain = false)
    {
        font ??= world.Resources.Font(Skin.FontPath);
        if (nextText == texts.Count) texts.Add(new());
        var block = texts[nextText++];
        (block.Font, block.Text, block.Size, block.IsPlain) = (font, text, style.FontSize, isPlain);
        (block.Box, block.Anchor) = (new(style.WordWrap ? width - 2f * style.Padding : 0f, 0f), new(style.IsCentered ? 0.5f : 0f, 1f));
        return block;
    }

    private void Draw(RectangleF place, TextBlock? text, GuiStyle style, bool isLit = false)
    {
        drawn.Clear();
        drawn.Density = Screen.PixelScale;
        var background = isLit ? Color32.Lerp(style.Background, Color32.White, 0.15f) : style.Background;
        if (background.A > 0) drawn.Block(Flip(place), background * Color);
        var inside = RectangleF.FromLTRB(place.Left + style.Padding, place.Top + style.Padding, place.Right - style.Padding, place.Bottom - style.BottomPadding);
        text?.Draw(drawn, Flip(inside), style.TextColor * Color);
        Show();
    }

    private void DrawBlock(RectangleF place, Color32 color)
    {
        drawn.Clear();
        drawn.Block(Flip(place), color * Color);
        Show();
    }

    private void Show()
    {
        if (!hasPass)
        {
            world.Picture.BeginPass(new(Screen.Width / 2f, -Screen.Height / 2f), Screen.Height / 2f, Screen.Aspect);
            hasPass = true;
        }

        var clip = Current.Window;
        ReadOnlySpan<Plane> cuts =
        [
            new(Vector3.UnitX, -clip.Left), new(-Vector3.UnitX, clip.Right), new(-Vector3.UnitY, -clip.Top), new(Vector3.UnitY, clip.Bottom),
        ];
        world.Stage.Placement.Cut(drawn, cuts);
        world.Picture.Append(drawn);
    }

    /// <summary>Converts to the picture's coordinates, whose y grows upwards.</summary>
    private static Box Flip(RectangleF place) => new(new(place.Left, -place.Bottom), new(place.Right, -place.Top));
}
