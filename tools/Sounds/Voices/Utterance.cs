using System.Globalization;
using System.Text.RegularExpressions;

namespace Faceoff.Sounds.Voices;

/// <summary>
/// A phrase as the mouth forms it: signs between spaces, "." for a pause. A 1 stresses a vowel, each ":" holds it longer, and +3 or -3 moves
/// it by half tones.
/// </summary>
internal sealed partial class Utterance
{
    public Utterance(string text)
    {
        Steps = [.. text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(Read)];
    }

    public Step[] Steps { get; }

    private static Step Read(string sign)
    {
        var match = Sign().Match(sign);
        if (!match.Success) throw new FormatException($"'{sign}' is no sound of speech");
        var moved = match.Groups[4].Value;
        return new(
            Phoneme.Of(match.Groups[1].Value), match.Groups[2].Length > 0, 1 + .75 * match.Groups[3].Length,
            moved.Length > 0 ? double.Parse(moved, CultureInfo.InvariantCulture) : 0);
    }

    [GeneratedRegex(@"^([A-Z]+|\.)(1?)(:*)([+-]\d+)?$")]
    private static partial Regex Sign();

    internal sealed record Step(Phoneme Phoneme, bool Stressed, double Length, double Lift);
}
