namespace Holdem;

/// <summary>
/// Chips that lie in one place. They get to another one by <see cref="MoveTo"/> alone, so that none appear on the way and none vanish.
/// </summary>
public sealed class ChipHeap(int chips = 0)
{
    public int Chips { get; private set; } = Math.Max(chips, 0);

    /// <exception cref="InvalidOperationException">There aren't so many: nothing has moved.</exception>
    public void MoveTo(ChipHeap other, int amount)
    {
        if (amount < 0 || amount > Chips) throw new InvalidOperationException($"{amount} chips can't be taken from {Chips}");
        Chips -= amount;
        other.Chips += amount;
    }

    public void MoveAllTo(ChipHeap other) => MoveTo(other, Chips);

    /// <summary>Chips come from outside the table, as with a buy-in, or leave it. Never fewer than 0 stay.</summary>
    public void Become(int amount) => Chips = Math.Max(amount, 0);
}
