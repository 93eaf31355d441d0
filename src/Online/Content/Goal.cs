using System.Globalization;
using System.Text.RegularExpressions;

namespace Faceoff.Online.Content;

/// <summary>An achievement, or a mission at one table. Its short code says what the player has to do: "achievement_winGames_10".</summary>
public sealed partial record Goal(string ShortCode, string Reward, string? Face = null)
{
    private const string MissionKind = "mission";

    public bool IsMission => ShortCode.StartsWith(MissionKind, StringComparison.Ordinal);

    /// <summary>Whether the goal's target is a sum of chips, gold or XP, and not a number of times.</summary>
    public bool CountsSums => Parts.Groups["type"].Value is "winChips" or "ownChips" or "spendGold" or "getXp";

    /// <summary>Whether the goal's target is a number of days in a row.</summary>
    public bool CountsDays => Parts.Groups["type"].Value is "login";

    public int Target => int.Parse(Parts.Groups["target"].ValueSpan, CultureInfo.InvariantCulture);

    /// <summary>The short code without the target: "achievement_winChips_" for all goals that count won chips.</summary>
    public string Deed => ShortCode.Remove(Parts.Groups["target"].Index, Parts.Groups["target"].Length);

    /// <summary>The goal's kind and type, such as "achievement winChips". The game finds the goal's text by the type.</summary>
    public string Name => $"{Parts.Groups["kind"].Value} {Parts.Groups["type"].Value}";

    public string Description => Face is null ? Reward : $"{Face}|{Reward}";

    public bool IsWellFormed => Parts.Success && Target > 0;

    private Match Parts => Form().Match(ShortCode);

    [GeneratedRegex("""
        ^(?:
            (?<kind>achievement)_(?:
                (?<type>winHand)_(?<target>\d{1,9})_(?:highCard|pair|twoPair|threeOfAKind|straight|flush|fullHouse|fourOfAKind|straightFlush|royalFlush)
                |(?<type>login|connectToFb|ownHeroes|rebuy|winSitAndGo|winChips|winGames|bustPlayers|ownChips|spendGold|getXp)_(?<target>\d{1,9}))
            |(?<kind>mission)_(?<type>winSitAndGo|winChips|winGames|bustPlayers|spendGold|getXp)_(?<target>\d{1,9})_onTable[1-9]\d?
        )$
        """, RegexOptions.ExplicitCapture | RegexOptions.IgnorePatternWhitespace)]
    private static partial Regex Form();
}
