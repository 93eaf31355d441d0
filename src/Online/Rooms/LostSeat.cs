namespace Faceoff.Online.Rooms;

/// <summary>A place in a room whose player's connection is gone.</summary>
/// <param name="End">What is known of that.</param>
/// <param name="IsOfGuest">The player's game isn't the one that the service is part of.</param>
/// <param name="IsRoomLost">The room is gone, too, with its machine.</param>
/// <param name="IsSilenced">The line has ended in a silence.</param>
internal sealed record LostSeat(LineEnd End, bool IsOfGuest, bool IsRoomLost, bool IsSilenced)
{
    public Seat Seat => End.Seat;
}
