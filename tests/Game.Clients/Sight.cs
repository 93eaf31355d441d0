namespace Faceoff.Game.Clients;

/// <summary>What one client sees of the table and the room.</summary>
/// <param name="Hand">The number of the hand; 0 away from a table.</param>
/// <param name="Move">The number of the move within the hand.</param>
/// <param name="Turn">The actor id of the seat on turn.</param>
/// <param name="Seats">The actor ids round the table, from the lowest.</param>
/// <param name="Chips">All chips at the table, those in the pot included.</param>
/// <param name="Place">At the end of a Sit&amp;Go; 0 before that.</param>
/// <param name="Mismatches">How often the client has had to take over the master client's table.</param>
/// <param name="Room">The room's name; none outside one.</param>
/// <param name="LastTurn">The table as it was when the latest turn began: whose it was, all stacks and all cards.</param>
public sealed record Sight(
    int Hand, int Move, int Turn, string Seats, long Chips, int Mismatches, int ActorId, bool IsMasterClient, bool IsConnecting, int Place, string? Room,
    string LastTurn)
{
    public bool IsInRoom => Room is not null;
}
