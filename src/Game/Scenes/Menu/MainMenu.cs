/*
 * Builds the parts of the main menu and stores them in the MenuManager, which also handles the
 * clicks. The buttons, the things on the bar, the doorway and the ribbon with the hero's name
 * belong to the menu's own panel. The hero and the room are built beside that panel, directly
 * under the parent of all menus. The order in Build matters, as later steps use the hero's manager
 * that an earlier one stores. Positions that depend on the shape of the screen come from the
 * MenuLayout.
 */
using System.Numerics;
using Faceoff.Engine.Drawing;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Scenes.Menu;

/// <summary>Builds the main menu: the hero at the bar, the PLAY button and the posters.</summary>
internal static class MainMenu
{
    private const float HeroSize = 2.85f;
    private const float FloorY = -290f;
    private const float BelowBarY = -960f;
    private const float PosterStep = 183f;
    private const float PosterRow = 172f;

    private static readonly Vector2 BadgePlace = new(66f, 66f);
    private static readonly Vector2 Below = new(0f, -300f);

    /// <summary>
    /// From left to right, then down. The icon's name also selects the picture, the text, the
    /// click's handler and the badge, so a new entry needs all of these.
    /// </summary>
    private static readonly (string Icon, string Tone)[] Posters =
        [("collection", "felt"), ("heroes", "oxblood"), ("shop", "dusk"), ("leaderboards", "epic")];

    public static void Build(MenuManager menu, SceneObject menus, MenuLayout layout)
    {
        var holder = MenuParts.Panel(menus, "Main Menu", MenuParts.MainMenu);
        menu.gameButtonsGrpObj = BuildButtons(menu, holder, layout);
        DressBar(holder, layout);
        Saloon.BuildDoorway(holder, layout);
        menu.mainMenu = holder.Add<ScreenBase>();
        // Must come before the ribbon and the room: the ribbon puts its label into this manager's
        // heroSelectorMenu, and the room is stored in the manager too.
        menu.heroBustManager = BuildHero(menu, menus, layout);
        menu.heroSelectionButtonTransform = BuildHeroSelectionButton(menu, holder, layout);
        HeroSelectorMenuLook.Build(menus, menu, layout);
        HeroSpeechBubbleMenuLook.Build(menus, menu, layout);
        menu.heroBustManager.mainMenuBGScreen = Saloon.BuildRoom(menus, layout);
    }

    /// <summary>Adds the chips and the glass on the bar.</summary>
    private static void DressBar(SceneObject holder, MenuLayout layout)
    {
        // Keeps the chips on narrow screens: their middle stays at least 66 units from the left
        // edge, and as they are 116 wide, 8 units remain free.
        Thing("icon-chips", new(MathF.Max(layout.HeroX - 248f, 66f - layout.Width / 2f), -252f), new(116f));
        Thing("menu/glass", new(layout.HeroX + 276f, -252f));

        void Thing(string picture, Vector2 place, Vector2? size = null) => MenuParts.Slide(Parts.Sprite(holder, picture, place, size).Object, Below);
    }

    private static ScreenBase BuildButtons(MenuManager menu, SceneObject holder, MenuLayout layout)
    {
        var group = Parts.At(holder, "Game Buttons");
        var play = Parts.PictureButton(group, "button-play", new(layout.PlayX + 6f, layout.PlayY), menu.OnPlayButtonMsg).Object;
        var words = Parts.Title(play, "menu.play", new(-8f, 14f), new(300f, 118f), 114f);
        play.Name = "Play";
        (words.Effect, words.EffectDistance, words.EffectColor) = (Engine.Text.TextEffect.Shadow, 4f, Color32.Parse("F7D582"));
        MenuParts.Slide(play, new(900f, 0f));

        // Centre the posters below the PLAY button, but keep the last one on the screen.
        var middle = MathF.Min(layout.PlayX + 4f, (layout.Width - layout.PostersInARow * PosterStep) / 2f);
        // On a screen 1280 wide with four posters in a row, the middle is at most 274. The last
        // poster is then centred at 548.5, and its step of 183 ends exactly at the edge, 640.
        for (var i = 0; i < Posters.Length; i++)
        {
            var (column, row) = (i % layout.PostersInARow, i / layout.PostersInARow);
            var x = middle + (column - (layout.PostersInARow - 1) / 2f) * PosterStep;
            // The lowest row is always at -290, and others are stacked above it: with two posters
            // in a row, the rows are at -118 and -290. This needs a row length that divides the
            // number of posters, because the division drops the remainder.
            var y = -290f + (Posters.Length / layout.PostersInARow - 1 - row) * PosterRow;
            var icon = Posters[i].Icon;
            var poster = BuildPoster(group, icon, Posters[i].Tone, new(x, y), WayTo(menu, icon));
            if (icon == "collection") Badge.Add<UnseenCardsCountLabel>(poster, BadgePlace);
            else if (icon == "shop") Badge.Add<UnclaimedSackCountMainMenu>(poster, BadgePlace);
            // The posters slide in one after the other.
            MenuParts.Slide(poster, new(0f, -460f), 0.3f + 0.07f * i);
        }

        return group.Add<ScreenBase>();
    }

