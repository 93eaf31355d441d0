/*
 * Builds the scene of the collection book and hands its parts to CardsViewerDialog, which later
 * fills, moves and switches them. Fill puts the book, the deck strip and the explanation on a
 * table scaled to the screen, while the cloth and the dark cover hang on the unscaled board. The
 * helpers store what they build in the dialog's properties, and some later steps read them back,
 * so the order of the steps matters. Taps go to the dialog's methods, and page turns to
 * CardsViewerPageManager.
 */
using System.Numerics;
using Faceoff.Engine.Art;
using Faceoff.Engine.Drawing;
using Faceoff.Engine.Input;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.MetaMenus;

/// <summary>Builds the collection book: the book on a cloth, the tabs at its edge, and the belt with the deck below.</summary>
internal sealed class CardsViewerDialogLook : DialogLook<CardsViewerDialog>
{
    // The panels' depths relative to the dialog's, the lowest first.
    private const int Below = 1;
    private const int Sheets = 5;
    private const int Over = 9;
    private const int Fold = 12;
    private const int Belt = 20;
    private const int Explanation = 1500;

    private const float PageY = 61f;
    /// <summary>
    /// The page centres lie 609 apart, the width of a page, so both inner edges meet at the spine:
    /// -332 + 304.5 and 277 - 304.5 are both -27.5.
    /// </summary>
    private const float LeftX = -332f;
    private const float RightX = 277f;
    private const float TabX = 643f;

    /// <summary>The y position of the collection book's first tab, which leaves space for the close button.</summary>
    private const float FirstTabY = 204f;
    private const float DeckY = -322f;

    private static readonly Vector2 SealPlace = new(15f, 34f);
    private static readonly Vector2 PageSize = new(609f, 562f);
    private static readonly Color32 Brown = Color32.Parse("8A6234");
    /// <summary>
    /// The order must follow Viewing, as an icon's index is cast to the view that its tab opens.
    /// </summary>
    private static readonly string[] Tabs = ["icon-collection", "icon-achievements", "icon-missions", "icon-lore", "icon-card-backs"];

    /// <summary>
    /// Matches the tab that OnShowMsg opens first; SwitchView replaces the state for the other
    /// tabs.
    /// </summary>
    protected override StateManager.State Place => StateManager.State.CardsViewerAction;

    protected override Vector2 Size => new(1288f, 628f);

    protected override int Depth => MenuParts.Dialogs;

    protected override void Fill(CardsViewerDialog dialog, SceneObject board)
    {
        // No blur, as the cloth under the book covers the whole screen.
        dialog.BlurSize = 0f;
        Parts.Sprite(board, "book-cloth", default, Parts.WholeScreen(board), -20);
        var scale = ScaleToFitOnDifferentAspectRatios.SmallerAspectRatioScaleFactor;
        var table = Parts.At(board, "Table");
        table.LocalScale = new(scale);
        var book = Parts.At(table, "Book");
        (dialog.book, dialog.loweredBy) = (book.Add<UiPanel>(panel => panel.Depth = Depth), 57f);
        BuildCover(dialog, book);
        BuildPages(dialog, book);
        BuildWords(dialog, book);

        // Keep the belt with the deck at the lower edge of the screen at any scale.
        var lower = UiRoot.ScreenHeight / 2f * (1f - (1f / scale));
        // The table's scale also applies to positions and widths, so both are corrected for it. At
        // scale 0.8, lower is -1/8 of the screen's height, which the table shrinks to the 1/10
        // that the belt would otherwise be too high.
        dialog.deckStrip = DeckStrip.Build(
            table, new(0f, DeckY + lower), Parts.WholeScreen(board).X / scale, Depth + Belt, GameConstants.MAXIMUM_ACTION_CARDS_IN_CUSTOM_DECK);
        dialog.deckStrip.Init();
        BuildExplanation(dialog, table);
        dialog.dark = BuildDark(board);
        // Comes after the three are built, as the list takes their references now. The dialog
        // itself shows the deck once the book is open, and the other two around an enlarged card.
        dialog.ScreenBase.elementsToIgnore = [dialog.deckStrip.screenView, dialog.explanation, dialog.dark];
    }

