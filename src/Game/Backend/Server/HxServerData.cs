using System.Collections;
using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Faceoff.GameCore.Backend;

/// <summary>Data from or for the service: values by name. Reading a value as a number throws a <see cref="FormatException"/> if it is no number.</summary>
/// <param name="values">The values by name; shared with the caller, not copied.</param>
public sealed class HxServerData(JsonObject values) : IEnumerable<KeyValuePair<string, JsonNode?>>
{
    public HxServerData()
        : this(new JsonObject())
    {
    }

    /// <exception cref="JsonException">The text is no JSON object.</exception>
    public HxServerData(string json)
        : this(JsonNode.Parse(json) as JsonObject ?? throw new JsonException("What the server tells is a JSON object"))
    {
    }

    public int Count => values.Count;

    public string JSON => values.ToJsonString();

    public bool ContainsKey(string key) => values.ContainsKey(key);

    public void PrintAllKeys()
    {
        foreach (var (key, _) in values) HxDebug.LogSF("Key: {0}", key);
    }

    public void Add(string key, JsonNode? value) => values[key] = value;

    public void AddInt(string key, int value) => Add(key, value);

    public void AddLong(string key, long value) => Add(key, value);

    public void AddFloat(string key, float value) => Add(key, value);

    public void AddString(string key, string value) => Add(key, value);

    public void AddBool(string key, bool value) => Add(key, value);

    public void AddHxServerData(string key, HxServerData record) => Add(key, record.AsObject());

    /// <summary>The number; null when there is nothing under this name.</summary>
    public int? GetInt(string key) =>
        Written(key) is { } text ? int.Parse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture) : null;

    public long? GetLong(string key) =>
        Written(key) is { } text ? long.Parse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture) : null;

    public float? GetFloat(string key) => Written(key) is { } text ? float.Parse(text, NumberStyles.Float, CultureInfo.InvariantCulture) : null;

    public bool? GetBool(string key) => Written(key) is { } text ? bool.Parse(text) : null;

    /// <summary>Returns a text as it is, and any other value as JSON text; an empty text if there is no value.</summary>
    public string GetString(string key) =>
        values[key] is JsonValue value && value.TryGetValue(out string? text) ? text : Written(key) ?? "";

    /// <exception cref="KeyNotFoundException">There is nothing under this name.</exception>
    public HxServerData GetHxServerData(string key) => GetObject(key) is JsonObject record ? new(record) : new(Written(key)!);

    /// <exception cref="KeyNotFoundException">There is nothing under this name.</exception>
    public JsonNode? GetObject(string key) =>
        values.TryGetPropertyValue(key, out var value) ? value : throw new KeyNotFoundException($"The server's data lacks '{key}'");

    public IEnumerator<KeyValuePair<string, JsonNode?>> GetEnumerator() => values.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    internal JsonObject AsObject() => values;

    private string? Written(string key) => values.TryGetPropertyValue(key, out var value) ? value?.ToJsonString() ?? "null" : null;
}
