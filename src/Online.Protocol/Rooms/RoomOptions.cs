namespace Faceoff.Online.Protocol.Rooms;

/// <summary>What a new room is opened with.</summary>
/// <param name="PlaceKept">How long the place of a member who drops out is kept; zero gives it up at once.</param>
/// <param name="ListedProperties">The properties that the lobby may show.</param>
public sealed record RoomOptions(
    byte PlayerLimit, TimeSpan PlaceKept, IReadOnlyDictionary<string, object?> Properties, params string[] ListedProperties)
{
    /// <summary>No table has more seats, and no room may have.</summary>
    public const byte MostPlaces = 5;
}
