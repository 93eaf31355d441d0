using System.Numerics;
using Faceoff.Engine.Input;

namespace Faceoff.Engine.Ui;

/// <summary>
/// Lets the player scroll the content of a panel: with the wheel, with scroll bars, or by dragging. After a drag, the content keeps moving for a
/// while. Content that was pulled beyond its end comes back. This component belongs on the panel's object.
/// </summary>
public class UiScrollView : Component, IWheelHandler
{
    /// <summary>The friction of moving content: after t seconds, e^(-Friction * t) of its speed is left.</summary>
    private const float Friction = 4.5f;

    private const float SpringStrength = 14f;

    /// <summary>
    /// If an item is dragged nearer to the panel's edge than this, the content scrolls, at up to <see cref="EdgeSpeed"/> units per second.
    /// </summary>
    private const float EdgeWidth = 60f;
    private const float EdgeSpeed = 700f;

    private Vector2 speed;
    private Vector2 dragged;
    private bool isHeld;
    private bool isDragged;
    private bool isFollowingBars;
    private int shownPose;

    /// <summary>Called when the player starts and stops dragging the scrolled content.</summary>
    public event Action? DragStarted, DragEnded;

    /// <summary>Called when content that scrolled on by itself has stopped.</summary>
    public event Action? Rested;

    public UiPanel Panel { get; private set; } = null!;

    public bool CanMoveHorizontally { get; set; }

    public bool CanMoveVertically { get; set; } = true;

    /// <summary>The point of the panel at which content begins. Content smaller than the panel stays there.</summary>
    public AnchorSide ContentPivot { get; set; } = AnchorSide.TopLeft;

    /// <summary>Whether the player can't pull the content beyond its end, not even a little.</summary>
    public bool HoldsInside { get; set; }

    /// <summary>Whether the content has no end, as in a list that starts again after its last item.</summary>
    public bool IsEndless { get; set; }

    /// <summary>How far the content moves for each notch of the wheel, in units.</summary>
    public float WheelStep { get; set; } = 90f;

    public UiScrollBar? HorizontalBar { get; set; }

    /// <summary>The value of this scroll bar is 0 at the top of the content.</summary>
    public UiScrollBar? VerticalBar { get; set; }

    /// <summary>The speed at which content scrolls on by itself, in units per second.</summary>
    public Vector2 Momentum => speed;

    /// <summary>Whether the player holds the scrolled content with the pointer.</summary>
    public bool IsHeld => isHeld;

    private Vector2 Axes => new(CanMoveHorizontally ? 1f : 0f, CanMoveVertically ? 1f : 0f);

    /// <summary>Returns how far content has to move to lie within the panel or, if the content is larger, to fill the panel.</summary>
    /// <param name="pivot">The place in the panel for content that fits into it; null if any place will do.</param>
    public static Vector2 WayBack(in UiBounds content, UiPanel panel, AnchorSide? pivot)
    {
        if (content.IsEmpty) return Vector2.Zero;
        var (lower, upper) = (panel.LocalMin, panel.LocalMax);
        var fraction = pivot?.Fraction();
        return new(
            Along(content.Min.X, content.Max.X, lower.X, upper.X, fraction?.X), Along(content.Min.Y, content.Max.Y, lower.Y, upper.Y, fraction?.Y));

        static float Along(float min, float max, float lower, float upper, float? pivot)
        {
            var room = upper - lower - (max - min);
            if (room < 0f) return MathF.Min(0f, lower - min) + MathF.Max(0f, upper - max);
            return pivot is { } fraction ? lower + room * fraction - min : MathF.Max(0f, lower - min) + MathF.Min(0f, upper - max);
        }
    }

    /// <summary>Stops scrolling: the content stays where it is.</summary>
    public void Stop()
    {
        speed = dragged = Vector2.Zero;
        UiSpring.Stop(Object);
    }

    public void MoveContent(Vector2 delta) => Panel.MoveContent(new(delta * Axes, 0f));

