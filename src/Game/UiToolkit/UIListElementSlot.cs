using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.UiToolkit;

/// <summary>A place in a docking list, for one icon.</summary>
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

    public virtual void SetDepth(int depth) => panel.Depth = depth;

    public virtual int GetDepth() => panel.Depth;

    public virtual void Setup(int index) => slotIndex = index;

    /// <summary>Takes an icon in, unless there is one already.</summary>
    public virtual void DockCardIcon(DeckViewerActionCardIcon icon)
    {
        if (!canDock)
        {
            HxDebug.Log("Cannot Dock Card Here. Already occupied", this);
            return;
        }

        dockedCardIcon = icon;
        icon.Dock(Object, LocalDockingPosition, slotIndex, GetDepth());
    }

    /// <summary>Lets the icon go, which vanishes.</summary>
    public virtual void UnDockIcon()
    {
        if (dockedCardIcon is not { } icon)
        {
            HxDebug.Log("Nothing  to undock", this);
            return;
        }

        dockedCardIcon = null;
        icon.UnDock();
        icon.Disolve();
    }

    public bool CompareToDocked(CardType cardType) => dockedCardIcon?.GetCardType() == cardType;

    public Vector2 GetBoundsSize() => bgSprite.Size;
}
