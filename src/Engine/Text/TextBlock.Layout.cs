using System.Numerics;
using System.Runtime.InteropServices;
using System.Text;

namespace Faceoff.Engine.Text;

/// <content>Breaks the text into lines and places the letters.</content>
public sealed partial class TextBlock
{
    /// <summary>The scale of text between "[sub]" and "[/sub]", unless this text would become smaller than <see cref="SmallestSize"/>.</summary>
    private const float SubscriptScale = 0.75f;
    private const char NoBreakSpace = '\u00A0';

    /// <summary>A text shrinks in width first, down to this factor, and only then in size.</summary>
    private const float Narrowest = 0.85f;

    private readonly Markup markup = new();
    private readonly List<Glyph> glyphs = [];
    private readonly List<Glyph> ellipsis = [];
    private readonly List<Line> lines = [];
    private bool isOld = true;
    private string? processedText;
    private float finalSize;
    private float condensed;
    private Vector2 printedSize;

    /// <summary>The size of the area that the text covers.</summary>
    public Vector2 PrintedSize
    {
        get
        {
            Arrange();
            return printedSize;
        }
    }

    /// <summary>The font size at which the text is shown, after it was shrunk to fit.</summary>
    public float FinalSize
    {
        get
        {
            Arrange();
            return finalSize;
        }
    }

    public int LineCount
    {
        get
        {
            Arrange();
            return lines.Count;
        }
    }

    /// <summary>The text as it is shown: with a line feed at the end of each line, and an ellipsis for what was cut.</summary>
    public string ProcessedText
    {
        get
        {
            Arrange();
            return processedText ??= Process();
        }
    }

    /// <summary>Returns how wide some characters of a single line are together, blanks included.</summary>
    public float WidthOf(int first, int end)
    {
        Arrange();
        var width = 0f;
        foreach (var glyph in glyphs)
        {
            if (markup.Letters[glyph.Letter].Source is var source && source >= first && source < end) width += glyph.Advance * finalSize * condensed;
        }

        return width;
    }

    /// <summary>Returns the distance from the left end of a one-line text to the caret, if the caret stands before this character.</summary>
    public float CaretBefore(int character)
    {
        Arrange();
        var place = glyphs.Count > 0 ? EdgeOf(glyphs[0], isEnd: false) : 0f;
        foreach (var glyph in glyphs)
        {
            if (markup.Letters[glyph.Letter].Source < character) place = EdgeOf(glyph, isEnd: true);
        }

        return place * finalSize * condensed;

        float EdgeOf(in Glyph glyph, bool isEnd) => IsLeftward(markup.Letters[glyph.Letter]) == isEnd ? glyph.Left : glyph.Left + glyph.Advance;
    }

    private void Arrange()
    {
        if (!isOld) return;
        isOld = false;
        processedText = null;
        finalSize = size;
        condensed = 1f;
        glyphs.Clear();
        lines.Clear();
        markup.Read(text, isPlain, Font?.HasOnlyCapitals == true);
        if (font is null)
        {
            printedSize = Vector2.Zero;
            return;
        }

        Shape(font);
        var least = Math.Min(size, smallestSize);
        while (!Fits(out var isTooWide) && fit == TextFit.Shrink)
        {
            if (isTooWide && condensed > Narrowest + 0.01f) condensed -= 0.05f;
            else if (finalSize > least) (finalSize, condensed) = (Math.Max(finalSize - 1f, least), 1f);
            else break;
        }

        if (hasEvenLines && lines.Count > 1) EvenOut();
        if (fit != TextFit.Overflow) Abridge();
        Measure();
        foreach (var line in lines) Place(line);
    }

    /// <summary>Turns the characters into kerned glyphs, one run for each typeface and direction.</summary>
    private void Shape(Font font)
    {
        var characters = markup.Characters;
        var start = 0;
        while (start < characters.Length)
        {
            var letter = markup.Letters[start];
            var scale = letter.IsSubscript ? Math.Clamp(smallestSize / size, SubscriptScale, 1f) : 1f;
            if (characters[start] == '\n')
            {
                glyphs.Add(new() { Letter = start++, IsBlank = true, IsLineFeed = true });
                continue;
            }

            if (font.SymbolAt(characters[start..], out var length) is { } symbol)
            {
                scale /= font.DefaultSize;
                glyphs.Add(new() { Symbol = symbol, Letter = start, Scale = scale, Advance = symbol.Size.X * scale });
                start += length;
                continue;
            }

            var set = letter.IsBold ? font.Bold ?? font : font;
            var face = FaceAt(set, characters, start);
            var end = start;
            do
            {
                end += char.IsSurrogatePair(characters[end], end + 1 < characters.Length ? characters[end + 1] : ' ') ? 2 : 1;
            }
            while (end < characters.Length && IsSameRun(font, set, face, start, end));

            var first = glyphs.Count;
            face.Shape(characters[start..end], start, IsLeftward(letter), glyphs);
            foreach (ref var glyph in CollectionsMarshal.AsSpan(glyphs)[first..])
            {
                glyph.Scale = scale;
                glyph.Advance *= scale;
                glyph.Shift *= scale;
                glyph.IsBlank = char.IsWhiteSpace(characters[glyph.Letter]);
            }

            start = end;
        }
    }

