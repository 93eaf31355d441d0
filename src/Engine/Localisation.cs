using System.Globalization;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Faceoff.Engine;

/// <summary>
/// The texts of the game in the player's language, by key. A text that is no key is returned as it is, so that callers may also pass texts that
/// are ready to be shown.
/// </summary>
public sealed partial class Localisation(Resources resources)
{
    private readonly Dictionary<string, string> texts = [];

    /// <summary>The language in use, by its English name; empty before one is selected.</summary>
    public string Language { get; private set; } = "";

    /// <summary>A number that increases whenever a text may have changed. It tells labels when to look up their texts again.</summary>
    public int Version { get; private set; }

    /// <summary>Loads the texts of a language from all files in its folder below "Texts/". Texts that were added at run time are removed.</summary>
    public void Select(string language)
    {
        Clear();
        Language = language;
        foreach (var file in resources.FilesIn($"Texts/{language}", "*.json"))
        {
            foreach (var (key, text) in JsonSerializer.Deserialize(File.ReadAllText(file), TextsJson.Default.DictionaryStringString) ?? []) texts[key] = text;
        }
    }

    public void Clear()
    {
        texts.Clear();
        Version++;
    }

    /// <summary>Adds or replaces one text until a language is selected again.</summary>
    public void Set(string key, string text)
    {
        texts[key] = text;
        Version++;
    }

    public string Get(string key) => texts.GetValueOrDefault(key, key);

    /// <summary>The text with {0}, {1} and so on filled in.</summary>
    public string Format(string key, params ReadOnlySpan<object?> values) => Fill(key, Get(key), values);

    /// <summary>
    /// Returns the text for a number of things, with {0} replaced by that number. The text may have a separate form for one thing: "Win a pot|Win {0}
    /// pots".
    /// </summary>
    public string FormatCount(string key, int count, params ReadOnlySpan<object?> others)
    {
        var forms = Get(key).Split('|');
        return Fill(key, count == 1 ? forms[0] : forms[^1], [count, .. others]);
    }

    private static string Fill(string key, string text, params ReadOnlySpan<object?> values)
    {
        try
        {
            return string.Format(CultureInfo.CurrentCulture, text, values);
        }
        catch (FormatException)
        {
            Log.Error($"The text '{key}' cannot be filled in: {text}");
            return text;
        }
    }

    /// <summary>Allows a comma after the last text, so that two people can add texts at the end without a conflict.</summary>
    [JsonSourceGenerationOptions(AllowTrailingCommas = true)]
    [JsonSerializable(typeof(Dictionary<string, string>))]
    private sealed partial class TextsJson : JsonSerializerContext;
}
