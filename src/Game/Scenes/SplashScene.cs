using Faceoff.Engine.Input;
using Faceoff.Engine.Text;
using Faceoff.Engine.Ui;
using Faceoff.GameCore.Scenes.Dialogs;
using Faceoff.GameCore.Scenes.Menu;

namespace Faceoff.GameCore.Scenes;

/// <summary>What is on the screen while the game is brought in. Little enough to be there at once.</summary>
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
        Parts.Sprite(root, "menu/wall", default, depth: -2);
        foreach (var x in (ReadOnlySpan<float>)[-460f, 460f])
        {
            Parts.Sprite(root, "menu/lamplight", new(x, 184f), depth: -1);
            Parts.Sprite(root, "menu/lamp", new(x, 230f), depth: -1);
        }

        Name("FACEOFF", 90f, 190f);
        Name("POKER", -60f, 110f);

        var version = Parts.Label(MenuParts.Pin(root, AnchorSide.BottomRight), "", new(-130f, 28f), new(230f, 28f), 20f);
        (version.Alignment, version.Color) = (AnchorSide.Right, Parts.Brass);
        version.Object.Add<VersionLabel>();

        var tap = Parts.Title(root, "splashscreen.tapToContinue", new(0f, -240f), new(900f, 60f));
        (tap.Color, tap.Object.Name) = (Parts.Cream, "Tap to Continue");
        var box = new SceneObject("Message Box", root, active: false);
        root.World.Resources.Template(MessageBox.PrefabPath)!.Clone(box);

        var screen = root.Add<SplashScreen>(splash => (splash.tapToContinueLabel, splash.modalDialog) = (tap.Object, box));
        var touchArea = MenuParts.At(root, "Touch Area");
        touchArea.Add<BoxCollider>(collider => collider.Size = new(MenuParts.WholeScreen(root), 0f));
        touchArea.Add<UiButton>(button => button.Clicked.Add(screen.Close));

        void Name(string word, float y, float size)
        {
            var label = Parts.Title(root, word, new(0f, y), new(1000f, size * 1.1f), size);
            (label.Color, label.Effect, label.EffectDistance, label.EffectColor) = (Parts.Brass, TextEffect.Outline, 6f, Parts.Ink);
        }
    }
}
