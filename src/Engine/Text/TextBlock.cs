using System.Numerics;
using Faceoff.Engine.Drawing;

namespace Faceoff.Engine.Text;

/// <summary>The text of a label. After a change, its lines and its size are computed only when they are needed.</summary>
public sealed partial class TextBlock
{
    private string text = "";
    private Font? font;
    private float size = 26f;
    private float smallestSize = 20f;
    private float lineSpacing;
    private Vector2 box;
    private int maxLines;
    private TextFit fit;
    private bool isPlain;
    private bool hasEvenLines;

    /// <summary>The text, with the tags that <see cref="Markup"/> reads.</summary>
    public string Text
    {
        get => text;
        set => Change(ref text, value ?? "");
    }

    /// <summary>Whether square brackets are mere text, not tags: for what a player typed.</summary>
    public bool IsPlain
    {
        get => isPlain;
        set => Change(ref isPlain, value);
    }

    /// <summary>Without a font, nothing is shown.</summary>
    public Font? Font
    {
        get => font;
        set => Change(ref font, value);
    }

    /// <summary>The height of a line. Capital letters stand in its middle.</summary>
    public float Size
    {
        get => size;
        set => Change(ref size, value);
    }

    /// <summary>The smallest size to which the text is shrunk. If it still doesn't fit, it is cut.</summary>
    public float SmallestSize
    {
        get => smallestSize;
        set => Change(ref smallestSize, value);
    }

    /// <summary>The space between two lines.</summary>
    public float LineSpacing
    {
        get => lineSpacing;
        set => Change(ref lineSpacing, value);
    }

    /// <summary>The space for the text. Lines break at its width. 0 is no limit.</summary>
    public Vector2 Box
    {
        get => box;
        set => Change(ref box, value);
    }

    /// <summary>The most lines; 0 for no limit.</summary>
    public int MaxLines
    {
        get => maxLines;
        set => Change(ref maxLines, value);
    }

    public TextFit Fit
    {
        get => fit;
        set => Change(ref fit, value);
    }

    /// <summary>Whether all lines are made about equally long, even if the box is wider.</summary>
    public bool HasEvenLines
    {
        get => hasEvenLines;
        set => Change(ref hasEvenLines, value);
    }

    /// <summary>The place of the text in its rectangle: (0, 0) is the lower left corner, (1, 1) the upper right one.</summary>
    public Vector2 Anchor { get; set; } = new(0.5f);

    public TextEffect Effect { get; set; }

    /// <summary>How far a shadow falls, or how thick an outline is.</summary>
    public float EffectDistance { get; set; } = 1f;

    public Color32 EffectColor { get; set; } = Color32.Black;

    /// <summary>Colours that tint each line from top to bottom.</summary>
    public (Color32 Top, Color32 Bottom)? Gradient { get; set; }

    /// <summary>Shows one colour of the markup as another: Named is replaced by Shown.</summary>
    public (Color32 Named, Color32 Shown)? Repaint { get; set; }

    private void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        isOld = true;
    }
}
