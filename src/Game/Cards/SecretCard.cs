namespace Faceoff.GameCore.Cards;

/// <summary>An action card that is laid down hidden and acts when something happens at the table.</summary>
public abstract partial class SecretCard(CardType? kind = null) : ActionCard(kind)
{
    /// <summary>Used up; it only waits to be taken away.</summary>
    public bool isConsumed { get; protected set; }

    /// <summary>Ends the card.</summary>
    /// <param name="isJustBeingDeleted">It goes without having acted.</param>
    public void UsedCard(bool isJustBeingDeleted)
    {
        if (!isJustBeingDeleted) NotificationCenter.Post(NotificationType.TriggeredSecretCard, this);
        isConsumed = true;
        NotificationCenter.Post(NotificationType.UsedActionCard, this);
        GameController.Instance.pokerTable![LocalSeatIndex].deployedSecretCards.Remove(this);
        HxDebug.Assert(onConsume is not null, "[onConsume] This should have been assigned on activation.");
        onConsume();
    }
}
