using System.Text.Json;
using System.Text.Json.Serialization.Metadata;

namespace Faceoff.Online.Content;

/// <summary>One file of the content while it is read and checked.</summary>
internal sealed class ContentFile
{
    private readonly string path;
    private readonly string text;

    public ContentFile(string folder, string name)
    {
        path = Path.Combine(folder, name);
        if (!File.Exists(path)) throw new ContentException(path, 0, "the file is missing.");
        text = File.ReadAllText(path);
    }

    public T Read<T>(JsonTypeInfo<T> type)
    {
        try
        {
            return JsonSerializer.Deserialize(text, type) ?? throw Wrong("null", "a value is missing.");
        }
        catch (JsonException exception)
        {
            throw new ContentException(path, (exception.LineNumber ?? 0) + 1, exception.Message);
        }
    }

    /// <summary>Unless the condition holds, throws an exception with the number of the first line that contains the text <paramref name="near"/>.</summary>
    public void Require(bool holds, string near, string reason)
    {
        if (!holds) throw Wrong(near, reason);
    }

    private ContentException Wrong(string near, string reason)
    {
        var place = Math.Max(0, text.IndexOf(near, StringComparison.Ordinal));
        return new ContentException(path, text.AsSpan(0, place).Count('\n') + 1, reason);
    }
}
