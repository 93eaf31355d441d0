using System.Globalization;

namespace Faceoff.GameCore.Shell;

/// <summary>Sets the interface's language: English if the game doesn't support the chosen one.</summary>
public static class LanguageManager
{
    private const string PreferenceKey = "language";

    public static IReadOnlyList<SupportedLanguage> SupportedLanguages { get; } = [new("English"), new("Italian")];

    /// <summary>Tells the service which language the player has chosen. The code for accounts sets this.</summary>
    public static Action<string> ChangeOnServer { get; set; } = static _ => { };

    public static string GetCurrentLanguageStr() => HxPrefs.Instance.GetString(PreferenceKey) is { Length: > 0 } key ? key : SupportedLanguage.UnknownKey;

    public static SupportedLanguage GetCurrentLanguage() => GetLanguage(GetCurrentLanguageStr()) ?? SupportedLanguage.Unknown;

    public static SupportedLanguage? GetLanguage(string name) => Find(name, static language => language.key);

    public static SupportedLanguage? GetLanguageUsingIsoCode(string isoCode) => Find(isoCode, static language => language.isoCode);

    /// <summary>Uses the language of the operating system.</summary>
    public static void SetLanguageFromSystemLangauge(bool changeLanguageOnServer) =>
        SetLanguage(World.Current.Machine.Language, changeLanguageOnServer);

    public static void SetLanguage(string name, bool changeLanguageOnServer) =>
        SetLanguage(GetLanguage(name) ?? InsteadOf(name), changeLanguageOnServer);

    public static void SetLanguageUsingIsoCode(string isoCode, bool changeLanguageOnServer) =>
        SetLanguage(GetLanguageUsingIsoCode(isoCode) ?? InsteadOf(isoCode), changeLanguageOnServer);

    /// <summary>
    /// Switches all texts. While <see cref="NotificationType.ChangedLanguage"/> is posted, <see cref="GetCurrentLanguage"/> still returns the former language.
    /// </summary>
    public static void SetLanguage(SupportedLanguage language, bool changeLanguageOnServer)
    {
        HxDebug.Assert(!language.IsUnkown, "Warning Setting an Unkown Language");
        HxDebug.LogSF("Setting Language to: {0}", language.key);
        World.Current.Localisation.Select(language.key);
        if (changeLanguageOnServer) ChangeOnServer(language.key);
        NotificationCenter.Post(NotificationType.ChangedLanguage);
        HxPrefs.Instance.SetString(PreferenceKey, language.key);
    }

    /// <summary>Adds a text from the service. It is lost when the language changes.</summary>
    public static void AddWordToCurrentLocalisationDictionary(string key, string text)
    {
        HxDebug.LogSF("Localisation: Adding Word => language: {0} -> key: {1} -> text: {2}", GetCurrentLanguageStr(), key, text);
        World.Current.Localisation.Set(key, text);
    }

    /// <summary>Makes the game write and read numbers in the same way on every machine, whatever its language.</summary>
    public static void ForceCulture()
    {
        CultureInfo.DefaultThreadCurrentCulture = CultureInfo.DefaultThreadCurrentUICulture = GameCulture.Numbers;
        CultureInfo.CurrentCulture = CultureInfo.CurrentUICulture = GameCulture.Numbers;
    }

    private static SupportedLanguage InsteadOf(string language)
    {
        HxDebug.LogSF("Language {0} is not supported", language);
        return SupportedLanguages[0];
    }

    private static SupportedLanguage? Find(string text, Func<SupportedLanguage, string> nameOf)
    {
        foreach (var language in SupportedLanguages)
        {
            if (nameOf(language).Equals(text, StringComparison.OrdinalIgnoreCase)) return language;
        }

        return null;
    }
}
