namespace Faceoff.Online.Protocol.Rooms;

/// <summary>Codes for why the service refuses a request, or ends a player's stay in a room.</summary>
public static class RoomRefusal
{
    public const int NotSignedIn = 1;
    public const int NoSuchRoom = 2;
    public const int Full = 3;
    public const int Hidden = 4;
    public const int PlaceExpired = 5;
    public const int AlreadyInRoom = 6;
    public const int BadRequest = 7;

    /// <summary>
    /// The player has taken a seat on another machine, or in another room, and nobody can have two. Older services send <see cref="PlaceExpired"/>.
    /// </summary>
    public const int SeatedElsewhere = 8;
}
