/*
 * Builds the notification banner as a hidden screen: a title plate near the top of the screen with
 * one cream label, which starts empty and is handed to NotificationBanner. The plate's transition
 * moves it in and out in 0.3 seconds each way.
 */
using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Scenes.Dialogs;

/// <summary>The board that drops down for a moment to tell the player something in passing.</summary>
public sealed class Banner : Prefab
{
    public const string PrefabPath = "Prefabs/NotificationBanner";

    private static readonly Vector2 Size = new(620f, 84f);

    public override string Path => PrefabPath;

    protected override void Build(SceneObject root)
    {
        root.SetLayerOfAll(Layer.UI);
        // Higher than the 2000 of message boxes, so the banner stays readable in front of them.
        root.Add<UiPanel>(static panel => panel.Depth = 2500);
        root.Add<ScreenBase>(static screen => screen.StartsHidden = true);
        var board = Parts.Sprite(root, "plate-title", new(0f, 280f), Size).Object;
        var words = Parts.Label(board, "", new(0f, 4f), Size - new Vector2(60f, 28f));
        words.Color = Parts.Cream;
        board.Add<UIElementTransition>(static drop =>
        {
            drop.hiddenPosition = new(0f, 450f, 0f);
            drop.transitionInTime = drop.transitionOutTime = 0.3f;
        });
        root.Add<NotificationBanner>(banner => banner.label = words);
    }
}
