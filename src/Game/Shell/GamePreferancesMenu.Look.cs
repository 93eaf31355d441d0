/*
 * Builds the widgets of the menu for areas and buy-ins and stores them in the properties of
 * GamePreferancesMenu, which later fills in texts, prices and colours. The rows of backgrounds and
 * framed pictures only get their places here; the menu's ShowPlace moves both and activates what
 * is in view, by a shared index. Clicks go back to the menu with the button's object, whose name
 * carries the choice. The screens start hidden, until the menu's ShowInternal shows those it
 * needs.
 */
using System.Numerics;
using Faceoff.Engine.Ui;
using Faceoff.GameCore.Scenes.Menu;
using Faceoff.GameCore.Scenes.Table;

namespace Faceoff.GameCore.Shell;

internal sealed class GamePreferancesMenuLook : MenuLook<GamePreferancesMenu>
{
    private const float ButtonStep = 262f;
    private const float ButtonsY = -274f;
    private const float PictureY = 76f;

    private static readonly Vector2 PictureSize = new(640f, 360f);
    private static readonly Vector2 ButtonSize = new(246f, 110f);

    protected override void Fill(GamePreferancesMenu menu, SceneObject ground)
    {
        (menu.areaBgScrollBar, menu.areaBgSprites) = BuildBackground(ground);
        BuildArea(ground, menu);
        BuildChoice(ground, menu);
    }

    /// <summary>
    /// Makes one background for each distinct area, with the picture of the area's first table.
    /// DistinctBy keeps the order of first appearance, as does the GroupBy in the menu's OnCreate,
    /// so an index means the same area in both. ShowPlace reads this array with the index of the
    /// thumbnails, so a shorter array would throw there.
    /// </summary>
    private static (UiScrollBar Bar, UiSprite[] Rooms) BuildBackground(SceneObject holder)
    {
        var size = Parts.WholeScreen(holder);
        var track = Parts.At(holder, "Background Place");
        track.Add<UiTexture>();
        var bar = track.Add<UiScrollBar>();
        var window = MenuParts.Panel(holder, "Background", MenuParts.TableSelect);
        window.Require<UiPanel>().Size = size;
        window.Add<UiScrollView>(view => (view.HorizontalBar, view.CanMoveHorizontally, view.CanMoveVertically) = (bar, true, false));
        var rooms = TableData.GetAllTableData().DistinctBy(static table => table.tableArea).Select(static table => table.tableBackground);
        // Select passes the position in the row as the area: with three areas, the rooms lie 0, 1
        // and 2 screen widths to the right, and the menu scrolls to 1 / (3 - 1) = 0.5 for the
        // middle one.
        return (bar, [.. rooms.Select(AddRoom)]);

        UiSprite AddRoom(string room, int area)
        {
            // The backgrounds are wider than most screens: show only the middle of each.
            var view = MenuParts.Panel(window, room, MenuParts.TableSelect, new(area * size.X, 0f));
            // Keep this background's space in the row with an invisible widget, as its picture can be inactive.
            Parts.At(view, "Edges").Add<UiTexture>(edges => edges.Size = size);
            var clip = view.Require<UiPanel>();
            (clip.Size, clip.Clip) = (size, UiClip.Rect);
            var ground = Parts.Sprite(view, room, Vector2.Zero, Parts.PlaceSize(holder));
            ground.Light = -0.5f;
            ground.Object.Add<Campfire>();
            ground.Object.IsActive = false;
            return ground;
        }
    }

    private static void BuildArea(SceneObject holder, GamePreferancesMenu menu)
    {
        var view = MenuParts.Panel(holder, "Area", MenuParts.TableSelect + 1);
        var picture = Parts.At(view, "Picture", new(0f, PictureY));
        // The pictures of the table areas appear in this window, whose lower depth puts them behind the frame.
        var window = MenuParts.Panel(picture, "Window", MenuParts.TableSelect);
        var clip = window.Require<UiPanel>();
        (clip.Size, clip.Clip) = (PictureSize, UiClip.Rect);
        menu.areaPictures = Parts.At(window, "Pictures");
        // ShowPlace shifts the holder by multiples of the first picture's width, so that width
        // must equal the step used here: area 2 lies at 1280, and the holder moves to -1280.
        menu.areaThumbnailSprites =
            [.. TableData.areaThumbnailImagesNames.Select((_, area) => AreaPicture.Build(menu.areaPictures, area, new(area * PictureSize.X, 0f), PictureSize.X))];
        Parts.Sprite(picture, "frame-picture", new(1f, -1f), PictureSize + new Vector2(44f), 1);
        MenuParts.Slide(picture, new(0f, 700f), 0.4f);
        menu.AreascreenView = view.Add<ScreenBase>(static screen => screen.StartsHidden = true);
    }

