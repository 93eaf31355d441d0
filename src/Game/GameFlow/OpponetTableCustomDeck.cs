namespace Faceoff.GameCore.GameFlow;

/// <summary>The pile of every seat but the local player's: its cards are simply there.</summary>
public sealed class OpponetTableCustomDeck(int localSeatIndex, byte maxCardsBeforeBurning, CardsFan actionCardsFan)
    : TableCustomDeck(localSeatIndex, maxCardsBeforeBurning, actionCardsFan)
{
    /// <summary>Nobody watches them come: the board is laid while the local player's cards do.</summary>
    protected override float TimePerCard => 0f;

    protected override ActionCardView SpawnActionCardToFan(ActionCard card) =>
        dealer.SpawnActionCardToFan(card, actionCardsFan, skipAnimation: true);
}
