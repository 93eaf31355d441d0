using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.MetaMenus;

/// <summary>Builds the menu with the weekly leaderboards: the ranks beside the dealer, and the prizes in front of him.</summary>
internal sealed class LeaderboardMenuLook : MenuLook<LeaderboardMenu>
{
    private const float DealersRoom = 348f;
    private const float RowStep = 90f;
    private const float Headroom = 19f;

    private static readonly Vector2 Board = new(786f, 668f);
    private static readonly Vector2 Window = new(716f, 596f);

    protected override void Fill(LeaderboardMenu menu, SceneObject ground)
    {
        var width = Parts.WholeScreen(ground).X;
        menu.leaderboardItemPrefab = ground.World.Resources.Template(LeaderboardEntryLook.PrefabPath)!;
        FillBoard(menu, ground, width);
        menu.rewardPanel = BuildRewards(menu, ground, width);
        menu.screenBase = ground.Add<ScreenBase>(screen => (screen.StartsHidden, screen.elementsToIgnore) = (true, [menu.rewardPanel]));
    }

    private void FillBoard(LeaderboardMenu menu, SceneObject ground, float width)
    {
        var scale = MathF.Min(1f, (width - DealersRoom) / Board.X);
        // The largest x position at which the leaderboard still fits on the screen.
        var atEdge = width / 2f - 18f - Board.X / 2f * scale;
        var board = Parts.At(ground, "Board", new(MathF.Min(atEdge, new MenuLayout(ground.World.Machine.Screen.Aspect).PlayX), -42f));
        board.LocalScale = new(scale, scale, 1f);
        Parts.Sprite(board, "panel-wood", Vector2.Zero, Board, -3);
        menu.scrollView = Parts.List(board, new(-6f, -11f), Window, Depth + 1);
        menu.grid = Parts.At(menu.scrollView.Object, "Rows").Add<UiGrid>(static grid => (grid.CellWidth, grid.CellHeight, grid.MaxPerLine) = (Window.X, RowStep, 1));
        // Leave space above the first row, as its medal is higher than the row.
        Parts.At(menu.scrollView.Object, "Room above", new(0f, (RowStep + Headroom) / 2f)).Add<UiTexture>(static room => room.Size = new(Window.X, Headroom));
        menu.throbbler = Parts.At(board, "throbbler", active: false);
        menu.throbbler.Add<Throbbler>(throbbler => throbbler.cards = BlockingThrobblerLook.Ring(menu.throbbler));

        var top = MenuParts.Panel(board, "Title", Depth + 2, new(0f, 326f));
        Parts.Sprite(top, "plate-title", Vector2.Zero, new(400f, 80f));
        menu.areaName = Parts.Title(top, "", new(0f, 4f), new(350f, 58f));
        menu.areaName.Color = Parts.Cream;
        MenuParts.Arrow(top, -1, new(-254f, 0f), new(84f, 78f), _ => menu.OnLeftButtonMsg());
        MenuParts.Arrow(top, 1, new(254f, 0f), new(84f, 78f), _ => menu.OnRightButtonMsg());
        MenuParts.Slide(board, new(900f, 0f));
    }

    /// <summary>Builds the list of prizes, with the time until the end of the week.</summary>
    private UIElementTransition BuildRewards(LeaderboardMenu menu, SceneObject ground, float width)
    {
        // Show the prizes in two columns if the screen is wide enough: a shorter list hides less of the dealer behind it.
        var (columns, size, step, medal) = width < 1200f ? (1, new Vector2(330f, 262f), 52f, 0.64f) : (2, new(544f, 226f), 82f, 0.86f);
        var paper = MenuParts.Panel(ground, "Rewards", Depth + 3, new((size.X - width) / 2f + 16f, size.Y / 2f - 349f));
        Parts.Sprite(paper, "panel-paper", Vector2.Zero, size);
        var rows = 4 / columns;
        menu.rewardLabels = [.. Enumerable.Range(0, 4).Select(level =>
        {
            var place = new Vector2(30f - size.X / 2f + 258f * (level % columns), ((rows - 1) / 2f - level / columns) * step + 6f);
            Parts.Sprite(paper, LeaderboardEntry.Medal(level), place + new Vector2(38f, 0f), LeaderboardEntry.MedalSize(level) * (level < 3 ? medal : 1.4f * medal), 1);
            var label = Parts.Label(paper, "", place + new Vector2(162f, 0f), new(176f, step - 4f), 21f);
            (label.Alignment, label.LineSpacing) = (AnchorSide.Left, 3f);
            return label;
        })];

        var plateWidth = MathF.Min(400f, size.X - 20f);
        var plate = Parts.Sprite(paper, "plate-name", new(0f, -size.Y / 2f + 5f), new(plateWidth, 52f), 2).Object;
        Parts.Sprite(plate, "icon-clock", new(38f - plateWidth / 2f, 5f), new(48f), 3);
        menu.rewardTimeLeftLabel = Parts.Title(plate, "", new(20f, 3f), new(plateWidth - 110f, 36f), 27f);
        menu.rewardTimeLeftLabel.Color = Parts.Brass;
        MenuParts.Slide(paper, new(0f, -500f));
        var slide = paper.Require<UIElementTransition>();
        // The list of prizes appears when it is loaded.
        slide.StartsHidden = true;
        return slide;
    }
}
