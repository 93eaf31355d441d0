namespace Faceoff.GameCore.Shell;

/// <summary>A language that the game speaks.</summary>
/// <param name="key">Its English name, by which the preferences and the player's account know it.</param>
/// <param name="isoCode">Two letters; its flag is named after them.</param>
public sealed record SupportedLanguage(string key, string isoCode)
{
    public static readonly SupportedLanguage Unknown = new("Unknown", "EN");

    public bool IsUnkown => key == Unknown.key;
}
