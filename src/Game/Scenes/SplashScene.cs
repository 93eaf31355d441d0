/*
 * Sets up what the game needs from the start, then shows the first screen. Open expects a world
 * without objects: it prepares culture, tools, UI root, camera blur and language before it clones
 * the template that Build fills. Build creates the labels, the sun and the message box first,
 * because the SplashScreen component takes references to them, and the touch area last, because a
 * tap calls that component's Close.
 */
using System.Numerics;
using Faceoff.Engine.Ui;
using Faceoff.GameCore.Scenes.Menu;

namespace Faceoff.GameCore.Scenes;

/// <summary>Builds the splash screen. It has few parts, so that it appears at once.</summary>
public static class SplashScene
{
    /// <summary>Starts the game in an empty world.</summary>
    public static void Open(World world)
    {
        LanguageManager.ForceCulture();
        DeveloperTools.Create();
        UiRoot.Create();
        world.Stage.MainCamera.Object.Add<GameBlur>();
        LanguageManager.SetLanguageFromSystemLangauge(changeLanguageOnServer: false);
        new Template("Splash Screen", Build).Clone();
    }

    private static void Build(SceneObject root)
    {
        root.Layer = Layer.UI;
        root.Add<UiRoot>();
        root.Add<UiPanel>(static panel => panel.Depth = MenuParts.Splash);
        root.Add<QuitOnEscapeOrBack>();
        var size = Parts.PlaceSize(root);
        // The sun and the land are laid out for a screen of UiRoot.ScreenHeight units. This factor
        // keeps them in place on the stretched background: at 1.5, the land is 708 units high and
        // its centre is at -228.
        var scale = size.Y / UiRoot.ScreenHeight;
        // Make the pictures larger than the screen, so that no edge is visible at any window height.
        Parts.Sprite(root, "splash", default, size + new Vector2(0f, 8f), -4);
        // The sunrise below moves this object up by 120 units times the scale. Its depth is lower
        // than that of the land, so it rises from behind it.
        var sun = Parts.Sprite(root, "splash-sun", new(0f, -266f * scale), new(300f * scale), -3).Object;
        Parts.Sprite(root, "splash-land", new(0f, -152f * scale), size with { Y = 472f * scale }, -2);
        // The board hangs from the edge of the screen.
        var board = Parts.At(root, "Board", new(0f, UiRoot.ScreenHeight / 2f));
        Parts.Sprite(board, "splash-name", new(0f, -220f), depth: -1).Pace = Pace.Slow;
        board.Add<Draught>(static draught => draught.Degrees = 0.7f);

        var version = Parts.Label(MenuParts.Pin(root, AnchorSide.BottomRight), "", new(-130f, 28f), new(230f, 28f), 20f);
        (version.Alignment, version.Color) = (AnchorSide.Right, Parts.Brass);
        version.Object.Add<VersionLabel>();

        var tap = Parts.Title(root, "splashscreen.tapToContinue", new(0f, -262f), new(900f, 60f));
        (tap.Color, tap.Object.Name) = (Parts.Cream, "Tap to Continue");
        tap.Object.Add<UiTweenAlpha>(static pulse => (pulse.To, pulse.Seconds) = (0.45f, 0.9f));
        var box = new SceneObject("Message Box", root, active: false);
        new ModalDialogLook().Build(box);

        var screen = root.Add<SplashScreen>(splash =>
        {
            (splash.tapToContinueLabel, splash.modalDialog) = (tap.Object, box);
            splash.sunrise = () => UiTweenPosition.Begin(sun, 6f, new(0f, -146f * scale, 0f));
        });
        var touchArea = Parts.At(root, "Touch Area");
        Parts.Clickable(touchArea, Parts.WholeScreen(root), screen.Close);
    }
}
