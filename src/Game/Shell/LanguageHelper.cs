/*
 * Maps English language names to two-letter codes through one table, and back by searching the
 * same table. An unlisted text doesn't fail in either direction: it logs a warning and returns a
 * substitute. The overload without a parameter passes in the machine's language.
 */
namespace Faceoff.GameCore.Shell;

/// <summary>Converts between the English names of languages and their two-letter codes.</summary>
public static class LanguageHelper
{
    /// <summary>
    /// Also the code of English in Codes, so an unlisted name gets the same code as English and
    /// converts back to English.
    /// </summary>
    private const string Fallback = "GB";

    /// <summary>
    /// Names must match in exact case. Keep the codes distinct, because the way back returns the
    /// first name whose code matches.
    /// </summary>
    private static readonly Dictionary<string, string> Codes = new()
    {
        ["Afrikaans"] = "AF",
        ["Arabic"] = "AR",
        ["Basque"] = "EU",
        ["Belarusian"] = "BY",
        ["Bulgarian"] = "BG",
        ["Catalan"] = "CA",
        ["Chinese"] = "ZH",
        ["Czech"] = "CS",
        ["Danish"] = "DA",
        ["Dutch"] = "NL",
        ["English"] = Fallback,
        ["Estonian"] = "ET",
        ["Faroese"] = "FO",
        ["Finnish"] = "FI",
        ["French"] = "FR",
        ["German"] = "DE",
        ["Greek"] = "EL",
        ["Hebrew"] = "IW",
        ["Hungarian"] = "HU",
        ["Icelandic"] = "IS",
        ["Indonesian"] = "IN",
        ["Italian"] = "IT",
        ["Japanese"] = "JA",
        ["Korean"] = "KO",
        ["Latvian"] = "LV",
        ["Lithuanian"] = "LT",
        ["Norwegian"] = "NO",
        ["Polish"] = "PL",
        ["Portuguese"] = "PT",
        ["Romanian"] = "RO",
        ["Russian"] = "RU",
        ["SerboCroatian"] = "SH",
        ["Slovak"] = "SK",
        ["Slovenian"] = "SL",
        ["Spanish"] = "ES",
        ["Swedish"] = "SV",
        ["Thai"] = "TH",
        ["Turkish"] = "TR",
        ["Ukrainian"] = "UK",
        ["Vietnamese"] = "VI",
    };

    /// <param name="systemLanguage">The English name of the language.</param>
    public static string Get2LetterISOCodeFromSystemLanguage(string systemLanguage)
    {
        // EN has no entry in Codes: converted back, it gives UnknownKey, whereas GB gives English.
        if (systemLanguage == SupportedLanguage.UnknownKey) return "EN";
        if (Codes.TryGetValue(systemLanguage, out var code)) return code;
        HxDebug.LogWarningSF("System Language was not found: {0}", systemLanguage);
        return Fallback;
    }

    /// <inheritdoc cref="Get2LetterISOCodeFromSystemLanguage(string)"/>
    public static string Get2LetterISOCodeFromSystemLanguage() => Get2LetterISOCodeFromSystemLanguage(World.Current.Machine.Language);

    /// <summary>Returns the English name of the language with this code.</summary>
    public static string GetSystemLanguageFrom2LetterISOCode(string isoCode)
    {
        // Searches the values, also by exact case: "IT" gives Italian, but "it" ends at the
        // warning.
        foreach (var (language, code) in Codes)
        {
            if (code == isoCode) return language;
        }

        HxDebug.LogWarningSF("Iso Code: {0} was no found", isoCode);
        return SupportedLanguage.UnknownKey;
    }
}
