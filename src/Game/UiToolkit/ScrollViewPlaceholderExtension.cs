using System.Numerics;
using Faceoff.Engine.Input;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.UiToolkit;

/// <summary>
/// A list whose items the player arranges by dragging them. It takes the items from pools when a menu opens, places them over a row of slots, and
/// returns them when the menu closes.
/// </summary>
public sealed class ScrollViewPlaceholderExtension : Component
{
    private const int PoolSize = 50;

    /// <summary>The grid for the list's items and empty places.</summary>
    public UIGridPlaceholder grid { get; set; } = null!;

    /// <summary>The grid for the slots behind the items; if null, it is made when first needed.</summary>
    public UIGridExtended? slotBackgroundBackgroundGrid { get; set; }

    public Template? slotBackgroundPrefab { get; set; }

    /// <summary>The template for the items. It must contain a <see cref="UIDragDropItemPlaceholder"/>.</summary>
    public Template? dragDropItemPrefab { get; set; }

    /// <summary>Whether this component destroys itself once the list has its items.</summary>
    public bool destroyAfterInitialise { get; set; }

    public int MaxChildren
    {
        get => grid.maxChildren;
        set => grid.maxChildren = value;
    }

    public List<SceneObject> GetChildList => grid.GetChildList();

    public List<SceneObject>? GetBackgroundChildList => slotBackgroundBackgroundGrid?.GetChildList();

    /// <summary>Fills the list with items and empty places, on a background of slots. The callbacks get each object and its number, from 0.</summary>
    public void Initialise(
        int numSlotBackgrounds, Action<int, SceneObject>? onCreateSlotBackground, int numPlaceholders,
        Action<int, UIDragDropItemPlaceholder>? onCreatePlaceholder, int numDragDropItems, Action<int, UIDragDropItemPlaceholder>? onCreateDragDropItem)
    {
        HxDebug.Assert(MaxChildren < 1 || numSlotBackgrounds <= MaxChildren, "numSlotBackgrounds <= MaxChildren");
        HxDebug.Assert(MaxChildren < 1 || numPlaceholders + numDragDropItems <= MaxChildren, "numPlaceholders + numDragDropItems <= MaxChildren");
        BoxCollider? collider = null;
        var slots = LayBackgroundGrid();
        for (var i = 0; i < numSlotBackgrounds; i++)
        {
            var slot = Spawn(slotBackgroundPrefab, slots);
            collider ??= slot.Get<BoxCollider>();
            onCreateSlotBackground?.Invoke(i, slot);
        }

        for (var i = 0; i < numDragDropItems; i++)
        {
            var item = Spawn(dragDropItemPrefab, grid).GetInChildren<UIDragDropItemPlaceholder>()!;
            collider = item.Object.Get<BoxCollider>() ?? collider;
            item.CurrentGrid = grid;
            onCreateDragDropItem?.Invoke(i, item);
        }

        for (var i = 0; i < numPlaceholders; i++)
        {
            onCreatePlaceholder?.Invoke(i, UIDragDropItemPlaceholder.createPlaceholder(grid.Object, -1, grid, collider));
        }

        slots.ResetPositionForce(slots.GetChildList());
        grid.ResetPositionForce(GetChildList);
        var scrollView = Object.Get<UiScrollView>();
        grid.triggerRepositionNextFrame(() => scrollView?.ResetPosition());
        if (destroyAfterInitialise) Destroy();
    }

    /// <summary>Empties this list of draggable items, and removes its listeners.</summary>
    public void Reset()
    {
        grid.ClearOnDragDropItemAddedCallbacks();
        grid.ClearOnDragDropItemRemovedCallbacks();
        // Return a dragged item to the list first, as the code below removes only the items in the list.
        if (World.Router.Pressed?.Get<UIDragDropItemPlaceholder>() is { } held && held.CurrentGrid == grid) held.StopDragging(surface: null);
        var pieces = new List<PoolObject>();
        // Include inactive items, as the menu may already be hidden.
        Object.CollectAll(pieces, below: true, includeInactive: true);
        foreach (var piece in pieces) piece.Despawn();
    }

    public void Sorting(UiSorting sorting) => grid.Sorting = sorting;

    public void OnCustomSort(Comparison<SceneObject> onCustomSort) => grid.CustomSort = onCustomSort;

    public void AddOnDragDropItemAddedCallback(Action<UIDragDropItemPlaceholder> callback) => grid.AddOnDragDropItemAddedCallback(callback);

    public void AddOnDragDropItemRemovedCallback(Action<UIDragDropItemPlaceholder> callback) => grid.AddOnDragDropItemRemovedCallback(callback);

    /// <summary>Returns the <see cref="UIDragDropItemPlaceholder.index"/> of each item and empty place, in the order of the list.</summary>
    public List<int> CalculatIndexes() => GetChildList.ConvertAll(static child => child.GetInChildren<UIDragDropItemPlaceholder>()!.index);

    private static SceneObject Spawn(Template? prefab, UiGrid grid)
    {
        HxDebug.Assert(prefab is not null, "a list needs what its pieces are made from");
        var piece = Pool.Get(prefab, PoolSize).Spawn(grid.Object).Object;
        piece.LocalScale = Vector3.One;
        piece.SetLayerOfAll(grid.Object.Layer);
        return piece;
    }

    private UIGridExtended LayBackgroundGrid()
    {
        var slots = slotBackgroundBackgroundGrid ??= new SceneObject("Slots", Object).Add<UIGridExtended>();
        (slots.Arrangement, slots.Pivot, slots.GrowsUp, slots.MaxPerLine) = (grid.Arrangement, grid.Pivot, grid.GrowsUp, grid.MaxPerLine);
        (slots.CellWidth, slots.CellHeight, slots.HidesInactive) = (grid.CellWidth, grid.CellHeight, false);
        (slots.Object.Position, slots.Object.Rotation, slots.Object.LocalScale) = (grid.Object.Position, grid.Object.Rotation, grid.Object.LocalScale);
        return slots;
    }
}
