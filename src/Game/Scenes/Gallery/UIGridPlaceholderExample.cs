/*
 * Shows two lists between which sayings are dragged: the active ones in a few slots, and the
 * available ones in a list with a place for each index. The constructor without arguments carries
 * no data; Pages makes the three variants through the primary constructor. Build creates both
 * lists with List, links them and sets their limits and sorting, and only then calls Initialise.
 * The callbacks passed to it turn positions into indices, and Write stores an index in an item and
 * its label.
 */
using System.Numerics;
using Faceoff.Engine.Input;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Scenes.Gallery;

/// <summary>Developers' gallery: a list of things that a hero can say, and a list with a few slots, into which the player drags the chosen ones.</summary>
public sealed class UIGridPlaceholderExample(string version, int count, int[] owned, int slots, int capacity, UiArrangement arrangement, bool replaces)
    : Exhibit
{
    private static readonly Vector2 ItemSize = new(300f, 60f);

    private static readonly Template Slot = new("Slot", static root =>
    {
        root.Add<PoolObject>();
        Parts.Sprite(root, "well", default, ItemSize);
        MakeTouchable(root);
    });

    private static readonly Template Saying = new("Saying", static root =>
    {
        root.Add<PoolObject>();
        Parts.Sprite(root, "seat-plate-stack", default, ItemSize);
        Parts.Label(root, "", default, ItemSize - new Vector2(40f, 16f));
        MakeTouchable(root);
        root.Add<UIDragDropItemPlaceholder>();
    });

    public UIGridPlaceholderExample()
        : this("", 0, [], 0, 0, UiArrangement.Vertical, false)
    {
    }

    public override string Name => nameof(UIGridPlaceholderExample) + version;

    /// <summary>
    /// V5 starts with free slots (4 owned, 6 slots, 8 at most), V6 is a horizontal row, and V7
    /// starts full, 4 of 4, to show replacement.
    /// </summary>
    protected override IEnumerable<Exhibit> Pages =>
    [
        new UIGridPlaceholderExample("V5", 20, [0, 5, 7, 15], 6, 8, UiArrangement.Vertical, replaces: false),
        new UIGridPlaceholderExample("V6", 8, [0], 3, 3, UiArrangement.Horizontal, replaces: false),
        new UIGridPlaceholderExample("V7", 20, [0, 1, 2, 3], 4, 4, UiArrangement.Vertical, replaces: true),
    ];

    /// <summary>Sorts by <see cref="UIDragDropItemPlaceholder.index"/>; objects without one come first.</summary>
    public static int UIDragDropItemPlaceholderIndexSortComparer(SceneObject first, SceneObject second) =>
        Nullable.Compare(first.Get<UIDragDropItemPlaceholder>()?.index, second.Get<UIDragDropItemPlaceholder>()?.index);

    protected override void Build(UiRoot root)
    {
        var isRow = arrangement == UiArrangement.Horizontal;
        var active = List(root.Object, "Active", isRow ? new(0f, 290f) : new(-330f, 0f), isRow ? new(960f, 110f) : new(360f, 600f));
        // List makes both grids vertical, so the active one is changed here. It also refers to the
        // other grid for replacement, so both lists must exist by now.
        var available = List(root.Object, "Available", isRow ? new(0f, -70f) : new(330f, 0f), new(360f, isRow ? 500f : 600f));
        (active.grid.Arrangement, active.grid.replaceIfFull, active.grid.replacementGrid) = (arrangement, replaces, available.grid);
        available.grid.leavePlaceholderOnDrag = true;

        active.MaxChildren = capacity;
        active.Sorting(isRow ? UiSorting.Horizontal : UiSorting.Vertical);
        available.MaxChildren = count;
        available.Sorting(UiSorting.Custom);
        available.OnCustomSort(UIDragDropItemPlaceholderIndexSortComparer);
        foreach (var list in (ReadOnlySpan<ScrollViewPlaceholderExtension>)[active, available])
        {
            list.AddOnDragDropItemAddedCallback(item => HxDebug.LogSF("'{0}' added to '{1}'", item.index, list.Object.Parent!.Name));
            list.AddOnDragDropItemRemovedCallback(item => HxDebug.LogSF("'{0}' removed from '{1}'", item.index, list.Object.Parent!.Name));
        }

        // Except keeps the ascending order: V5 owns 0, 5, 7 and 15, which leaves 16 others, with
        // others[4] = 6. The owned indices must be distinct and below count, or the numbers passed
        // below no longer add up.
        int[] others = [.. Enumerable.Range(0, count).Except(owned)];
        active.Initialise(slots, null, 0, null, owned.Length, (i, item) => Write(item, owned[i]));
        // The owned sayings appear here only as places that carry their index, so places and items
        // together match the number of slots: 4 + 16 = 20 in V5.
        available.Initialise(count, null, owned.Length, (i, place) => place.index = owned[i], others.Length, (i, item) => Write(item, others[i]));
    }

    private static ScrollViewPlaceholderExtension List(SceneObject root, string name, Vector2 place, Vector2 size)
    {
        var holder = Parts.At(root, name, place);
        Parts.Sprite(holder, "panel-wood", default, size + new Vector2(60f));
        var view = Parts.List(holder, default, size, depth: 1);
        // The middle of the first item, which lies 20 from the left edge and 10 from the top: a
        // size of (360, 600) gives (170 - 180, -40 + 300) = (-10, 260).
        var corner = new Vector2(ItemSize.X / 2f + 20f, -ItemSize.Y / 2f - 10f) + new Vector2(-size.X, size.Y) / 2f;
        var grid = Parts.At(view.Object, "Items", corner).Add<UIGridPlaceholder>(static grid =>
            (grid.Arrangement, grid.CellWidth, grid.CellHeight, grid.IsSmooth) = (UiArrangement.Vertical, ItemSize.X + 14f, ItemSize.Y + 8f, true));
        holder.Add<UIDragDropContainerPlaceholder>(container => container.reparentGridTarget = grid);
        return view.Object.Add<ScrollViewPlaceholderExtension>(list =>
            (list.grid, list.slotBackgroundPrefab, list.dragDropItemPrefab) = (grid, Slot, Saying));
    }

    private static void MakeTouchable(SceneObject root)
    {
        root.Add<BoxCollider>(static collider => collider.Size = new(ItemSize, 0f));
        root.Add<UiDragScroll>();
    }

    private static void Write(UIDragDropItemPlaceholder item, int index)
    {
        item.index = index;
        // Inactive children are searched too, so the text can be set while the label is hidden; an
        // item without a label would throw.
        item.Object.GetInChildren<UiLabel>(includeInactive: true)!.Text = $"MESSAGE: {index}";
    }
}
