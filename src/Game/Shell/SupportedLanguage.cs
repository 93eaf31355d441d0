namespace Faceoff.GameCore.Shell;

/// <summary>A language that the game supports.</summary>
/// <param name="key">The language's English name, which is stored in the preferences and in the account.</param>
/// <param name="isoCode">The two-letter code, after which the flag's picture is named.</param>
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
