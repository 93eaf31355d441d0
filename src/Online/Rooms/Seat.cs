namespace Faceoff.Online.Rooms;

/// <summary>A player's place in a room.</summary>
internal sealed record Seat(string AccountId, string Room);