    private bool IsSameRun(Font font, Font set, Face face, int start, int at)
    {
        var characters = markup.Characters;
        var (first, letter) = (markup.Letters[start], markup.Letters[at]);
        return characters[at] != '\n' && letter.IsBold == first.IsBold && letter.IsSubscript == first.IsSubscript
            && letter.Level == first.Level && BelongsTo(face, set, characters, at) && font.SymbolAt(characters[at..], out _) is null;
    }

    private static bool IsLeftward(in Letter letter) => letter.Level % 2 == 1;

    /// <summary>
    /// Whether a character has the same typeface as those before it. A further part of an emoji keeps the typeface of the emoji if possible.
    /// </summary>
    private static bool BelongsTo(Face face, Font set, ReadOnlySpan<char> characters, int at) =>
        (Emoji.GoesOnAt(characters, at) && face.Has(RuneAt(characters, at))) || FaceAt(set, characters, at) == face;

    private static Face FaceAt(Font set, ReadOnlySpan<char> characters, int at) =>
        set.FaceFor(RuneAt(characters, at), Emoji.IsMeantAt(characters, at));

    private static int RuneAt(ReadOnlySpan<char> characters, int at)
    {
        Rune.DecodeFromUtf16(characters[at..], out var rune, out _);
        return rune.Value;
    }

    /// <summary>Makes the lines of each paragraph about equally long, without adding a line.</summary>
    private void EvenOut()
    {
        var uneven = lines.ToArray();
        lines.Clear();
        for (int first = 0, next; first < uneven.Length; first = next)
        {
            next = first + 1;
            while (next < uneven.Length && !glyphs[uneven[next].First - 1].IsLineFeed) next++;
            var (start, end) = (uneven[first].First, uneven[next - 1].End);
            var width = uneven[first..next].Max(static line => line.Width);
            while (Fill(width - 0.02f) && WidestLine(first) < width) width = WidestLine(first);
            Fill(width);

            bool Fill(float longest)
            {
                lines.RemoveRange(first, lines.Count - first);
                return Break(longest, start, end) && lines.Count == next;
            }
        }
    }

    /// <summary>Breaks the text into lines at its present size, and tells whether they fit the box.</summary>
    /// <param name="isTooWide">Whether a word is too wide for one line, or the remaining text is too wide for the last line.</param>
    private bool Fits(out bool isTooWide)
    {
        lines.Clear();
        isTooWide = !Break(box.X, 0, glyphs.Count) || (box.X > 0f && WidestLine() > box.X + 0.01f);
        return !isTooWide && lines.Count <= LineLimit();
    }

    /// <summary>Breaks a part of the text into lines. Returns false if a word had to be broken.</summary>
    private bool Break(float longest, int first, int end)
    {
        var limit = LineLimit();
        var width = longest > 0f ? longest + 0.01f : float.PositiveInfinity;
        var unit = finalSize * condensed;
        var lastBreak = first;
        var (pen, inked, inkedAtBreak) = (0f, 0f, 0f);
        var fits = true;
        for (var i = first; i < end; i++)
        {
            var glyph = glyphs[i];
            if (glyph.IsLineFeed)
            {
                lines.Add(new(first, i, inked));
                (first, lastBreak, pen, inked) = (i + 1, i + 1, 0f, 0f);
                continue;
            }

            pen += glyph.Advance * unit;
            if (!glyph.IsBlank && pen > width && i > first && lines.Count + 1 < limit)
            {
                // If the line's only word is too long, break the word, and report that the text doesn't fit.
                fits &= lastBreak > first;
                if (lastBreak <= first) (lastBreak, inkedAtBreak) = (i, inked);
                lines.Add(new(first, lastBreak, inkedAtBreak));
                (first, pen, inked) = (lastBreak, 0f, 0f);
                i = first - 1;
                continue;
            }

            if (!glyph.IsBlank) inked = pen;
            if (MayBreakAfter(i)) (lastBreak, inkedAtBreak) = (i + 1, inked);
        }

        lines.Add(new(first, end, inked));
        return fits;
    }

    /// <summary>Whether a line may end after this glyph: a blank, or a hyphen before at least three letters.</summary>
    private bool MayBreakAfter(int glyph)
    {
        const int LeastLetters = 3;
        if (glyphs[glyph].IsBlank) return CharacterAt(glyph) != NoBreakSpace;
        if (CharacterAt(glyph) != '-') return false;
        for (var next = glyph + 1; next <= glyph + LeastLetters; next++)
        {
            if (next >= glyphs.Count || !char.IsLetterOrDigit(CharacterAt(next))) return false;
        }

        return true;

        char CharacterAt(int glyph) => markup.Characters[glyphs[glyph].Letter];
    }

