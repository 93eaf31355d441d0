/*
 * Opens one message box per page. The pages share Show and differ only in their name and in the
 * delegate that makes the request, which runs when the page is opened and not when the gallery
 * lists it.
 */
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Scenes.Gallery;

/// <summary>Developers' gallery: the message box with each group of buttons. The last page shows the box on the right side of the screen.</summary>
public sealed class MessageBoxes(string name, Action ask) : ShellExhibit
{
    /// <summary>
    /// Lets Exhibit.All create the class to read its Pages; the empty action is only a filler, as
    /// this instance is not listed.
    /// </summary>
    public MessageBoxes()
        : this("", static () => { })
    {
    }

    public override string Name => "MessageBox" + name;

    protected override IEnumerable<Exhibit> Pages =>
    [
        new MessageBoxes("Ok", static () => ModalDialogInfo.Tell("purchaseError.title", "purchaseError.text")),
        new MessageBoxes("OkCancel", static () => _ = new ModalDialogInfo("leaveTable.title", "leaveTable.SitAndGo.text")),
        new MessageBoxes("Text", static () => _ = new ModalDialogInfo(
            "purchaseError.title", "A short note.", "button.retry", null, showClosebutton: false)),
        new MessageBoxes("Texts", static () => _ = new ModalDialogInfo(
            "leaveTable.title", "leaveTable.CashGame.text", "leaveTable.buttonLeave", ModalDialogInfo.CANCEL_TEXT_KEY)),
        new MessageBoxes("Right", static () => _ = new ModalDialogInfo(
            "leaveTable.title", "leaveTable.CashGame.text", "leaveTable.buttonLeave", anchor: AnchorSide.Right)),
    ];

    protected override void Show(UiRoot root)
    {
        // The result is dropped: the call is there to have the dialog in place before the request
        // is made.
        Interface.Get<ModalDialog>();
        ask();
    }
}
