using System.Numerics;
using Faceoff.Engine.Drawing;
using Faceoff.Engine.Text;

namespace Faceoff.Engine.Ui;

/// <summary>Shows a text in its rectangle. The text is set directly, or by a key, which is looked up again whenever the language changes.</summary>
public class UiLabel : UiWidget
{
    private readonly TextBlock block = new() { Fit = TextFit.Shrink };
    private string? key;
    private int textVersion = -1;
    private Color32? inkInstead;
    private AnchorSide alignment = AnchorSide.Center;

    public UiLabel() => Size = new(350f, 50f);

    /// <summary>The text, which may contain colours and other markup.</summary>
    public string Text
    {
        get
        {
            LookUp();
            return block.Text;
        }

        set
        {
            key = null;
            if (block.Text == value) return;
            block.Text = value;
            MarkChanged();
        }
    }

    /// <summary>The key of a text in the player's language; null if the text was set directly.</summary>
    public string? Key
    {
        get => key;
        set
        {
            if (key == value) return;
            key = value;
            textVersion = -1;
            MarkChanged();
        }
    }

    public Font? Font
    {
        get => block.Font;
        set => Change(block.Font, value, static (block, font) => block.Font = font);
    }

    public float FontSize
    {
        get => block.Size;
        set => Change(block.Size, value, static (block, size) => block.Size = size);
    }

    /// <summary>The size down to which the text shrinks before it is cut.</summary>
    public float SmallestSize
    {
        get => block.SmallestSize;
        set => Change(block.SmallestSize, value, static (block, size) => block.SmallestSize = size);
    }

    /// <summary>The space between two lines.</summary>
    public float LineSpacing
    {
        get => block.LineSpacing;
        set => Change(block.LineSpacing, value, static (block, spacing) => block.LineSpacing = spacing);
    }

    /// <summary>The most lines; 0 for no limit.</summary>
    public int MaxLines
    {
        get => block.MaxLines;
        set => Change(block.MaxLines, value, static (block, lines) => block.MaxLines = lines);
    }

    /// <summary>What happens when the text is too long for the rectangle.</summary>
    public TextFit Fit
    {
        get => block.Fit;
        set => Change(block.Fit, value, static (block, fit) => block.Fit = fit);
    }

    /// <summary>Whether all lines are made about equally long, even if the rectangle is wider.</summary>
    public bool HasEvenLines
    {
        get => block.HasEvenLines;
        set => Change(block.HasEvenLines, value, static (block, even) => block.HasEvenLines = even);
    }

    /// <summary>Whether square brackets are mere text, not tags: for what a player typed.</summary>
    public bool IsPlain
    {
        get => block.IsPlain;
        set => Change(block.IsPlain, value, static (block, plain) => block.IsPlain = plain);
    }

    /// <summary>Where in the rectangle the text stands.</summary>
    public AnchorSide Alignment
    {
        get => alignment;
        set
        {
            alignment = value;
            Change(block.Anchor, value.Fraction(), static (block, anchor) => block.Anchor = anchor);
        }
    }

    public TextEffect Effect
    {
        get => block.Effect;
        set => Change(block.Effect, value, static (block, effect) => block.Effect = effect);
    }

    /// <summary>How far a shadow falls, or how thick an outline is.</summary>
    public float EffectDistance
    {
        get => block.EffectDistance;
        set => Change(block.EffectDistance, value, static (block, distance) => block.EffectDistance = distance);
    }

    public Color32 EffectColor
    {
        get => block.EffectColor;
        set => Change(block.EffectColor, value, static (block, color) => block.EffectColor = color);
    }

    /// <summary>Colours that tint each line from top to bottom.</summary>
    public (Color32 Top, Color32 Bottom)? Gradient
    {
        get => block.Gradient;
        set => Change(block.Gradient, value, static (block, gradient) => block.Gradient = gradient);
    }

    /// <summary>Replaces a colour in the markup (Named) by one that suits this label's background (Shown).</summary>
    public (Color32 Named, Color32 Shown)? Repaint
    {
        get => block.Repaint;
        set => Change(block.Repaint, value, static (block, colors) => block.Repaint = colors);
    }

    /// <summary>The size of the area that the text covers. This area may be larger than the label.</summary>
    public Vector2 PrintedSize => Arranged.PrintedSize;

    public int LineCount => Arranged.LineCount;

    /// <summary>The text as it is shown: with a line feed at the end of each line, and an ellipsis for what was cut.</summary>
    public string ProcessedText => Arranged.ProcessedText;

    /// <summary>A colour in place of the label's own, such as on a disabled button; null for none.</summary>
    internal Color32? InkInstead
    {
        get => inkInstead;
        set
        {
            if (inkInstead == value) return;
            inkInstead = value;
            MarkChanged();
        }
    }

    private TextBlock Arranged
    {
        get
        {
            LookUp();
            return block;
        }
    }

    protected override void OnResized()
    {
        block.Box = Size;
        base.OnResized();
    }

    /// <summary>Returns whether the text has to be looked up again, as the language has changed.</summary>
    protected override bool HasNewLook() => key is not null && textVersion != World.Localisation.Version;

    protected override void Fill(Geometry shape)
    {
        LookUp();
        block.Draw(shape, LocalBox, inkInstead ?? Tint);
    }

    private void LookUp()
    {
        if (key is null || textVersion == World.Localisation.Version) return;
        textVersion = World.Localisation.Version;
        block.Text = World.Localisation.Get(key);
        MarkChanged();
    }

    private void Change<T>(T old, T value, Action<TextBlock, T> set)
    {
        if (EqualityComparer<T>.Default.Equals(old, value)) return;
        set(block, value);
        MarkChanged();
    }
}
