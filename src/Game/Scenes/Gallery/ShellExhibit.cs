using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Scenes.Gallery;

/// <summary>A page of the developers' gallery, with a dialog or an overlay over a blurred game.</summary>
public abstract class ShellExhibit : Exhibit
{
    public override float BestMoment => 0.8f;

    protected sealed override void Build(UiRoot root)
    {
        NotificationCenter.Reset_USE_ONLY_FOR_UNIT_TESTS();
        LanguageManager.SetLanguage("English", changeLanguageOnServer: false);
        root.World.Stage.MainCamera.Object.Add<GameBlur>();
        root.Object.Add<StateManager>();

        var game = new SceneObject("Game") { Layer = Layer.Game, LocalScale = new(UiRoot.Scale) };
        Parts.Sprite(game, "panel-board", default, new(1500f, 900f), -1);
        for (var i = 0; i < 5; i++) Parts.Sprite(game, i < 3 ? "4-14" : "cardBg", new(i * 220f - 440f, 180f), new(200f, 280f), i);

        // Wait until `GameBlur` has started and receives notifications.
        MyTween.WaitForAFrame(CoroutineRunner.Instance, () => MyTween.WaitForAFrame(CoroutineRunner.Instance, () => Show(root)));
    }

    protected abstract void Show(UiRoot root);
}
