namespace Faceoff.Online.Rooms;

/// <summary>A connection, and the account that its session token stands for.</summary>
[GenerateSerializer, Immutable]
public sealed record Visitor([property: Id(0)] string Connection, [property: Id(1)] string UserId);
