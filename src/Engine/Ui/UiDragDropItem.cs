using System.Numerics;
using Faceoff.Engine.Input;

namespace Faceoff.Engine.Ui;

/// <summary>
/// An item that the player can drag from one place to another, such as a speech bubble between two lists. During the drag, it floats above its panel.
/// If it is dropped on a <see cref="UiDropContainer"/>, it moves there, otherwise it goes back.
/// </summary>
public class UiDragDropItem : Component, IPressHandler, IDragStartHandler, IDragHandler, IDropHandler
{
    private const string HandName = "Dragged";
    private const int DepthAbovePanel = 100;
    private const float HoldSeconds = 0.5f;

    private float held = -1f;

    /// <summary>Whether the player drags a copy while the item itself stays. <see cref="Cloned"/> makes the copy.</summary>
    public bool ClonesOnDrag { get; set; }

    /// <summary>Makes the copy to drag, under the same parent.</summary>
    public Func<UiDragDropItem, UiDragDropItem>? Cloned { get; set; }

    public UiDragRestriction Restriction { get; set; }

    /// <summary>Whether the player can drag the item.</summary>
    public bool IsInteractable { get; set; } = true;

    public bool IsDragging { get; private set; }

    /// <summary>The parent to which the item belongs. During a drag, this is still the old parent.</summary>
    protected SceneObject? Home { get; set; }

    protected UiGrid? Grid { get; set; }

    protected UiTable? Table { get; set; }

    protected UiDragScroll? DragScroll => Object.Get<UiDragScroll>();

    /// <summary>Starts to drag the item, or a copy if <see cref="ClonesOnDrag"/> is set.</summary>
    public void StartDragging()
    {
        if (!IsInteractable || IsDragging) return;
        if (ClonesOnDrag && Cloned is not null)
        {
            var copy = Cloned(this);
            copy.ClonesOnDrag = true;
            copy.BeginDrag();
            World.Router.Capture(copy.Object);
            return;
        }

        BeginDrag();
    }

    /// <summary>Drops the item on the object below it; null if there is none.</summary>
    public void StopDragging(SceneObject? surface)
    {
        if (!IsDragging) return;
        IsDragging = false;
        OnDragDropRelease(surface);
    }

    public void OnPress(bool pressed) => held = pressed && Restriction == UiDragRestriction.PressAndHold ? 0f : -1f;

    public void OnDragStart()
    {
        held = -1f;
        var way = Vector2.Abs(World.Router.DragWay);
        var picksUp = Restriction switch
        {
            UiDragRestriction.Horizontal => way.X > way.Y,
            UiDragRestriction.Vertical => way.Y > way.X,
            UiDragRestriction.PressAndHold => false,
            _ => true,
        };
        if (picksUp) StartDragging();
    }

    public void OnDrag(Vector2 delta)
    {
        if (IsDragging) OnDragDropMove(delta);
    }

    public void OnDrop(SceneObject? surface) => StopDragging(surface);

    /// <summary>Called when a drag starts: takes the item out of its list.</summary>
    protected virtual void OnDragDropStart()
    {
        Home = Object.Parent;
        Grid = Object.GetInParents<UiGrid>();
        Table = Object.GetInParents<UiTable>();
        SetTouchable(false);
        if (DragScroll is { } link) link.Enabled = false;
        Object.SetParent(Hand());
        MarkLayouts();
    }

    /// <summary>Called when the pointer has moved by this many pixels. Moves the item along.</summary>
    protected virtual void OnDragDropMove(Vector2 delta)
    {
        var camera = World.Stage.CameraOf(Object.Layer);
        Object.Position += new Vector3(delta * 2f * camera.HalfHeight / camera.PixelHeight, 0f);
    }

    /// <summary>Called in every frame of a drag, to react to the object under the item. At the edge of a list, scrolls the list.</summary>
    protected virtual void OnDragDropOver(SceneObject? surface) =>
        (surface?.Get<UiDragScroll>()?.ScrollView ?? surface?.GetInParents<UiScrollView>())?.ScrollAtEdge();

    /// <summary>Called when the item is dropped, with the object under it or null.</summary>
    protected virtual void OnDragDropRelease(SceneObject? surface)
    {
        if (ClonesOnDrag)
        {
            Object.Destroy();
        }
        else
        {
            SetTouchable(true);
            FindPlace(surface);
            Object.LocalPosition = Object.LocalPosition with { Z = 0f };
            Settle();
        }

        OnDragDropEnd();
    }

    /// <summary>Moves the item to the container under it, or back to its old parent.</summary>
    protected virtual void FindPlace(SceneObject? surface)
    {
        var container = surface?.GetInParents<UiDropContainer>();
        Object.SetParent(container is null ? Home : container.ReparentTarget ?? container.Object);
    }

    /// <summary>Called at the end of every drag.</summary>
    protected virtual void OnDragDropEnd() { }

    /// <summary>Makes the item's current parent its <see cref="Home"/>, whose grid or table is arranged again.</summary>
    protected void Settle()
    {
        Home = Object.Parent;
        Grid = Home?.GetInParents<UiGrid>();
        Table = Home?.GetInParents<UiTable>();
        MarkLayouts();
        if (DragScroll is not null) StartRoutine(EnableDragScrollView());
    }

    /// <summary>Enables or disables the item's button, or its collider if it has no button.</summary>
    protected void SetTouchable(bool touchable)
    {
        if (Object.Get<UiButton>() is { } button) button.Enabled = touchable;
        else if (Object.Get<BoxCollider>() is { } collider) collider.Enabled = touchable;
    }

    protected internal override void OnDisable()
    {
        if (!IsDragging) return;
        // The item was hidden while dragged: end the drag without a drop. The code that hid the item decides where it belongs.
        IsDragging = false;
        SetTouchable(true);
    }

    protected internal override void OnUpdate()
    {
        if (IsDragging) OnDragDropOver(World.Router.ObjectAt(World.Machine.Pointer.Position, except: Object));
        if (held < 0f) return;
        held += Clock.UnscaledDelta;
        if (held < HoldSeconds) return;
        held = -1f;
        StartDragging();
        if (IsDragging) World.Router.Capture(Object);
    }

    private void BeginDrag()
    {
        IsDragging = true;
        OnDragDropStart();
    }

    private void MarkLayouts()
    {
        if (Grid is not null) Grid.IsPending = true;
        if (Table is not null) Table.IsPending = true;
    }

    /// <summary>Lets this item scroll its list again, after a moment, so that the end of the drag doesn't scroll it.</summary>
    private System.Collections.IEnumerator EnableDragScrollView()
    {
        yield return Wait.Seconds(0.001f);
        if (DragScroll is { } link) link.Enabled = true;
    }

    /// <summary>Returns the object that holds dragged items. Its panel is drawn above the item's own panel.</summary>
    private SceneObject Hand()
    {
        var root = Object;
        while (root.Parent is not null && root.Get<UiRoot>() is null) root = root.Parent;
        var hand = root.Child(HandName) ?? new SceneObject(HandName, root);
        hand.Layer = Object.Layer;
        var panel = hand.Get<UiPanel>() ?? hand.Add<UiPanel>();
        if (Object.GetInParents<UiPanel>() is { } own) (panel.SortingOrder, panel.Depth) = (own.SortingOrder, own.Depth + DepthAbovePanel);
        return hand;
    }
}
