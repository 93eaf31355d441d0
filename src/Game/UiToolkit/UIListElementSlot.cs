/*
 * Holds at most one card icon per slot and starts the icon's docking or vanishing. The slot's
 * index and depth must be set before an icon is docked, because both are handed to the icon at
 * that moment.
 */
using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.UiToolkit;

/// <summary>A slot of a docking list, which can hold one icon.</summary>
public class UIListElementSlot : Component, IChangeLayer, IDepth
{
    private static readonly Vector3 LocalDockingPosition = new(18f, 0f, 0f);

    public UiSprite bgSprite { get; set; } = null!;

    public int slotIndex { get; private set; }

    public DeckViewerActionCardIcon? dockedCardIcon { get; private set; }

    public bool canDock => dockedCardIcon is null;

    private UiPanel panel => field ??= Object.Require<UiPanel>();

    public virtual void ChangeLayer(Layer layer)
    {
        Object.SetLayerOfAll(layer);
        dockedCardIcon?.ChangeLayer(layer);
    }

    /// <summary>
    /// Doesn't reach a docked icon, which was given the slot's depth when its docking began.
    /// </summary>
    public virtual void SetDepth(int depth) => panel.Depth = depth;

    public virtual int GetDepth() => panel.Depth;

    public virtual void Setup(int index) => slotIndex = index;

    /// <summary>Puts an icon into the slot, unless the slot already holds one.</summary>
    public virtual void DockCardIcon(DeckViewerActionCardIcon icon)
    {
        if (!canDock)
        {
            HxDebug.Log("Cannot Dock Card Here. Already occupied", this);
            return;
        }

        // Taken before the docking starts, so a second icon is refused even while the first is
        // still moving.
        dockedCardIcon = icon;
        icon.Dock(Object, LocalDockingPosition, slotIndex, GetDepth());
    }

    /// <summary>Removes the icon from the slot and lets it vanish.</summary>
    public virtual void UnDockIcon()
    {
        if (dockedCardIcon is not { } icon)
        {
            HxDebug.Log("Nothing  to undock", this);
            return;
        }

        // Frees the slot at once; the icon may still be vanishing when the next one docks.
        dockedCardIcon = null;
        icon.UnDock();
        icon.Disolve();
    }

    /// <summary>
    /// False for an empty slot, as null equals no card type.
    /// </summary>
    public bool CompareToDocked(CardType cardType) => dockedCardIcon?.GetCardType() == cardType;

    public Vector2 GetBoundsSize() => bgSprite.Size;
}
