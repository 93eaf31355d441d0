namespace Faceoff.Engine.Text;

/// <summary>What happens to a text that is too long for its box.</summary>
public enum TextFit
{
    /// <summary>The text runs over the edges.</summary>
    Overflow,

    /// <summary>The text grows narrower, then smaller, until it fits.</summary>
    Shrink,

    /// <summary>An ellipsis replaces the part of the text that doesn't fit.</summary>
    Ellipsis,
}
