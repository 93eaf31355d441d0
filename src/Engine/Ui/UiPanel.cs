using System.Numerics;
using Faceoff.Engine.Drawing;

namespace Faceoff.Engine.Ui;

/// <summary>
/// Draws the widgets of its own object and of all child objects, except those in another panel. Panels are drawn by sorting order, then by depth, and the
/// widgets of a panel by their own depth. A panel can fade its widgets and cut them off at its edges. The widgets of a disabled panel are invisible.
/// </summary>
public sealed partial class UiPanel : UiRect
{
    private readonly List<UiWidget> widgets = [];
    private bool isSorted = true;
    private int depth;
    private int sortingOrder;

    public int Depth
    {
        get => depth;
        set
        {
            depth = value;
            if (IsRunning) World.Stage.MarkUnsorted();
        }
    }

    /// <summary>Panels with a higher number are drawn above others; the depth only decides between equal numbers.</summary>
    public int SortingOrder
    {
        get => sortingOrder;
        set
        {
            sortingOrder = value;
            if (IsRunning) World.Stage.MarkUnsorted();
        }
    }

    /// <summary>The nearest panel above this one; null if there is none.</summary>
    public UiPanel? Above { get; private set; }

    /// <summary>Whether this panel and all above it are switched on.</summary>
    public bool IsShown => IsRunning && (Above?.IsShown ?? true);

    /// <summary>The widgets in drawing order.</summary>
    public IReadOnlyList<UiWidget> Widgets
    {
        get
        {
            if (!isSorted) SortWidgets();
            return widgets;
        }
    }

    /// <summary>Moves the content of the panel, while the visible area stays where it is.</summary>
    public void MoveContent(Vector3 delta)
    {
        Object.LocalPosition += delta;
        ClipOffset -= new Vector2(delta.X / Object.LocalScale.X, delta.Y / Object.LocalScale.Y);
    }

    internal int CompareOrder(UiPanel other)
    {
        var order = sortingOrder.CompareTo(other.sortingOrder);
        if (order == 0) order = depth.CompareTo(other.depth);
        return order != 0 ? order : Object.Serial.CompareTo(other.Object.Serial);
    }

    internal void Add(UiWidget widget)
    {
        widgets.Add(widget);
        isSorted = false;
    }

    internal void Remove(UiWidget widget) => widgets.Remove(widget);

    /// <summary>Makes sure that the widgets are sorted again before their next use.</summary>
    internal void MarkUnsorted() => isSorted = false;

    internal void Draw(DrawList picture)
    {
        if (!IsShown) return;
        RefreshLook();
        if (FinalAlpha <= 0f) return;
        var ordered = Widgets;
        for (var i = 0; i < ordered.Count; i++) ordered[i].Draw(picture, this);
    }

    protected internal override void OnCreate()
    {
        if (Size == Vector2.Zero) Size = new(UiRoot.ScreenHeight * World.Machine.Screen.Aspect, UiRoot.ScreenHeight);
        FindPanel();
        GatherBelow();
    }

    protected internal override void OnEnable()
    {
        base.OnEnable();
        FindPanel();
        World.Stage.Add(this);
    }

    protected internal override void OnDisable() => World.Stage.Remove(this);

    protected internal override void OnDestroy() => GatherBelow();

    protected internal override void OnFamilyChanged() => FindPanel();

    private void FindPanel() => Above = Object.Parent?.GetInParents<UiPanel>();

    /// <summary>Makes all widgets and panels below look for their panel again, as this one was added or removed.</summary>
    private void GatherBelow()
    {
        var below = new List<UiRect>();
        Object.CollectAll(below, below: true);
        foreach (var rect in below)
        {
            if (rect.IsRunning && rect != this) rect.OnFamilyChanged();
        }
    }

    private void SortWidgets()
    {
        widgets.Sort(static (a, b) => a.Depth != b.Depth ? a.Depth.CompareTo(b.Depth) : a.Order.CompareTo(b.Order));
        isSorted = true;
    }
}
