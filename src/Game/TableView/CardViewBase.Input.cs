namespace Faceoff.GameCore.TableView;

/// <content>What the pointer does with the card. Which cards can be dragged is up to those that derive from this.</content>
public abstract partial class CardViewBase
{
    public DraggableCardView draggableCardView => field ??= new(this, CommonSounds.CARD_DRAG);

    public virtual bool CanBeDragged
    {
        get => draggableCardView.canBeDragged;
        set => draggableCardView.canBeDragged = value;
    }

    public bool isDragging { get; set; }

    /// <summary>The player holds the card closer to look at it.</summary>
    public bool GetIsZooming { get; protected set; }

    public virtual void OnDragStart()
    {
        if (!CanBeDragged) return;
        isDragging = true;
        ToggleZoom(false);
        fan?.DraggingCard(this);
        draggableCardView.StartDrag();
    }

    public virtual void OnDragEnd()
    {
        if (!isDragging) return;
        isDragging = false;
        draggableCardView.StopDrag(null);
    }

    public virtual void OnPress(bool pressed)
    {
        if (!pressed)
        {
            fan?.StoppedDragging();
            isDragging = false;
            glowHandler.LerpGlow(0f);
        }

        ToggleZoom(pressed);
    }

    /// <summary>Holds the card closer, or puts it back.</summary>
    public virtual void ToggleZoom(bool active)
    {
    }
}
