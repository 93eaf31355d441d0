using Faceoff.Engine.Art;
using SkiaSharp;

namespace Faceoff.Engine.Text;

/// <summary>The font of a label: a typeface, its fallbacks for missing characters, and pictures that stand for characters.</summary>
public sealed class Font
{
    private const int FirstEmoji = 0x1F000;

    private readonly List<(string Text, Sprite Picture)> symbols = [];

    /// <summary>The typefaces of the operating system that were needed so far, by name. Players' names can be in any script.</summary>
    private readonly Dictionary<string, Face> systemFaces = [];
    private readonly Dictionary<(int Character, bool IsEmoji), Face?> systemFaceOf = [];

    /// <param name="file">The typeface, a TTF or OTF file.</param>
    public Font(string file) => Face = new(file);

    /// <summary>The font for text between "[b]" and "[/b]"; null to use this font.</summary>
    public Font? Bold { get; init; }

    /// <summary>The font for characters that this one lacks.</summary>
    public Font? Fallback { get; init; }

    /// <summary>Whether all letters are shown as capitals.</summary>
    public bool HasOnlyCapitals { get; init; }

    /// <summary>The font size at which pictures in the text have their natural size.</summary>
    public float DefaultSize { get; init; } = 50f;

    /// <summary>The pictures in the font, and the characters that they stand for.</summary>
    public IReadOnlyList<(string Text, Sprite Picture)> Symbols => symbols;

    internal Face Face { get; }

    public void AddSymbol(string text, Sprite picture) => symbols.Add((text, picture));

    /// <summary>Returns the picture that replaces the text's beginning, such as a playing card for "2-14", if any.</summary>
    internal Sprite? SymbolAt(ReadOnlySpan<char> text, out int length)
    {
        foreach (var (symbol, picture) in symbols)
        {
            length = symbol.Length;
            if (text.StartsWith(symbol, StringComparison.Ordinal)) return picture;
        }

        length = 0;
        return null;
    }

    /// <param name="isEmoji">Whether the character is meant as an emoji: ordinary typefaces have some of these signs as well, such as a heart.</param>
    internal Face FaceFor(int character, bool isEmoji = false)
    {
        if (isEmoji && SystemFaceFor(character, isEmoji) is { } face) return face;
        for (var font = this; font is not null; font = font.Fallback)
        {
            if (font.Face.Has(character)) return font.Face;
        }

        return SystemFaceFor(character, character >= FirstEmoji) ?? Face;
    }

    private Face? SystemFaceFor(int character, bool isEmoji)
    {
        if (systemFaceOf.TryGetValue((character, isEmoji), out var face)) return face;
        if (!char.IsControl((char)character) && Match(character, isEmoji) is { } typeface)
        {
            // Use the full name: the typefaces of a family share the family name, but not all letters.
            var name = typeface.PostScriptName ?? typeface.FamilyName;
            if (!systemFaces.TryGetValue(name, out face)) systemFaces.Add(name, face = new(typeface));
        }

        return systemFaceOf[(character, isEmoji)] = face;
    }

    /// <summary>Returns a system typeface that has this character. For an emoji, prefers an emoji typeface.</summary>
    private static SKTypeface? Match(int character, bool isEmoji) =>
        (isEmoji ? SKFontManager.Default.MatchCharacter(null, ["und-Zsye"], character) : null) ?? SKFontManager.Default.MatchCharacter(character);
}
