namespace Faceoff.Online.Rooms;

/// <summary>The record of a closed connection. Only the service knows how many of its game's messages were passed on.</summary>
/// <param name="Line">The connection's id.</param>
/// <param name="Seat">The player's last seat.</param>
/// <param name="Words">How many of the player's echoed events, on which chips depend, the room has passed on.</param>
internal sealed record LineEnd(string Line, Seat Seat, int Words);
