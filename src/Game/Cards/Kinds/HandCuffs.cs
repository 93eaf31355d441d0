namespace Faceoff.GameCore.Cards;

/// <summary>Stops the next action card that another player starts.</summary>
public abstract class HandCuffs : SecretCard
{
    /// <param name="deniedCard">The card that is stopped, and taken away.</param>
    /// <param name="onComplete">Called when it is gone.</param>
    public abstract void Consume(ActionCard deniedCard, Action onComplete);
}
