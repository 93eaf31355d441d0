namespace Faceoff.GameCore.TableView;

/// <summary>Holds the local player's action cards closer while the mouse is over them.</summary>
public sealed class CardsZoom : HxInstanceMB<CardsZoom>
{
    /// <summary>The cards are meant up to this part of the screen's height.</summary>
    private const float Y_TOP_LIMIT = 0.17f;

    private ActionCardView? currentCard;

    /// <summary>Nothing else is to be looked at or chosen.</summary>
    public bool canShowCards { get; set; } = true;

    protected override void OnUpdate()
    {
        // Whoever has taken hold of a card means that one, wherever the pointer is.
        if (currentCard is { isDragging: true } || (currentCard is not null && currentCard.Object == World.Router.Pressed) || GameController.Instance is not { pokerTable: not null } game) return;
        var pointer = World.Machine.Pointer.Position;
        var card = canShowCards && pointer.Y <= Y_TOP_LIMIT * World.Machine.Screen.Height ? game.actionCardsMenu.CardAt(pointer.X) : null;
        if (card == currentCard) return;
        currentCard?.ToggleZoom(false);
        currentCard = card;
        card?.StopBobbingAnimation();
        card?.ToggleZoom(true);
    }
}
