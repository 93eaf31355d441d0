using System.Numerics;
using Faceoff.Engine.Input;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Tutorial;

/// <summary>The layout of a panel with the dealer on the left, his text beside him, and a button below the text.</summary>
internal sealed class CallOutDataLook : Look<CallOutData>
{
    private const float TextX = -84f;
    private const float TextWidth = 354f;

    public static readonly Vector2 Size = new(648f, 314f);

    private static readonly Vector2 PortraitSize = new(194f, 252f);

    /// <summary>The depth at which the panel is drawn.</summary>
    public int Depth { get; init; }

    protected override SceneObject Open(SceneObject root)
    {
        root.SetLayerOfAll(Layer.UI);
        root.Add<UiPanel>(panel => panel.Depth = Depth);
        return root;
    }

    protected override void Fill(CallOutData board, SceneObject ground)
    {
        Parts.Sprite(ground, "panel-wood", default, Size, -3);
        Parts.Sprite(ground, "panel-paper", default, Size - new Vector2(32f), -2);
        board.title = Parts.FromLeft(Parts.Title(ground, "", new(TextX, 100f), new(TextWidth, 44f), 38f));
        board.title.Color = Parts.Oxblood;
        board.text = Parts.Label(ground, "", new(TextX + TextWidth / 2f, 14f), new(TextWidth, 114f));
        (board.text.Alignment, board.text.LineSpacing) = (AnchorSide.TopLeft, 12f);
        board.button = Parts.Button(ground, ButtonFace.Main, ModalDialogInfo.OK_TEXT_KEY, new(208f, -89f), new(140f, 64f), board.OnButtonHit, 38f).Button;
        board.button.KeyRole = KeyRole.GoOn;

        var portrait = Parts.At(ground, "", new(-201f, 4f));
        portrait.Add<UiPanel>(panel => (panel.Depth, panel.Size, panel.Clip) = (Depth + 1, PortraitSize, UiClip.Rect));
        Parts.Sprite(portrait, "portrait-ground", default, depth: -10);
        Parts.Sprite(portrait, "portrait-frame", default, depth: 10);
        var dealer = Parts.At(portrait, "", new(6f, -140f));
        dealer.LocalScale = new(1.5f);
        board.dealer = dealer.Add<SpeakingDealer>();
    }

    /// <summary>Leaves the new panel hidden. The base method would show the panel.</summary>
    protected override void Close(CallOutData made) { }
}
