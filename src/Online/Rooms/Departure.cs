namespace Faceoff.Online.Rooms;

/// <summary>What a room answers about the place of a disconnected player.</summary>
/// <param name="Machine">The machine that runs the room. If it has changed since the player entered, the old one is lost, and the player's table, too.</param>
/// <param name="TimeToReturn">How long the place is kept; zero if it isn't.</param>
[GenerateSerializer, Immutable]
public readonly record struct Departure([property: Id(0)] string Machine, [property: Id(1)] TimeSpan TimeToReturn);
