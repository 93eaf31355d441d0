using Faceoff.Engine.Input;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Shell;

/// <summary>
/// Anything of the interface that shows and hides: a menu, a dialog, a banner, a group of buttons. A show that comes during a show is
/// ignored together with its callback, and so is a hide during a hide; the opposite one takes over from where things are, and then the
/// first one's callback never comes.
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

    /// <summary>Shown, or on its way in.</summary>
    public bool IsUp => CurrentState is TransitionStatus.TransitionIn or TransitionStatus.Showing;

    public bool IsLeaving => CurrentState == TransitionStatus.TransitionOut;

    /// <summary>Has an element begin hidden; for templates and scenes, before it is created.</summary>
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
        // Shown before it was ever hidden: it still has to come from where hidden ones are.
        if (hasYetToHide) HideInternal(true, static () => { });
        Unveil();
        ShowInternal(() =>
        {
            if (number == latest) End(TransitionStatus.Showing, onComplete);
        });
    }

    public virtual void Hide(Action? onComplete = null) => Hide(false, onComplete);

    /// <summary>Hides without a transition, before the call returns; what is on its way out already as well.</summary>
    public void InstantHide(Action? onComplete = null) => Hide(true, onComplete);

    /// <summary>For a button that opens something and closes it again.</summary>
    public void ToggleShowHide()
    {
        if (IsUp) Hide();
        else Show();
    }

    /// <summary>Has an action run each time the element comes to a status; twice if it is registered twice.</summary>
    public void RegisterToCallBck(TransitionStatus status, Action action) => transitionCallBak[(int)status] += action;

    public void UnregisterFromCallBck(TransitionStatus status, Action action) => transitionCallBak[(int)status] -= action;

    /// <summary>Leaves the element where it is on its way; the callback of the transition never comes.</summary>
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
        // Everything in it has to be created first, but nobody should see that.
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

    /// <returns>The transition's number: a tween that is stopped in its last frame may still report the end of an earlier one.</returns>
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
