using System.Numerics;
using Faceoff.Engine.Cameras;
using Faceoff.Engine.Device;
using Faceoff.Engine.Ui;

namespace Faceoff.Engine.Input;

/// <summary>
/// Sends the pointer's events to the object under it. A pressed object keeps the pointer until the release. It hears of the press, the start of
/// a drag once the pointer has moved a little, the drag, its end, the release, and then of the drop or, if it was not dragged, of the click.
/// All its components with a handler hear them. The second click of a double click counts only for the object that the first has clicked:
/// another one that has come to its place was not meant. On a window that is leaving nothing can be pressed or clicked, but a drag that has
/// begun goes on.
/// </summary>
public sealed class InputRouter
{
    /// <summary>How far the pointer moves, in parts of the screen's height, before a press becomes a drag.</summary>
    private const float DragThreshold = 6f / UiRoot.ScreenHeight;

    /// <summary>The most seconds from one press of a double click to the other.</summary>
    private const double DoubleClickTime = 0.5;

    private readonly World world;
    private readonly List<BoxCollider> colliders = [];
    private Vector2 pressedAt;
    private double pressTime;

    /// <summary>The object that the last press has clicked. Null if that press became a drag, or met an object that hears no clicks.</summary>
    private SceneObject? clicked;

    internal InputRouter(World world)
    {
        this.world = world;
        world.At(FramePhase.Input, Run);
    }

    /// <summary>The object under the pointer. While an object is pressed, it is that one or none.</summary>
    public SceneObject? Hovered { get; private set; }

    /// <summary>The object that the player has gone to with keys and not left since.</summary>
    public SceneObject? KeyFocus => Pointer.IsLedByKeys && Hovered == SteeredTo ? SteeredTo : null;

    /// <summary>What the player last went to with keys.</summary>
    internal SceneObject? SteeredTo { get; set; }

    /// <summary>What keeps the pointer until it is let go.</summary>
    public SceneObject? Pressed { get; private set; }

    /// <summary>What was pressed last: keys go to it.</summary>
    public SceneObject? Selected { get; private set; }

    public bool IsDragging { get; private set; }

    /// <summary>Whether what is typed goes into a text field.</summary>
    public bool HasTextFocus => Selected?.Get<UiInput>() is { IsRunning: true };

    /// <summary>Returns whether the player may touch an object just now, while the tutorial allows only some. Null if everything may be touched.</summary>
    public Func<SceneObject, bool>? MayTouch { get; set; }

    /// <summary>How far the pointer is from where the press was, in pixels.</summary>
    public Vector2 DragWay => Pointer.Position - pressedAt;

    /// <summary>All that the pointer can meet, whether or not it is covered.</summary>
    internal IReadOnlyList<BoxCollider> Colliders => colliders;

    private Pointer Pointer => world.Machine.Pointer;

    /// <summary>Whether a press would be the second half of a double click. Never for keys: the player sees beforehand what they will press.</summary>
    private bool IsDoubleClick =>
        clicked is not null && !Pointer.IsLedByKeys && !HasMoved() && world.Clock.RealTime - pressTime < DoubleClickTime;

    /// <summary>The topmost object at a place on the screen, in pixels.</summary>
    /// <param name="except">An object that is left out with all below it, such as the one that is being dragged.</param>
    public SceneObject? ObjectAt(Vector2 pixel, SceneObject? except = null)
    {
        if (world.Gui.Covers(pixel)) return null;
        var cameras = world.Stage.Cameras;
        for (var i = cameras.Count - 1; i >= 0; i--)
        {
            if (cameras[i].TakesInput && TopmostOf(cameras[i], pixel, except) is { } found) return MayTouch?.Invoke(found) == false ? null : found;
        }

        return null;
    }

    /// <summary>Gives the keys to an object, or to none.</summary>
    public void Select(SceneObject? next)
    {
        if (next == Selected) return;
        var last = Selected;
        Selected = next;
        last?.Tell<ISelectHandler, bool>(false, static (handler, selected) => handler.OnSelect(selected));
        next?.Tell<ISelectHandler, bool>(true, static (handler, selected) => handler.OnSelect(selected));
    }

    /// <summary>Moves the pointer to this object if the player uses keys and holds nothing, so that they can press or drag it next.</summary>
    public void BringKeysTo(SceneObject target)
    {
        if (!Pointer.IsLedByKeys || Pressed is not null) return;
        var pixel = world.Stage.CameraOf(target.Layer).WorldToScreen(target.Position);
        Pointer.Steer(new(pixel.X, pixel.Y));
        SteeredTo = target;
    }

    /// <summary>Has the pointer drag an object from now on: the pressed one before it has moved, or another in its place, such as a copy.</summary>
    public void Capture(SceneObject next)
    {
        var last = Pressed;
        (Pressed, IsDragging) = (next, true);
        if (last != next) last?.Tell<IPressHandler, bool>(false, static (handler, pressed) => handler.OnPress(pressed));
    }

    /// <summary>Forgets the last click, so that a quick second one also counts for an object that has just come to its place.</summary>
    public void ForgetClick() => clicked = null;

    /// <summary>Treats an object as a new one, as it shows something else now: the second half of a double click on it is ignored.</summary>
    public void TakeForNew(SceneObject target)
    {
        // With another object noted as clicked, a quick click on this one is ignored.
        if (clicked == target) clicked = target.Parent;
    }

