using System.Numerics;
using Faceoff.Engine.Device;
using Faceoff.Engine.Ui;

namespace Faceoff.Engine.Input;

/// <summary>
/// Lets the player use the whole game without a mouse. The arrow keys and Tab move the pointer to the next object that can be pressed. Enter and the
/// space bar press it, and while one of them is held, the arrow keys drag the object. Page Up and Page Down turn the wheel. Enter and Escape also
/// press certain controls wherever the pointer is, depending on their <see cref="KeyRole"/>.
/// </summary>
internal sealed class PointerKeys
{
    /// <summary>For arrow keys: how much extra an object's distance to the side counts, so that objects straight ahead are preferred.</summary>
    private const float Aside = 1.5f;

    /// <summary>For arrow keys: how much the distance to an object's middle counts. It decides between objects whose edges are equally near.</summary>
    private const float TieBreak = 0.1f;

    /// <summary>
    /// The least distance that an arrow key moves the pointer, in screen heights. Nearer objects, such as the other cards of a pile, are skipped.
    /// </summary>
    private const float Step = 0.02f;

    /// <summary>Added to the distance, in pixels, of objects that an arrow key only reaches if there are no others.</summary>
    private const float LastResort = 1e6f;

    /// <summary>The speed at which a drag by keys starts, in screen heights per second. It is low, for exact moves.</summary>
    private const float DragSpeed = 0.08f;
    private const float DragAcceleration = 1.2f;
    private const float NotchesPerPage = 3f;

    private static readonly (Key Key, Vector2 Way)[] Arrows =
    [
        (Key.Left, -Vector2.UnitX), (Key.Right, Vector2.UnitX), (Key.Up, Vector2.UnitY), (Key.Down, -Vector2.UnitY),
    ];

    /// <summary>Where keys put the pointer on an object: in its middle or, if that is covered, towards an edge.</summary>
    private static readonly Vector3[] Spots = [default, new(-0.4f, 0f, 0f), new(0.4f, 0f, 0f), new(0f, 0.4f, 0f), new(0f, -0.4f, 0f)];

    private readonly World world;
    private bool isHolding;
    private float dragTime;

    internal PointerKeys(World world)
    {
        this.world = world;
        world.At(FramePhase.Input, Run);
    }

    private Keyboard Keyboard => world.Machine.Keyboard;

    private Pointer Pointer => world.Machine.Pointer;

    private float ScreenHeight => world.Machine.Screen.Height;

    private void Run()
    {
        if (isHolding)
        {
            Hold();
            return;
        }

        // In a text field most keys belong to the text, but Tab and the arrows up and down go to another field.
        var isWriting = world.Router.HasTextFocus;
        while (Keyboard.TakeLine() is { } line)
        {
            world.Router.Selected?.Get<UiInput>()?.Write(line);
            Steer(Keyboard.IsDown(Key.Shift) ? Vector2.UnitY : -Vector2.UnitY);
        }

        foreach (var (key, way) in Arrows)
        {
            if (Keyboard.Struck(key) && !(isWriting && way.Y == 0f)) Steer(way);
        }

        if (Keyboard.WentDown(Key.Escape)) Press(KeyRole.Close, KeyRole.Decline, KeyRole.GoOn);
        if (isWriting) return;
        if (Keyboard.Struck(Key.PageUp)) Pointer.Turn(NotchesPerPage);
        if (Keyboard.Struck(Key.PageDown)) Pointer.Turn(-NotchesPerPage);
        if (!Keyboard.WentDown(Key.Enter) && !Keyboard.WentDown(Key.Space)) return;
        // If no control is chosen with keys, press the button that the tutorial highlights, or else the main button. If there is neither, highlight an object
        // that has appeared under the pointer, so that the player sees it before a key presses it.
        if (world.Router.KeyFocus is null && (Press(KeyRole.Next, KeyRole.GoOn) || ShowNews())) return;
        (isHolding, dragTime) = (true, 0f);
        Pointer.Press();
    }

