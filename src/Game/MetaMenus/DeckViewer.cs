using System.Numerics;

namespace Faceoff.GameCore.MetaMenus;

/// <summary>
/// Shows the deck that is being edited, and changes it at the player's hand: cards are dragged in from the book, and out again. It keeps
/// nothing itself; the deck is the book's.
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

    /// <summary>Puts the belt under the blur, or above it again.</summary>
    public void Blur(bool value) => cardSlotManager.Object.SetLayerOfAll(value ? Layer.Game : Layer.UI);

    public bool IsInDeckViewer(CardType cardType) => cardSlotManager.AlreadyInSlot(cardType);

    /// <summary>Lays the cards of a deck into the belt. Those that lie there already stay.</summary>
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

    /// <summary>Brings the cards of a deck into the order of the belt.</summary>
    public void SortAsShown(List<ActionCard> deck) => deck.Sort((one, other) => SlotOf(one).CompareTo(SlotOf(other)));

    /// <summary>A card of the book is taken: its icon follows the pointer.</summary>
    public void CardDraggingStart(ActionCardView actionCardView)
    {
        var card = actionCardView.actionCard!;
        // While the book is still opening, there is no belt.
        if (!cardSlotManager.Object.IsActiveInHierarchy || IsInDeckViewer((CardType)card.GetActionCardByteCode())) return;
        iconBeingDragged = Spawn(card, actionCardView.Object.Position);
        iconBeingDragged.SetDepth(cardSlotManager.slotsDepth + 2);
        iconBeingDragged.OnDragStart();
        iconBeingDragged.Appear();
    }

    /// <summary>The card is let go: over the belt it joins the deck, if that has room.</summary>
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

    /// <summary>A card of the deck is let go: beside the belt it leaves the deck.</summary>
    private void OnIconDragEnd(AbstractUIListElement element)
    {
        var icon = (DeckViewerActionCardIcon)element;
        if (!icon.IsDocked || IsInDeckViewerArea(icon.DraggableElement.Aim)) return;
        cardSlotManager.UnDock(icon.DockedSlotIndex);
        book.ToggleInDeck(icon.GetCardType());
    }

    private int SlotOf(ActionCard card) =>
        Array.FindIndex(cardSlotManager.cardSlots, slot => slot.CompareToDocked((CardType)card.GetActionCardByteCode()));

    /// <summary>Returns whether a place is on the belt, which reaches down to the edge of the screen.</summary>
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
