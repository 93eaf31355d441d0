namespace Faceoff.Engine.Text;

/// <summary>Knows which characters form one emoji. An astronaut, for example, consists of a woman, a joiner and a rocket.</summary>
internal static class Emoji
{
    private const char Joiner = '\u200D';

    /// <summary>An invisible character after a sign such as a heart, which shows the sign as an emoji.</summary>
    public const char InColor = '\uFE0F';

    /// <summary>Whether the next character turns this one, such as a heart, into an emoji.</summary>
    public static bool IsMeantAt(ReadOnlySpan<char> text, int character) =>
        character + 1 < text.Length && (text[character + 1] == InColor || IsSkinToneAt(text, character + 1));

    /// <summary>Whether this character continues an emoji, so that neither text nor a caret can be placed before it.</summary>
    public static bool GoesOnAt(ReadOnlySpan<char> text, int character) =>
        character > 0 && character < text.Length
        && (char.IsLowSurrogate(text[character]) || text[character] is Joiner or InColor || text[character - 1] == Joiner
            || IsSkinToneAt(text, character) || IsEndOfFlagAt(text, character));

    private static bool IsSkinToneAt(ReadOnlySpan<char> text, int character) => text[character..] is ['\uD83C', >= '\uDFFB' and <= '\uDFFF', ..];

    /// <summary>Whether this character is the second of the two letters in a flag emoji.</summary>
    private static bool IsEndOfFlagAt(ReadOnlySpan<char> text, int character)
    {
        var letters = 0;
        for (; character >= 0 && text[character..] is ['\uD83C', >= '\uDDE6' and <= '\uDDFF', ..]; character -= 2) letters++;
        return letters > 0 && letters % 2 == 0;
    }
}
