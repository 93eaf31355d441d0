using System.Numerics;
using Faceoff.Engine.Input;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.UiToolkit;

/// <summary>
/// An item that the player can drag between grids, such as a hero's saying. It can also be the empty place of such an item, which is invisible, but
/// lets the player scroll the list.
/// </summary>
public sealed class UIDragDropItemPlaceholder : UiDragDropItem
{
    private const int PoolSize = 9;
    private const float WayHome = 15f;

    private static readonly Template PlaceholderPrefab = new("placeholderPrefab", static root =>
    {
        root.Add<PoolObject>();
        root.Add<BoxCollider>();
        root.Add<UiDragScroll>();
        root.Add<UIDragDropItemPlaceholder>(static item => (item.IsPlaceHolder, item.IsInteractable) = (true, false));
    });

    private Vector3 placeInGrid;
    private UIGridPlaceholder? previousGrid;
    private UIGridPlaceholder? currentGrid;

    /// <summary>The grid over which the item is held. The items there have moved apart for it.</summary>
    private UIGridPlaceholder? visitedGrid;

    /// <summary>The item's number, which the owner of the list has given to it. An empty place has the number of the item for which it is kept.</summary>
    public int index { get; set; } = -1;

    public bool IsPlaceHolder { get; set; }

    /// <summary>The grid that the item belongs to, also while it is dragged.</summary>
    public UIGridPlaceholder? CurrentGrid
    {
        get => currentGrid;
        set => (previousGrid, currentGrid) = (currentGrid, value);
    }

    /// <summary>Whether the item has come to another grid with its last drop.</summary>
    public bool ChangedGrid => currentGrid != previousGrid;

    /// <summary>Makes an empty place in a grid.</summary>
    /// <param name="parent">The grid's object.</param>
    /// <param name="index">The number of the item that the place is for.</param>
    /// <param name="grid">The grid of the empty place.</param>
    /// <param name="collider">The collider whose position and size are copied to the empty place; null for none.</param>
    public static UIDragDropItemPlaceholder createPlaceholder(SceneObject parent, int index, UIGridPlaceholder grid, BoxCollider? collider)
    {
        var place = Pool.Get(PlaceholderPrefab, PoolSize).Spawn(parent).Object;
        place.Layer = parent.Layer;
        if (collider is not null) (place.Require<BoxCollider>().Center, place.Require<BoxCollider>().Size) = (collider.Center, collider.Size);
        var item = place.Require<UIDragDropItemPlaceholder>();
        (item.index, item.currentGrid) = (index, grid);
        return item;
    }

    protected override void OnDragDropStart()
    {
        var siblingIndex = Object.SiblingIndex;
        placeInGrid = UiSpring.PlaceOf(Object);
        base.OnDragDropStart();
        if (currentGrid is null) return;
        if (currentGrid.leavePlaceholderOnDrag)
        {
            var place = createPlaceholder(currentGrid.Object, index, currentGrid, Object.Get<BoxCollider>()).Object;
            (place.SiblingIndex, place.LocalPosition) = (siblingIndex, placeInGrid);
        }

        currentGrid.OnDragDropItemRemoved(this);
    }

    protected override void OnDragDropOver(SceneObject? surface)
    {
        base.OnDragDropOver(surface);
        if (currentGrid is null) return;
        var below = GridOf(surface);
        if (below != visitedGrid) visitedGrid?.CloseRoom();
        visitedGrid = below;
        visitedGrid?.MakeRoom(this);
    }

    protected override void FindPlace(SceneObject? surface)
    {
        visitedGrid?.CloseRoom();
        visitedGrid = null;
        var target = GridOf(surface);
        if ((target ?? currentGrid) is not { } grid)
        {
            base.FindPlace(surface);
            return;
        }

        grid.AddChildPlaceholder(this, surface);
        // A returned item goes to its old place, where another may be now. If the grid sorts by position, the offset puts the returned item before the other.
        if (currentGrid != target) UiSpring.Begin(Object, placeInGrid + new Vector3(-1f, 1f, 0f), WayHome);
    }

    protected override void OnDragDropEnd()
    {
        if (!ClonesOnDrag) currentGrid?.OnDragDropItemAdded(this);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        visitedGrid?.CloseRoom();
        visitedGrid = null;
    }

    /// <summary>Returns the grid that takes an item dropped on this object; null if none does.</summary>
    private static UIGridPlaceholder? GridOf(SceneObject? surface) =>
        surface?.GetInParents<UIDragDropContainerPlaceholder>()?.reparentGridTarget is { } grid && (grid.IsEnoughSpaceForNewChild() || grid.replaceIfFull)
            ? grid
            : null;
}