    private float WidestLine(int first = 0)
    {
        var width = 0f;
        foreach (var line in CollectionsMarshal.AsSpan(lines)[first..]) width = Math.Max(width, line.Width);
        return width;
    }

    private int LineLimit()
    {
        var limit = maxLines > 0 ? maxLines : int.MaxValue;
        if (fit == TextFit.Overflow || box.Y <= 0f) return limit;
        var spacing = lineSpacing * finalSize / size;
        return Math.Clamp((int)((box.Y + spacing + 0.01f) / (finalSize + spacing)), 1, limit);
    }

    /// <summary>Removes the lines for which there is no space, and puts an ellipsis at the end of each line that is cut.</summary>
    private void Abridge()
    {
        var limit = LineLimit();
        var isCut = lines.Count > limit;
        if (isCut) lines.RemoveRange(limit, lines.Count - limit);
        for (var i = 0; i < lines.Count; i++)
        {
            var line = lines[i];
            if ((box.X > 0f && line.Width > box.X + 0.01f) || (isCut && i == lines.Count - 1)) lines[i] = Shorten(line);
        }
    }

    private Line Shorten(Line line)
    {
        ellipsis.Clear();
        font!.FaceFor('…').Shape("…", 0, isLeftward: false, ellipsis);
        var unit = finalSize * condensed;
        var dots = ellipsis[0].Advance * unit;
        var width = 0f;
        for (var i = line.First; i < line.End; i++) width += glyphs[i].Advance * unit;
        var end = line.End;
        while (end > line.First && (glyphs[end - 1].IsBlank || (box.X > 0f && width + dots > box.X))) width -= glyphs[--end].Advance * unit;
        // The ellipsis will replace this glyph, so first store where the glyph stands in the text.
        var cut = SourceOf(end);
        // Give the ellipsis the colour and reading direction of the glyph before it.
        glyphs[end] = ellipsis[0] with { Letter = glyphs[Math.Max(end - 1, line.First)].Letter };
        return new(line.First, end + 1, width + dots, cut);
    }

    private void Place(in Line line)
    {
        var end = line.End;
        // Leave out blanks at the end of a line that is read from right to left: they would move the text to the right.
        while (end < glyphs.Count && end > line.First && glyphs[end - 1].IsBlank && LevelOf(glyphs[end - 1]) > 0) end--;
        Place(CollectionsMarshal.AsSpan(glyphs)[line.First..end], 0f, level: 0);
    }

    /// <summary>
    /// Places glyphs side by side. Level 1 is Hebrew or Arabic text, which runs from right to left. Level 0 (other text) and level 2 (numbers in Hebrew or
    /// Arabic text) run from left to right.
    /// </summary>
    private void Place(Span<Glyph> row, float left, int level)
    {
        var isLeftward = level % 2 == 1;
        var pen = isLeftward ? left + Width(row) : left;
        for (int first = 0, end; first < row.Length; first = end)
        {
            end = first + 1;
            var isTurned = LevelOf(row[first]) > level;
            while (isTurned && end < row.Length && LevelOf(row[end]) > level) end++;
            var width = Width(row[first..end]);
            if (isLeftward) pen -= width;
            if (isTurned) Place(row[first..end], pen, level + 1);
            else row[first].Left = pen;
            if (!isLeftward) pen += width;
        }

        static float Width(ReadOnlySpan<Glyph> row)
        {
            var width = 0f;
            foreach (ref readonly var glyph in row) width += glyph.Advance;
            return width;
        }
    }

    private int LevelOf(in Glyph glyph) => markup.Letters[glyph.Letter].Level;

    private void Measure()
    {
        printedSize = new(WidestLine(), lines.Count * finalSize + (lines.Count - 1) * lineSpacing * finalSize / size);
    }

    private string Process()
    {
        var result = new StringBuilder(text);
        var end = text.Length;
        for (var i = lines.Count - 1; i >= 0; i--)
        {
            var line = lines[i];
            if (line.Cut is { } cut) result.Remove(cut, Math.Max(0, end - cut)).Insert(cut, '…');

            if (i == 0) break;
            // Find the last character of the previous line. The line feed replaces this character if it is a space, and otherwise follows it.
            end = SourceOf(line.First - 1);
            if (glyphs[line.First - 1].IsBlank) result[end] = '\n';
            else result.Insert(++end, '\n');
        }

        return result.ToString();
    }

    private int SourceOf(int glyph) => glyph < glyphs.Count ? markup.Letters[glyphs[glyph].Letter].Source : text.Length;

    /// <summary>A line: its first glyph, the glyph after its last one, and its width without the blanks at its end.</summary>
    /// <param name="Cut">The index of the first character that an ellipsis replaces; null if the line is complete.</param>
    private readonly record struct Line(int First, int End, float Width, int? Cut = null);
}