    private static void BuildChoice(SceneObject holder, GamePreferancesMenu menu)
    {
        var generic = MenuParts.Panel(holder, "Choice", MenuParts.TableSelect + 2);
        // The arrows stand 320 + 78 = 398 to either side of the middle. The menu steps back if the
        // clicked object's name contains "Left", and forward for any other name.
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            var place = new Vector2(side * (PictureSize.X / 2f + 78f), PictureY);
            MenuParts.Arrow(generic, side, place, new(84f, 96f), menu.OnChangeAreaButtonMsg, new(side * 600f, 0f));
        }

        // The title belongs to the parts that are hidden while the player joins a table: the busy overlay needs its space.
        var title = Parts.Sprite(generic, "plate-title", new(0f, PictureY + PictureSize.Y / 2f + 14f), new(460f, 78f)).Object;
        menu.areaTitleLabel = Parts.Title(title, "", new(0f, 4f), new(400f, 56f));
        menu.areaTitleLabel.Color = Parts.Cream;
        MenuParts.Slide(title, new(0f, 700f), 0.4f);

        var board = Parts.Sprite(generic, "panel-board", new(0f, -252f), new(3f * ButtonStep + 20f, 202f), -1).Object;
        menu.fixedBuyinLabel = Parts.Label(board, "", new(0f, 68f), new(760f, 36f));
        menu.fixedBuyinLabel.Color = Parts.Cream;
        MenuParts.Slide(board, new(0f, -320f));
        var map = Parts.Button(
            generic, ButtonFace.Plain, "gamePreferancesMenu.map", new(0f, -118f), new(260f, 62f), static () => MenuManager.Instance.OnMapButtonMsg(), 30f);
        MenuParts.Slide(map.Button.Object, new(0f, -320f));
        menu.genericView = generic.Add<ScreenBase>(static screen => screen.StartsHidden = true);

        var cash = MenuParts.Panel(holder, "Cash Game Buttons", MenuParts.TableSelect + 2);
        // Enum.GetNames sorts by value, and the menu uses both the label's position and the enum's
        // value as an index into buyinAmount, so the values must run from 0 without gaps. The
        // first three buttons land at -262, 0 and 262.
        menu.cashGameButtonsLabels = [.. Enum.GetNames<MinMaxBuyinData.BuyinType>().Select((name, i) => BuyIn(cash, name, (i - 1) * ButtonStep))];
        menu.cashGameButtonsScreenView = cash.Add<ScreenBase>(static screen => screen.StartsHidden = true);

        var tournament = MenuParts.Panel(holder, "Tournament Button", MenuParts.TableSelect + 2);
        menu.tournamentGameButtonLabel = BuyIn(tournament, "Tournament", 0f);
        // This text hangs on the button's face beside the price, not under it, because ShowArea
        // hides the price object when it shows this one.
        menu.wayBackLabel = Parts.Title(
            menu.tournamentGameButtonLabel.Object.Parent!, "roomServerError.tableLost.back", new(0f, 4f), ButtonSize - new Vector2(40f, 16f), 34f);
        menu.wayBackLabel.Color = Parts.Cream;
        menu.tournamentButtonsView = tournament.Add<ScreenBase>(static screen => screen.StartsHidden = true);

        // Returns the price label, not the button: the menu's ShowPrice reaches the button's
        // sprite through the label's parent, so the label must stay a direct child of the face.
        UiLabel BuyIn(SceneObject group, string name, float x)
        {
            var ground = Parts.Sprite(group, ButtonFace.Yes.Sprite, new(x, ButtonsY), ButtonSize);
            var face = ground.Object;
            // The callback finds the chosen buy-in by this name.
            face.Name = name;
            var sum = Parts.Title(face, "", new(39f, -12f), new(130f, 52f), 46f);
            sum.Color = Parts.Cream;
            // The heading is a child of the price, and is hidden with it.
            var heading = Parts.Title(sum.Object, "buyin." + name, new(-39f, 38f), new(ButtonSize.X - 30f, 30f), 24f);
            heading.Color = Parts.Brass;
            Parts.Sprite(sum.Object, "chipsCurrency", new(-78f, 2f), new(48f), 1);
            Parts.Clickable(ground, () => menu.OnReadyButtonMsg(face));
            MenuParts.Slide(face, new(0f, -300f));
            return sum;
        }
    }
}
