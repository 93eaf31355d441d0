using System.Numerics;

namespace Faceoff.GameCore.TableView;

/// <content>A card that the player drags out of the fan, and that goes back unless it is used.</content>
public partial class CardsFan
{
    private const float TimeToGoBack = 0.25f;

    /// <summary>The one card that is dragged out of any fan.</summary>
    private static CardViewBase? cardBeingDragged;

    /// <summary>The player may drag cards out.</summary>
    public bool canDrag { get; set; } = true;

    public float scaleDragging { get; set; } = 2f;

    public void DraggingCard(CardViewBase card)
    {
        if (cardBeingDragged == card) return;
        if (cardBeingDragged is not null)
        {
            if (cardBeingDragged.fan != this) return;
            ResetCardBeingDragged();
        }

        cardBeingDragged = card;
        card.StopMoving();
        MyTween.ScaleTo(card, new(scaleDragging), TimeToGoBack);
    }

    public void StoppedDragging()
    {
        if (cardBeingDragged?.fan != this) return;
        cardBeingDragged.draggableCardView.StopDrag(null);
        ResetCardBeingDragged();
    }

    /// <summary>Brings the dragged card back to its place.</summary>
    public void ResetCardBeingDragged()
    {
        if (cardBeingDragged is not { } card || card.fan != this) return;
        card.StopMoving();
        MyTween.ScaleTo(card, new(CardScale), TimeToGoBack);
        MyTween.MoveTo(card, GetCardContractedLocalFanPosition(card), TimeToGoBack, coordinateSystem: MyTween.CoordinateSystem.Local);
        MyTween.RotateTo(card, Quaternion.Identity, TimeToGoBack, coordinateSystem: MyTween.CoordinateSystem.Local);
        RefreshCardDepths();
        cardBeingDragged = null;
    }
}
