namespace Faceoff.Online.Rooms;

/// <summary>A room's answer when a player was disconnected: its machine, and how long it keeps the player's place.</summary>
/// <param name="Machine">The machine that runs the room. If it has changed since the player entered, the former machine and the table are lost.</param>
/// <param name="TimeToReturn">How long the room keeps the player's place; zero if it doesn't.</param>
[GenerateSerializer, Immutable]
public readonly record struct Departure([property: Id(0)] string Machine, [property: Id(1)] TimeSpan TimeToReturn);
