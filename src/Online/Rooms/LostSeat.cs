namespace Faceoff.Online.Rooms;

/// <summary>A place in a room whose player's connection is gone.</summary>
/// <param name="End">The connection's id, the player's seat, and how many events arrived from the player.</param>
/// <param name="IsOfGuest">Whether the player's game runs in another process than the service.</param>
/// <param name="IsRoomLost">Whether the room is lost with the machine that ran it.</param>
/// <param name="IsSilenced">Whether the connection was lost in a <see cref="Silence"/>, an outage on the service's side.</param>
internal sealed record LostSeat(LineEnd End, bool IsOfGuest, bool IsRoomLost, bool IsSilenced)
{
    public Seat Seat => End.Seat;
}
