namespace Faceoff.Online.Protocol.Rooms;

/// <summary>A room as the lobby shows it: places taken, and the properties that matchmaking may see.</summary>
public sealed record ListedRoom(string Name, int PlayerCount, IReadOnlyDictionary<string, object?> Properties)
{
    /// <summary>The property that is true while a new room waits for its players. That only takes some seconds.</summary>
    public const string IsWaitingForPlayers = "IsWaitingForPlayers";
}
