using System.Globalization;

namespace Faceoff.Online.Content;

/// <summary>The short codes by which game and service name what a player can own.</summary>
public static class Goods
{
    private const string SackPrefix = "sack_";

    public static string Hero(string name) => "avatar_" + name.ToLowerInvariant();

    public static string Card(string name) => "actionCard_" + name.ToLowerInvariant();

    public static string SpeechBubble(int index) => string.Create(CultureInfo.InvariantCulture, $"speechBubble_{index}");

    public static string Sack(Rarity rarity) => SackPrefix + rarity.ToString().ToLowerInvariant();

    /// <summary>Returns the short code of a card pack, which is opened together with its sack.</summary>
    public static string CardPack(Rarity rarity) => "cardPack_" + rarity.ToString().ToLowerInvariant();

    public static bool IsSack(string shortCode) => shortCode.StartsWith(SackPrefix, StringComparison.Ordinal);
}
