using System.Numerics;

namespace Faceoff.GameCore.MetaMenus;

/// <summary>
/// Shows the deck while the player edits it by dragging cards from the collection book into a row of slots, and out again. The deck itself is kept by the
/// <see cref="CardsViewerDialog"/>.
/// </summary>
public sealed class DeckViewer(CardsViewerDialog book, DeckViewerActionCardIconManager cardSlotManager)
{
    private const int IconsAtFirst = 11;

    private DeckViewerActionCardIcon? iconBeingDragged;

    public DeckViewerActionCardIconManager CardSlotManager => cardSlotManager;

    public bool DeckIsFull => cardSlotManager.FirstAvailable() < 0;

    private static Pool cardIconsPool => Pool.Get(DeckStrip.Icon, IconsAtFirst);

    public void Show() => cardSlotManager.Show();

    public void Hide(Action? onComplete) => cardSlotManager.Hide(onComplete);

    /// <summary>Blurs the deck with the rest of the game, or shows it clearly again.</summary>
    public void Blur(bool value) => cardSlotManager.Object.SetLayerOfAll(value ? Layer.Game : Layer.UI);

    public bool IsInDeckViewer(CardType cardType) => cardSlotManager.AlreadyInSlot(cardType);

    /// <summary>Fills the slots with the cards of a deck. Cards that are already there keep their slots.</summary>
    public void RestoreDeck(List<ActionCard> deck)
    {
        foreach (var slot in cardSlotManager.cardSlots)
        {
            if (slot.dockedCardIcon is { } icon && !deck.Exists(card => card.GetActionCardByteCode() == icon.actionCard.GetActionCardByteCode())) slot.UnDockIcon();
        }

        foreach (var card in deck)
        {
            if (DeckIsFull) return;
            if (!IsInDeckViewer((CardType)card.GetActionCardByteCode())) cardSlotManager.DockInFirstAvailable(Spawn(card, cardSlotManager.Object.Position));
        }
    }

    /// <summary>Sorts the cards of a deck in the order of their slots on the screen.</summary>
    public void SortAsShown(List<ActionCard> deck) => deck.Sort((one, other) => SlotOf(one).CompareTo(SlotOf(other)));

    /// <summary>Called when the player starts to drag a card from the collection book.</summary>
    public void CardDraggingStart(ActionCardView actionCardView)
    {
        var card = actionCardView.actionCard!;
        // While the collection book is opening, the deck isn't visible yet: ignore the drag.
        if (!cardSlotManager.Object.IsActiveInHierarchy || IsInDeckViewer((CardType)card.GetActionCardByteCode())) return;
        iconBeingDragged = Spawn(card, actionCardView.Object.Position);
        iconBeingDragged.SetDepth(cardSlotManager.slotsDepth + 2);
        iconBeingDragged.OnDragStart();
        iconBeingDragged.Appear();
    }

    /// <summary>Adds the dragged card to the deck if it is dropped over the slots, and one is free.</summary>
    public void CardDraggingStop()
    {
        if (iconBeingDragged is not { } icon) return;
        iconBeingDragged = null;
        icon.OnDragEnd();
        var isOverBelt = IsInDeckViewerArea(icon.Object.Position) || IsInDeckViewerArea(icon.DraggableElement.Aim);
        if (isOverBelt && !DeckIsFull)
        {
            cardSlotManager.DockInFirstAvailable(icon);
            book.ToggleInDeck(icon.GetCardType());
            return;
        }

        icon.Disolve();
        if (isOverBelt) NotificationBanner.Say("deckEditor.full");
    }

    /// <summary>Removes a card from the deck if it is dropped outside the slots.</summary>
    private void OnIconDragEnd(AbstractUIListElement element)
    {
        var icon = (DeckViewerActionCardIcon)element;
        if (!icon.IsDocked || IsInDeckViewerArea(icon.DraggableElement.Aim)) return;
        cardSlotManager.UnDock(icon.DockedSlotIndex);
        book.ToggleInDeck(icon.GetCardType());
    }

    private int SlotOf(ActionCard card) =>
        Array.FindIndex(cardSlotManager.cardSlots, slot => slot.CompareToDocked((CardType)card.GetActionCardByteCode()));

    /// <summary>Returns whether a position is on the deck's row of slots, or below it.</summary>
    private bool IsInDeckViewerArea(Vector3 worldPosition)
    {
        var end = cardSlotManager.GetWorldBottomRightCorner();
        return MathUtils.IsInArea2D(new(worldPosition.X, MathF.Max(worldPosition.Y, end.Y)), cardSlotManager.GetWorldTopLeftCorner(), end);
    }

    private DeckViewerActionCardIcon Spawn(ActionCard card, Vector3 place)
    {
        var icon = (DeckViewerActionCardIcon)cardIconsPool.Spawn(cardSlotManager.Object);
        icon.Object.SetLayerOfAll(cardSlotManager.Object.Layer);
        (icon.Object.Position, icon.Object.LocalRotation, icon.Object.LocalScale) = (place, Quaternion.Identity, Vector3.One);
        icon.SetupIcon(card);
        icon.CanBeDragged = true;
        icon.RegisterOnDragEnd(OnIconDragEnd);
        return icon;
    }
}
