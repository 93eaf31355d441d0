using Faceoff.Engine.Art;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Scenes.Menu;

/// <summary>The saloon behind the main menu: the wall stays behind all menus, the bar and the way out go when the hero does.</summary>
internal static class Saloon
{
    private const float DoorInset = 36f;
    private const float LampFromDoor = 294f;

    /// <summary>The wall, and the beam on which purse and tools hang.</summary>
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

    /// <summary>What lies behind the hero and what stands before. Both go together.</summary>
    public static ScreenBase BuildRoom(SceneObject menus, MenuLayout layout)
    {
        var room = Parts.At(menus, "Room");
        var behind = MenuParts.Panel(room, "Behind the Hero", MenuParts.Room);
        // The mirror's middle, not that of the picture, is where the hero stands.
        Parts.Sprite(behind, "menu/back-bar", new(layout.HeroX - 86f, 30f));
        MenuParts.Fade(behind);
        room.Add<Parallax>(depth => (depth.transformToParallex, depth.horizontalRangePercentage) = (behind, 0.016f));

        var bar = MenuParts.Panel(room, "Bar", MenuParts.Bar);
        Parts.Sprite(bar, "menu/counter", new(0f, -314f), new(Parts.PlaceSize(menus).X, 140f));
        MenuParts.Fade(bar);
        return room.Add<ScreenBase>();
    }

    /// <summary>The way out, which makes room for the heroes' boards.</summary>
    public static void BuildDoorway(SceneObject menu, MenuLayout layout)
    {
        var behind = MenuParts.Panel(menu, "Doorway", MenuParts.Room);
        Parts.Sprite(behind, "menu/doorway", new(layout.PlayX + 0.5f, 30f), depth: 2);
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            var door = Parts.Sprite(behind, "menu/door", new(layout.PlayX + side * (210f - DoorInset / 6f - 103f), -79f), depth: 3);
            door.Flip = side > 0 ? Flip.Horizontal : Flip.None;
            var x = layout.PlayX + side * LampFromDoor;
            if (layout.IsNarrow) continue;
            Parts.Sprite(behind, "menu/lamplight", new(x, 184f), depth: -1);
            Parts.Sprite(behind, "menu/lamp", new(x, 230f), depth: 4);
        }

        MenuParts.Fade(behind);
    }
}
