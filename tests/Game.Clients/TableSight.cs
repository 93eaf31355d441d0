namespace Faceoff.Game.Clients;

/// <summary>A table as one game knows it.</summary>
/// <param name="Room">The name of the table's room.</param>
/// <param name="Number">The table's number in the catalogue.</param>
/// <param name="Fee">The fee of a tournament; 0 at a cash table.</param>
/// <param name="Prizes">All that the tournament pays.</param>
/// <param name="Hand">The number of the hand, from 1.</param>
/// <param name="Deal">The random seed of the hand's cards. It tells hands apart that have the same number.</param>
/// <param name="Move">The number of the move within the hand.</param>
/// <param name="Own">The actor id of this game's own player.</param>
/// <param name="Pot">The chips that can still be won; 0 while hands are compared.</param>
/// <param name="PaidIn">All chips in the pot, including the rake, even while hands are compared.</param>
/// <param name="Ownerless">The chips in the pot that nobody would get back if the hand were called off, such as those of leavers.</param>
/// <param name="Raked">The rake taken in this hand.</param>
/// <param name="IsDecided">Whether nobody has anything left to decide in this hand.</param>
/// <param name="Stacks">The chips on each player's stack, by actor id.</param>
/// <param name="Bets">The chips that each player would get back if the hand were called off. Ante and blind count as soon as the hand has begun.</param>
/// <param name="Losses">The part of <paramref name="Bets"/> that the player hasn't bet: action cards have moved it from the stack into the pot.</param>
/// <param name="TopUps">The chips that each player has bought for this hand.</param>
/// <param name="Rivals">The players who can still win the pot.</param>
/// <param name="IsCompared">Whether hands are being compared. The stacks then already include the winnings.</param>
/// <param name="MovedByCards">The chips that cards and abilities have moved at this table so far.</param>
public sealed record TableSight(string Room, int Number, int Fee, int Prizes, int Hand, int Deal, int Move, int Own, int Pot, int PaidIn, int Ownerless, int Raked, bool IsDecided, IReadOnlyDictionary<int, int> Stacks, IReadOnlyDictionary<int, int> Bets, IReadOnlyDictionary<int, int> Losses, IReadOnlyDictionary<int, int> TopUps, IReadOnlySet<int> Rivals, bool IsCompared, int MovedByCards)
{
    public override string ToString() =>
        $"hand {Hand}, move {Move} at table {Number} ({Room[..4]}) as {Own}, with {Pot} in the pot and {string.Join(", ", Stacks.Select(static seat => $"{seat.Value} at {seat.Key}"))}";
}