    /// <summary>Moves the content at once: its panel's object gets this local position.</summary>
    public void MoveContentTo(Vector3 place)
    {
        Stop();
        var way = place - Object.LocalPosition;
        MoveContent(new(way.X, way.Y));
    }

    /// <summary>Scrolls just far enough to show one of the objects in the content completely.</summary>
    public void Reveal(SceneObject thing) =>
        MoveContentTo(Reachable(Object.LocalPosition + new Vector3(WayBack(UiBounds.Of(thing, Object), Panel, pivot: null), 0f)));

    /// <summary>Scrolls the content smoothly to a new place.</summary>
    /// <param name="place">The new local position of the panel's object.</param>
    /// <param name="strength">The strength of the pull, as for a <see cref="UiSpring"/>.</param>
    /// <param name="arrived">Called once, when the content has arrived.</param>
    public void PullContentTo(Vector3 place, float strength, Action? arrived = null)
    {
        Stop();
        UiSpring.Begin(Object, place, strength, arrived);
    }

    /// <summary>Returns the place for <see cref="MoveContentTo"/> that brings this point of the world into the middle of the panel.</summary>
    public Vector3 PlaceToCenter(Vector3 point)
    {
        var local = Object.ToLocalPoint(point);
        var way = (Panel.LocalMin + Panel.LocalMax) / 2f - new Vector2(local.X, local.Y);
        return Object.LocalPosition + new Vector3(way * Axes, 0f);
    }

    /// <summary>Returns the local position that is nearest to the given one and leaves no gap at the ends of the content.</summary>
    public Vector3 Reachable(Vector3 place)
    {
        if (IsEndless) return place;
        var way = place - Object.LocalPosition;
        var content = UiBounds.Below(Object).Moved(new(way.X, way.Y));
        return place + new Vector3(WayBack(content, Panel, ContentPivot) * Axes, 0f);
    }

    /// <summary>Scrolls back to the start of the content.</summary>
    public void ResetPosition()
    {
        Stop();
        var content = UiBounds.Below(Object);
        if (!content.IsEmpty) MoveContent(Panel.LocalMin - content.Min + (Panel.Size - content.Size) * ContentPivot.Fraction());
        UpdateScrollBars();
    }

    /// <summary>If the content was scrolled beyond its end, scrolls it back, at once or smoothly.</summary>
    /// <returns>Whether the content had to be moved.</returns>
    public bool RestrictWithinBounds(bool instant)
    {
        if (IsEndless) return false;
        var way = WayBack(UiBounds.Below(Object), Panel, ContentPivot) * Axes;
        if (way.LengthSquared() < 0.01f) return false;
        speed = Vector2.Zero;
        if (instant) MoveContent(way);
        else PullContentTo(Object.LocalPosition + new Vector3(way, 0f), SpringStrength);
        return true;
    }

    /// <summary>Updates the scroll bars to match the content.</summary>
    public void UpdateScrollBars()
    {
        if (HorizontalBar is null && VerticalBar is null) return;
        var content = UiBounds.Below(Object);
        isFollowingBars = false;
        HorizontalBar?.Show(Panel.LocalMin.X - content.Min.X, Panel.Width, content.Size.X);
        VerticalBar?.Show(content.Max.Y - Panel.LocalMax.Y, Panel.Height, content.Size.Y);
        isFollowingBars = true;
    }

    /// <summary>Called when the player presses or releases the content.</summary>
    public void Press(bool pressed)
    {
        if (pressed) Stop();
        isHeld = pressed;
        if (pressed || !isDragged) return;
        isDragged = false;
        if (!RestrictWithinBounds(instant: false) && speed.LengthSquared() < 100f) speed = Vector2.Zero;
        DragEnded?.Invoke();
    }

