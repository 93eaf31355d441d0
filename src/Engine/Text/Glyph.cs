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

    /// <summary>The character it belongs to, which has its colour and script.</summary>
    public int Letter;

    public bool IsBlank, IsLineFeed;

    /// <summary>Its size compared to the text's.</summary>
    public float Scale;

    public float Advance;

    /// <summary>Where it begins in its line.</summary>
    public float Left;

    public Vector2 Shift;
}
