using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Shell;

internal sealed class NotificationBannerLook : Look<NotificationBanner>
{
    private static readonly Vector2 Size = new(620f, 84f);

    protected override SceneObject Home => Interface.Instance.DialogHome;

    protected override SceneObject Open(SceneObject root)
    {
        root.SetLayerOfAll(Layer.UI);
        root.Add<UiPanel>(static panel => panel.Depth = 2500);
        root.Add<ScreenBase>(static screen => screen.StartsHidden = true);
        return root;
    }

    protected override void Fill(NotificationBanner banner, SceneObject ground)
    {
        var board = Parts.Sprite(ground, "plate-title", new(0f, 280f), Size).Object;
        banner.label = Parts.Label(board, "", new(0f, 4f), Size - new Vector2(60f, 28f));
        banner.label.Color = Parts.Cream;
        board.Add<UIElementTransition>(static drop =>
        {
            drop.hiddenPosition = new(0f, 450f, 0f);
            drop.transitionInTime = drop.transitionOutTime = 0.3f;
        });
    }
}
