namespace Faceoff.GameCore.Backend;

/// <summary>Base of the replies that have a form of their own.</summary>
public abstract class HxServerAbstractSpecificData(HxServerData? customData = null)
{
    protected HxServerAbstractSpecificData(string error)
        : this() => (HasErrors, Error) = (true, error);

    /// <summary>The reply's further data, if it has any.</summary>
    public HxServerData? customData { get; } = customData;

    public bool HasErrors { get; }

    /// <summary>What went wrong, as JSON text.</summary>
    public string Error { get; } = "";

    public long? GetLongValue(string key) => customData?.GetLong(key);

    public string GetStringValue(string key) => customData?.GetString(key) ?? "";

    public HxServerData? GetCustomData(string key) => customData?.GetHxServerData(key);

    public static HxServerData[] JsonToHxServerData(IEnumerable<string> texts) => [.. texts.Select(static text => new HxServerData(text))];
}
