namespace Faceoff.Online.Protocol;

/// <summary>What strangers write, for wherever one line stands for one of them: a name, a letter in a list, the log.</summary>
public static class PlainLine
{
    /// <summary>Line ends, escape codes and all other control characters become spaces.</summary>
    public static string Of(string text) => string.Concat(text.Select(static character => char.IsControl(character) ? ' ' : character));
}
