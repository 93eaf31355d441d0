namespace Faceoff.GameCore.Cards;

/// <summary>Another player who folds and owes chips has to call instead.</summary>
public abstract class BearTrap(CardType? kind = null) : SecretCard(kind)
{
    /// <param name="foldedPlayerIndex">The seat that wants to fold.</param>
    /// <param name="onComplete">Told whether the fold goes on.</param>
    public abstract void Consume(int foldedPlayerIndex, Action<bool> onComplete);
}
