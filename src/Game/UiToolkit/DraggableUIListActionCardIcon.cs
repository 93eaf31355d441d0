namespace Faceoff.GameCore.UiToolkit;

/// <summary>Drags a card of the deck. This isn't possible while one of the cards is shown enlarged.</summary>
public sealed class DraggableUIListActionCardIcon : DraggableUIListElement
{
    public override bool canBeDragged
    {
        get => base.canBeDragged && !ZoomableActionCardInDeck.zoomingCard;
        set => base.canBeDragged = value;
    }
}
