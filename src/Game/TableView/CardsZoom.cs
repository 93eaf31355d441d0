namespace Faceoff.GameCore.TableView;

/// <summary>Holds the local player's action cards closer while the mouse is over them.</summary>
public sealed class CardsZoom : HxInstanceMB<CardsZoom>
{
    private ActionCardView? currentCard;

    /// <summary>Nothing else is to be looked at or chosen.</summary>
    public bool canShowCards { get; set; } = true;

    protected override void OnUpdate()
    {
        // Whoever has taken hold of a card means that one, wherever the pointer is.
        if (currentCard is { isDragging: true } || (currentCard is not null && currentCard.Object == World.Router.Pressed) || GameController.Instance is not { pokerTable: not null } game) return;
        var card = canShowCards ? game.actionCardsMenu.CardUnder(World.Machine.Pointer.Position) : null;
        if (card == currentCard)
        {
            card?.FollowPointer();
            return;
        }

        currentCard?.ToggleZoom(false);
        card?.StopBobbingAnimation();
        card?.ToggleZoom(true);
        // One that is still on its way comes closer as soon as it lies there.
        currentCard = card is { GetIsZooming: true } || card?.Object == World.Router.Pressed ? card : null;
    }
}
