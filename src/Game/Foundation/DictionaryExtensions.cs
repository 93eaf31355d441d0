namespace Faceoff.GameCore.Foundation;

public static class DictionaryExtensions
{
    /// <summary>Returns the value of a key that should be there; if it isn't, logs an error and returns the default.</summary>
    public static TValue? GetValueForKey<TKey, TValue>(this IReadOnlyDictionary<TKey, TValue> dict, TKey key)
    {
        if (dict.TryGetValue(key, out var value)) return value;
        HxDebug.LogError($"Key {key} was not found in dictionary");
        return default;
    }
}
