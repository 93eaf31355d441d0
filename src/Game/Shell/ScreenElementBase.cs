using Faceoff.Engine.Input;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Shell;

/// <summary>
/// An element of the interface that can be shown and hidden: a menu, a dialog, a banner, a group of buttons. A call of Show or Hide during the opposite
/// animation turns the element back at its present position; the callback of the interrupted call never runs. A second call during the same animation does
/// nothing, and drops its callback.
/// </summary>
public abstract class ScreenElementBase : Component, ILeaving
{
    private readonly Action?[] transitionCallBak = new Action?[4];
    private readonly MyTweenAnimationIdKeeper currentAnimationIdList = new();
    private bool hasYetToHide;
    private int latest;
    private Action? whenHidden;

    /// <summary>Whether the object stays active while it is hidden.</summary>
    public bool doNotDisableOnHide { get; set; }

    public TransitionStatus CurrentState { get; private set; } = TransitionStatus.Showing;

    public bool IsShowing => CurrentState == TransitionStatus.Showing;

    /// <summary>Whether the element is shown or appearing.</summary>
    public bool IsUp => CurrentState is TransitionStatus.TransitionIn or TransitionStatus.Showing;

    public bool IsLeaving => CurrentState == TransitionStatus.TransitionOut;

    /// <summary>Whether the element is hidden at first. Templates and scenes set this before the element is created.</summary>
    public bool StartsHidden
    {
        set
        {
            CurrentState = value ? TransitionStatus.Hidden : TransitionStatus.Showing;
            hasYetToHide = value;
        }
    }

    /// <summary>Whether the element is ready to be shown and hidden.</summary>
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
        // The element was never hidden before: first move it to its hidden position.
        if (hasYetToHide) HideInternal(true, static () => { });
        Unveil();
        ShowInternal(() =>
        {
            if (number == latest) End(TransitionStatus.Showing, onComplete);
        });
    }

    public virtual void Hide(Action? onComplete = null) => Hide(false, onComplete);

    /// <summary>Hides the element at once, without a transition, also if it is already disappearing.</summary>
    public void InstantHide(Action? onComplete = null) => Hide(true, onComplete);

    /// <summary>Shows the element if it is hidden, and hides it if it is shown.</summary>
    public void ToggleShowHide()
    {
        if (IsUp) Hide();
        else Show();
    }

    /// <summary>Runs an action each time the element reaches a status; twice if it is registered twice.</summary>
    public void RegisterToCallBck(TransitionStatus status, Action action) => transitionCallBak[(int)status] += action;

    public void UnregisterFromCallBck(TransitionStatus status, Action action) => transitionCallBak[(int)status] -= action;

    /// <summary>Stops an appearing or disappearing element where it is, and doesn't call back.</summary>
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

    /// <summary>Called once, when the element can be shown and hidden.</summary>
    protected virtual void LateAwake()
    {
        if (!hasYetToHide || !Object.IsActive) return;
        Unveil();
        CurrentState = TransitionStatus.Showing;
        InstantHide();
    }

    /// <summary>Remembers a tween that shows or hides the element, so that it can be stopped.</summary>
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

    /// <returns>The number of the new transition. It is used to ignore earlier transitions, which may still report their end.</returns>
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
