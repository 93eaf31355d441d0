using System.Numerics;
using Faceoff.Engine.Art;

namespace Faceoff.Engine.Text;

/// <summary>A letter, or a picture that stands for some characters, in a shaped text. Lengths are for size 1.</summary>
internal record struct Glyph
{
    /// <summary>None for a picture.</summary>
    public Face? Face;

    public Sprite? Symbol;
    public ushort Id;

    /// <summary>The character to which the glyph belongs, and whose colour and script it has.</summary>
    public int Letter;

    public bool IsBlank, IsLineFeed;

    /// <summary>The glyph's size compared with that of the text.</summary>
    public float Scale;

    public float Advance;

    /// <summary>Where the glyph begins in its line.</summary>
    public float Left;

    public Vector2 Shift;
}
