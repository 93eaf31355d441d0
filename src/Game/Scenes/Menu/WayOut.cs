using System.Collections;
using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Scenes.Menu;

/// <summary>
/// The player's walk from the bar through the swinging doors into the menu behind them, and the walk back. It shows a copy of the main menu's room,
/// because that is cleared away meanwhile.
/// </summary>
internal sealed class WayOut : Component
{
    /// <summary>The depths of the doors: before the player has come close, and afterwards.</summary>
    public const int DoorsBefore = MenuParts.Room + 3;
    private const int DoorsClose = MenuParts.GameSelect + 2;

    /// <summary>How far the doors swing.</summary>
    private const float Open = 80f;

    /// <summary>Seconds from the bar to the doors, and from there to what lies behind.</summary>
    private const float HalfTheWay = 0.5f;

    /// <summary>The part of the time in which the player stands and watches the doors.</summary>
    private const float Standing = 0.2f;

    /// <summary>The scale of the menu as seen from the bar: it just fills the doorway.</summary>
    private const float Far = 0.77f;

    /// <summary>From the middle of the doorway to its frame.</summary>
    private static readonly Vector2 Opening = new(208f, 285f);

    private Routine? walk;

    /// <summary>The whole copy of the room, active only during a walk.</summary>
    public SceneObject Scenery { get; set; } = null!;

    public SceneObject Room { get; set; } = null!;

    public SceneObject Doorway { get; set; } = null!;

    public UiPanel Doors { get; set; } = null!;

    public SceneObject[] Hinges { get; set; } = [];

    /// <summary>The middle of the doorway.</summary>
    public Vector2 Middle { get; set; }

    /// <param name="menu">The menu behind the doors.</param>
    /// <param name="onHalfWay">Shows the menu: from then on it can be seen through the doors.</param>
    public void Go(UiPanel menu, Action onHalfWay) => Start(Walk(menu, onHalfWay));

    /// <param name="menu">The menu from which the player returns.</param>
    /// <param name="putAway">Switches that menu off when it is out of sight.</param>
    /// <param name="onHalfWay">Shows the main menu.</param>
    public void Return(UiPanel menu, Action putAway, Action onHalfWay) =>
        Start(WalkBack(menu, putAway, onHalfWay));

    /// <summary>Starts a walk. If the player turns round on the way, the other walk ends.</summary>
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
            // Something else may have taken the menu's place meanwhile, such as a table.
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

    /// <param name="part">How much of the time is over.</param>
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

    /// <returns>Where the middle of the doorway is seen, and how much larger than from the bar.</returns>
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
