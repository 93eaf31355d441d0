/*
 * Builds the message box's widgets and hands them to ModalDialog, which later fills in texts and
 * switches parts on and off. Fill calls Side for each anchor, and Side returns the references as a
 * ModalDialogParts. Both layouts report clicks to the same box.
 */
using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Shell;

/// <summary>Builds the two versions of the message box: in the middle of the screen, and on its right side.</summary>
internal sealed class ModalDialogLook : DialogLook<ModalDialog>
{
    private const float ButtonsHeight = -86f;
    private const float LeftAndRight = 123f;
    private const float Margin = 20f;

    /// <summary>None, as <see cref="ModalDialog"/> sets a state that depends on the buttons.</summary>
    protected override StateManager.State Place => StateManager.State.None;

    protected override Vector2 Size => new(620f, 384f);

    protected override int Depth => 2000;

    protected override void Fill(ModalDialog box, SceneObject board)
    {
        // Half the screen's width, less half the box's and the margin: at 1280 units, (1280 - 620)
        // / 2 - 20 = 310, so the right edge lies at 620 of 640.
        var toTheRight = (board.World.Machine.Screen.Aspect * UiRoot.ScreenHeight - Size.X) / 2f - Margin;
        // Must stay first: ModalDialog uses the entry at index 0 for an anchor without a layout.
        box.modalDialogParts.Add(AnchorSide.Center, Side(board, box, 0f));
        box.modalDialogParts.Add(AnchorSide.Right, Side(board, box, toTheRight));
    }

    private ModalDialogParts Side(SceneObject board, ModalDialog box, float x)
    {
        var side = Parts.At(board, "Side", new(x, 0f));
        var title = Frame(side);
        var text = Parts.Label(side, "", new(0f, 50f), new(516f, 160f));
        text.LineSpacing = 12f;
        var (okOnly, okCancel) = (Parts.At(side, "OK"), Parts.At(side, "OK, cancel"));
        var (textOnly, textCancel) = (Parts.At(side, "Text"), Parts.At(side, "Texts"));
        Ok(okOnly, 0f);
        // Add OK before Cancel, here and in the text group: ModalDialog pairs a group's children
        // with the yes and no faces by order.
        Ok(okCancel, -LeftAndRight);
        Cancel(okCancel);
        return new ModalDialogParts
        {
            parent = side,
            title = title,
            text = text,
            closeButton = CloseButton(side, box.OnCloseClickedButtonMsg).Object,
            okButtonOnly = okOnly,
            okCancelButtons = okCancel,
            okTextButtonOnly = textOnly,
            okTextButtonOnlyLabel = Ok(textOnly, 0f),
            okCancelTextButtons = textCancel,
            okCancelTextButtons_okLabel = Ok(textCancel, -LeftAndRight),
            okCancelTextButtons_cancelLabel = Cancel(textCancel),
        };

        // Returns the label, which only the text groups keep, as their words change with each
        // message.
        UiLabel Ok(SceneObject group, float x) =>
            Button(group, ButtonFace.Yes, ModalDialogInfo.OK_TEXT_KEY, new(x, ButtonsHeight), box.OnOKClickedButtonMsg).Words;

        UiLabel Cancel(SceneObject group) =>
            Button(group, ButtonFace.No, ModalDialogInfo.CANCEL_TEXT_KEY, new(LeftAndRight, ButtonsHeight), box.OnCloseClickedButtonMsg).Words;
    }
}
