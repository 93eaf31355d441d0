using System.Runtime.InteropServices;
using Faceoff.Engine.Drawing;

namespace Faceoff.Engine.Text;

/// <summary>
/// Reads the tags in a text. "[RRGGBB]" or "[RRGGBBAA]" colours the text up to "[-]". "[b]" and "[/b]" enclose bold text, "[sub]" and "[/sub]" small
/// text. "[[]" shows a single "[". Brackets that form no tag are shown as they are.
/// </summary>
public sealed class Markup
{
    private const string Bracket = "[[]";

    private readonly Stack<Color32> colors = [];
    private readonly List<char> characters = [];
    private readonly List<Letter> letters = [];

    internal ReadOnlySpan<char> Characters => CollectionsMarshal.AsSpan(characters);

    /// <summary>The formats of the characters, one for each.</summary>
    internal ReadOnlySpan<Letter> Letters => CollectionsMarshal.AsSpan(letters);

    /// <summary>Prepares text that a player typed, so that its square brackets are shown and not read as tags.</summary>
    public static string Escape(string words) => words.Replace("[", Bracket, StringComparison.Ordinal);

    internal void Read(string text, bool isPlain, bool inCapitals = false)
    {
        colors.Clear();
        characters.Clear();
        letters.Clear();
        var (isBold, isSubscript) = (false, false);
        for (var i = 0; i < text.Length; i++)
        {
            var end = text[i] == '[' && !isPlain ? text.AsSpan(i).IndexOf(']') : -1;
            if (end > 0 && IsTag(text.AsSpan(i + 1, end - 1), ref isBold, ref isSubscript))
            {
                i += end;
            }
            else if (text[i] != '\r')
            {
                characters.Add(inCapitals ? char.ToUpperInvariant(text[i]) : text[i]);
                letters.Add(new(i, colors.TryPeek(out var color) ? color : null, isBold, isSubscript));
                if (!isPlain && text.AsSpan(i).StartsWith(Bracket)) i += Bracket.Length - 1;
            }
        }

        ReadingOrder.Find(Characters, CollectionsMarshal.AsSpan(letters));
    }

    private bool IsTag(ReadOnlySpan<char> tag, ref bool isBold, ref bool isSubscript)
    {
        switch (tag)
        {
            case "-":
                colors.TryPop(out _);
                return true;
            case "b" or "/b":
                isBold = tag.Length == 1;
                return true;
            case "sub" or "/sub":
                isSubscript = tag.Length == 3;
                return true;
            default:
                if (tag.StartsWith('#') || !Color32.TryParse(tag, out var color)) return false;
                colors.Push(color);
                return true;
        }
    }
}
