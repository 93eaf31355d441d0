namespace Faceoff.Game.Clients;

/// <summary>A table as one game knows it.</summary>
/// <param name="Room">Where it stands.</param>
/// <param name="Number">In the catalogue.</param>
/// <param name="Fee">Of a tournament; 0 at a cash table.</param>
/// <param name="Prizes">All that the tournament pays.</param>
/// <param name="Hand">Counts from 1.</param>
/// <param name="Deal">What the hand's cards come from. If nobody has heard of a hand but the one who has begun it, the next one has its number again.</param>
/// <param name="Move">Within the hand.</param>
/// <param name="Own">The own seat.</param>
/// <param name="Pot">What is played for now.</param>
/// <param name="PaidIn">The same with the house's share, also while hands are compared.</param>
/// <param name="Ownerless">What of it belongs to no seat any more: leavers have left it.</param>
/// <param name="Raked">What the house has taken of this hand.</param>
/// <param name="IsDecided">Nobody has anything left to decide in this hand.</param>
/// <param name="Stacks">By seat: the actor id of whoever has it.</param>
/// <param name="Bets">What would go back to each seat if the hand were called off. Ante and blind count as soon as it has begun.</param>
/// <param name="Losses">What cards have shot out of each seat's stack into the pot. It is nobody's bet, but would go back as well.</param>
/// <param name="TopUps">What each seat has bought for this hand.</param>
/// <param name="Rivals">The seats that can still win the pot.</param>
/// <param name="IsCompared">Hands are being compared, and the stacks hold what they are going to win.</param>
/// <param name="MovedByCards">The chips that cards and abilities have moved at this table so far.</param>
public sealed record TableSight(string Room, int Number, int Fee, int Prizes, int Hand, int Deal, int Move, int Own, int Pot, int PaidIn, int Ownerless, int Raked, bool IsDecided, IReadOnlyDictionary<int, int> Stacks, IReadOnlyDictionary<int, int> Bets, IReadOnlyDictionary<int, int> Losses, IReadOnlyDictionary<int, int> TopUps, IReadOnlySet<int> Rivals, bool IsCompared, int MovedByCards)
{
    public override string ToString() =>
        $"hand {Hand}, move {Move} at table {Number} ({Room[..4]}) as {Own}, with {Pot} in the pot and {string.Join(", ", Stacks.Select(static seat => $"{seat.Value} at {seat.Key}"))}";
}
