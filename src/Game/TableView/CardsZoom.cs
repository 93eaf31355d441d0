namespace Faceoff.GameCore.TableView;

/// <summary>Enlarges the local player's action card under the pointer.</summary>
public sealed class CardsZoom : HxInstanceMB<CardsZoom>
{
    private ActionCardView? currentCard;

    /// <summary>Whether the card under the pointer may be enlarged.</summary>
    public bool canShowCards { get; set; } = true;

    protected override void OnUpdate()
    {
        // While the player presses or drags a card, this card stays enlarged, wherever the pointer is.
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
        // Don't remember a card that is neither enlarged nor pressed, so that the next frame tries again to enlarge it.
        currentCard = card is { GetIsZooming: true } || card?.Object == World.Router.Pressed ? card : null;
    }
}
