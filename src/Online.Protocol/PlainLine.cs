namespace Faceoff.Online.Protocol;

/// <summary>Makes sure that a text from a stranger is a single line, for example a player's name in the log.</summary>
public static class PlainLine
{
    /// <summary>Replaces all control characters, such as line ends, by spaces.</summary>
    public static string Of(string text) => string.Concat(text.Select(static character => char.IsControl(character) ? ' ' : character));
}
