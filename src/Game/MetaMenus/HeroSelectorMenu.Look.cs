using System.Numerics;

namespace Faceoff.GameCore.MetaMenus;

/// <summary>The choice of heroes: arrows beside the hero who stands at the bar, a board about him or her, and all of them in a row on the bar.</summary>
internal static class HeroSelectorMenuLook
{
    private const float RowY = -312f;
    private const float RowHeight = 152f;

    private static readonly Vector2 ButtonSize = new(280f, 92f);

    public static void Build(SceneObject menus, MenuManager menu, MenuLayout layout)
    {
        var heroes = menu.heroBustManager.heroSelectorMenu;
        var holder = MenuParts.Panel(menus, "Hero Select", MenuParts.HeroSelect);
        BuildBoard(holder, menu, layout);
        heroes.scrollView = BuildRow(holder, layout);
        heroes.scrollView.onArrowClick = menu.heroBustManager.ArrowClickAction;
        BuildArrows(holder, heroes.scrollView, layout);
        heroes.scrollView.screenBase = holder.Add<ScreenBase>(static screen => screen.StartsHidden = true);
    }

    private static void BuildBoard(SceneObject holder, MenuManager menu, MenuLayout layout)
    {
        var size = new Vector2(MathF.Min(560f, 0.47f * layout.Width), 390f);
        var board = Parts.At(holder, "Board", new(layout.PlayX, 64f));
        var phrase = Parts.Label(board, "", new(0f, 46f), size - new Vector2(96f, 230f));
        phrase.LineSpacing = 12f;
        var (button, words) = Parts.Button(board, ButtonFace.Main, "", new(0f, -100f), ButtonSize, menu.OnBuyHero, 44f);
        button.Object.Name = "selectAndBuyButton";
        menu.heroBustManager.heroSelectorMenu.heroSelectorInfoDialog = new()
        {
            name = DialogParts.Frame(board, size),
            catchphrase = phrase,
            selectAndBuyButton = new() { label = words, goldSprite = Parts.Sprite(button.Object, "goldCurrency", new(-84f, 4f), new(52f), 11) },
        };
        MenuParts.Slide(board, new(900f, 0f));
    }

    private static void BuildArrows(SceneObject holder, ScrollViewArrows row, MenuLayout layout)
    {
        var fromHero = MathF.Min(250f, layout.Width / 2f + layout.HeroX - 52f);
        Arrow(-1, row.OnLeftArrowClick);
        Arrow(1, row.OnRightArrowClick);

        void Arrow(int side, Action clicked) =>
            MenuParts.Arrow(holder, side, new(layout.HeroX + side * fromHero, -150f), new(72f, 84f), _ => clicked());
    }

    private static ScrollViewImproved BuildRow(SceneObject holder, MenuLayout layout)
    {
        var size = new Vector2(layout.Width, RowHeight);
        var strip = Parts.At(holder, "Strip", new(0f, RowY));
        // Its lower edge lies outside the screen, as do its ends.
        Parts.Sprite(strip, "panel-board", new(0f, -8f), size + new Vector2(60f, 30f));
        MenuParts.Slide(strip, new(0f, -220f));
        return RowParts.Wheel(strip, default, size, HeroSelectorLook.Width, MenuParts.HeroSelect + 1);
    }
}
