/*
 * Builds one modal dialog that holds two complete copies of its content, one in the middle and one
 * at the right edge, and files them in modalDialogParts by anchor side. Both copies hang on the
 * same board, so they drop in together. Each has its own frame, text, close button and four button
 * groups, while every click ends in one of two handlers of the ModalDialog.
 */
using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Scenes.Dialogs;

/// <summary>The message box, for the middle of the screen and for its right side.</summary>
public sealed class MessageBox : Prefab
{
    public const string PrefabPath = "Prefabs/MessageBox";
    private const float ButtonsHeight = -86f;
    /// <summary>
    /// Two buttons 236 wide, with their middles at -123 and 123, leave a gap of 10 between them.
    /// </summary>
    private const float LeftAndRight = 123f;
    private const float Margin = 20f;

    private static readonly Vector2 Size = new(620f, 384f);
    private static readonly Vector2 ButtonSize = new(236f, 84f);

    public override string Path => PrefabPath;

    protected override void Build(SceneObject root)
    {
        var board = DialogParts.Open(root, depth: 2000);
        root.Add<ModalDialog>(box =>
        {
            // Aspect times height is the screen's width in UI units. At a width of 1600 this gives
            // (1600 - 620) / 2 - 20 = 470, so the frame ends at 780, 20 short of the edge at 800.
            // It is computed once, when the box is built.
            var toTheRight = (root.World.Machine.Screen.Aspect * UiRoot.ScreenHeight - Size.X) / 2f - Margin;
            box.modalDialogParts.Add(AnchorSide.Center, Side(board, box, 0f));
            box.modalDialogParts.Add(AnchorSide.Right, Side(board, box, toTheRight));
        });
    }

    private static ModalDialogParts Side(SceneObject board, ModalDialog box, float x)
    {
        var side = new SceneObject("Side", board) { LocalPosition = new(x, 0f, 0f) };
        var title = DialogParts.Frame(side, Size);
        var text = Parts.Label(side, "", new(0f, 48f), new(516f, 150f));
        text.LineSpacing = 12f;
        var (okOnly, okCancel) = (new SceneObject("OK", side), new SceneObject("OK, cancel", side));
        // These groups repeat the two above, but their labels are handed to the dialog below, so
        // that it can reach the words.
        var (textOnly, textCancel) = (new SceneObject("Text", side), new SceneObject("Texts", side));
        Ok(okOnly, 0f);
        Ok(okCancel, -LeftAndRight);
        Cancel(okCancel);
        return new ModalDialogParts
        {
            parent = side,
            title = title,
            text = text,
            closeButton = DialogParts.CloseButton(side, Size, box.OnCloseClickedButtonMsg).Object,
            okButtonOnly = okOnly,
            okCancelButtons = okCancel,
            okTextButtonOnly = textOnly,
            okTextButtonOnlyLabel = Ok(textOnly, 0f),
            okCancelTextButtons = textCancel,
            okCancelTextButtons_okLabel = Ok(textCancel, -LeftAndRight),
            okCancelTextButtons_cancelLabel = Cancel(textCancel),
        };

        UiLabel Ok(SceneObject group, float x) => Button(group, "button-call", ModalDialogInfo.OK_TEXT_KEY, x, box.OnOKClickedButtonMsg);

        // Cancel shares its handler with the close button, so the dialog cannot tell the two
        // apart.
        UiLabel Cancel(SceneObject group) =>
            Button(group, "button-fold", ModalDialogInfo.CANCEL_TEXT_KEY, LeftAndRight, box.OnCloseClickedButtonMsg);
    }

    /// <returns>The words on the button.</returns>
    private static UiLabel Button(SceneObject group, string face, string text, float x, Action clicked) =>
        Parts.Button(group, face, text, new(x, ButtonsHeight), ButtonSize, clicked).Object.GetInChildren<UiLabel>(includeInactive: true)!;
}
