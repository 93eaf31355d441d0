using System.Collections;
using System.Numerics;
using Faceoff.Engine.Input;

namespace Faceoff.GameCore.MetaMenus;

/// <summary>
/// An object that a tap enlarges in the middle of the screen. The next tap anywhere puts it back. A longer press doesn't count, as it begins a drag.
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

    /// <summary>The scale of the enlarged object.</summary>
    public float scale { get; set; } = GameConstants.CARD_ZOOM_SCALE;

    /// <summary>The world position of the enlarged object.</summary>
    public Vector3 targetPosition { get; set; }

    /// <summary>Whether the card or poster is enlarged, or is growing.</summary>
    public bool isScaled { get; private set; }

    public virtual bool CanZoom { get; set; } = true;

    /// <summary>The role that lets the Escape key shrink an enlarged object to its normal size.</summary>
    public KeyRole KeyRole => isScaled && CanZoom ? KeyRole.Close : KeyRole.None;

    /// <summary>How much the object's depth rises while it is enlarged.</summary>
    protected virtual int BumpUpDepth => 2000;

    private IDepth view => field ??= Object.Get<IDepth>()!;

    private CardsViewerDialog? book => Object.GetInParents<CardsViewerDialog>();

    public void OnPress(bool pressed)
    {
        if (pressed) pressedAt = Clock.RealTime;
    }

    public void OnClick()
    {
        // Forget this click, or a quick next one would be ignored as a double click.
        if (isScaled) World.Router.ForgetClick();
        if (isScaled || Clock.RealTime - pressedAt < SHORT_PRESS_TRASH_HOLD) Zoom();
    }

    /// <summary>Enlarges the object, or puts it back.</summary>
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

    /// <summary>Shrinks an enlarged object at once when it is hidden.</summary>
    protected override void OnDisable()
    {
        if (!isScaled && zooming is null) return;
        isScaled = false;
        (Object.LocalPosition, Object.LocalScale, boxCollider.Size) = (originalPos, originalScale, originalBoxColliderSize);
        End();
    }

    /// <summary>Called when the object begins to be enlarged (<see cref="isScaled"/>) or put back.</summary>
    protected virtual void OnZoomStarts() { }

    /// <summary>Called when the object has been enlarged.</summary>
    protected virtual void OnZoomed() { }

    /// <summary>Called when the object is back in its place.</summary>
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
