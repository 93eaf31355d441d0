using System.Numerics;
using Faceoff.Engine.Input;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Shell;

/// <summary>
/// An element that slides, scales or fades when it is shown or hidden. The scene places the element in its shown position. An object with a <see
/// cref="UiAnchor"/> can't slide: put the anchor on its parent.
/// </summary>
public sealed class UIElementTransition : ScreenElementBase
{
    private readonly List<UiWidget> _widgets = [];
    private float[] _originalWidgetsAlpha = [];
    private BoxCollider? _collider;
    private bool? previouseColliderState;
    private bool isOriginalPosOverride;
    private bool doneWaiting;

    public bool isMovementEnabled { get; set; } = true;

    /// <summary>The object into which the element shrinks when it hides; null if it only moves.</summary>
    public SceneObject? minimizeTo { get; set; }

    /// <summary>Where the element is while it is hidden, relative to its parent.</summary>
    public Vector3 hiddenPosition { get; set; }

    /// <summary>An object whose position is used instead of <see cref="hiddenPosition"/>.</summary>
    public SceneObject? anchoredHiddenPosition { get; set; }

    public bool fadeInAndOut { get; set; }

    /// <summary>The part of its opacity that each widget keeps after fading out.</summary>
    public float fadedOutAlpha { get; set; }

    public float fadedInAlpha { get; set; } = 1f;

    /// <summary>Whether the widgets' opacity is read again before each fade-in, which then ends at this opacity.</summary>
    public bool captureAlphaBeforeFadeIn { get; set; }

    public float transitionInTime { get; set; } = 0.5f;

    public float transitionOutTime { get; set; } = 0.5f;

    /// <summary>Whether the element ignores clicks while it disappears.</summary>
    public bool disableColliderDuringTransition { get; set; } = true;

    /// <summary>Where the element is while it is shown, relative to its parent.</summary>
    public Vector3 originalPosition { get; private set; }

    public bool isInitialized { get; private set; }

    protected override bool IsSetUp => doneWaiting;

    private Vector3 HiddenPosition => anchoredHiddenPosition?.LocalPosition ?? hiddenPosition;

    /// <summary>Changes the position to which the element moves when it is shown the next time.</summary>
    public void OverrideOriginalLocalPos(Vector3 newPos)
    {
        originalPosition = newPos;
        isOriginalPosOverride = true;
    }

    protected override void OnCreate()
    {
        // Edges that follow another rectangle may be wrong in the first frame: wait for the next one.
        if (Object.Get<UiRect>() is { Edges: not null } rect)
        {
            rect.UpdateAnchors();
            MyTween.WaitForAFrame(CoroutineRunner.Instance, () => doneWaiting = true);
        }
        else
        {
            doneWaiting = true;
        }

        base.OnCreate();
    }

    protected override void LateAwake()
    {
        SetUp();
        base.LateAwake();
    }

    protected override void ShowInternal(Action onComplete)
    {
        SetUp();
        if (minimizeTo is not null) Keep(MyTween.ScaleTo(this, Vector3.One, transitionInTime));
        if (isMovementEnabled)
        {
            Keep(MyTween.MoveTo(
                this, originalPosition, transitionInTime, coordinateSystem: MyTween.CoordinateSystem.Local, useRealTime: true));
        }

        if (fadeInAndOut) FadeIn();
        Keep(MyTween.Wait(this, transitionInTime, () =>
        {
            RestoreCollider();
            onComplete();
        }));
    }

    protected override void HideInternal(bool isInstantHide, Action onComplete)
    {
        SetUp();
        DisableCollider();
        if (isInstantHide) TakeHiddenPose();
        else if (isMovementEnabled || fadeInAndOut && _widgets.Count > 0)
        {
            if (isMovementEnabled) MoveOut(Complete);
            if (fadeInAndOut) FadeTo(fadedOutAlpha, transitionOutTime, isMovementEnabled ? null : Complete);
            return;
        }

        Complete();

        void Complete()
        {
            RestoreCollider();
            onComplete();
        }
    }

    private void SetUp()
    {
        if (isInitialized) return;
        isInitialized = true;
        if (!isOriginalPosOverride) originalPosition = Object.LocalPosition;
        _collider = Object.Get<BoxCollider>();
        if (!fadeInAndOut) return;
        Object.CollectAll(_widgets, below: true, includeInactive: true);
        _originalWidgetsAlpha = _widgets.ConvertAll(static widget => widget.Alpha).ToArray();
        if (_widgets.Count == 0) HxDebug.LogError($"{Object} is to fade, but there is no widget in it");
    }

    private void MoveOut(Action onComplete)
    {
        if (minimizeTo is null)
        {
            Keep(MyTween.MoveTo(
                this, HiddenPosition, transitionOutTime, coordinateSystem: MyTween.CoordinateSystem.Local, ease: MyTween.Ease.InCubic,
                onComplete: onComplete, useRealTime: true));
            return;
        }

        var time = 2f * transitionOutTime;
        Keep(MyTween.ScaleTo(this, Vector3.Zero, time, ease: MyTween.Ease.Linear, useRealTime: true));
        Keep(MyTween.MoveTo(this, minimizeTo.Position, time, ease: MyTween.Ease.Linear, onComplete: onComplete, useRealTime: true));
    }

    private void TakeHiddenPose()
    {
        if (isMovementEnabled && minimizeTo is not null)
        {
            Object.LocalScale = Vector3.Zero;
            Object.Position = minimizeTo.Position;
        }
        else if (isMovementEnabled)
        {
            Object.LocalPosition = HiddenPosition;
        }

        if (fadeInAndOut) SetAlpha(0f);
    }

    private void FadeIn()
    {
        if (captureAlphaBeforeFadeIn)
        {
            for (var i = 0; i < _widgets.Count; i++) _originalWidgetsAlpha[i] = _widgets[i].Alpha;
            SetAlpha(0f);
        }

        FadeTo(fadedInAlpha, transitionInTime, null);
    }

    private void FadeTo(float alpha, float time, Action? onComplete)
    {
        if (_widgets.Count == 0) return;
        var now = _originalWidgetsAlpha[0] == 0f ? 0f : _widgets[0].Alpha / _originalWidgetsAlpha[0];
        Keep(MyTween.ValueTo(this, now, alpha, time, SetAlpha, onComplete: onComplete, useRealTime: true));
    }

    /// <param name="part">The part of its full opacity that each widget gets.</param>
    private void SetAlpha(float part)
    {
        for (var i = 0; i < _widgets.Count; i++) _widgets[i].Alpha = _originalWidgetsAlpha[i] * part;
    }

    private void DisableCollider()
    {
        if (!disableColliderDuringTransition || _collider is null || CurrentState != TransitionStatus.TransitionOut) return;
        // Keep the state from before the first call: a second call finds the collider already disabled.
        previouseColliderState ??= _collider.Enabled;
        _collider.Enabled = false;
    }

    private void RestoreCollider()
    {
        if (previouseColliderState is { } state) _collider!.Enabled = state;
        previouseColliderState = null;
    }
}
