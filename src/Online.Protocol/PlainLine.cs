namespace Faceoff.Online.Protocol;

/// <summary>Keeps a text from a stranger to one line: a name, an entry in a list of letters, a line in the log.</summary>
public static class PlainLine
{
    /// <summary>Line ends, escape codes and all other control characters become spaces.</summary>
    public static string Of(string text) => string.Concat(text.Select(static character => char.IsControl(character) ? ' ' : character));
}
