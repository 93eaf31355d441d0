using Faceoff.Engine.Input;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Shell;

/// <summary>
/// An element of the interface that can be shown and hidden: a menu, a dialog, a banner, a group of buttons. While it is
/// on its way in, a further call to show it is ignored, together with that call's callback; the same goes for hiding. The opposite call takes over from
/// where the element is, and the first callback is never called.
/// </summary>
public abstract class ScreenElementBase : Component, ILeaving
{
    private readonly Action?[] transitionCallBak = new Action?[4];
    private readonly MyTweenAnimationIdKeeper currentAnimationIdList = new();
    private bool hasYetToHide;
    private int latest;
    private Action? whenHidden;

    /// <summary>Keeps the object active when it is hidden.</summary>
    public bool doNotDisableOnHide { get; set; }

    public TransitionStatus CurrentState { get; private set; } = TransitionStatus.Showing;

    public bool IsShowing => CurrentState == TransitionStatus.Showing;

    /// <summary>Whether the element is shown, or on its way in.</summary>
    public bool IsUp => CurrentState is TransitionStatus.TransitionIn or TransitionStatus.Showing;

    public bool IsLeaving => CurrentState == TransitionStatus.TransitionOut;

    /// <summary>Whether the element begins hidden. Templates and scenes set this before the element is created.</summary>
    public bool StartsHidden
    {
        set
        {
            CurrentState = value ? TransitionStatus.Hidden : TransitionStatus.Showing;
            hasYetToHide = value;
        }
    }

    /// <summary>Whether the element has what it needs to be shown and hidden.</summary>
    protected abstract bool IsSetUp { get; }

    public virtual void Show(Action? onComplete = null)
    {
        if (CurrentState == TransitionStatus.TransitionIn) return;
        if (IsShowing)
        {
            End(TransitionStatus.Showing, onComplete);
            return;
        }

        whenHidden = null;
        var number = Begin(TransitionStatus.TransitionIn);
        Object.IsActive = true;
        // The element was never hidden yet: first move it to its hidden place.
        if (hasYetToHide) HideInternal(true, static () => { });
        Unveil();
        ShowInternal(() =>
        {
            if (number == latest) End(TransitionStatus.Showing, onComplete);
        });
    }

    public virtual void Hide(Action? onComplete = null) => Hide(false, onComplete);

    /// <summary>Hides the element without a transition, before the call returns, even if it is already on its way out.</summary>
    public void InstantHide(Action? onComplete = null) => Hide(true, onComplete);

    /// <summary>For a button that opens something and closes it again.</summary>
    public void ToggleShowHide()
    {
        if (IsUp) Hide();
        else Show();
    }

    /// <summary>Runs an action each time the element reaches a status; twice if it is registered twice.</summary>
    public void RegisterToCallBck(TransitionStatus status, Action action) => transitionCallBak[(int)status] += action;

    public void UnregisterFromCallBck(TransitionStatus status, Action action) => transitionCallBak[(int)status] -= action;

    /// <summary>Stops the transition where the element is now. Its callback is never called.</summary>
    public virtual void StopPreviouseTransition()
    {
        if (currentAnimationIdList.Count == 0) return;
        MyTween.StopAnimation(this, currentAnimationIdList.ToArray());
        currentAnimationIdList.Clear();
    }

    protected abstract void ShowInternal(Action onComplete);

    protected abstract void HideInternal(bool isInstantHide, Action onComplete);

    protected override void OnCreate()
    {
        // An element that begins hidden is active until all in it is created: keep it invisible meanwhile.
        if (hasYetToHide && Object.Get<UiPanel>() is { } panel) panel.Enabled = false;
        MyTween.WaitUntil(CoroutineRunner.Instance, () => !IsAlive || IsSetUp, () =>
        {
            if (IsAlive) LateAwake();
        });
    }

    /// <summary>Runs once, when the element is set up.</summary>
    protected virtual void LateAwake()
    {
        if (!hasYetToHide || !Object.IsActive) return;
        Unveil();
        CurrentState = TransitionStatus.Showing;
        InstantHide();
    }

    /// <summary>Takes note of a tween that belongs to the transition.</summary>
    protected void Keep(int animationId) => currentAnimationIdList.Add = animationId;

    private void Unveil()
    {
        if (hasYetToHide && Object.Get<UiPanel>() is { } panel) panel.Enabled = true;
        hasYetToHide = false;
    }

    private void Hide(bool isInstantHide, Action? onComplete)
    {
        var isOnTheWay = CurrentState == TransitionStatus.TransitionOut;
        if (isOnTheWay && !isInstantHide) return;
        if (CurrentState == TransitionStatus.Hidden)
        {
            End(TransitionStatus.Hidden, onComplete);
            return;
        }

        whenHidden = isOnTheWay ? whenHidden + onComplete : onComplete;
        var number = Begin(TransitionStatus.TransitionOut);
        HideInternal(isInstantHide, () =>
        {
            if (number != latest) return;
            (onComplete, whenHidden) = (whenHidden, null);
            End(TransitionStatus.Hidden, onComplete);
        });
    }

    /// <returns>The transition's number. An earlier transition may still report its end, and is ignored by its number.</returns>
    private int Begin(TransitionStatus status)
    {
        StopPreviouseTransition();
        var number = ++latest;
        if (CurrentState != status) SwitchTo(status);
        return number;
    }

    private void End(TransitionStatus status, Action? onComplete)
    {
        currentAnimationIdList.Clear();
        if (status == TransitionStatus.Hidden) Object.IsActive = doNotDisableOnHide;
        SwitchTo(status);
        onComplete?.Invoke();
    }

    private void SwitchTo(TransitionStatus status)
    {
        CurrentState = status;
        transitionCallBak[(int)status]?.Invoke();
    }
}
