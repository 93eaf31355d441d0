namespace Faceoff.GameCore.Cards;

/// <summary>Gives its owner a second roll of the dice.</summary>
public abstract class LuckyCharms : SecretCard
{
    /// <param name="diceCardView">The card whose dice failed.</param>
    /// <param name="onComplete">Rolls them again.</param>
    public abstract void Consume(ActionCardView diceCardView, Action onComplete);
}