    internal void Add(BoxCollider collider) => colliders.Add(collider);

    internal void Remove(BoxCollider collider) => colliders.Remove(collider);

    /// <summary>Returns whether this object, or one that it lies in, is leaving.</summary>
    internal static bool IsLeaving(SceneObject? target)
    {
        while (target is not null && target.Get<ILeaving>() is not { IsLeaving: true }) target = target.Parent;
        return target is not null;
    }

    private void Run()
    {
        if (Pressed is { IsActiveInHierarchy: false }) LetGo();
        if (Selected is { IsActiveInHierarchy: false }) Select(null);

        // A release and the next press may happen within one frame, in either order.
        var wasHeld = Pressed is not null;
        if (wasHeld && Pointer.WentUp()) Release();
        var under = ObjectAt(Pointer.Position);
        Hover(Pressed is null || (under == Pressed && !IsDragging) ? under : null);
        if (Pointer.WentDown()) Press(under);
        if (Pressed is not null) Drag();
        if (Pressed is not null && !Pointer.IsDown()) Release();
        if (Pointer.Wheel != 0f) Turn(under);
    }

    /// <summary>Gives the wheel to the object, or to the nearest one above it that can be turned: over a row it moves the list.</summary>
    private void Turn(SceneObject? target)
    {
        while (target is not null && target.Get<IWheelHandler>() is null) target = target.Parent;
        target?.Tell<IWheelHandler, float>(Pointer.Wheel, static (handler, notches) => handler.OnWheel(notches));
    }

    private void Hover(SceneObject? next)
    {
        if (next == Hovered) return;
        var last = Hovered;
        Hovered = next;
        last?.Tell<IHoverHandler, bool>(false, static (handler, over) => handler.OnHover(over));
        next?.Tell<IHoverHandler, bool>(true, static (handler, over) => handler.OnHover(over));
    }

    private void Press(SceneObject? target)
    {
        if ((target != clicked && IsDoubleClick) || IsLeaving(target)) return;
        Select(target);
        if (target is null) return;
        (Pressed, clicked) = (target, null);
        (pressedAt, pressTime) = (Pointer.Position, world.Clock.RealTime);
        target.Tell<IPressHandler, bool>(true, static (handler, pressed) => handler.OnPress(pressed));
    }

    private void Drag()
    {
        if (!IsDragging)
        {
            if (!HasMoved() || !IsDraggable(Pressed!)) return;
            IsDragging = true;
            Pressed!.Tell<IDragStartHandler, int>(0, static (handler, _) => handler.OnDragStart());
        }

        if (Pointer.Delta != Vector2.Zero) Pressed?.Tell<IDragHandler, Vector2>(Pointer.Delta, static (handler, delta) => handler.OnDrag(delta));
    }

    private void Release()
    {
        var target = Pressed!;
        var wasDragged = IsDragging;
        var surface = ObjectAt(Pointer.Position, wasDragged ? target : null);
        if (wasDragged) target.Tell<IDragEndHandler, int>(0, static (handler, _) => handler.OnDragEnd());
        LetGo();
        target.Tell<IPressHandler, bool>(false, static (handler, pressed) => handler.OnPress(pressed));
        if (wasDragged) target.Tell<IDropHandler, SceneObject?>(surface, static (handler, under) => handler.OnDrop(under));
        else if (surface == target || !HasMoved()) Click(target);
    }

    private void Click(SceneObject target)
    {
        if (IsLeaving(target)) return;
        if (target.Get<IClickHandler>() is not null) clicked = target;
        target.Tell<IClickHandler, int>(0, static (handler, _) => handler.OnClick());
    }

    private void LetGo() => (Pressed, IsDragging) = (null, false);

    private bool HasMoved() => DragWay.Length() > DragThreshold * world.Machine.Screen.Height;

    /// <summary>Returns whether the object hears of drags. If not, a press stays a click even with an unsteady hand.</summary>
    private static bool IsDraggable(SceneObject target) =>
        (target.Get<IDragHandler>() ?? target.Get<IDragStartHandler>() ?? target.Get<IDragEndHandler>() ?? (object?)target.Get<IDropHandler>()) is not null;

    private SceneObject? TopmostOf(Camera camera, Vector2 pixel, SceneObject? except)
    {
        var place = camera.ScreenToWorld(new(pixel, 0f));
        var point = new Vector2(place.X, place.Y);
        Hit? best = null;
        for (var i = 0; i < colliders.Count; i++)
        {
            var target = colliders[i].Object;
            if (!camera.Sees(target.Layer) || !colliders[i].IsHit(point, out var depth) || IsBelow(target, except)) continue;
            var panel = target.GetInParents<UiPanel>();
            if (panel is not null && !(panel.IsShown && panel.IsVisible(new(point, depth)))) continue;
            var hit = new Hit(target, panel, depth);
            if (best is null || hit.Covers(best.Value)) best = hit;
        }

        return best?.Target;
    }

    private static bool IsBelow(SceneObject? target, SceneObject? above)
    {
        while (above is not null && target is not null)
        {
            if (target == above) return true;
            target = target.Parent;
        }

        return false;
    }
}
