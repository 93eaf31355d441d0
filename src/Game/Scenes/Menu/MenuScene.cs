using Faceoff.Engine.Input;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Scenes.Menu;

/// <summary>Builds the main menu, and what all menus share. The same camera shows the menus and the table, so that dialogs blur both.</summary>
internal static class MenuScene
{
    /// <param name="menus">The parent of all menus, scaled to interface units.</param>
    /// <param name="ui">The parent of the info bar and the dialogs.</param>
    public static void Build(SceneObject menus, SceneObject ui)
    {
        var layout = new MenuLayout(menus.World.Machine.Screen.Aspect);
        menus.Add<MenuManager>(menu =>
        {
            menu.newMainMenuObj = ui;
            menu.mainBgUITexture = Saloon.BuildGround(menus);
            menu.menuGround = menu.mainBgUITexture.Object.Parent!;
            menu.wayOut = Saloon.BuildWayOut(menu.menuGround, layout);
            MainMenu.Build(menu, menus, layout);
            menu.mainSceneFader = BuildFader(menus);
            BuildTools(menu);
        });
        var shade = MenuParts.Cover(MenuParts.Panel(ui, "Between Boxes", MenuParts.DarkBetweenBoxes), DialogParts.DarkName, DialogParts.Dark);
        shade.Object.Parent!.Add<DarkBetweenBoxes>(between => between.shade = shade);
    }

    private static UiSprite BuildFader(SceneObject menus)
    {
        var fader = MenuParts.Cover(MenuParts.Panel(menus, "Fader", MenuParts.Fader), "Dark", Parts.Ink);
        MenuParts.Threshold(fader.Object);
        fader.Object.IsActive = false;
        return fader;
    }

    /// <summary>Adds the settings and back buttons, of which one is shown.</summary>
    private static void BuildTools(MenuManager menu)
    {
        var corner = MenuParts.Pin(MenuParts.Panel(menu.menuGround, "Tools", MenuParts.Tools), AnchorSide.TopRight);
        var gear = Parts.Tool(corner, "settingsButton", "icon-settings", new(-36f, -26f), static () => Interface.Get<SettingsDialog>().Show()).Object;
        MenuParts.Slide(gear, new(0f, 80f), 0.25f);
        menu.infoBar.settingsButtonElement = gear.Require<UIElementTransition>();

        var back = Parts.At(corner, "Back");
        var way = Parts.Tool(back, "backButton", "icon-leave", new(-36f, -26f), menu.OnBackButtonMsg);
        way.KeyRole = KeyRole.Close;
        MenuParts.Slide(way.Object, new(0f, 80f), 0.25f);
        menu.backButtonView = back.Add<ScreenBase>(static screen => screen.StartsHidden = true);
    }
}