    private void Hold()
    {
        if (!Keyboard.IsDown(Key.Enter) && !Keyboard.IsDown(Key.Space))
        {
            isHolding = false;
            Pointer.Release();
            return;
        }

        var way = Vector2.Zero;
        foreach (var (key, step) in Arrows)
        {
            if (Keyboard.IsDown(key)) way += step;
        }

        dragTime = way == Vector2.Zero ? 0f : dragTime + world.Clock.UnscaledDelta;
        if (way == Vector2.Zero) return;
        var pixels = ScreenHeight * (DragSpeed + (DragAcceleration * dragTime)) * world.Clock.UnscaledDelta;
        Pointer.Steer(Vector2.Clamp(Pointer.Position + (way * pixels), Vector2.Zero, new(world.Machine.Screen.Width, ScreenHeight)));
    }

    /// <summary>Presses the topmost control that has one of these roles. Earlier roles come first. Returns false if there is no such control.</summary>
    private bool Press(params ReadOnlySpan<KeyRole> roles)
    {
        var (target, rank) = (default(SceneObject), roles.Length);
        foreach (var collider in world.Router.Colliders)
        {
            var other = collider.Object;
            var found = other.Get<IKeyTarget>() is Component { IsRunning: true } and IKeyTarget { KeyRole: var role } ? roles.IndexOf(role) : -1;
            if (found < 0 || found > rank) continue;
            // Skip controls outside the screen: closed panels wait there.
            if (PlaceOf(collider) is not { } place || place.X < 0f || place.X > world.Machine.Screen.Width || place.Y < 0f || place.Y > ScreenHeight) continue;
            if (found < rank || PanelOf(other).CompareOrder(PanelOf(target!)) > 0) (target, rank) = (other, found);
        }

        if (target is null) return false;
        Pointer.IsLedByKeys = true;
        if (!InputRouter.IsLeaving(target)) target.Tell<IClickHandler, int>(0, static (handler, _) => handler.OnClick());
        return true;

        static UiPanel PanelOf(SceneObject target) => target.GetInParents<UiPanel>()!;
    }

    /// <summary>If the player uses keys, highlights an object that has appeared under the pointer, before a key can press it.</summary>
    /// <returns>Whether an object was highlighted. The key that the player has pressed must then do nothing else.</returns>
    private bool ShowNews()
    {
        var router = world.Router;
        if (!Pointer.IsLedByKeys || router.KeyFocus is not null || router.Hovered is not { } next || !CanBePressed(next)) return false;
        router.SteeredTo = next;
        return true;
    }

    /// <summary>
    /// Moves the pointer to the nearest object in this direction. If nothing under the pointer can be pressed, the object may lie in any direction.
    /// </summary>
    private void Steer(Vector2 way)
    {
        var router = world.Router;
        if (!router.HasTextFocus && ShowNews()) return;
        // While the player types, look for the next object from the text field, not from the pointer.
        var start = router.HasTextFocus ? router.Selected : router.Hovered;
        var isAstray = start is null || !CanBePressed(start);
        // Measure distances to other objects from the middle of the present one. Where exactly the pointer is on the present object must not matter.
        var from = isAstray ? Pointer.Position : PlaceOf(start!.Get<BoxCollider>()!) ?? PixelOf(start!, default);
        var list = start?.GetInParents<UiScrollView>();
        var (best, shortest, place) = (default(BoxCollider), float.MaxValue, Vector2.Zero);
        foreach (var collider in router.Colliders)
        {
            var target = collider.Object;
            if (target == start || !CanBePressed(target)) continue;
            // Measure the distance to the object's nearest point: the middle of a broad object may be much farther away.
            var gap = Gap(from, collider);
            var aside = (gap - (Vector2.Dot(gap, way) * way)).Length();
            var length = gap.Length() + (Aside * aside);
            if (length >= shortest || (PlaceOf(collider) ?? PlaceIn(list, collider)) is not { } pixel) continue;
            var distance = pixel - from;
            var ahead = Vector2.Dot(distance, way);
            length += distance.Length() * TieBreak;
            if (!isAstray)
            {
                if (ahead < Step * ScreenHeight) continue;
                if (aside > Aside * ahead)
                {
                    // The object lies far to the side of the key's direction. Left and right skip it. Up and down skip it if any part is in the same row.
                    if (way.Y == 0f || Vector2.Dot(gap, way) < SizeOf(start!).Y / 2f) continue;
                    length += LastResort;
                }
            }

            if (length >= shortest) continue;
            (best, shortest, place) = (collider, length, pixel);
        }

        if (best is null) return;
        if (PlaceIn(list, best) is not null)
        {
            list!.Reveal(best.Object);
            place = PlaceOf(best) ?? place;
        }

        router.SteeredTo = best.Object;
        Pointer.Steer(place);
        // If the object is a text field, the player can type in it at once.
        router.Select(best.Object.Get<UiInput>() is null ? null : best.Object);
    }

