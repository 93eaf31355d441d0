namespace Faceoff.GameCore.GameFlow;

/// <summary>Makes the pile that belongs to a seat.</summary>
public sealed class TableCustomDeckFactory
{
    public CardsFan actionCardsFan { get; set; } = null!;

    public ITableCustomDeck ProduceTableCustomDeck(int localSeatIndex, byte maxCardsBeforeBurning) => localSeatIndex == 0
        ? new LocalPlayerTableCustomDeck(localSeatIndex, maxCardsBeforeBurning, actionCardsFan)
        : new OpponetTableCustomDeck(localSeatIndex, maxCardsBeforeBurning, actionCardsFan);
}
