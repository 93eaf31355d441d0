namespace Faceoff.GameCore.GameFlow;

/// <summary>The pile of action cards of an opponent's seat. New cards appear in it at once.</summary>
public sealed class OpponetTableCustomDeck(int localSeatIndex, byte maxCardsBeforeBurning, CardsFan actionCardsFan)
    : TableCustomDeck(localSeatIndex, maxCardsBeforeBurning, actionCardsFan)
{
    /// <summary>No pause between two cards, as they appear without an animation.</summary>
    protected override float TimePerCard => 0f;

    protected override ActionCardView SpawnActionCardToFan(ActionCard card) =>
        dealer.SpawnActionCardToFan(card, actionCardsFan, skipAnimation: true);
}
