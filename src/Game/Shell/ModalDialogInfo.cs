using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Shell;

/// <summary>
/// A message that the player has to read or answer. Creating an instance is enough to show it: at once, or after the messages that are already waiting. Each
/// text is either a text key or the translated text itself.
/// </summary>
public sealed class ModalDialogInfo
{
    public const string OK_TEXT_KEY = "button.ok";
    public const string CANCEL_TEXT_KEY = "button.cancel";

    /// <param name="titleKey">The title, or its text key.</param>
    /// <param name="textKey">The message, or its text key.</param>
    /// <param name="okButtonTextKey">The text of the button that agrees.</param>
    /// <param name="cancelButtonTextKey">The text of the button that refuses; null for no such button.</param>
    /// <param name="onOk">Called when the player agrees.</param>
    /// <param name="onCancel">Called when the player refuses or closes the box.</param>
    /// <param name="showClosebutton">Whether there is a close button in the corner.</param>
    /// <param name="anchor">The side of the screen for the message box.</param>
    /// <param name="isBinding">Whether agreeing costs something. Then the Enter key doesn't agree, as that could happen by mistake.</param>
    /// <param name="textNow">Returns the current text of a message that changes; null for a fixed text.</param>
    /// <param name="isOutdated">Returns whether the message is outdated. Then it is closed, or never shown.</param>
    public ModalDialogInfo(
        string titleKey, string textKey, string okButtonTextKey = OK_TEXT_KEY, string? cancelButtonTextKey = CANCEL_TEXT_KEY,
        Action? onOk = null, Action? onCancel = null, bool showClosebutton = true, AnchorSide anchor = AnchorSide.Center,
        bool isBinding = false, Func<string>? textNow = null, Func<bool>? isOutdated = null)
    {
        this.titleKey = titleKey;
        this.textKey = textKey;
        this.okButtonTextKey = okButtonTextKey;
        this.cancelButtonTextKey = cancelButtonTextKey;
        this.onOk = onOk;
        this.onCancel = onCancel;
        this.showClosebutton = showClosebutton;
        this.anchor = anchor;
        this.isBinding = isBinding;
        this.textNow = textNow;
        this.isOutdated = isOutdated;
        NotificationCenter.Post(NotificationType.UI_ShowModalDialog, this);
    }

    /// <summary>Shows a message with only one button, which the player just has to read.</summary>
    public static void Tell(string titleKey, string textKey) => _ = new ModalDialogInfo(titleKey, textKey, cancelButtonTextKey: null);

    public string titleKey { get; }
    public string textKey { get; }
    public string okButtonTextKey { get; }
    public string? cancelButtonTextKey { get; }
    public Action? onOk { get; }
    public Action? onCancel { get; }
    public bool showClosebutton { get; }
    public AnchorSide anchor { get; }
    public bool isBinding { get; }
    public Func<string>? textNow { get; }
    public Func<bool>? isOutdated { get; }
}
