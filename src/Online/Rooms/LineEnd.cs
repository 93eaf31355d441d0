namespace Faceoff.Online.Rooms;

/// <summary>The record of a closed connection: how many of its messages the room had passed on. Only the service knows that.</summary>
/// <param name="Line">The connection's id.</param>
/// <param name="Seat">The player's last seat.</param>
/// <param name="Words">
/// How many of the player's echoed events the room has passed on. Some of these events announce the player's stack. The last announcement among them decides
/// how many chips the player gets back.
/// </param>
internal sealed record LineEnd(string Line, Seat Seat, int Words);
