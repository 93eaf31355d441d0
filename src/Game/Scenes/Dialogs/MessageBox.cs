using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Scenes.Dialogs;

/// <summary>The message box, for the middle of the screen and for its right side.</summary>
public sealed class MessageBox : Prefab
{
    public const string PrefabPath = "Prefabs/MessageBox";
    private const float ButtonsHeight = -86f;
    private const float Margin = 20f;

    private static readonly Vector2 Size = new(620f, 384f);
    private static readonly Vector2 ButtonSize = new(236f, 84f);

    public override string Path => PrefabPath;

    protected override void Build(SceneObject root)
    {
        var board = DialogParts.Open(root, depth: 2000);
        root.Add<ModalDialog>(box =>
        {
            var toTheRight = (root.World.Machine.Screen.Aspect * UiRoot.ScreenHeight - Size.X) / 2f - Margin;
            box.modalDialogParts.Add(AnchorSide.Center, Side(board, box, 0f));
            box.modalDialogParts.Add(AnchorSide.Right, Side(board, box, toTheRight));
        });
    }

    private static ModalDialogParts Side(SceneObject board, ModalDialog box, float x)
    {
        var side = Make.Group(board, "Side", new(x, 0f));
        var title = Make.Frame(side, Size);
        var text = Make.Words(side, "", new(0f, 48f), new(516f, 150f), color: Palette.Ink);
        text.LineSpacing = 12f;
        var (okOnly, okCancel) = (Make.Group(side, "OK"), Make.Group(side, "OK, cancel"));
        var (textOnly, textCancel) = (Make.Group(side, "Text"), Make.Group(side, "Texts"));
        Ok(okOnly, 0f);
        Ok(okCancel, -123f);
        Cancel(okCancel);
        return new ModalDialogParts
        {
            parent = side,
            title = title,
            text = text,
            closeButton = Make.PictureButton(
                side, "button-close", Size / 2f - new Vector2(14f, 12f), box.OnCloseClickedButtonMsg, 30).Object,
            okButtonOnly = okOnly,
            okCancelButtons = okCancel,
            okTextButtonOnly = textOnly,
            okTextButtonOnlyLabel = Ok(textOnly, 0f),
            okCancelTextButtons = textCancel,
            okCancelTextButtons_okLabel = Ok(textCancel, -123f),
            okCancelTextButtons_cancelLabel = Cancel(textCancel),
        };

        UiLabel Ok(SceneObject group, float at) =>
            Words(Make.Button(group, ButtonKind.Call, ModalDialogInfo.OK_TEXT_KEY, new(at, ButtonsHeight), ButtonSize, box.OnOKClickedButtonMsg));

        UiLabel Cancel(SceneObject group) =>
            Words(Make.Button(
                group, ButtonKind.Fold, ModalDialogInfo.CANCEL_TEXT_KEY, new(123f, ButtonsHeight), ButtonSize, box.OnCloseClickedButtonMsg));

        static UiLabel Words(UiButton button) => button.Object.GetInChildren<UiLabel>(includeInactive: true)!;
    }
}
