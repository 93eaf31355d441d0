using Faceoff.Engine.Art;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Scenes.Menu;

/// <summary>Builds the saloon behind the main menu: its wall, its bar and its doorway.</summary>
internal static class Saloon
{
    private const float LampFromDoor = 294f;

    /// <summary>The distance from the doorway's middle to the hinges of its doors.</summary>
    private const float HingeFromMiddle = 204f;

    /// <summary>Builds the wall, and the beam at the top of the screen.</summary>
    public static UiTexture BuildGround(SceneObject menus)
    {
        var ground = MenuParts.Panel(menus, "Ground", MenuParts.Ground);
        var wall = Parts.At(ground, "Wall").Add<UiTexture>(wall =>
        {
            wall.Atlas = ground.World.Resources.Atlas(Assets.GameAssets.MainAtlas);
            (wall.SpriteName, wall.Size) = ("menu/wall", Parts.PlaceSize(menus));
        });
        var beam = MenuParts.Panel(ground, "Beam", MenuParts.Tools - 1);
        Parts.Sprite(beam, "beam", new(0f, 354f), new(Parts.WholeScreen(menus).X, 60f));
        return wall;
    }

    /// <summary>Builds the saloon's bar, and the shelves behind the hero.</summary>
    public static ScreenBase BuildRoom(SceneObject menus, MenuLayout layout)
    {
        var room = Parts.At(menus, "Room");
        var behind = MenuParts.Panel(room, "Behind the Hero", MenuParts.Room);
        AddBackBar(behind, layout);
        MenuParts.Fade(behind);
        room.Add<Parallax>(depth => (depth.transformToParallex, depth.horizontalRangePercentage) = (behind, 0.016f));

        var bar = MenuParts.Panel(room, "Bar", MenuParts.Bar);
        AddCounter(bar);
        // When the player leaves the shop, the shop's own bar counter disappears after 0.25 seconds. The main menu's counter must be visible by then.
        MenuParts.Fade(bar, 0.25f);
        return room.Add<ScreenBase>();
    }

    /// <summary>Builds the saloon's doorway with the swinging doors. It fades out with the main menu.</summary>
    public static void BuildDoorway(SceneObject menu, MenuLayout layout)
    {
        // On narrow screens, there is no space for the doorway beside the shelves: put it in front of them.
        var behind = MenuParts.Panel(menu, "Doorway", layout.IsNarrow ? MenuParts.Room + 1 : MenuParts.Room);
        AddLamplight(behind, layout);
        AddDoorway(behind, layout);
        AddDoors(behind, layout);
        MenuParts.Fade(behind);
    }

    /// <summary>Builds a copy of the main menu's room, for the animated walk through the swinging doors.</summary>
    public static WayOut BuildWayOut(SceneObject ground, MenuLayout layout)
    {
        var scenery = MenuParts.Panel(ground, "Way Out", MenuParts.Room + 2);
        scenery.IsActive = false;
        var room = Parts.At(scenery, "Room");
        Parts.Sprite(room, "menu/wall", default, Parts.PlaceSize(ground), -3);
        AddLamplight(room, layout);
        AddBackBar(room, layout);
        AddCounter(MenuParts.Panel(room, "Bar", MenuParts.Bar + 1));

        var doorway = Parts.At(scenery, "Doorway");
        AddDoorway(doorway, layout);
        var doors = MenuParts.Panel(doorway, "Doors", WayOut.DoorsBefore);
        MenuParts.Threshold(scenery);
        return Parts.At(ground, "Walk").Add<WayOut>(way =>
        {
            (way.Scenery, way.Room, way.Doorway, way.Doors) = (scenery, room, doorway, doors.Require<UiPanel>());
            (way.Hinges, way.Middle) = (AddDoors(doors, layout), new(layout.PlayX, -29f));
            var all = new List<UiWidget>();
            scenery.CollectAll(all, below: true, includeInactive: true);
            foreach (var widget in all) widget.IsPassing = true;
        });
    }

    private static void AddBackBar(SceneObject room, MenuLayout layout) =>
        // Move the picture so that its mirror is behind the hero.
        Parts.Sprite(room, "menu/back-bar", new(layout.HeroX - 86f, 30f));

    private static void AddCounter(SceneObject room) => Parts.Sprite(room, "menu/counter", new(0f, -314f), new(Parts.PlaceSize(room).X, 140f));

    private static void AddLamplight(SceneObject room, MenuLayout layout)
    {
        if (layout.IsNarrow) return;
        foreach (var side in (ReadOnlySpan<int>)[-1, 1]) Parts.Sprite(room, "menu/lamplight", new(layout.PlayX + side * LampFromDoor, 184f), depth: -1);
    }

    private static void AddDoorway(SceneObject room, MenuLayout layout)
    {
        Parts.Sprite(room, "menu/doorway", new(layout.PlayX + 0.5f, 30f), depth: 2);
        if (layout.IsNarrow) return;
        foreach (var side in (ReadOnlySpan<int>)[-1, 1]) AddLamp(room, layout.PlayX + side * LampFromDoor, 4);
    }

    /// <summary>Adds a lamp that hangs from the ceiling beam.</summary>
    /// <returns>The lamp's hook.</returns>
    public static SceneObject AddLamp(SceneObject room, float x, int depth)
    {
        var hook = Parts.At(room, "Lamp", new(x, 334f));
        Parts.Sprite(hook, "menu/lamp", new(0f, -104f), depth: depth).Pace = Pace.Slow;
        return hook;
    }

    /// <returns>The hinges of the left and the right door.</returns>
    private static SceneObject[] AddDoors(SceneObject room, MenuLayout layout) =>
    [
        .. new[] { -1, 1 }.Select(side =>
        {
            var hinge = Parts.At(room, "Hinge", new(layout.PlayX + side * HingeFromMiddle, -79f));
            Parts.Sprite(hinge, "menu/door", new(-side * 103f, 0f), depth: 3).Flip = side > 0 ? Flip.Horizontal : Flip.None;
            return hinge;
        }),
    ];
}
