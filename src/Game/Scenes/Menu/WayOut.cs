using System.Collections;
using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Scenes.Menu;

/// <summary>
/// The animation between the main menu and a menu behind the swinging doors: the player seems to walk from the bar through the doors, or back. It shows a
/// copy of the main menu's room.
/// </summary>
internal sealed class WayOut : Component
{
    /// <summary>
    /// The drawing order of the swinging doors while the menu behind them is hidden. <see cref="DoorsClose"/> keeps the doors in front of a visible menu.
    /// </summary>
    public const int DoorsBefore = MenuParts.Room + 3;
    private const int DoorsClose = MenuParts.GameSelect + 2;

    /// <summary>How far the swinging doors open, in degrees.</summary>
    private const float Open = 80f;

    /// <summary>Seconds for each half of the player's walk: to the swinging doors, and through them.</summary>
    private const float HalfTheWay = 0.5f;

    /// <summary>The share of the animation in which the player stands at the saloon's bar, and only the swinging doors move.</summary>
    private const float Standing = 0.2f;

    /// <summary>The scale at which the menu behind the swinging doors is about as high as the doorway in the main menu.</summary>
    private const float Far = 0.77f;

    /// <summary>Half the size of the doorway through which the player walks.</summary>
    private static readonly Vector2 Opening = new(208f, 285f);

    private Routine? walk;

    /// <summary>The copy of the main menu's room, shown during the walk through the swinging doors.</summary>
    public SceneObject Scenery { get; set; } = null!;

    public SceneObject Room { get; set; } = null!;

    public SceneObject Doorway { get; set; } = null!;

    public UiPanel Doors { get; set; } = null!;

    public SceneObject[] Hinges { get; set; } = [];

    /// <summary>The middle of the saloon's doorway.</summary>
    public Vector2 Middle { get; set; }

    /// <param name="menu">The menu to enter through the swinging doors.</param>
    /// <param name="onHalfWay">Called halfway to the menu, when it becomes visible through the doors.</param>
    public void Go(UiPanel menu, Action onHalfWay) => Start(Walk(menu, onHalfWay));

    /// <param name="menu">The menu from which the player returns.</param>
    /// <param name="putAway">Called when the menu is no longer visible, to deactivate it.</param>
    /// <param name="onHalfWay">Called halfway to the main menu, to show it.</param>
    public void Return(UiPanel menu, Action putAway, Action onHalfWay) =>
        Start(WalkBack(menu, putAway, onHalfWay));

    /// <summary>Starts the walk through the saloon's swinging doors, or back, and stops an earlier one.</summary>
    private void Start(IEnumerator steps)
    {
        walk?.Stop();
        walk = StartRoutine(steps);
    }

    private IEnumerator Walk(UiPanel menu, Action onHalfWay)
    {
        try
        {
            SetOut(DoorsBefore);
            yield return Motion.ValueTo(0f, 0.5f, HalfTheWay, Approach);
            onHalfWay();
            // If another screen, such as a table, was opened during the walk to this menu, the menu stays hidden: stop here.
            if (!menu.Object.IsActive) yield break;
            Doors.Depth = DoorsClose;
            menu.Clip = UiClip.Rect;
            yield return Motion.ValueTo(0.5f, 1f, HalfTheWay, part => Enter(menu, part));
        }
        finally
        {
            Arrive(menu);
        }
    }

    private IEnumerator WalkBack(UiPanel menu, Action putAway, Action onHalfWay)
    {
        try
        {
            SetOut(DoorsClose);
            menu.Clip = UiClip.Rect;
            yield return Motion.ValueTo(1f, 0.5f, HalfTheWay, part => Enter(menu, part));
        }
        finally
        {
            putAway();
            Arrive(menu);
        }

        try
        {
            onHalfWay();
            Scenery.IsActive = true;
            Doors.Depth = DoorsBefore;
            yield return Motion.ValueTo(0.5f, 0f, HalfTheWay, Approach);
        }
        finally
        {
            Scenery.IsActive = false;
        }
    }

    private void SetOut(int doors)
    {
        Scenery.IsActive = true;
        Doors.Depth = doors;
        SimpleSoundManager.Play(CommonSounds.PLAYER_LEAVE);
    }

    private void Arrive(UiPanel menu)
    {
        Scenery.IsActive = false;
        menu.Clip = UiClip.None;
        menu.Alpha = 1f;
        (menu.Object.LocalPosition, menu.Object.LocalScale) = (Vector3.Zero, Vector3.One);
    }

    /// <param name="part">How far the player has walked from the saloon's bar (0) to the menu behind the doors (1).</param>
    private void Approach(float part)
    {
        var swing = MyTween.Easing(MyTween.Ease.OutBack, 0f, Open, MathF.Min(1f, part * 2.4f));
        for (var i = 0; i < Hinges.Length; i++) Hinges[i].LocalAngles = new(0f, i == 0 ? swing : -swing, 0f);
        var (place, size) = See(part);
        Bring(Doorway, place, size);
        Bring(Room, place, size);
    }

    private void Enter(UiPanel menu, float part)
    {
        Approach(part);
        var (place, size) = See(part);
        var scale = MathF.Min(1f, Far * size);
        (menu.Object.LocalPosition, menu.Object.LocalScale) = (new(place, 0f), new(scale, scale, 1f));
        menu.Size = 2f * Opening * size / scale;
        menu.Alpha = (part - 0.5f) * 8f;
    }

    /// <returns>The doorway's position and scale, seen from this point of the player's walk.</returns>
    private (Vector2 Place, float Size) See(float part)
    {
        var way = MathF.Max(0f, (part - Standing) / (1f - Standing));
        way *= way;
        var screen = Parts.WholeScreen(Object);
        return (Middle * (1f - way), float.Lerp(1f, MathF.Max(screen.X / Opening.X, screen.Y / Opening.Y) / 2f, way));
    }

    private void Bring(SceneObject what, Vector2 place, float size) =>
        (what.LocalPosition, what.LocalScale) = (new(place - size * Middle, 0f), new(size, size, 1f));
}
