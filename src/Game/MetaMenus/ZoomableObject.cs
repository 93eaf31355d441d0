using System.Collections;
using System.Numerics;
using Faceoff.Engine.Input;

namespace Faceoff.GameCore.MetaMenus;

/// <summary>
/// Something that a tap brings before the player, large in the middle of the screen, and the next tap anywhere puts back. Whoever presses longer
/// wants to drag it. The collection book, if it lies there, goes out of focus meanwhile.
/// </summary>
public class ZoomableObject : Component, IPressHandler, IClickHandler, IKeyTarget
{
    private const float SHORT_PRESS_TRASH_HOLD = 0.2f;
    private const float ZoomTime = 0.25f;

    private static readonly Vector3 WholeScreen = new(3000f, 3000f, 0f);

    private BoxCollider boxCollider = null!;
    private Routine? zooming;
    private Vector3 originalBoxColliderSize;
    private Vector3 originalPos;
    private Vector3 originalScale;
    private int originalDepth;
    private double pressedAt;

    /// <summary>Its size when it is large.</summary>
    public float scale { get; set; } = GameConstants.CARD_ZOOM_SCALE;

    /// <summary>Where it is then, in the world.</summary>
    public Vector3 targetPosition { get; set; }

    /// <summary>Large, or on the way there.</summary>
    public bool isScaled { get; private set; }

    public virtual bool CanZoom { get; set; } = true;

    /// <summary>What is large is put back like any window.</summary>
    public KeyRole KeyRole => isScaled && CanZoom ? KeyRole.Close : KeyRole.None;

    /// <summary>How far it is above its place while it is large.</summary>
    protected virtual int BumpUpDepth => 2000;

    private IDepth view => field ??= Object.Get<IDepth>()!;

    private CardsViewerDialog? book => Object.GetInParents<CardsViewerDialog>();

    public void OnPress(bool pressed)
    {
        if (pressed) pressedAt = Clock.RealTime;
    }

    public void OnClick()
    {
        // Behind it lies the next thing to look at.
        if (isScaled) World.Router.ForgetClick();
        if (isScaled || Clock.RealTime - pressedAt < SHORT_PRESS_TRASH_HOLD) Zoom();
    }

    /// <summary>Brings it before the player, or puts it back.</summary>
    public void Zoom()
    {
        if (!CanZoom) return;
        var isAtRest = zooming is null;
        isScaled = !isScaled;
        if (isScaled && isAtRest)
        {
            (originalPos, originalScale) = (Object.LocalPosition, Object.LocalScale);
            originalBoxColliderSize = boxCollider.Size;
            originalDepth = view.GetDepth();
            view.SetDepth(originalDepth + BumpUpDepth);
        }

        boxCollider.Size = isScaled ? WholeScreen : originalBoxColliderSize;
        SimpleSoundManager.Play(isScaled ? CommonSounds.ACTION_CARD_ZOOM : CommonSounds.ACTION_CARD_UNZOOM);
        OnZoomStarts();
        book?.OnZoomCardChange(this);
        zooming?.Stop();
        zooming = StartRoutine(Run());

        IEnumerator Run()
        {
            var place = isScaled ? Object.Parent?.ToLocalPoint(targetPosition) ?? targetPosition : originalPos;
            yield return Motion.All(
                this, Motion.ScaleTo(this, isScaled ? new(scale) : originalScale, ZoomTime),
                Motion.MoveTo(this, place, ZoomTime, MyTween.CoordinateSystem.Local));
            End();
        }
    }

    protected override void OnCreate()
    {
        boxCollider = Object.Get<BoxCollider>()!;
        HxDebug.Assert(boxCollider is not null, "This feature requires a box collier to work.");
    }

    /// <summary>What is put away while it is large has its own size and place when it comes back.</summary>
    protected override void OnDisable()
    {
        if (!isScaled && zooming is null) return;
        isScaled = false;
        (Object.LocalPosition, Object.LocalScale, boxCollider.Size) = (originalPos, originalScale, originalBoxColliderSize);
        End();
    }

    /// <summary>It sets off; <see cref="isScaled"/> says where to.</summary>
    protected virtual void OnZoomStarts() { }

    /// <summary>It has come before the player.</summary>
    protected virtual void OnZoomed() { }

    /// <summary>It is back in its place.</summary>
    protected virtual void OnPutBack() { }

    private void End()
    {
        zooming = null;
        if (isScaled)
        {
            OnZoomed();
            return;
        }

        view.SetDepth(originalDepth);
        book?.OnPutBack(this);
        OnPutBack();
    }
}
