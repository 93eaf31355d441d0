using System.Numerics;
using Faceoff.Engine.Cameras;
using Faceoff.Engine.Device;
using Faceoff.Engine.Ui;

namespace Faceoff.Engine.Input;

/// <summary>
/// Sends the pointer's events to the object under it. A pressed object gets all events until the release, in this order: the press; once the pointer has moved
/// a little, the start of a drag, its movements and its end; the release; and then the drop or, without a drag, the click. The second click of a double click
/// is ignored if another object has appeared under the pointer, as the player didn't mean that one.
/// </summary>
public sealed class InputRouter
{
    /// <summary>How far the pointer must move before a press becomes a drag, as a part of the screen's height.</summary>
    private const float DragThreshold = 6f / UiRoot.ScreenHeight;

    /// <summary>The most seconds from one press of a double click to the other.</summary>
    private const double DoubleClickTime = 0.5;

    private readonly World world;
    private readonly List<BoxCollider> colliders = [];
    private Vector2 pressedAt;
    private double pressTime;

    /// <summary>The object that the last press clicked. Null if that press became a drag, or if its object doesn't react to clicks.</summary>
    private SceneObject? clicked;

    internal InputRouter(World world)
    {
        this.world = world;
        world.At(FramePhase.Input, Run);
    }

    /// <summary>The object under the pointer. Null during a drag, and while another object is pressed.</summary>
    public SceneObject? Hovered { get; private set; }

    /// <summary>The object reached with keys; null once the pointer has left it.</summary>
    public SceneObject? KeyFocus => Pointer.IsLedByKeys && Hovered == SteeredTo ? SteeredTo : null;

    /// <summary>The object that the player has last reached with keys.</summary>
    internal SceneObject? SteeredTo { get; set; }

    /// <summary>The pressed object. It gets all events until the release.</summary>
    public SceneObject? Pressed { get; private set; }

    /// <summary>The object that was pressed last. It gets the keyboard input.</summary>
    public SceneObject? Selected { get; private set; }

    public bool IsDragging { get; private set; }

    /// <summary>Whether what is typed goes into a text field.</summary>
    public bool HasTextFocus => Selected?.Get<UiInput>() is { IsRunning: true };

    /// <summary>Returns whether the player may touch an object. The tutorial sets this to allow only some objects; null allows all.</summary>
    public Func<SceneObject, bool>? MayTouch { get; set; }

    /// <summary>How far the pointer has moved since the press, in pixels.</summary>
    public Vector2 DragWay => Pointer.Position - pressedAt;

    /// <summary>The boxes in which the pointer can touch an object, including those that are covered.</summary>
    internal IReadOnlyList<BoxCollider> Colliders => colliders;

    private Pointer Pointer => world.Machine.Pointer;

    /// <summary>Whether a press now would be the second one of a double click. Two quick presses of a key are no double click.</summary>
    private bool IsDoubleClick =>
        clicked is not null && !Pointer.IsLedByKeys && !HasMoved() && world.Clock.RealTime - pressTime < DoubleClickTime;

    /// <summary>Returns the topmost touchable object at this pixel of the screen.</summary>
    /// <param name="except">An object to ignore together with its children, such as the object that is being dragged.</param>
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

    /// <summary>Sends the keyboard input to this object from now on, or to none.</summary>
    public void Select(SceneObject? next)
    {
        if (next == Selected) return;
        var last = Selected;
        Selected = next;
        last?.Tell<ISelectHandler, bool>(false, static (handler, selected) => handler.OnSelect(selected));
        next?.Tell<ISelectHandler, bool>(true, static (handler, selected) => handler.OnSelect(selected));
    }

    /// <summary>If the player uses keys and holds no object, moves the pointer to this object, so that the next key press is for it.</summary>
    public void BringKeysTo(SceneObject target)
    {
        if (!Pointer.IsLedByKeys || Pressed is not null) return;
        var pixel = world.Stage.CameraOf(target.Layer).WorldToScreen(target.Position);
        Pointer.Steer(new(pixel.X, pixel.Y));
        SteeredTo = target;
    }

    /// <summary>Makes the pointer drag this object from now on: either the pressed object, or another in its place, such as a copy.</summary>
    public void Capture(SceneObject next)
    {
        var last = Pressed;
        (Pressed, IsDragging) = (next, true);
        if (last != next) last?.Tell<IPressHandler, bool>(false, static (handler, pressed) => handler.OnPress(pressed));
    }

    /// <summary>Forgets the last click. Otherwise, a quick click on another object would be ignored as the second half of a double click.</summary>
    public void ForgetClick() => clicked = null;

    /// <summary>Ignores the second half of a double click on this object, because the object now shows something else.</summary>
    public void TakeForNew(SceneObject target)
    {
        // Store another object, the parent, as the one that was clicked: `Press` ignores a quick second click if it hits another object than the first one.
        if (clicked == target) clicked = target.Parent;
    }

    internal void Add(BoxCollider collider) => colliders.Add(collider);

    internal void Remove(BoxCollider collider) => colliders.Remove(collider);

    /// <summary>Returns whether this object is disappearing, or belongs to something that is.</summary>
    internal static bool IsLeaving(SceneObject? target)
    {
        while (target is not null && target.Get<ILeaving>() is not { IsLeaving: true }) target = target.Parent;
        return target is not null;
    }

    private void Run()
    {
        if (Pressed is { IsActiveInHierarchy: false }) LetGo();
        if (Selected is { IsActiveInHierarchy: false }) Select(null);

        // One frame may contain a release and a press. If the button was held before, the release came first.
        var wasHeld = Pressed is not null;
        if (wasHeld && Pointer.WentUp()) Release();
        var under = ObjectAt(Pointer.Position);
        Hover(Pressed is null || (under == Pressed && !IsDragging) ? under : null);
        if (Pointer.WentDown()) Press(under);
        if (Pressed is not null) Drag();
        if (Pressed is not null && !Pointer.IsDown()) Release();
        if (Pointer.Wheel != 0f) Turn(under);
    }

    /// <summary>Sends the turn of the wheel to this object, or to its nearest parent that reacts to the wheel, such as a list.</summary>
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

    /// <summary>Whether the object reacts to drags; if not, an unsteady press is still a click.</summary>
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
