namespace Faceoff.GameCore.UiToolkit;

/// <summary>Drags a card of the deck, unless one of them is just shown enlarged.</summary>
public sealed class DraggableUIListActionCardIcon : DraggableUIListElement
{
    public override bool canBeDragged
    {
        get => base.canBeDragged && !ZoomableActionCardInDeck.zoomingCard;
        set => base.canBeDragged = value;
    }
}
