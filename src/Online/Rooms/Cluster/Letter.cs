namespace Faceoff.Online.Rooms.Cluster;

/// <summary>A message on its way to a connection of another machine.</summary>
[GenerateSerializer, Immutable]
public readonly record struct Letter([property: Id(0)] string Connection, [property: Id(1)] byte[] Message);
