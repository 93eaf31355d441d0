/*
 * Splits a reward text at its underscores and matches each piece against one pattern, strict
 * enough that Parse can convert the captured amount and rarity without further checks.
 */
using System.Globalization;
using System.Text.RegularExpressions;

namespace Faceoff.Online.Content;

/// <summary>One item of a reward text such as "2Sack-Rare_500Chips".</summary>
public sealed partial record Reward(int Amount, string Type, Rarity? Rarity)
{
    public const string Chips = "Chips";
    public const string Gold = "Gold";
    public const string Xp = "XP";
    public const string Sack = "Sack";
    public const string Hero = "Hero";

    /// <summary>
    /// Runs lazily, so a bad item throws only when the caller's loop reaches it, after the earlier
    /// items were handed out. An empty text throws too, as it splits into one empty item.
    /// </summary>
    public static IEnumerable<Reward> Parse(string text)
    {
        foreach (var item in text.Split('_'))
        {
            var parts = Form().Match(item);
            if (!parts.Success)
                throw new FormatException($"\"{item}\" is no reward: it reads like 500Chips, 10Gold, 100XP, 1Sack-Rare, 1Card-Epic or 1Hero.");
            Rarity? rarity = parts.Groups["rarity"].Success ? Enum.Parse<Rarity>(parts.Groups["rarity"].ValueSpan) : null;
            yield return new Reward(int.Parse(parts.Groups["amount"].ValueSpan, CultureInfo.InvariantCulture), parts.Groups["type"].Value, rarity);
        }
    }

    /// <summary>
    /// Nine digits at most keep the amount within an int. The rarities must be spelled as in the
    /// enum, or Enum.Parse throws.
    /// </summary>
    [GeneratedRegex("^(?<amount>[1-9]\\d{0,8})((?<type>Chips|Gold|XP|Hero)|(?<type>Sack|Card)-(?<rarity>Common|Rare|Epic|Legendary))$", RegexOptions.ExplicitCapture)]
    private static partial Regex Form();
}
