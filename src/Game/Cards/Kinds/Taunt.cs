namespace Faceoff.GameCore.Cards;

/// <summary>Another player who calls the owner's bet has to raise instead.</summary>
public abstract class Taunt(CardType? kind = null) : SecretCard(kind)
{
    /// <param name="onComplete">Raises in place of the call.</param>
    /// <param name="targetPlayerIndex">The seat that calls.</param>
    /// <param name="onDenied">Goes on with the call, because the player is protected.</param>
    public abstract void Consume(Action onComplete, int targetPlayerIndex, Action onDenied);
}
