using Faceoff.Engine.Input;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Shell;

/// <summary>The message box of the game. It shows one <see cref="ModalDialogInfo"/> at a time, the oldest first.</summary>
public sealed class ModalDialog : Dialog
{
    private const string LeaveKey = "leaveTable.buttonLeave";

    private readonly List<ModalDialogInfo> _queue = [];
    private ModalDialogInfo? info;
    private ModalDialogParts? shown;
    private bool isActive = true;

    /// <summary>The message box's layout for each side of the screen where the box can appear. For any other side, the first layout is used.</summary>
    public OrderedDictionary<AnchorSide, ModalDialogParts> modalDialogParts { get; } = [];

    internal bool HasMoreToTell => _queue.Count > 0;

    /// <summary>Whether the box shows this message now, or is about to.</summary>
    internal bool Shows(ModalDialogInfo message) => info == message;

    public void OnOKClickedButtonMsg() => Answer(info?.onOk);

    public void OnCloseClickedButtonMsg() => Answer(info?.onCancel);

    protected override void OnCreate()
    {
        base.OnCreate();
        this.Hear(NotificationType.UI_ShowModalDialog, OnShowModalDialog);
        this.Hear(NotificationType.ToggleModalDialogs, OnToggleModalDialogs);
    }

    /// <summary>Closes an outdated message, and updates a changing text.</summary>
    protected override void OnUpdate()
    {
        if (info?.isOutdated?.Invoke() == true) Answer(null);
        else if (info?.textNow is { } text) shown!.text.Key = text();
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        // Forget a message that was closed. Keep a message that is only hidden, to show it again later.
        if (ClosedByPlayer) info = null;
        ShowNextModalDialog();
    }

    private void OnShowModalDialog(Notification note)
    {
        var request = (ModalDialogInfo)note.data!;
        if (info is null && isActive && _queue.Count == 0 && ScreenBase.CurrentState == TransitionStatus.Hidden)
        {
            Set(request);
            return;
        }

        HxDebug.LogSF("Queuing modal dialog {0}", request.titleKey);
        _queue.Add(request);
    }

    private void OnToggleModalDialogs(Notification note)
    {
        isActive = (bool)note.data!;
        if (!isActive && ScreenBase.IsShowing) ScreenBase.Hide();
        else if (isActive && info is not null && CurrentDialog is null) Show();
        else if (isActive) ShowNextModalDialog();
    }

    /// <summary>Shows the next message in the next frame: the dialog can't be activated again while it is being deactivated.</summary>
    private void ShowNextModalDialog()
    {
        if (_queue.Count > 0 && isActive && !App.isQuitting) MyTween.WaitForAFrame(CoroutineRunner.Instance, TakeFromQueue);
    }

    private void TakeFromQueue()
    {
        if (!IsAlive || info is not null || !isActive) return;
        _queue.RemoveAll(static waiting => waiting.isOutdated?.Invoke() == true);
        if (_queue.Count == 0) return;
        var next = _queue[0];
        _queue.RemoveAt(0);
        HxDebug.LogSF("Dequeuing modal dialog {0}", next.titleKey);
        Set(next);
    }

    private void Set(ModalDialogInfo request)
    {
        info = request;
        var side = request.anchor;
        if (!modalDialogParts.ContainsKey(side))
        {
            HxDebug.LogSF("No modal dialog with anchor '{0}' exists!", side);
            side = modalDialogParts.GetAt(0).Key;
        }

        foreach (var (other, layout) in modalDialogParts) layout.parent.IsActive = other == side;
        LayOut(request, shown = modalDialogParts[side]);
        AnalyticsManager.Instance.ScreenVisit(request.titleKey);
        Show();
    }

    private void LayOut(ModalDialogInfo request, ModalDialogParts parts)
    {
        parts.title.Key = request.titleKey;
        parts.text.Key = request.textKey;
        parts.closeButton.IsActive = request.showClosebutton;

        var saysOk = request.okButtonTextKey == ModalDialogInfo.OK_TEXT_KEY;
        var (group, state) = request.cancelButtonTextKey switch
        {
            null when saysOk => (parts.okButtonOnly, StateManager.State.DialogModalOK),
            null => (parts.okTextButtonOnly, StateManager.State.DialogModalOKText),
            ModalDialogInfo.CANCEL_TEXT_KEY when saysOk => (parts.okCancelButtons, StateManager.State.DailogModalOKCancel),
            _ => (parts.okCancelTextButtons, StateManager.State.DialogModalOKCancelText),
        };
        CurrentState = state;
        foreach (var buttons in (ReadOnlySpan<SceneObject>)
            [parts.okButtonOnly, parts.okTextButtonOnly, parts.okCancelButtons, parts.okCancelTextButtons])
        {
            buttons.IsActive = buttons == group;
        }

        parts.okTextButtonOnlyLabel.Key = parts.okCancelTextButtons_okLabel.Key = request.okButtonTextKey;
        parts.okCancelTextButtons_cancelLabel.Key = request.cancelButtonTextKey;
        // The OK button is red if it leaves the table.
        var leaves = request.okButtonTextKey == LeaveKey;
        var isBinding = request.cancelButtonTextKey is not null && (request.isBinding || leaves);
        var (yes, no) = leaves ? (ButtonFace.No, ButtonFace.Yes) : (ButtonFace.Yes, ButtonFace.No);
        foreach (var (button, face) in group.Children.Zip([yes, no]))
        {
            button.Require<UiSprite>().SpriteName = face.Sprite;
            button.Require<UiButton>().KeyRole = isBinding && face == yes ? KeyRole.None : face.KeyRole;
        }
    }

    /// <summary>Closes the message. It counts as open until its callback has ended, so that new messages are queued.</summary>
    private void Answer(Action? callback)
    {
        // Don't just hide the message box: if another dialog covers it, it would reappear later.
        Close();
        try
        {
            callback?.Invoke();
        }
        finally
        {
            info = null;
        }
    }
}
