namespace Faceoff.Online.Rooms;

/// <summary>A client's connection to the rooms, and the player's account.</summary>
/// <param name="Address">The client's IP address, for the limit on players per address; empty for no such limit.</param>
[GenerateSerializer, Immutable]
public sealed record Visitor([property: Id(0)] string Connection, [property: Id(1)] string UserId, [property: Id(2)] string Address = "");
