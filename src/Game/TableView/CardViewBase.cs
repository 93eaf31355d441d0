namespace Faceoff.GameCore.TableView;

/// <summary>Shows one card of the game, playing card or action card, on the screen.</summary>
public abstract partial class CardViewBase : Component
{
    /// <summary>A player lifts the corner to look under it.</summary>
    public bool isBeingPeeked;

    /// <summary>How many cards are on the move.</summary>
    public static int NumMovingCards { get; protected set; }

    public static bool AreCardsMoving => NumMovingCards > 0;

    /// <summary>The card that is shown.</summary>
    public CardBase? cardBase { get; private set; }

    /// <summary>Shows another card.</summary>
    public void SetCard(CardBase card)
    {
        cardBase?.OnDisable();
        cardBase = card;
        card.view = this;
    }

    public virtual void TurnCardOver(float time, bool withScaleAnimation, float delay, Action? onComplete) => onComplete?.Invoke();

    public virtual void PeekingResetWithTurnCard(bool withAnimation, Action? onComplete, bool turnCardOver, bool withScaleAnimation) =>
        onComplete?.Invoke();

    /// <summary>Takes the view off the table.</summary>
    public virtual void DeleteCard(bool withAnimation, Action? onComplete, bool playSound, bool ShowToPlayer, bool ShowToPlayerForce)
    {
        if (cardBase is not null) cardBase.view = null;
        Object.Destroy();
        onComplete?.Invoke();
    }
}
