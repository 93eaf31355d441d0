/*
 * Gives each kind of control a style that sets only what differs from the `GuiStyle` defaults,
 * which `GuiCanvas` reads when it draws.
 */
using Faceoff.Engine.Drawing;

namespace Faceoff.Engine.Gui;

/// <summary>The styles of all kinds of debug controls.</summary>
public sealed record GuiSkin
{
    private static readonly Color32 Well = Color32.Parse("2B150A");
    private static readonly Color32 Leather = Color32.Parse("7A4420");

    /// <summary>The path of the typeface among the resources.</summary>
    public string FontPath { get; init; } = "Fonts/Body";

    public GuiStyle Label { get; init; } = new();

    /// <summary>
    /// `BottomPadding` doesn't follow `Padding`, so both are set to keep the insets equal.
    /// </summary>
    public GuiStyle Button { get; init; } = new() { Background = Leather, IsCentered = true, Padding = 10f, BottomPadding = 10f };

    public GuiStyle Toggle { get; init; } = new();

    public GuiStyle TextField { get; init; } = new() { Background = Well };

    /// <summary>
    /// Wrapping leaves the width minus both side paddings: 200 pixels give 192 for text.
    /// </summary>
    public GuiStyle TextArea { get; init; } = new() { Background = Well.WithAlpha(0.7f), WordWrap = true };

    public GuiStyle Box { get; init; } = new() { Background = Color32.Black.WithAlpha(0.5f) };
}
