using Faceoff.Engine.Ui;
using Faceoff.GameCore.Scenes.Menu;
using Faceoff.GameCore.Scenes.Table;

namespace Faceoff.GameCore.Scenes;

/// <summary>Builds the whole game: the managers, the menus and the table. It stays from the splash screen to the end.</summary>
public static class GameScene
{
    /// <summary>The number of dialogs and menus built in one frame: few enough to keep the splash screen moving.</summary>
    private const int WindowsPerFrame = 20;

    public static Scene Create() => new("GameScene", Build);

    private static IEnumerable<float> Build(SceneObject root)
    {
        // The managers come first, as the other objects use them when they are created.
        var managers = new SceneObject("Managers", root);
        var ui = new SceneObject("Interface", root) { Layer = Layer.UI };
        ui.Add<UiRoot>();
        ui.Add<UiPanel>();
        Interface.Instance.DialogHome = ui;

        managers.Add<StateManager>();
        managers.Add<FixedCoroutineManager>();
        managers.Add<SafeAreaHelper>();
        managers.Add<AdManager>();
        var room = managers.Add<MultiplayerManager>();
        Clone("Managers/SoundManager", managers);
        PlayerIcons.AddTo(managers);
        yield return 0.1f;

        var game = TableScene.Build(new SceneObject("Table", root) { Layer = Layer.Game });
        yield return 0.6f;

        var menus = Interface.Instance.MenuHome = new SceneObject("Menus", root) { Layer = Layer.Game, LocalScale = new(UiRoot.Scale) };
        MenuScene.Build(menus, ui);
        yield return 0.8f;

        foreach (var _ in Interface.BuildAll().Chunk(WindowsPerFrame)) yield return 0.8f;
        menus.Require<MenuManager>().enableDisableList = [.. MenuBase.All.Select(static menu => menu.Object), game.gameView, game.tableBackground.Object];

        new FTUEManagerLook().Build(ui);
        KeyFocus.Build(ui);
        room.gameStateManager.waitingForGameStateDialog = Interface.Get<WaitingForTableDialog>();
        root.World.Machine.MayClose = () =>
        {
            // The window is closing: store the changes in dialogs and menus that are still open.
            Interface.Get<SettingsDialog>().KeepChanges();
            Interface.Get<CardsViewerDialog>().KeepChanges();
            MenuManager.InstanceIfAny?.heroBustManager.heroSpeechBubbleMenu.KeepChanges();
            return game.MoneyIfAny?.Door.MayCloseWindow() ?? true;
        };
        yield return 1f;
    }

    private static SceneObject Clone(string path, SceneObject parent) => parent.World.Resources.Template(path)!.Clone(parent);
}
