namespace Faceoff.GameCore.UiToolkit;

/// <summary>Drags a card of the deck, unless the player is just looking at one of them.</summary>
public sealed class DraggableUIListActionCardIcon : DraggableUIListElement
{
    public override bool canBeDragged
    {
        get => base.canBeDragged && !ZoomableActionCardInDeck.zoomingCard;
        set => base.canBeDragged = value;
    }
}