    /// <summary>
    /// Any name that isn't listed opens the leaderboards, so a new poster needs its own case here.
    /// </summary>
    private static Action WayTo(MenuManager menu, string icon) => icon switch
    {
        "collection" => menu.OnDeckButtonMsg,
        "heroes" => menu.OnCharacterSelectionButtonMsg,
        "shop" => menu.OnBuyFromShopButtonMsg,
        _ => menu.OnLeaderboardButtonMsg,
    };

    private static SceneObject BuildPoster(SceneObject group, string icon, string tone, Vector2 place, Action clicked)
    {
        var poster = Parts.PictureButton(group, "poster-" + tone, place, clicked).Object;
        poster.Name = icon;
        Parts.Sprite(poster, "icon-" + icon, new(-4f, 22f), new(98f), 1);
        Parts.Title(poster, "menu." + icon, new(-4f, -50f), new(148f, 32f), 27f);
        return poster;
    }

    /// <summary>Builds the ribbon with the hero's name, which opens the menu of heroes.</summary>
    private static SceneObject BuildHeroSelectionButton(MenuManager menu, SceneObject holder, MenuLayout layout)
    {
        // The ribbon's parent is a plain object, so that the picture, the name and the clickable
        // area slide together.
        var ribbon = Parts.At(holder, "heroSelectionButton", new(layout.HeroX, -318f));
        Parts.Sprite(ribbon, "ribbon", Vector2.Zero, depth: 2);
        menu.heroBustManager.heroSelectorMenu.heroNameLabel = Parts.Title(ribbon, "", new(0f, 8f), new(300f, 54f), 52f);
        Parts.Clickable(ribbon, new(400f, 90f), menu.OnCharacterSelectionButtonMsg);
        MenuParts.Slide(ribbon, Below);
        return ribbon;
    }

    /// <summary>
    /// Creates the places where heroes enter, stand and leave, and the manager that keeps them.
    /// Only the standing place is enlarged.
    /// </summary>
    private static HeroBustManager BuildHero(MenuManager menu, SceneObject menus, MenuLayout layout)
    {
        var stage = MenuParts.Panel(menus, "Hero", MenuParts.Hero);
        var container = At("Hero Stands", layout.HeroX, FloorY);
        container.LocalScale = new(HeroSize);
        // Put the hero into a separate panel, which a tutorial can show in front of the blurred menu.
        container.Add<UiPanel>(static panel => panel.Depth = MenuParts.Hero);
        // The aces belong to the stage rather than to the hero's container, so they are not
        // enlarged with it. They stay behind when the container changes its layer, and hide for
        // that time.
        HeldAces.Build(stage, menu, layout.HeroX);
        // Heroes enter from the left, and leave downwards behind the saloon's bar. So one hero can enter while another one leaves.
        return new()
        {
            heroBustContainer = container,
            heroBustEntryTransform = At("Hero Enters", -layout.Width / 2f - 280f, FloorY),
            heroBustExitTransform = At("Hero Leaves", layout.HeroX, BelowBarY),
        };

        // All three places share this parent, so their positions can be compared directly. On a
        // screen 1280 wide, a hero enters at -920, which is 280 units beyond the left edge.
        SceneObject At(string name, float x, float y) => Parts.At(stage, name, new(x, y));
    }
}