    /// <summary>Scrolls the content along with the pointer that drags it.</summary>
    /// <param name="pixels">How far the pointer has moved.</param>
    public void Drag(Vector2 pixels)
    {
        if (!isDragged)
        {
            isDragged = true;
            DragStarted?.Invoke();
        }

        var delta = ToUnits(pixels) * Axes;
        dragged += delta;
        MoveContent(delta);
        if (!IsEndless)
        {
            var way = WayBack(UiBounds.Below(Object), Panel, ContentPivot) * Axes;
            // If the player pulls the content beyond its end, take back up to half of the movement; with HoldsInside, all of it.
            if (HoldsInside) MoveContent(way);
            else if (way != Vector2.Zero) MoveContent(Vector2.Clamp(way, -Vector2.Abs(delta) / 2f, Vector2.Abs(delta) / 2f));
        }
    }

    /// <summary>If the pointer is near the panel's edge, scrolls the content for one frame: the nearer the pointer, the faster.</summary>
    public void ScrollAtEdge()
    {
        var pointer = Panel.PointerPoint();
        var (lower, upper) = (Panel.LocalMin + new Vector2(EdgeWidth), Panel.LocalMax - new Vector2(EdgeWidth));
        var beyond = Vector2.Max(pointer - upper, Vector2.Zero) + Vector2.Min(pointer - lower, Vector2.Zero);
        if (beyond * Axes == Vector2.Zero) return;
        var way = Vector2.Clamp(beyond / EdgeWidth, -Vector2.One, Vector2.One) * EdgeSpeed * Clock.UnscaledDelta;
        MoveContentTo(Reachable(Object.LocalPosition - new Vector3(way, 0f)));
    }

    public void OnWheel(float notches)
    {
        UiSpring.Stop(Object);
        var push = notches * WheelStep * Friction;
        speed += CanMoveVertically ? new Vector2(0f, -push) : new Vector2(push, 0f);
    }

    protected internal override void OnCreate()
    {
        Panel = Object.Require<UiPanel>();
        HorizontalBar?.Changed.Add(FollowBars);
        VerticalBar?.Changed.Add(FollowBars);
    }

    protected internal override void OnStart() => UpdateScrollBars();

    protected internal override void OnDisable()
    {
        (isHeld, isDragged) = (false, false);
        Stop();
    }

    protected internal override void OnLateUpdate()
    {
        if (Clock.UnscaledDelta > 0f) Run(Clock.UnscaledDelta);
        if (shownPose == Object.PoseVersion) return;
        UpdateScrollBars();
        shownPose = Object.PoseVersion;
    }

    private void Run(float seconds)
    {
        if (isHeld)
        {
            speed = Vector2.Lerp(speed, dragged / seconds, 0.4f);
            dragged = Vector2.Zero;
            return;
        }

        if (speed == Vector2.Zero) return;
        MoveContent(speed * seconds);
        speed *= MathF.Exp(-Friction * seconds);
        if (speed.LengthSquared() < 25f) speed = Vector2.Zero;
        RestrictWithinBounds(instant: HoldsInside);
        if (speed == Vector2.Zero) Rested?.Invoke();
    }

    private Vector2 ToUnits(Vector2 pixels)
    {
        var camera = World.Stage.CameraOf(Object.Layer);
        var world = new Vector3(pixels * 2f * camera.HalfHeight / camera.PixelHeight, 0f);
        var local = Object.Parent?.ToLocalDirection(world) ?? world;
        return new(local.X, local.Y);
    }

    private void FollowBars()
    {
        if (!isFollowingBars) return;
        Stop();
        var content = UiBounds.Below(Object);
        // The content may already be removed while a scroll bar still moves.
        if (content.IsEmpty) return;
        var x = HorizontalBar is null ? 0f : Panel.LocalMin.X - content.Min.X - HorizontalBar.Value * MathF.Max(0f, content.Size.X - Panel.Width);
        var y = VerticalBar is null ? 0f : VerticalBar.Value * MathF.Max(0f, content.Size.Y - Panel.Height) - (content.Max.Y - Panel.LocalMax.Y);
        MoveContent(new(x, y));
    }
}
