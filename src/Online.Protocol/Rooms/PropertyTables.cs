namespace Faceoff.Online.Protocol.Rooms;

/// <summary>How properties change, the same way in the service and in every game: none removes a name.</summary>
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
