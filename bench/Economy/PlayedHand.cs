namespace Faceoff.Bench.Economy;

/// <summary>What one hand at a cash table meant to the player, in big blinds.</summary>
/// <param name="Net">Won or lost.</param>
/// <param name="Payout">What came out of the pot.</param>
/// <param name="Xp">Before the table's multiplier.</param>
/// <param name="Busted">How many opponents have lost all chips; 0 unless the player has won.</param>
/// <param name="Hand">The winning hand's category; none when everybody else had folded, or the player has not won.</param>
internal sealed record PlayedHand(double Net, double Payout, int Xp, int Busted, string? Hand)
{
    /// <summary>What the player had put in.</summary>
    public double Paid => Payout - Net;
}