    private static void BuildCover(CardsViewerDialog dialog, SceneObject book)
    {
        // The cover's y equals loweredBy, so without a deck the book sinks by 57 and the cover
        // lies at the table's middle.
        Parts.Sprite(book, "book-cover", new(-26f, 57f), new(1288f, 628f), 5);
        // A child of the book, so Lower has to raise the tabs by as much as it lowers the book to
        // keep them in place.
        var tabs = dialog.tabs = Parts.At(book, "Tabs");
        dialog.buttonTabs = [.. Tabs.Select((icon, i) =>
        {
            var tab = Parts.At(tabs, ((CardsViewerDialog.Viewing)i).ToString(), new(TabX - 2f, FirstTabY - (i * 94f)));
            var closed = Parts.Sprite(tab, "book-tab", new(2f, 0f));
            // The cover's depth is 5: the open tab at 6 and its icon at 7 lie over it, the closed
            // tab's icon at 1 under it.
            var open = Parts.Sprite(tab, "book-tab-open", default, depth: 6);
            Mark(closed, icon, 0.5f, 1);
            Mark(open, icon, 0.56f, 7);
            Parts.Clickable(tab, new(76f, 86f), () => dialog.SwitchView((CardsViewerDialog.Viewing)i));
            // ButtonTab takes the position it finds at its creation as the open place, so the tab
            // is placed first.
            return tab.Add<ButtonTab>(button => (button.openSprite, button.closedSprite) = (open, closed));
        })];

        Badge.Add<UnseenActionCardsCountLabel>(Tab(CardsViewerDialog.Viewing.ActionCards), SealPlace);
        Badge.Add<UnclaimedAchievementsCountLabel>(Tab(CardsViewerDialog.Viewing.Achievements), SealPlace);
        Badge.Add<UnclaimedMissionsCountLabel>(Tab(CardsViewerDialog.Viewing.Missions), SealPlace);

        SceneObject Tab(CardsViewerDialog.Viewing view) => dialog.buttonTabs[(int)view].Object;

        // The icon hangs on the sprite, not on the tab, so it disappears with the sprite that
        // ButtonTab switches off.
        static void Mark(UiSprite tab, string icon, float scale, int depth) => Parts.Sprite(tab.Object, icon, new(-3f, 3f), depth: depth).Size *= scale;
    }

    private void BuildPages(CardsViewerDialog dialog, SceneObject book)
    {
        dialog.cardsViewerPageManager = book.Add<CardsViewerPageManager>(pages =>
        {
            (pages.depthBelow, pages.depth) = (Depth + Below + 1, Depth + Sheets + 1);
            (pages.left, pages.right) = (BuildPage(pages, book, -1), BuildPage(pages, book, 1));
        });
    }

    /// <summary>
    /// The side is -1 for the left page and 1 for the right, and doubles as the step by which
    /// turning that page changes the page number.
    /// </summary>
    private CardsViewerPageManager.Page BuildPage(CardsViewerPageManager pages, SceneObject book, int side)
    {
        var place = new Vector2(side < 0 ? LeftX : RightX, PageY);
        var below = MenuParts.Panel(book, "Next Page", Depth + Below, place);
        Paper(below, side);
        var sheet = PageTurningLook.Page(book, place, PageSize, side < 0, Depth + Sheets, Depth + Fold);
        Paper(sheet.front.Picture, side);
        // This collider lets the player turn the page. The page's content lies above it, and so gets taps first.
        var ground = Parts.At(sheet.Object, "Paper");
        ground.Add<BoxCollider>(static collider => collider.Size = new(PageSize, 0f));
        // Uses the same two steps as the arrows: PrepareTurn fills the page below or refuses the
        // turn, and EndTurn changes the page number.
        ground.Add<PageCorner>(corner => (corner.page, corner.turning, corner.turned) = (sheet, () => pages.PrepareTurn(side), () => pages.EndTurn(side)));
        // The cards get holders of their own, as Clear and Land treat each child of a holder as a
        // card.
        return new(sheet, Parts.At(sheet.front.Picture, "Content"), Parts.At(below, "Content"));
    }

