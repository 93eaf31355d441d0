namespace Faceoff.Online.Rooms;

/// <summary>The name of a room, with the version of its games: only games of one build meet.</summary>
public readonly record struct RoomAddress(string GameVersion, string Name)
{
    public static RoomAddress Parse(string text)
    {
        var slash = text.LastIndexOf('/');
        return new RoomAddress(text[..slash], text[(slash + 1)..]);
    }

    public override string ToString() => $"{GameVersion}/{Name}";
}
