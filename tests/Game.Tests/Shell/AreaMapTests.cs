/*
 * Drives the area map by scrolling its panel and clicking its table signs. The constructor loads
 * the assets and collects each table number posted as SelectedTable in a list. A test builds the
 * map with Open, changes something, and lets frames pass with Play before it reads positions or
 * the list.
 */
using System.Numerics;
using Faceoff.Engine.Ui;
using Faceoff.GameCore.Assets;

namespace Faceoff.GameCore.Tests.Shell;

public class AreaMapTests : GameRun
{
    private readonly List<int> selected = [];

    public AreaMapTests()
    {
        GameAssets.AddTo(World.Resources);
        NotificationCenter.AddListener(note => selected.Add((int)note.data!), NotificationType.SelectedTable);
    }

    [Theory]
    [InlineData(1365)]
    [InlineData(1024)]
    [InlineData(1664)]
    public void The_map_ends_at_the_edges_of_every_screen_and_keeps_only_the_pictures_that_are_near(int width)
    {
        World.Machine.Screen.Resize(width, 768);
        var panel = Open().scrollView.Panel;
        var sheets = All<MapBgLoader>(panel.Object);
        Assert.Equal((true, false), (HasPicture(0), HasPicture(3)));
        Assert.Equal(-width / 2f, LeftOf(sheets[0]), 1.5f);

        // Dragging right from the left edge must have no effect: content and clip offset return to
        // zero.
        panel.MoveContent(new(300f, 0f, 0f));
        Play(2);
        Assert.Equal((0f, Vector2.Zero), (panel.Object.LocalPosition.X, panel.ClipOffset));

        // The jump goes far beyond the map, so the last sheet must stop with its right edge at
        // half the screen width.
        panel.MoveContent(new(-9000f, 0f, 0f));
        Play(2);
        Assert.Equal(width / 2f, LeftOf(sheets[3]) + MapBgLoader.TileWidth, 3f);
        Assert.Equal((false, true), (HasPicture(0), HasPicture(3)));

        bool HasPicture(int sheet) => sheets[sheet].Object.Require<UiTexture>().Sprite is not null;

        // Position.X is the sheet's centre in world units, so it is divided by the UI scale before
        // half a tile is taken off.
        float LeftOf(MapBgLoader sheet) => sheet.Object.Position.X / UiRoot.Scale - MapBgLoader.TileWidth / 2f;
    }

    [Fact]
    public void A_table_opens_with_the_player_s_level()
    {
        PlayerData.SyncProgressFromServer(0, 4);
        var sign = All<TableRepresentation>(Open().Object)[5];
        Assert.Equal((6, true, false), (sign.tableNumber, sign.isLocked, sign.rangeLabel.Object.IsActive));
        // A click on a locked sign neither posts a table number nor moves the sign.
        sign.OnClick();
        var place = sign.Object.LocalPosition;
        Play(180);
        Assert.Equal((0, place), (selected.Count, sign.Object.LocalPosition));

        PlayerData.LevelIncriment(1, saveNow: false);
        Assert.Equal(("$4K - $20K", false), (sign.rangeLabel.Text, sign.lockedLabel.Object.IsActive));
        sign.OnClick();
        Play(180);
        Assert.Equal([6], selected);
        Assert.NotEqual(place, sign.Object.LocalPosition);
    }

    private static List<T> All<T>(SceneObject map)
        where T : Component
    {
        var found = new List<T>();
        map.CollectAll(found, below: true);
        return found;
    }

    private AreaMapMenu Open()
    {
        var menu = new AreaMapMenuLook().Build(UiRoot.Create().Object);
        menu.Object.IsActive = true;
        menu.screenBase.Show();
        Play(30);
        return menu;
    }
}