    /// <summary>Adds a page's paper, with the edges of the pages below on its outer side.</summary>
    private static void Paper(SceneObject page, int side)
    {
        // The paper is 15 wider than the page and moved outwards by half of that, so the inner
        // edges coincide and the surplus shows outside.
        var paper = Parts.Sprite(page, "book-page", new(side * 7.5f, -6f), new(624f, 578f), -1);
        if (side < 0) paper.Flip = Flip.Horizontal;
    }

    private void BuildWords(CardsViewerDialog dialog, SceneObject book)
    {
        var over = MenuParts.Panel(book, "Words", Depth + Over);
        Parts.At(over, "Spine", new(-27.5f, 56f)).Add<UiTexture>(static spine =>
            (spine.Texture, spine.Color, spine.Size) = (Surface.White, Parts.Ink, new(4f, 572f)));
        dialog.leftPageNumber = Number(LeftX);
        dialog.rightPageNumber = Number(RightX);
        dialog.leftArrow = Arrow(-600f, dialog.OnPrevPageMsg, Flip.Horizontal);
        dialog.rightArrow = Arrow(548f, dialog.OnNextPageMsg, Flip.None);
        Parts.Sprite(over, "plate-title", new(-27f, 338f), new(470f, 78f), 1);
        dialog.bannerLabel = Parts.Title(over, "", new(-27f, 342f), new(420f, 56f), 42f, 2);
        dialog.bannerLabel.Color = Parts.Cream;
        Parts.CloseButton(over, new(TabX, 342f), dialog.OnCloseButtonMsg, 3);

        UiLabel Number(float x)
        {
            var number = Parts.Title(over, "", new(x, -196f), new(60f, 30f), 24f);
            number.Color = Brown;
            return number;
        }

        // Returns the whole object, which OnPageChanged deactivates at the first or last page.
        SceneObject Arrow(float x, Action clicked, Flip flip)
        {
            var arrow = Parts.Tool(over, "Arrow", "icon-arrow", new(x, -196f), clicked).Object;
            // Relies on how Parts.Tool nests its sprites: the one to flip is the first child of
            // the first sprite.
            arrow.GetInChildren<UiSprite>(includeInactive: true)!.Object.Children[0].Require<UiSprite>().Flip = flip;
            return arrow;
        }
    }

    private UIElementTransition BuildDark(SceneObject board)
    {
        // One below the explanation, which thus stays bright, and on the board, so that the
        // table's scale doesn't shrink it.
        var cover = MenuParts.Panel(board, "Behind the Card", Depth + Explanation - 1);
        cover.Add<UiTexture>(shade =>
            (shade.Texture, shade.Color, shade.Size) = (Surface.White, DialogParts.Dark.WithAlpha(DialogParts.Darkness), Parts.WholeScreen(board)));
        MenuParts.Fade(cover, 0.25f, 0.2f);
        var dark = cover.Require<UIElementTransition>();
        dark.StartsHidden = true;
        return dark;
    }

    private void BuildExplanation(CardsViewerDialog dialog, SceneObject table)
    {
        var size = new Vector2(380f, 260f);
        var plate = MenuParts.Panel(table, "Explanation", Depth + Explanation, new(430f, 0f));
        Parts.Sprite(plate, "panel-wood", default, size);
        Parts.Sprite(plate, "panel-paper", default, size - new Vector2(32f), 1);
        dialog.explanationLabel = Parts.Label(plate, "", default, size - new Vector2(90f), 26f);
        MenuParts.Slide(plate, new(500f, 0f), 0.25f, 0.2f);
        dialog.explanation = plate.Require<UIElementTransition>();
        dialog.explanation.StartsHidden = true;
    }
}
