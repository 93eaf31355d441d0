namespace Faceoff.GameCore.Backend;

/// <summary>Base of the classes that each hold one kind of reply from the service.</summary>
public abstract class HxServerAbstractSpecificData(HxServerData? customData = null)
{
    protected HxServerAbstractSpecificData(string error)
        : this() => (HasErrors, Error) = (true, error);

    /// <summary>The reply's further data, if it has any.</summary>
    public HxServerData? customData { get; } = customData;

    public bool HasErrors { get; }

    /// <summary>What went wrong, as JSON text.</summary>
    public string Error { get; } = "";

    /// <summary>Returns a value, or the type's default if there is none. Throws an exception if the value has another type.</summary>
    /// <param name="record">The data that holds the value.</param>
    /// <param name="key">The value's name.</param>
    /// <param name="withError">Whether a missing value is an error.</param>
    public static T? Get<T>(HxServerData record, string key, bool withError)
    {
        var value = record.AsObject()[key];
        if (withError) HxDebug.Assert(value is not null, $"Makse sure that HxServerData contains: {key}");
        return value is null ? default : value.GetValue<T>();
    }

    public long? GetLongValue(string key) => customData?.GetLong(key);

    public string GetStringValue(string key) => customData?.GetString(key) ?? "";

    public HxServerData? GetCustomData(string key) => customData?.GetHxServerData(key);

    public static HxServerData[] JsonToHxServerData(IEnumerable<string> texts) => [.. texts.Select(static text => new HxServerData(text))];
}
