namespace Faceoff.Online.Protocol.Rooms;

/// <summary>A room as the lobby shows it: places taken, and the properties that matchmaking may see.</summary>
public sealed record ListedRoom(string Name, int PlayerCount, IReadOnlyDictionary<string, object?> Properties)
{
    /// <summary>The property that is true while a new room gathers players. No room does so for long.</summary>
    public const string IsWaitingForPlayers = "IsWaitingForPlayers";
}
