namespace Faceoff.GameCore.Shell;

/// <summary>A language that the game speaks.</summary>
/// <param name="key">Its English name, by which the preferences and the player's account know it.</param>
/// <param name="isoCode">Two letters; its flag is named after them.</param>
public sealed record SupportedLanguage(string key, string isoCode)
{
    public const string UnknownKey = "Unknown";

    public static readonly SupportedLanguage Unknown = new(UnknownKey);

    public SupportedLanguage(string key)
        : this(key, LanguageHelper.Get2LetterISOCodeFromSystemLanguage(key))
    {
    }

    public bool IsUnkown => key == UnknownKey;
}
