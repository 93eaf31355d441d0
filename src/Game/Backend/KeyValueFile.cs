using System.Globalization;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.GameCore.Backend;

/// <summary>
/// Texts and numbers by name, kept in memory and written to a JSON file as a whole. The file is always complete, even if the game is killed while it saves. A
/// file that can't be read is renamed, and a new one begins.
/// </summary>
internal sealed class KeyValueFile
{
    private readonly string path;
    private JsonObject values = [];

    /// <summary>The file's text when last read or written; null if there was none.</summary>
    private string? written;

    public KeyValueFile(string path)
    {
        this.path = path;
        Load();
    }

    /// <exception cref="JsonException">The text is no JSON object, or has a name twice.</exception>
    public static JsonObject Parse(string text) =>
        JsonNode.Parse(text, documentOptions: new() { AllowDuplicateProperties = false }) as JsonObject ?? throw new JsonException("It is no JSON object");

    public void Set(string name, JsonNode value) => values[name] = value;

    public string GetString(string name, string defaultValue) =>
        values[name] is JsonValue value && value.TryGetValue(out string? text) ? text : defaultValue;

    /// <summary>Returns a whole number, even if stored as text; only the low 32 bits if it is too large.</summary>
    public int GetInt(string name, int defaultValue) =>
        long.TryParse(values[name]?.ToString(), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number)
            ? unchecked((int)number)
            : defaultValue;

    public float GetFloat(string name, float defaultValue) =>
        double.TryParse(values[name]?.ToString(), NumberStyles.Float, CultureInfo.InvariantCulture, out var number)
            ? (float)number
            : defaultValue;

    public bool HasKey(string name) => values.ContainsKey(name);

    public void Delete(string name) => values.Remove(name);

    public void Clear() => values.Clear();

    public void Save()
    {
        try
        {
            var text = values.ToJsonString();
            if (text != written)
            {
                Directory.CreateDirectory(Path.GetDirectoryName(path)!);
                PrivateFile.Write(path, Encoding.UTF8.GetBytes(text));
                written = text;
            }

            UnwrittenFiles.Instance.Remove(this);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            UnwrittenFiles.Instance.Add(this, $"Could not save {path}: {exception.Message}");
        }
    }

    private void Load()
    {
        if (!File.Exists(path)) return;
        try
        {
            var text = File.ReadAllText(path);
            if (text.Length == 0) return;
            values = Parse(text);
            written = text;
        }
        catch (Exception exception) when (exception is JsonException or IOException or UnauthorizedAccessException)
        {
            PutAside(exception.Message);
        }
    }

    private void PutAside(string reason)
    {
        var aside = EditorExtensionsSupport.AppendFileNumberIfExists(path + ".damaged");
        try
        {
            File.Move(path, aside);
            HxDebug.LogWarning($"{path} cannot be read and was put aside as {aside}: {reason}");
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            HxDebug.LogError($"{path} can neither be read nor put aside: {reason} {exception.Message}");
        }
    }
}
