/*
 * Builds the board with two lists that exchange sayings, and stores its parts in
 * HeroSpeechBubbleMenu, which fills the lists each time it opens. Both lists use the same item
 * template, but differ in the places behind the items: unnamed on the left, named on the right.
 * Build must run before that menu's Initialise or Show, since both use the parts stored here.
 */
using System.Numerics;
using Faceoff.Engine.Drawing;
using Faceoff.Engine.Input;
using Faceoff.Engine.Ui;
using Faceoff.GameCore.Scenes.Table;

namespace Faceoff.GameCore.MetaMenus;

/// <summary>Builds the menu of the hero's sayings: on the left those chosen for the table, on the right all.</summary>
internal static class HeroSpeechBubbleMenuLook
{
    /// <summary>
    /// The distance between rows. Items are 62 high, which leaves 5 between them, and a list 552
    /// high shows about eight rows.
    /// </summary>
    private const float Step = 67f;
    /// <summary>
    /// The lists' depth. The board's panel is one lower, so the lists lie above it and both lie
    /// above the row of heroes at HeroSelect + 1.
    /// </summary>
    private const int Depth = MenuParts.HeroSelect + 3;

    private static readonly Vector2 BoardSize = new(752f, 672f);
    private static readonly Vector2 ListSize = new(334f, 552f);
    private static readonly Vector2 ItemSize = new(326f, 62f);

    private static readonly Template Place = new("Place", static root =>
    {
        BuildPlace(root);
        // ShowCount finds this sprite by the name "Free" and shows it only in places without a
        // saying: with three chosen, from the fourth place on.
        Parts.Sprite(root, "saying-free", new(0f, 3f), depth: -9).Object.Name = "Free";
    });

    private static readonly Template NamedPlace = new("Named Place", static root =>
    {
        BuildPlace(root);
        // HeroSpeechBubbleMenu looks up this label to write the saying that belongs to the place.
        // Depth -8 keeps it above the place's background and behind an item lying there.
        Words(root, 3f, -8).Color = Color32.Parse("B98A5A");
    });

    private static readonly Template Saying = new("Saying", static root =>
    {
        root.Add<PoolObject>();
        var shadow = Parts.Sprite(root, "saying", new(10f, -14f), ItemSize, -2);
        shadow.Color = Color32.Black.WithAlpha(0.4f);
        var ground = Parts.Sprite(root, "saying", default, ItemSize);
        // The grip and the buy button overlap at the right end, so IsOwned shows only one of them.
        var grip = Parts.Sprite(root, "grip", new(ItemSize.X / 2f - 28f, 3f), depth: 1).Object;
        // Gets no click action here: Fill clears and sets it whenever the item receives a saying.
        var (buy, price) = Parts.Button(root, ButtonFace.Yes, "", new(ItemSize.X / 2f - 45f, 2f), new(80f, 46f), fontSize: 23f);
        buy.Object.Name = "Buy";
        price.Font = root.World.Resources.Font(Assets.GameAssets.FigureFont);
        (price.Object.LocalPosition, price.Size) = (new(14f, 4f, 0f), new(40f, 30f));
        Parts.Sprite(buy.Object, "goldCurrency", new(-20f, 4f), new(28f), 11);
        root.Add<HeroSpeechBubbleItem>(item =>
            (item.ground, item.shadow, item.label, item.grip, item.buyButton, item.buttonLabel) = (ground, shadow.Object, Words(root, 5f, 10), grip, buy, price));
        root.Add<BoxCollider>(static collider => collider.Size = new(ItemSize, 0f));
        root.Add<UiDragScroll>();
        root.Add<UIDragDropItemPlaceholder>();
    });

    public static void Build(SceneObject menus, MenuManager menu, MenuLayout layout)
    {
        var holder = MenuParts.Panel(menus, "Sayings", Depth - 1);
        // On narrow screens the lists of sayings take some of the hero's space, to stay readable.
        var scale = MathF.Min(1f, (layout.IsNarrow ? 0.62f : 0.552f) * layout.Width / BoardSize.X);
        // The second limit keeps the board's right edge 12 inside the screen. At a width of 1280
        // on a screen that is not narrow, the scaled board is about 707 wide, so its centre can be
        // at most at about 275.
        var board = Parts.At(holder, "Board", new(MathF.Min(layout.PlayX - 14f, (layout.Width - (BoardSize.X * scale)) / 2f - 12f), -33f));
        board.LocalScale = new(scale);
        Parts.Sprite(board, "panel-wood", default, BoardSize, -3);
        TableParts.Block(board, "Groove", new(4f, 604f), Color32.Parse("321A0B"), -2);

        var sayings = menu.heroBustManager.heroSpeechBubbleMenu;
        sayings.countLabel = Heading(board, "", -181f);
        Heading(board, "sayings.all", 175f);
        sayings.active = List(board, -181f, Place);
        sayings.available = List(board, 175f, NamedPlace);
        // Each place on the right belongs to one saying, so a dragged item must leave a
        // placeholder or the rows below would no longer match their names.
        sayings.available.grid.leavePlaceholderOnDrag = true;
        (sayings.active.grid.replaceIfFull, sayings.active.grid.replacementGrid) = (true, sayings.available.grid);
        MenuParts.Slide(board, new(900f, 0f));
        sayings.screenBase = holder.Add<ScreenBase>(static screen => screen.StartsHidden = true);
    }

    private static UiLabel Heading(SceneObject board, string text, float x)
    {
        var heading = Parts.Title(board, text, new(x, 287f), new(320f, 40f), 33f);
        heading.Color = Parts.Brass;
        return heading;
    }

    private static ScrollViewPlaceholderExtension List(SceneObject board, float x, Template place)
    {
        var holder = Parts.At(board, "List", new(x, -19f));
        var view = Parts.List(holder, default, ListSize, Depth);
        // Starts half a step below the list's top edge: (552 - 67) / 2 = 242.5, so the first row
        // reaches exactly to 276.
        var grid = Parts.At(view.Object, "Items", new(0f, (ListSize.Y - Step) / 2f)).Add<UIGridPlaceholder>(static grid =>
            (grid.Arrangement, grid.CellWidth, grid.CellHeight, grid.IsSmooth) = (UiArrangement.Vertical, ListSize.X, Step, true));
        holder.Add<UIDragDropContainerPlaceholder>(container => container.reparentGridTarget = grid);
        return view.Object.Add<ScrollViewPlaceholderExtension>(list => (list.grid, list.slotBackgroundPrefab, list.dragDropItemPrefab) = (grid, place, Saying));
    }

    private static void BuildPlace(SceneObject root)
    {
        root.Add<PoolObject>();
        Parts.Sprite(root, "saying-place", default, new(ItemSize.X, 64f), -10);
        // Lets the player also scroll the list from a place that holds no item.
        root.Add<BoxCollider>(static collider => collider.Size = new(ItemSize, 0f));
        root.Add<UiDragScroll>();
    }

    private static UiLabel Words(SceneObject root, float y, int depth)
    {
        // The text starts 30 from the item's left edge, at -133, and is 252 wide. IsOwned narrows
        // it to 206 beside a price, so it ends at 73, before the button's edge at 78.
        var words = Parts.FromLeft(Parts.Label(root, "", new(30f - ItemSize.X / 2f, y), new(ItemSize.X - 74f, 40f), 24f, depth));
        words.LineSpacing = -2f;
        return words;
    }
}
