namespace Faceoff.Online.Rooms;

/// <summary>Where a room is found. The version is part of it, so only games of one build meet.</summary>
public readonly record struct RoomAddress(string GameVersion, string Name)
{
    public static RoomAddress Parse(string text)
    {
        var slash = text.LastIndexOf('/');
        return new RoomAddress(text[..slash], text[(slash + 1)..]);
    }

    public override string ToString() => $"{GameVersion}/{Name}";
}
