namespace Faceoff.Online.Protocol.Rooms;

/// <summary>Changes tables of properties, in the service and in every game alike. The value null removes a property.</summary>
public static class PropertyTables
{
    public static void Change(this Dictionary<string, object?> table, string key, object? value)
    {
        if (value is null) table.Remove(key);
        else table[key] = value;
    }

    public static void Change(this Dictionary<string, object?> table, IReadOnlyDictionary<string, object?> changed)
    {
        foreach (var (key, value) in changed) table.Change(key, value);
    }
}
