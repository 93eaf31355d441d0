namespace Faceoff.Online.Rooms;

/// <summary>The name of a room, and the version of its players' clients: only clients of the same version can share a room.</summary>
public readonly record struct RoomAddress(string GameVersion, string Name)
{
    public static RoomAddress Parse(string text)
    {
        var slash = text.LastIndexOf('/');
        return new RoomAddress(text[..slash], text[(slash + 1)..]);
    }

    public override string ToString() => $"{GameVersion}/{Name}";
}
