namespace Faceoff.Online.Protocol.Rooms;

/// <summary>The settings of a new room.</summary>
/// <param name="PlaceKept">How long the room keeps the place of a disconnected member; zero if not at all.</param>
/// <param name="ListedProperties">The properties that the lobby may show.</param>
public sealed record RoomOptions(
    byte PlayerLimit, TimeSpan PlaceKept, IReadOnlyDictionary<string, object?> Properties, params string[] ListedProperties)
{
    /// <summary>The most members of a room: no table has more seats.</summary>
    public const byte MostPlaces = 5;
}
