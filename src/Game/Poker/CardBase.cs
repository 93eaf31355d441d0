namespace Holdem;

/// <summary>What playing cards and action cards have in common: an owner, two sides and a view on the table.</summary>
public abstract class CardBase
{
    /// <summary>Whether the card just came from a pack, as the player's first of its kind.</summary>
    public bool isNewFromPack;

    /// <summary>The view that shows the card now; null for none.</summary>
    public CardViewBase? view;

    private bool _isFaceUp;

    /// <summary>The seat that holds the card; -1 for community cards, and for cards in a deck.</summary>
    public virtual int LocalSeatIndex { get; set; } = -1;

    public bool IsFaceUp
    {
        get => GameConstants.FACE_UP_CARDS && (FTUEManager.IsInTutorial ? LocalSeatIndex >= 0 : DeveloperTools.MayCheat) || _isFaceUp;
        set
        {
            if (_isFaceUp == value) return;
            _isFaceUp = value;
            NotificationCenter.Post(NotificationType.UpdateCards);
        }
    }

    public bool IsHighlighted { get; set; }

    /// <summary>Returns the sprite of the side that is up.</summary>
    public abstract string GetSpriteName();

    /// <summary>Called when the view no longer shows this card.</summary>
    public virtual void OnViewDetached()
    {
    }
}
