using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.UiToolkit;

/// <summary>
/// A grid that the player fills by dragging items. It can limit the number of items, keep the place of an item that was dragged out, and make space
/// for an item that is dragged over it. The grid's sorting decides where an item goes, not the cell on which it is dropped.
/// </summary>
public sealed class UIGridPlaceholder : UIGridExtended
{
    private UIDragDropItemPlaceholder? room;
    private int roomIndex = -1;
    private bool isRoomKept;
    private Action<UIDragDropItemPlaceholder>? onAdd;
    private Action<UIDragDropItemPlaceholder>? onRemove;

    /// <summary>Whether an item that is dragged out leaves its place free until it comes back.</summary>
    public bool leavePlaceholderOnDrag { get; set; }

    /// <summary>The most items and empty places in the grid; 0 for no limit.</summary>
    public int maxChildren { get; set; }

    /// <summary>Whether an item can be dropped on a full grid. It then replaces the item below it, which goes to <see cref="replacementGrid"/>.</summary>
    public bool replaceIfFull { get; set; }

    public UIGridPlaceholder? replacementGrid { get; set; }

    /// <summary>
    /// Whether there is space for a dragged item. With <see cref="leavePlaceholderOnDrag"/>, the limit is one higher, as the item's old place counts, too.
    /// </summary>
    public bool IsEnoughSpaceForNewChild() => maxChildren < 1 || CountWithoutRoom() < maxChildren + (leavePlaceholderOnDrag ? 1 : 0);

    /// <summary>Adds an item that the player has dropped, or returns it to the grid from which it came.</summary>
    /// <param name="dragDropItem">The item.</param>
    /// <param name="surface">The object on which the item was dropped.</param>
    public void AddChildPlaceholder(UIDragDropItemPlaceholder dragDropItem, SceneObject? surface)
    {
        if (!IsEnoughSpaceForNewChild() && replaceIfFull) Displace(surface);
        // If this grid is full, the item goes back to the grid that it came from, which always takes it.
        var target = IsEnoughSpaceForNewChild() ? this : dragDropItem.CurrentGrid ?? this;
        target.Take(dragDropItem);
    }

    /// <summary>Waits for a frame, and then lets the grid place its items again.</summary>
    public void triggerRepositionNextFrame(Action? callback) => MyTween.WaitForAFrame(this, () =>
    {
        IsPending = true;
        Enabled = true;
        callback?.Invoke();
    });

    public void OnDragDropItemAdded(UIDragDropItemPlaceholder dragDropItem) => onAdd?.Invoke(dragDropItem);

    public void OnDragDropItemRemoved(UIDragDropItemPlaceholder dragDropItem) => onRemove?.Invoke(dragDropItem);

    /// <summary>Adds a callback for each item that the player puts into the grid.</summary>
    public void AddOnDragDropItemAddedCallback(Action<UIDragDropItemPlaceholder> callback) => onAdd += callback;

    /// <summary>Adds a callback for each item that the player takes out of the grid.</summary>
    public void AddOnDragDropItemRemovedCallback(Action<UIDragDropItemPlaceholder> callback) => onRemove += callback;

    public void ClearOnDragDropItemAddedCallbacks() => onAdd = null;

    public void ClearOnDragDropItemRemovedCallbacks() => onRemove = null;

    /// <summary>Moves the items apart, to make space for an item that is dragged over the grid.</summary>
    public void MakeRoom(UIDragDropItemPlaceholder dragged)
    {
        if (room is null && !IsEnoughSpaceForNewChild()) return;
        if (room is null)
        {
            room = PlaceOf(dragged.index);
            isRoomKept = room is not null;
            room ??= UIDragDropItemPlaceholder.createPlaceholder(Object, dragged.index, this, collider: null);
        }

        UiSpring.Stop(room.Object);
        room.Object.Position = dragged.Object.Position with { Z = Object.Position.Z };
        var index = GetChildList().IndexOf(room.Object);
        if (index == roomIndex) return;
        roomIndex = index;
        IsPending = true;
    }

    /// <summary>Removes the gap that <see cref="MakeRoom"/> has made for a dragged item.</summary>
    public void CloseRoom()
    {
        if (room is null) return;
        if (!isRoomKept) room.Object.Require<PoolObject>().Despawn();
        (room, roomIndex) = (null, -1);
        IsPending = true;
    }

    private int CountWithoutRoom()
    {
        var count = GetChildList().Count;
        return room is null || isRoomKept ? count : count - 1;
    }

    private void Take(UIDragDropItemPlaceholder item)
    {
        AddChild(item.Object);
        item.CurrentGrid = this;
        if (!leavePlaceholderOnDrag || PlaceOf(item.index) is not { Object: var place }) return;
        item.Object.SiblingIndex = place.SiblingIndex;
        place.Require<PoolObject>().Despawn();
    }

    private UIDragDropItemPlaceholder? PlaceOf(int index)
    {
        foreach (var child in GetChildList())
        {
            if (child.Get<UIDragDropItemPlaceholder>() is { IsPlaceHolder: true } place && place.index == index) return place;
        }

        return null;
    }

    /// <summary>Makes room for a dropped item: the item in its place moves to <see cref="replacementGrid"/>.</summary>
    private void Displace(SceneObject? surface)
    {
        HxDebug.Assert(replacementGrid is not null, "if 'replaceIfFull' is true, 'replacementGrid' must be set");
        if (surface?.GetInParents<UIDragDropItemPlaceholder>() is not { IsPlaceHolder: false } occupant)
        {
            HxDebug.LogWarning("Could not fid a 'UIDragDropItemPlaceholder' to replace!!", this);
            return;
        }

        occupant.StartDragging();
        occupant.StopDragging(replacementGrid.Object);
    }
}
