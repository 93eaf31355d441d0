namespace Faceoff.Online.Rooms;

/// <summary>What is left of a connection: nobody but the service knows how much of what its game has said was passed on.</summary>
/// <param name="Line">The connection.</param>
/// <param name="Seat">Where its player sat last.</param>
/// <param name="Words">How many events that come back to their teller, as chips depend on them, the room has passed on from there.</param>
internal sealed record LineEnd(string Line, Seat Seat, int Words);
