using System.Numerics;

namespace Faceoff.GameCore.MetaMenus;

/// <summary>Builds the menu of heroes: arrows beside the hero at the bar, wooden boards with his or her description, and a row of all heroes.</summary>
internal static class HeroSelectorMenuLook
{
    private const float CaseY = -320f;
    private const float RowHeight = 152f;

    /// <summary>The y position of the beam from which the wooden boards with the hero's description hang.</summary>
    private const float BeamY = 330f;

    /// <summary>The lower edge (y) of the boards with the hero's description.</summary>
    private const float BottomY = -228f;

    private static readonly Vector2 BoardSize = new(652f, 300f);
    private static readonly Vector2 FromBelow = new(0f, -300f);

    public static void Build(SceneObject menus, MenuManager menu, MenuLayout layout)
    {
        var heroes = menu.heroBustManager.heroSelectorMenu;
        var holder = MenuParts.Panel(menus, "Hero Select", MenuParts.HeroSelect);
        BuildLight(holder, layout);
        BuildBoard(holder, menu, layout);
        heroes.scrollView = BuildRow(holder, layout);
        heroes.scrollView.onArrowClick = menu.heroBustManager.ArrowClickAction;
        heroes.scrollView.screenBase = holder.Add<ScreenBase>(static screen => screen.StartsHidden = true);
        heroes.arrows = BuildArrows(MenuParts.Panel(menus, "Hero Arrows", MenuParts.HeroSelect), heroes.scrollView, layout);
        heroes.FTUEBanner = BuildBanner(MenuParts.Panel(menus, "First Hero", MenuParts.HeroSelect), layout);
    }

    /// <summary>Adds the light of an invisible lamp above the hero's description.</summary>
    private static void BuildLight(SceneObject holder, MenuLayout layout)
    {
        var light = MenuParts.Panel(holder, "Light", MenuParts.Room);
        Parts.Sprite(light, "menu/lamplight", new(layout.PlayX, 194f), new(900f, 620f));
        MenuParts.Fade(light);
    }

    private static void BuildBoard(SceneObject holder, MenuManager menu, MenuLayout layout)
    {
        var beam = Parts.At(holder, "Board", new(layout.PlayX - 8f, BeamY));
        var scale = MathF.Min(1f, 0.49f * layout.Width / BoardSize.X);
        beam.LocalScale = new(scale);
        // On narrow screens the hero's description is smaller: this is the height that it leaves free.
        var spare = (BeamY - BottomY) * (1f / scale - 1f);
        MenuParts.Slide(beam, new(900f, 0f));
        var board = Parts.At(beam, "Hanging").Add<HangingBoard>();
        var at = board.Object;

        foreach (var side in (ReadOnlySpan<float>)[-170f, 170f]) Parts.Sprite(at, "strap", new(side, 314f - BeamY));
        var name = DialogParts.TitlePlate(at, "", new(0f, 266f - BeamY), new(420f, 84f));
        var bubble = Parts.Sprite(at, "speech-bubble", new(0f, 146f - BeamY - (0.25f * spare)), new(640f, 138f + (0.3f * spare))).Object;
        var phrase = Parts.Label(bubble, "", new(0f, 14f), new(560f, 84f + (0.3f * spare)), 27f + (0.05f * spare));
        phrase.LineSpacing = 6f;

        var size = BoardSize + new Vector2(0f, 0.4f * spare);
        var (x, y) = (0f, BottomY + (BoardSize.Y / 2f) - BeamY - spare);
        var middle = y + (0.2f * spare);
        Parts.Sprite(at, "panel-wood", new(x, middle), size, -3);
        Parts.Sprite(at, "panel-paper", new(x, middle), size - new Vector2(32f), -2);
        var ability = MenuParts.Ability(at, new(x, y + 100f + (0.38f * spare)), 560f);
        (ability.Size, ability.FontSize) = (ability.Size + new Vector2(0f, 0.36f * spare), ability.FontSize + (0.04f * spare));
        ability.SmallestSize /= scale;
        ability.Object.LocalPosition -= new Vector3(0f, 0.18f * spare, 0f);
        var (choose, words) = Parts.Button(at, ButtonFace.Main, "", new(0f, y - 56f), new(330f, 98f), menu.OnBuyHero, 52f);
        choose.Object.Name = "selectAndBuyButton";
        var sayings = Parts.Sprite(at, ButtonFace.Plain.Sprite, new(174f, y - 56f), new(112f, 98f));
        sayings.Object.Name = "speechBubbleMenuButton";
        Parts.Clickable(sayings, menu.OnHeroSpeechBubbleMenuButton);
        Parts.Sprite(sayings.Object, "icon-sayings", new(0f, 5f), new(62f), 1);

        var free = Parts.Label(choose.Object, "lore.free", new(0f, -18f), new(290f, 28f), 24f, 11);
        menu.heroBustManager.heroSelectorMenu.heroSelectorInfoDialog = new()
        {
            board = board,
            name = name,
            catchphrase = phrase,
            description = ability,
            selectAndBuyButton = new() { label = words, freeLabel = free, goldSprite = Parts.Sprite(choose.Object, "goldCurrency", new(-84f, 4f), new(52f), 11) },
            speechBubbleMenuButton = sayings.Object,
        };
    }

    private static ScreenBase BuildArrows(SceneObject holder, ScrollViewArrows row, MenuLayout layout)
    {
        var fromHero = MathF.Min(250f, layout.Width / 2f + layout.HeroX - 52f);
        Arrow(-1, row.OnLeftArrowClick);
        Arrow(1, row.OnRightArrowClick);
        return holder.Add<ScreenBase>(static screen => screen.StartsHidden = true);

        // The arrows slide in from below, like the row that they scroll.
        void Arrow(int side, Action clicked) =>
            MenuParts.Arrow(holder, side, new(layout.HeroX + side * fromHero, -150f), new(72f, 84f), _ => clicked(), FromBelow);
    }

    private static ScreenBase BuildBanner(SceneObject holder, MenuLayout layout)
    {
        var banner = Parts.Sprite(holder, "ribbon", new(layout.HeroX, -188f)).Object;
        Parts.Title(banner, "ftue.chooseHero", new(0f, 8f), new(286f, 44f), 34f);
        MenuParts.Slide(banner, FromBelow);
        return holder.Add<ScreenBase>(static screen => screen.StartsHidden = true);
    }

    private static ScrollViewImproved BuildRow(SceneObject holder, MenuLayout layout)
    {
        var strip = Parts.At(holder, "Case", new(0f, CaseY));
        // The heroes lie in a case, whose lower edge and ends are outside the screen.
        Parts.Sprite(strip, "hero-case", default, new(layout.Width + 60f, 172f));
        MenuParts.Slide(strip, new(0f, -220f));
        // Space the heroes so that half of one is visible at each end, to show that the row goes on.
        var room = layout.Width / (2f * MathF.Round(layout.Width / (2f * HeroSelectorLook.Width)));
        var row = RowParts.Wheel(strip, new(0f, 6f), new(layout.Width, RowHeight), room, MenuParts.HeroSelect + 1);
        row.gridExtension.Object.Add<LargerInTheMiddle>(static larger => larger.Scale = 1.07f);
        return row;
    }
}
