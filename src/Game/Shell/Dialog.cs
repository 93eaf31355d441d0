namespace Faceoff.GameCore.Shell;

/// <summary>
/// A dialog over the game. Only one is open at a time: a newer dialog covers it, and it reappears when the newer one is closed. The behaviour of a particular
/// dialog is in a derived class, or in another component of the same object. Open a dialog with <see cref="Show"/>. Its buttons close it with
/// <see cref="ClosedByPlayerMsg"/>, all other code with <see cref="Close"/>. A dialog that was hidden in any other way counts as covered, and will reappear.
/// </summary>
public class Dialog : Component
{
    private ScreenBase? screen;
    private bool isOpen;
    private bool _isHidingInProgress;

    /// <summary>Listens for newer dialogs while this one is open.</summary>
    private IDisposable? whileOpen;

    /// <summary>Listens for closed dialogs while this one is covered.</summary>
    private IDisposable? whileCovered;

    public static Dialog? CurrentDialog => DialogStack.Instance.Current;

    /// <summary>How many dialogs are open or covered.</summary>
    public static int NumOfDialogs => _stack.Count + (CurrentDialog is null ? 0 : 1);

    /// <summary>Whether the info bar is shown while the dialog is open.</summary>
    public bool needsInfoBar { get; set; }

    /// <summary>The state in <see cref="StateManager"/> while the dialog is open.</summary>
    public StateManager.State CurrentState { get; set; }

    /// <summary>Whether the dialog was closed, and is not just covered by a newer one.</summary>
    public bool ClosedByPlayer { get; private set; }

    /// <summary>How strongly the game behind is blurred.</summary>
    public float BlurSize { get; set; } = 2f;

    /// <summary>Whether the dialog stays visible under a message box.</summary>
    public virtual bool StaysUnderMessages { get; set; }

    /// <summary>Whether the dialog stays active under any newer one, because an animation in it has to go on.</summary>
    public bool GoesOnWhenCovered { get; set; }

    public ScreenBase ScreenBase => screen ??= Object.Get<ScreenBase>() ?? Object.Add<ScreenBase>();

    /// <summary>Adds a callback that runs each time the dialog has been hidden.</summary>
    public Action OnHideComplete
    {
        set => ScreenBase.RegisterToCallBck(TransitionStatus.Hidden, value);
    }

    private static List<Dialog> _stack => DialogStack.Instance.Covered;

    /// <summary>Closes all covered dialogs for good, except a message box, which the player has to answer.</summary>
    public static void ResetStack()
    {
        for (var i = _stack.Count - 1; i >= 0; i--)
        {
            var covered = _stack[i];
            if (covered is ModalDialog) continue;
            if (covered.ScreenBase.IsUp) covered.ScreenBase.Hide();
            covered.LeaveStack();
        }
    }

    public virtual void Show() => ScreenBase.Show();

    /// <summary>Closes the dialog; called by its buttons.</summary>
    public void ClosedByPlayerMsg()
    {
        if (!Object.IsActiveInHierarchy) return;
        ClosedByPlayer = true;
        ScreenBase.Hide();
    }

    /// <summary>Closes the dialog for good: if it is covered by a newer one, it won't reappear.</summary>
    public void Close()
    {
        ClosedByPlayerMsg();
        LeaveStack();
    }

    /// <summary>Hides the dialog for good.</summary>
    public void RemoveFromStack()
    {
        ScreenBase.Hide();
        LeaveStack();
    }

    protected override void OnCreate()
    {
        ScreenBase.RegisterToCallBck(TransitionStatus.TransitionIn, OnShowStarts);
        ScreenBase.RegisterToCallBck(TransitionStatus.TransitionOut, OnHideStarts);
    }

    // Activating a dialog opens it. Exception: a dialog that starts hidden is first activated just to create its parts.
    protected override void OnEnable()
    {
        if (ScreenBase.CurrentState != TransitionStatus.Hidden) Open();
    }

    protected override void OnDisable()
    {
        if (App.isQuitting || !isOpen) return;
        isOpen = false;
        if (CurrentDialog is null) HxDebug.LogWarning("closing a dialog when none is active!!!!!");
        if (CurrentDialog == this) DialogStack.Instance.Current = null;
        if (!MenuManager.isSplashScreen) StateManager.Instance.Release(this);
        End(ref whileOpen);
        _isHidingInProgress = false;
        if (needsInfoBar) NotificationCenter.Post(NotificationType.HideInfoBar);
    }

    protected override void OnDestroy()
    {
        if (App.isQuitting) return;
        LeaveStack();
        ScreenBase.UnregisterFromCallBck(TransitionStatus.TransitionIn, OnShowStarts);
        ScreenBase.UnregisterFromCallBck(TransitionStatus.TransitionOut, OnHideStarts);
    }

    private static void End(ref IDisposable? hearing)
    {
        hearing?.Dispose();
        hearing = null;
    }

    private void Open()
    {
        isOpen = true;
        if (needsInfoBar) NotificationCenter.Post(NotificationType.ShowInfoBar);
        BecomeCurrent();
    }

    private void BecomeCurrent()
    {
        // Add the dialog to the history of open screens, unless it still has its entry there.
        if (!MenuManager.isSplashScreen && CurrentState != StateManager.State.None && !StateManager.Instance.HasPlace(this)) StateManager.Instance.Push(CurrentState, this);
        DialogStack.Instance.Current = this;
        _isHidingInProgress = false;
        ClosedByPlayer = false;
        NotificationCenter.Post(NotificationType.DialogOpened, this);
        End(ref whileOpen);
        whileOpen = NotificationCenter.Hear(NotificationType.DialogOpened, OnDialogOpened);
        NotificationCenter.Post(NotificationType.BlurGame, BlurSize);
        LeaveStack();
    }

    /// <summary>Called when this dialog begins to appear. If it was still disappearing, it is still open, and just becomes the current dialog again.</summary>
    private void OnShowStarts()
    {
        if (isOpen) BecomeCurrent();
        else if (IsRunning) Open();
    }

    private void OnDialogOpened(Notification note)
    {
        if (note.data is not Dialog newer || newer == this || ClosedByPlayer) return;
        if (GoesOnWhenCovered || (newer is ModalDialog && StaysUnderMessages)) BecomeCovered();
        else ScreenBase.Hide();
    }

    private void OnHideStarts()
    {
        if (!isOpen || _isHidingInProgress) return;
        NotificationCenter.Post(NotificationType.UnblurGame);
        _isHidingInProgress = true;
        if (ClosedByPlayer)
        {
            NotificationCenter.Post(NotificationType.DialogClosed, this);
        }
        else
        {
            BecomeCovered();
        }

        End(ref whileOpen);
    }

    private void BecomeCovered()
    {
        _stack.Remove(this);
        _stack.Add(this);
        End(ref whileOpen);
        End(ref whileCovered);
        whileCovered = NotificationCenter.Hear(NotificationType.DialogClosed, OnDialogClosed);
    }

    private void OnDialogClosed(Notification note)
    {
        if (_stack.Count == 0 || note.data == this || _stack[^1] != this) return;
        LeaveStack();
        if (ScreenBase.IsUp) BecomeCurrent();
        else ScreenBase.Show();
    }

    private void LeaveStack()
    {
        _stack.Remove(this);
        End(ref whileCovered);
    }
}
