namespace Holdem;

/// <summary>
/// The chips in one place, such as a stack or a bet. Chips only change their place by <see cref="MoveTo"/>, so that none can appear or vanish on the way.
/// </summary>
public sealed class ChipHeap(int chips = 0)
{
    public int Chips { get; private set; } = Math.Max(chips, 0);

    /// <exception cref="InvalidOperationException">The heap has fewer chips than the amount. Then no chips are moved.</exception>
    public void MoveTo(ChipHeap other, int amount)
    {
        if (amount < 0 || amount > Chips) throw new InvalidOperationException($"{amount} chips can't be taken from {Chips}");
        Chips -= amount;
        other.Chips += amount;
    }

    public void MoveAllTo(ChipHeap other) => MoveTo(other, Chips);

    /// <summary>Sets the number of chips, at least 0. Only for chips that come to the table, as with a buy-in, or leave it.</summary>
    public void Become(int amount) => Chips = Math.Max(amount, 0);
}
