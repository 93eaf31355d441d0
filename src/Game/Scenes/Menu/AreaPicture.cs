using System.Numerics;
using Faceoff.Engine.Ui;
using Faceoff.GameCore.Scenes.Table;

namespace Faceoff.GameCore.Scenes.Menu;

/// <summary>Builds the picture of an area of the game, such as the saloon, with small animations.</summary>
internal static class AreaPicture
{
    /// <summary>The size of each area's drawing, such as the saloon's. Positions in it count from the upper left corner.</summary>
    private static readonly Vector2 Drawn = new(960f, 540f);

    /// <param name="parent">The parent of the picture.</param>
    /// <param name="area">The index of the area.</param>
    /// <param name="place">The centre of the picture.</param>
    /// <param name="width">The width at which the picture is shown.</param>
    public static UiSprite Build(SceneObject parent, int area, Vector2 place, float width)
    {
        var picture = Parts.Sprite(parent, "tableThumbnail" + TableData.areaThumbnailImagesNames[area], place, Drawn * width / Drawn.X);
        AddLife(picture.Object, area, Vector2.Zero, width);
        return picture;
    }

    /// <summary>Adds small animations, such as flames, for an existing picture of an area, with this centre and width.</summary>
    public static void AddLife(SceneObject parent, int area, Vector2 place, float width)
    {
        var life = Parts.At(parent, "Life", place);
        life.LocalScale = new(width / Drawn.X, width / Drawn.X, 1f);
        switch (TableData.areaThumbnailImagesNames[area])
        {
            case "Outdoor": FillOutdoors(life); break;
            case "Saloon": FillSaloon(life); break;
            case "Boat": FillBoat(life); break;
            case "Posh": FillPosh(life); break;
        }
    }

    private static void FillOutdoors(SceneObject life)
    {
        var fire = Parts.At(life, "Campfire", Place(575f, 496f));
        fire.LocalScale = new(0.78f, 0.78f, 1f);
        Campfire.Light(fire);
        SmallLife.Glow(life, Place(396f, 418f), 110f);
        SmallLife.Stars(life, Place(420f, 90f), new(660f, 130f));
    }

    private static void FillSaloon(SceneObject life)
    {
        SmallLife.Glow(life, Place(372f, 358f), 100f);
        SmallLife.Glow(life, Place(588f, 358f), 100f);
        SmallLife.Stars(life, Place(90f, 130f), new(150f, 190f));
        SmallLife.Stars(life, Place(870f, 130f), new(150f, 190f));
        var hook = Parts.At(life, "Sign", Place(480f, 330f));
        Parts.Sprite(hook, "menu/sign", new(0f, -28f), new(64f, 56f), 1).Pace = Pace.Slow;
        hook.Add<Draught>(static draught => draught.Degrees = 5f);
    }

    private static void FillBoat(SceneObject life)
    {
        var wheel = Parts.Sprite(life, "menu/paddle", Place(770f, 372f), depth: 1);
        wheel.Pace = Pace.Slow;
        wheel.Object.Add<Turns>(static turning => turning.DegreesPerSecond = -14f);
        SmallLife.Smoke(life, Place(300f, 44f));
        SmallLife.Smoke(life, Place(372f, 44f));
        SmallLife.Glow(life, Place(112f, 350f), 100f);
        SmallLife.Stars(life, Place(480f, 505f), new(880f, 50f));
    }

    private static void FillPosh(SceneObject life)
    {
        SmallLife.Glow(life, Place(196f, 330f), 150f);
        SmallLife.Glow(life, Place(764f, 330f), 150f);
        SmallLife.Stars(life, Place(480f, 30f), new(900f, 50f));
    }

    private static Vector2 Place(float x, float y) => new(x - Drawn.X / 2f, Drawn.Y / 2f - y);
}
