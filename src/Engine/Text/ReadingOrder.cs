namespace Faceoff.Engine.Text;

/// <summary>
/// Finds the parts of a text that are read from right to left: Hebrew and Arabic words, with the blanks and signs between them. Numbers in these
/// parts are still read from left to right.
/// </summary>
internal static class ReadingOrder
{
    private const byte Leftward = 1;
    private const byte NumberInLeftward = 2;

    /// <summary>Stores the reading direction of each character in its <see cref="Letter"/>.</summary>
    public static void Find(ReadOnlySpan<char> characters, Span<Letter> letters)
    {
        for (int first = 0, end; first < characters.Length; first = end)
        {
            // Find where the colour changes: a coloured part may be a name in another script, and gets its own reading direction.
            end = first + 1;
            while (end < characters.Length && characters[end] != '\n' && letters[end].Color == letters[first].Color) end++;
            FindWithin(characters[first..end], letters[first..end]);
        }
    }

    /// <summary>Whether a text has Hebrew or Arabic letters and no others. The next letter then always stands on the left.</summary>
    public static bool IsWhollyLeftward(ReadOnlySpan<char> text)
    {
        var hasLeftward = false;
        foreach (var character in text)
        {
            if (IsLeftward(character)) hasLeftward = true;
            else if (char.IsLetter(character)) return false;
        }

        return hasLeftward;
    }

    private static void FindWithin(ReadOnlySpan<char> part, Span<Letter> letters)
    {
        var (first, end, hasOthers) = (-1, 0, false);
        for (var i = 0; i < part.Length; i++)
        {
            if (IsLeftward(part[i])) (first, end) = (first < 0 ? i : first, i + 1);
            else if (char.IsDigit(part[i]) && first >= 0) end = i + 1;
            if (IsLeftward(part[i]) || !char.IsLetter(part[i])) continue;
            hasOthers = true;
            Turn(part, letters, first, end);
            first = -1;
        }

        // If all letters are Hebrew or Arabic, the punctuation around them is read from right to left, too.
        if (first >= 0 && !hasOthers) (first, end) = (0, part.Length);
        Turn(part, letters, first, end);
    }

    private static void Turn(ReadOnlySpan<char> part, Span<Letter> letters, int first, int end)
    {
        for (var i = first; i >= 0 && i < end; i++)
        {
            var isInNumber = char.IsDigit(part[i])
                || (part[i] is '.' or ',' or ':' && i > first && i + 1 < end && char.IsDigit(part[i - 1]) && char.IsDigit(part[i + 1]));
            letters[i] = letters[i] with { Level = isInNumber ? NumberInLeftward : Leftward };
        }
    }

    private static bool IsLeftward(char character) =>
        character is >= '\u0590' and <= '\u08FF' or >= '\uFB1D' and <= '\uFDFF' or >= '\uFE70' and <= '\uFEFF';
}
