namespace Faceoff.Online.Protocol;

/// <summary>Makes one line of a text from a stranger, for places where each has one line: names, a list of letters, the log.</summary>
public static class PlainLine
{
    /// <summary>Line ends, escape codes and all other control characters become spaces.</summary>
    public static string Of(string text) => string.Concat(text.Select(static character => char.IsControl(character) ? ' ' : character));
}
