namespace Faceoff.Engine.Text;

/// <summary>Knows that several characters can make up one emoji: an astronaut is a woman, a joiner and a rocket.</summary>
internal static class Emoji
{
    private const char Joiner = '\u200D';

    /// <summary>Shows nothing itself, but has a sign such as a heart shown as an emoji.</summary>
    public const char InColor = '\uFE0F';

    /// <summary>Whether what follows a sign such as a heart makes it an emoji.</summary>
    public static bool IsMeantAt(ReadOnlySpan<char> text, int character) =>
        character + 1 < text.Length && (text[character + 1] == InColor || IsSkinToneAt(text, character + 1));

    /// <summary>Whether an emoji goes on at this character, so that nothing can be put before it.</summary>
    public static bool GoesOnAt(ReadOnlySpan<char> text, int character) =>
        character > 0 && character < text.Length
        && (char.IsLowSurrogate(text[character]) || text[character] is Joiner or InColor || text[character - 1] == Joiner
            || IsSkinToneAt(text, character) || IsEndOfFlagAt(text, character));

    private static bool IsSkinToneAt(ReadOnlySpan<char> text, int character) => text[character..] is ['\uD83C', >= '\uDFFB' and <= '\uDFFF', ..];

    /// <summary>A flag is its country's two letters.</summary>
    private static bool IsEndOfFlagAt(ReadOnlySpan<char> text, int character)
    {
        var letters = 0;
        for (; character >= 0 && text[character..] is ['\uD83C', >= '\uDDE6' and <= '\uDDFF', ..]; character -= 2) letters++;
        return letters > 0 && letters % 2 == 0;
    }
}
