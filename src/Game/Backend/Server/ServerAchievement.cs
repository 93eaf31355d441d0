/*
 * Reads each entry of the service's JSON array once, at construction, into read-only properties.
 */
using System.Text.Json.Nodes;

namespace Faceoff.GameCore.Backend;

/// <summary>An achievement or mission as the service lists it.</summary>
public sealed class ServerAchievement(HxServerData entry)
{
    public string ShortCode { get; } = entry.GetString("shortCode");

    public string Name { get; } = entry.GetString("name");

    public string Description { get; } = entry.GetString("description");

    public bool? Earned { get; } = entry.GetBool("earned");

    /// <summary>
    /// Keeps the array's order; an empty array gives an empty list. A null or non-object entry
    /// throws, so no partial list is returned.
    /// </summary>
    public static List<ServerAchievement> ReadAll(JsonArray entries) =>
        [.. entries.Select(static entry => new ServerAchievement(new HxServerData(entry!.AsObject())))];
}
