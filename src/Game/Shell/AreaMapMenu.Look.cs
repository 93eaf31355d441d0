using System.Numerics;
using Faceoff.Engine.Art;
using Faceoff.Engine.Drawing;
using Faceoff.Engine.Input;
using Faceoff.Engine.Text;
using Faceoff.Engine.Ui;
using Faceoff.GameCore.Assets;
using Faceoff.GameCore.Scenes.Menu;

namespace Faceoff.GameCore.Shell;

/// <summary>Builds the map: a sheet for each area, with its picture, and a sign for every table.</summary>
internal sealed class AreaMapMenuLook : MenuLook<AreaMapMenu>
{
    /// <summary>The distance from the edge of an area on the map to its round picture.</summary>
    private const float ToPicture = 395f;

    private static readonly Vector2 SignSize = new(274f, 138f);

    /// <summary>The positions of the tables' signs, relative to the centre of their area on the map.</summary>
    private static readonly Vector2[] Places = [new(-440f, 196f), new(440f, 196f), new(-440f, -146f), new(440f, -146f), new(0f, -206f)];

    protected override int Depth => MenuParts.Map;

    protected override void Fill(AreaMapMenu menu, SceneObject ground)
    {
        // Keep the background dark while the map slides in over it.
        menu.textureBgSubMenuColorTint = Parts.Ink;
        var roll = Parts.At(ground, "Roll");
        MenuParts.Slide(roll, new(0f, -UiRoot.ScreenHeight), 0.4f);
        menu.screenBase = ground.Add<ScreenBase>(static screen => screen.StartsHidden = true);
        var map = MenuParts.Panel(roll, "", Depth);
        var view = menu.scrollView = map.Add<UiScrollView>(static view =>
            (view.CanMoveHorizontally, view.CanMoveVertically, view.IsEndless) = (true, false, true));
        var left = Parts.At(map, "Left");
        map.Add<MapPanLimiter>(limiter => limiter.alignLeftTransform = left);
        if (Parts.WholeScreen(ground).X > MapBgLoader.TileWidth + ToPicture) BuildPosts(roll);
        var arrows = MenuParts.Panel(ground, "Arrows", Depth + 2);
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            var place = new Vector2(side * (Parts.WholeScreen(ground).X / 2f - 54f), 25f);
            MenuParts.Arrow(arrows, side, place, new(78f, 88f), menu.OnChangeAreaButtonMsg, new(side * 600f, 0f));
        }

        var hole = ground.World.Resources.Atlas(GameAssets.MainAtlas)!.Find("puff")!.ToSurface(8f);
        // On narrow screens, the tables' signs are closer to the area's picture.
        var reach = Parts.WholeScreen(ground).X / 2f - SignSize.X / 2f - 10f;
        foreach (var (area, tables) in TableData.GetAllTableData().GroupBy(static table => table.tableArea).Index())
        {
            var sheet = BuildSheet(left, view, area, hole);
            foreach (var (place, table) in Places.Zip(tables)) BuildSign(sheet, view, table, place with { X = Math.Clamp(place.X, -reach, reach) });
        }
    }

    /// <summary>Adds a post at each side of a very wide screen. The posts hide the edges of the neighbouring areas' pictures.</summary>
    private void BuildPosts(SceneObject roll)
    {
        var posts = MenuParts.Panel(roll, "Posts", Depth + 1);
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            var post = Parts.Sprite(posts, "menu/post", new(side * (Parts.WholeScreen(roll).X / 2f - 26f), 0f));
            post.Flip = side > 0 ? Flip.Horizontal : Flip.None;
        }
    }

    private static SceneObject BuildSheet(SceneObject left, UiScrollView view, int area, Surface hole)
    {
        var size = new Vector2(MapBgLoader.TileWidth, UiRoot.ScreenHeight);
        var sheet = Parts.At(left, "map/" + TableData.areaThumbnailImagesNames[area], new(area * size.X, 0f));
        // Widen each area's picture a little, so that the map shows no gap between two areas.
        sheet.Add<UiTexture>(picture => picture.Size = size + new Vector2(6f, 0f));
        sheet.Add<MapBgLoader>(loader => loader.Life = AddLife(sheet, area, hole));
        sheet.Add<BoxCollider>(collider => collider.Size = new(size, 0f));
        sheet.Add<UiDragScroll>(drag => drag.ScrollView = view);
        return sheet;
    }

    /// <summary>Adds small animations, such as flames, inside the round picture of an area on the map.</summary>
    private static SceneObject AddLife(SceneObject sheet, int area, Surface hole)
    {
        var window = MenuParts.Panel(sheet, "Picture", MenuParts.Map, new(0f, 92f));
        // Enlarge the panel, as the mask's round opening fills only 5/6 of its image.
        var frame = window.Require<UiPanel>();
        (frame.Clip, frame.Mask, frame.Size) = (UiClip.Mask, hole, new Vector2(524f, 344f) * 1.2f);
        AreaPicture.AddLife(window, area, new(0f, 4f), 576f);
        window.IsActive = false;
        return window;
    }

    private static void BuildSign(SceneObject sheet, UiScrollView view, TableData table, Vector2 place)
    {
        var sign = Parts.Sprite(sheet, ButtonFace.Plain.Sprite, place, SignSize, 1).Object;
        sign.Name = $"Table {table.tableNumber}";
        sign.Add<UiDragScroll>(drag => drag.ScrollView = view);
        Parts.Sprite(sign, "well", new(0f, -26f), new(SignSize.X - 32f, 42f), 2);
        var entry = sign.Add<TableRepresentation>(entry =>
        {
            entry.tableNumber = table.tableNumber;
            entry.tableName = Write(Parts.Title(sign, "", new(0f, 42f), new(SignSize.X - 32f, 34f), 27f), Parts.Cream);
            entry.typeLabel = Write(Parts.Label(sign, "", new(0f, 13f), new(SignSize.X - 32f, 28f), 20f), Parts.Brass);
            entry.rangeLabel = MenuParts.Figures(sign, new(0f, -26f), new(SignSize.X - 80f, 34f));
            entry.rangeLabel.Color = Color32.White;
            if (table.type != TableType.CashGame) MarkAsPrizes(entry.rangeLabel);
            entry.lockedLabel = Write(Parts.Label(sign, "", new(0f, -26f), new(SignSize.X - 80f, 34f), 22f), Parts.Cream);
        });
        Parts.Clickable(sign, SignSize, entry.OnClick);
        var parts = new List<UiWidget>();
        sign.CollectAll(parts, below: true, includeInactive: true);
        foreach (var part in parts) part.Pace = Pace.Easy;
    }

    /// <summary>Marks the sums on a tournament's sign as prizes, not buy-ins.</summary>
    private static void MarkAsPrizes(UiLabel range)
    {
        range.Object.LocalPosition += new Vector3(28f, 0f, 0f);
        range.Size = range.Size with { X = 170f };
        Write(Parts.Label(range.Object, "tables.prizes", new(-114f, 0f), new(56f, 28f), 20f), Parts.Brass);
    }

    private static UiLabel Write(UiLabel label, Color32 color)
    {
        (label.Color, label.Effect, label.EffectDistance, label.EffectColor) = (color, TextEffect.Shadow, 2f, Parts.Ink);
        return label;
    }
}
