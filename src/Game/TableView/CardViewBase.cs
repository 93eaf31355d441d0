#pragma warning disable IDE0060 // Signatures first; the looks that need the parameters follow.
namespace Faceoff.GameCore.TableView;

/// <summary>Shows one card of the game, playing card or action card, on the screen.</summary>
public abstract partial class CardViewBase : Component
{
    /// <summary>A player lifts the corner to look under it.</summary>
    public bool isBeingPeeked;

    /// <summary>The place in a fan that has fixed places; -1 for the next one.</summary>
    public int predefinedFanIndex = -1;

    /// <summary>How many cards are on the move.</summary>
    public static int NumMovingCards { get; protected set; }

    public static bool AreCardsMoving => NumMovingCards > 0;

    /// <summary>The card that is shown.</summary>
    public CardBase? cardBase { get; private set; }

    /// <summary>The fan that the card lies in; none while it is on its own.</summary>
    public CardsFan? fan { get; internal set; }

    /// <summary>Out of play, and shown so.</summary>
    public bool IsDimmed { get; private set; }

    /// <summary>The player may pick the card.</summary>
    public bool GetCanBeClicked { get; private set; }

    /// <summary>Shows another card.</summary>
    public void SetCard(CardBase card)
    {
        cardBase?.OnDisable();
        cardBase = card;
        card.view = this;
    }

    public void SetDimmed(bool value) => IsDimmed = value;

    public virtual void SetHighlighted(bool value, bool excludeDestroyed, bool excludeDimmed) => cardBase!.IsHighlighted = value;

    public void SetCanBeClicked(bool value, bool excludeDestroyed, bool excludeDimmed) => GetCanBeClicked = value;

    /// <summary>Shows the card's other side.</summary>
    public virtual void TurnCardOver(float time, bool withScaleAnimation, float delay, Action? onComplete)
    {
        cardBase!.IsFaceUp = !cardBase.IsFaceUp;
        onComplete?.Invoke();
    }

    /// <summary>Lets the player lift a corner and look under the card.</summary>
    public void StartPeeking(Action? onComplete)
    {
        isBeingPeeked = true;
        onComplete?.Invoke();
    }

    /// <summary>Ends the player's look under the card.</summary>
    public virtual void PeekingResetWithTurnCard(bool withAnimation, Action? onComplete, bool turnCardOver, bool withScaleAnimation)
    {
        isBeingPeeked = false;
        if (turnCardOver) TurnCardOver(0.5f, withScaleAnimation, 0f, onComplete);
        else onComplete?.Invoke();
    }

    public void Wiggle(float timeToAnimate, Action? onComnplete) => onComnplete?.Invoke();

    /// <summary>Takes the view off the table.</summary>
    public virtual void DeleteCard(bool withAnimation, Action? onComplete, bool playSound, bool ShowToPlayer, bool ShowToPlayerForce)
    {
        fan?.RemoveCard(this, Object.Parent);
        if (cardBase is { } card && card.view == this) card.view = null;
        cardBase = null;
        IsDimmed = isBeingPeeked = false;
        predefinedFanIndex = -1;
        if (Object.Get<PoolObject>() is { } pooled) pooled.Despawn();
        else Object.Destroy();
        onComplete?.Invoke();
    }
}
