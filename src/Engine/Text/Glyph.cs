using System.Numerics;
using Faceoff.Engine.Art;

namespace Faceoff.Engine.Text;

/// <summary>A letter, or a picture that stands for some characters, with its place in the line. Lengths are for font size 1.</summary>
internal record struct Glyph
{
    /// <summary>The typeface of the letter; null for a picture.</summary>
    public Face? Face;

    public Sprite? Symbol;
    public ushort Id;

    /// <summary>The index of the character that gives the glyph its colour and reading direction.</summary>
    public int Letter;

    public bool IsBlank, IsLineFeed;

    /// <summary>The glyph's size compared with that of the text.</summary>
    public float Scale;

    public float Advance;

    /// <summary>The glyph's distance from the line's left end.</summary>
    public float Left;

    public Vector2 Shift;
}
