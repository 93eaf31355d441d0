using System.Numerics;

namespace Faceoff.GameCore.TableView;

/// <content>Dragging a card out of the fan. The card goes back unless it is played.</content>
public partial class CardsFan
{
    private const float TimeToGoBack = 0.25f;

    /// <summary>The card that is being dragged; there is only one for all fans.</summary>
    private static CardViewBase? cardBeingDragged
    {
        get => field is { IsOfThisRun: true } ? field : null;
        set;
    }

    /// <summary>Whether the player may drag cards out of this fan.</summary>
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