    /// <summary>Returns the position of an object that is scrolled out of sight in this list; null for all others.</summary>
    private Vector2? PlaceIn(UiScrollView? list, BoxCollider collider) =>
        list is not null && collider.Object.GetInParents<UiScrollView>() == list && collider.Object.GetInParents<UiPanel>()!.IsShown &&
        !list.Panel.IsVisible(collider.Object.ToWorldPoint(collider.Center))
            ? PixelOf(collider, default)
            : null;

    private bool CanBePressed(SceneObject target)
    {
        if (target.Get<UiButton>() is { } button) return button.IsRunning;
        if (target.Get<UiDragDropItem>() is { } item) return item.IsInteractable;
        return (target.Get<IClickHandler>() is not null || target.Get<IPressHandler>() is not (null or UiDragScroll or UiScrollBar)) && !FillsScreen(target);
    }

    /// <summary>Whether an object fills the screen, to react to clicks that hit nothing else.</summary>
    private bool FillsScreen(SceneObject target)
    {
        var size = SizeOf(target);
        return size.X >= world.Machine.Screen.Width && size.Y >= ScreenHeight;
    }

    private Vector2 SizeOf(SceneObject target)
    {
        var collider = target.Get<BoxCollider>()!;
        return Vector2.Abs(PixelOf(collider, new(0.5f)) - PixelOf(collider, new(-0.5f)));
    }

    /// <summary>Returns the distance from a pixel to the nearest point of an object.</summary>
    private Vector2 Gap(Vector2 from, BoxCollider collider)
    {
        var one = PixelOf(collider, new(-0.5f));
        var other = PixelOf(collider, new(0.5f));
        return Vector2.Clamp(from, Vector2.Min(one, other), Vector2.Max(one, other)) - from;
    }

    private Vector2 PixelOf(BoxCollider collider, Vector3 spot) => PixelOf(collider.Object, collider.Center + (collider.Size * spot));

    private Vector2 PixelOf(SceneObject target, Vector3 local)
    {
        var pixel = world.Stage.CameraOf(target.Layer).WorldToScreen(target.ToWorldPoint(local));
        return new(pixel.X, pixel.Y);
    }

    /// <summary>Returns where the pointer can touch an object (a slider at its thumb); null if nowhere.</summary>
    private Vector2? PlaceOf(BoxCollider collider)
    {
        var target = collider.Object;
        if (target.Get<UiSlider>()?.Thumb is { } thumb) return PixelOf(thumb.Object, default) is var grip && Meets(grip) ? grip : null;
        foreach (var spot in Spots)
        {
            if (PixelOf(collider, spot) is var pixel && Meets(pixel)) return pixel;
        }

        return null;

        bool Meets(Vector2 pixel) => world.Router.ObjectAt(pixel) == target;
    }
}
