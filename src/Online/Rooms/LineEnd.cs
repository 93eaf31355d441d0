namespace Faceoff.Online.Rooms;

/// <summary>The record of a closed connection: how many of its messages the room had passed on. Only the service knows that.</summary>
/// <param name="Line">The connection's id.</param>
/// <param name="Seat">The player's last seat.</param>
/// <param name="Words">
/// How many of the player's events the room has passed on to all members, including the player. Some of these events announce the chips that the player would
/// take home: the last one passed on counts after a disconnect.
/// </param>
internal sealed record LineEnd(string Line, Seat Seat, int Words);
