using Faceoff.Engine.Drawing;

namespace Faceoff.Engine.Gui;

/// <summary>The look of one kind of debug control.</summary>
public sealed record GuiStyle
{
    public float FontSize { get; init; } = 20f;

    public Color32 TextColor { get; init; } = Color32.Parse("FFF4D8");

    public Color32 Background { get; init; } = Color32.Clear;

    public bool WordWrap { get; init; }

    /// <summary>Space on the left and right of the text, and above it.</summary>
    public float Padding { get; init; } = 4f;

    public float BottomPadding { get; init; } = 4f;

    public bool IsCentered { get; init; }

    public float LineHeight => FontSize;
}
