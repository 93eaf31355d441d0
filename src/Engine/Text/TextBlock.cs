using System.Numerics;
using Faceoff.Engine.Drawing;

namespace Faceoff.Engine.Text;

/// <summary>
/// The text of a label. After a change it is read, measured and broken into lines when it is next needed. It measures the same with and without
/// a window.
/// </summary>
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

    /// <summary>The text with its markup: "[RRGGBB]", "[RRGGBBAA]", "[-]", "[b]", "[/b]", "[sub]", "[/sub]", and "[[]" for a mere bracket.</summary>
    public string Text
    {
        get => text;
        set => Change(ref text, value ?? "");
    }

    /// <summary>Whether brackets are nothing but brackets: for what a player typed.</summary>
    public bool IsPlain
    {
        get => isPlain;
        set => Change(ref isPlain, value);
    }

    /// <summary>Without one there is nothing to see.</summary>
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

    /// <summary>The size below which a text is cut rather than shrunk, unless it is set smaller anyway.</summary>
    public float SmallestSize
    {
        get => smallestSize;
        set => Change(ref smallestSize, value);
    }

    /// <summary>The room between two lines.</summary>
    public float LineSpacing
    {
        get => lineSpacing;
        set => Change(ref lineSpacing, value);
    }

    /// <summary>The room there is: lines break at its width. 0 is no limit.</summary>
    public Vector2 Box
    {
        get => box;
        set => Change(ref box, value);
    }

    /// <summary>0 is no limit.</summary>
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

    /// <summary>Whether the lines are about as long as each other, and not as long as the box allows.</summary>
    public bool HasEvenLines
    {
        get => hasEvenLines;
        set => Change(ref hasEvenLines, value);
    }

    /// <summary>Where the text lies in its rectangle: with (0, 1), their upper left corners meet.</summary>
    public Vector2 Anchor { get; set; } = new(0.5f);

    public TextEffect Effect { get; set; }

    /// <summary>How far a shadow falls, or how thick an outline is.</summary>
    public float EffectDistance { get; set; } = 1f;

    public Color32 EffectColor { get; set; } = Color32.Black;

    /// <summary>Colours that tint each line from top to bottom.</summary>
    public (Color32 Top, Color32 Bottom)? Gradient { get; set; }

    /// <summary>A colour that the text names, and the one that is shown in its place.</summary>
    public (Color32 Named, Color32 Shown)? Repaint { get; set; }

    private void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        isOld = true;
    }
}
