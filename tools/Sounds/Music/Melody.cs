namespace Faceoff.Sounds.Music;

/// <summary>
/// Reads a melody from text. C to B are the octave from middle C, and c to b the next octave. A z is a rest.
/// Before a letter, ^ raises and _ lowers the note by a half tone, and = does neither. All three ignore the key signature.
/// After a letter, ' and , move the note an octave up or down, and a number is the length in eighths.
/// The sign "(3" plays three notes in the time of two. At each |, the bar must be full.
/// </summary>
internal static class Melody
{
    private const string Letters = "C D EF G A B";

    /// <param name="text">The melody, with a letter for each note.</param>
    /// <param name="signature">The letters that the key raises or lowers, as "F^" or "B_E_".</param>
    /// <param name="bar">Eighths in a bar.</param>
    public static List<Note> Read(string text, string signature, int bar)
    {
        var notes = new List<Note>();
        double at = 0, squeezed = 0;
        for (var i = 0; i < text.Length;)
        {
            var moved = 0;
            var free = false;
            switch (text[i])
            {
                case ' ':
                    i++;
                    continue;
                case '|':
                    if (Math.Abs(at / bar - Math.Round(at / bar)) > 1e-6) throw new FormatException($"Bar {at / bar:0.0} is not full: {text[..i]}");
                    i++;
                    continue;
                case '(':
                    squeezed = 3;
                    i += 2;
                    continue;
                case '^':
                    (moved, free) = (1, true);
                    i++;
                    break;
                case '_':
                    (moved, free) = (-1, true);
                    i++;
                    break;
                case '=':
                    free = true;
                    i++;
                    break;
            }

            var letter = text[i++];
            var key = (char.IsLower(letter) ? 72 : 60) + Letters.IndexOf(char.ToUpperInvariant(letter), StringComparison.Ordinal);
            for (; i < text.Length && text[i] is '\'' or ','; i++) key += text[i] == ',' ? -12 : 12;
            var length = 0;
            for (; i < text.Length && char.IsDigit(text[i]); i++) length = length * 10 + text[i] - '0';
            var eighths = Math.Max(1, length) * (squeezed-- > 0 ? 2 / 3d : 1);
            if (!free) moved = Signed(signature, char.ToUpperInvariant(letter));
            if (letter != 'z') notes.Add(new(at / 2, eighths / 2, key + moved));
            at += eighths;
        }

        return notes;
    }

    private static int Signed(string signature, char letter)
    {
        var at = signature.IndexOf(letter, StringComparison.Ordinal);
        return at < 0 ? 0 : signature[at + 1] == '^' ? 1 : -1;
    }

    /// <param name="Beat">When, in beats from the start.</param>
    /// <param name="Beats">For how long.</param>
    /// <param name="Key">The piano's key.</param>
    internal readonly record struct Note(double Beat, double Beats, int Key)
    {
        public double End => Beat + Beats;
    }
}
