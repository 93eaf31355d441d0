namespace Faceoff.Online.Rooms;

/// <summary>What becomes of a place whose player has lost the line.</summary>
/// <param name="Machine">Where the room is. If it was on another one before, that is gone, and the room that the player sat in with it.</param>
/// <param name="TimeToReturn">For so long the place is kept.</param>
[GenerateSerializer, Immutable]
public readonly record struct Departure([property: Id(0)] string Machine, [property: Id(1)] TimeSpan TimeToReturn);
