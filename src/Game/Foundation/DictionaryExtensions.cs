namespace Faceoff.GameCore.Foundation;

public static class DictionaryExtensions
{
    /// <summary>The value of a key that should be there; when it is not, an error in the log and nothing.</summary>
    public static TValue? GetValueForKey<TKey, TValue>(this IReadOnlyDictionary<TKey, TValue> dict, TKey key)
    {
        if (dict.TryGetValue(key, out var value)) return value;
        HxDebug.LogError($"Key {key} was not found in dictionary");
        return default;
    }
}
