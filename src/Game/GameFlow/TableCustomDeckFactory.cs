/*
 * Seat 0 gets the pile with the rising deck, and other seats get the one without animation.
 */
namespace Faceoff.GameCore.GameFlow;

/// <summary>Creates a seat's pile of action cards.</summary>
public sealed class TableCustomDeckFactory
{
    /// <summary>
    /// Must be set before a pile is produced, as the pile's constructor writes to it.
    /// </summary>
    public CardsFan actionCardsFan { get; set; } = null!;

    public ITableCustomDeck ProduceTableCustomDeck(int localSeatIndex, byte maxCardsBeforeBurning) => localSeatIndex == 0
        ? new LocalPlayerTableCustomDeck(localSeatIndex, maxCardsBeforeBurning, actionCardsFan)
        : new OpponetTableCustomDeck(localSeatIndex, maxCardsBeforeBurning, actionCardsFan);
}
