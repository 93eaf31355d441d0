using System.Collections;
using System.Numerics;
using Faceoff.Engine.Device;

namespace Faceoff.GameCore.UiToolkit;

/// <summary>
/// Moves an object, such as a card, while the player drags it: the object follows the pointer with a short delay, and tilts with the movement. The object's
/// component calls this class when a drag begins and ends.
/// </summary>
public abstract class DraggableObject<T>
    where T : Component
{
    private const float DragMomentumDecay = 100f;
    private const float DragToAngleFactor = 1.5f;
    private const float MaxMomentum = 20f;
    private const float Follow = 0.3f;
    private const float ScaleBelow = 2f;
    private const float ScaleAbove = 1.5f;
    private const float DraggedZ = -100f;
    private const float TimeToFadeSound = 0.2f;

    private static float zBeforeDrag;

    private Vector2 lastPointerPos;
    private Vector2 pointerPixelPos;
    private Vector2 dragMomentum;
    private Routine? dragging;
    private bool isSimualtion;
    private Vector3 initPosition;
    private Vector3 initScale;
    private Quaternion initRotation;
    private (Vector3 Position, Quaternion Rotation) initLocal;
    private SceneObject? initParent;
    private LoopingSound? draggingSound;
    private string soundName = "";

    protected DraggableObject()
    {
    }

    protected DraggableObject(T dragObject, string soundName) => Init(dragObject, soundName);

    /// <summary>Whether the object glides back to its old place when the drag ends.</summary>
    public bool goBackToInitPosition { get; set; }

    public float timeToGoBack { get; protected set; } = 0.5f;

    /// <summary>Whether <see cref="newParentWhileDragging"/> is the object's parent during the drag.</summary>
    public bool autoChangeParent { get; set; }

    public SceneObject? newParentWhileDragging { get; set; }

    public bool IsBeingDragged { get; private set; }

    /// <summary>Whether the object is being dragged, or still returning to its place.</summary>
    public bool isStillAnimating { get; private set; }

    public virtual bool canBeDragged { get; set; } = true;

    /// <summary>
    /// The point to which the player drags the object, or at which the player let go. The object trails behind, and may not have arrived there yet.
    /// </summary>
    public Vector3 Aim => MathUtils.mainCamera.ScreenToWorld(new(pointerPixelPos, 0f));

    protected T dragObject { get; private set; } = null!;

    private static Machine Machine => World.Current.Machine;

    public void Init(T dragObject, string soundName)
    {
        HxDebug.Assert(
            this.dragObject is null, "Already initialised. If you are using the constractor with parametrs don't call thi method.");
        (this.dragObject, this.soundName) = (dragObject, soundName);
        newParentWhileDragging ??= dragObject.Object.Parent;
    }

    public void StartDrag()
    {
        if (!canBeDragged || isStillAnimating) return;
        CollectDataToGoBack();
        BeforeDragStart();
        if (autoChangeParent) ChangeParent(newParentWhileDragging);
        dragging = dragObject.StartRoutine(Drag());
    }

    /// <summary>Ends the drag. Does nothing if there is none.</summary>
    public void StopDrag(Action? onComplete)
    {
        if (!IsBeingDragged) return;
        if (!isSimualtion) pointerPixelPos = Machine.Pointer.Position;
        IsBeingDragged = false;
        if (goBackToInitPosition) GoBackToInitPosition(End);
        else End();

        void End()
        {
            AfterStoppingDrag();
            dragging?.Stop();
            onComplete?.Invoke();
        }
    }

    /// <summary>Plays a drag along a straight line.</summary>
    /// <param name="fromPos">The start of the drag on the screen, in pixels.</param>
    /// <param name="toPos">The end of the drag on the screen, in pixels.</param>
    /// <param name="time">The duration of the movement in seconds.</param>
    /// <param name="onArriveToPos">Called at the end, before the object is dropped.</param>
    /// <param name="onComplete">Called when the dropped object has come to rest.</param>
    public void SimulateDrag(Vector2 fromPos, Vector2 toPos, float time, Action? onArriveToPos, Action? onComplete)
    {
        isSimualtion = true;
        lastPointerPos = pointerPixelPos = fromPos;
        StartDrag();
        MyTween.ValueTo(
            dragObject, 0f, 1f, time, part => pointerPixelPos = Vector2.Lerp(fromPos, toPos, part), ease: MyTween.Ease.InOutSine,
            onComplete: () =>
            {
                onArriveToPos?.Invoke();
                StopDrag(onComplete);
                isSimualtion = false;
            });
    }

    public virtual void GoBackToInitPosition(Action? onComplete)
    {
        MyTween.MoveTo(dragObject, initPosition, timeToGoBack, ease: MyTween.Ease.InOutSine);
        MyTween.ScaleTo(dragObject, initScale, timeToGoBack, ease: MyTween.Ease.InOutSine);
        MyTween.RotateTo(dragObject, initRotation, timeToGoBack, ease: MyTween.Ease.InOutSine);
        MyTween.Wait(dragObject, timeToGoBack, () =>
        {
            if (autoChangeParent) ChangeParent(initParent);
            onComplete?.Invoke();
        });
    }

    protected virtual void CollectDataToGoBack()
    {
        var view = dragObject.Object;
        (initParent, initPosition, initScale, initRotation) = (view.Parent, view.Position, view.LocalScale, view.Rotation);
        initLocal = (view.LocalPosition, view.LocalRotation);
    }

    protected virtual void BeforeDragStart()
    {
        draggingSound = new(soundName, TimeToFadeSound, TimeToFadeSound);
        zBeforeDrag = dragObject.Object.LocalPosition.Z;
        dragObject.Object.LocalPosition = dragObject.Object.LocalPosition with { Z = DraggedZ };
    }

    protected virtual void AfterStoppingDrag()
    {
        draggingSound?.Dispose();
        draggingSound = null;
        var view = dragObject.Object;
        view.LocalPosition = view.LocalPosition with { Z = zBeforeDrag };
        // Set the exact place in the menu, as the menu may have moved while the object returned.
        if (goBackToInitPosition && view.Parent == initParent) (view.LocalPosition, view.LocalRotation, view.LocalScale) = (initLocal.Position, initLocal.Rotation, initScale);
        isStillAnimating = false;
    }

    protected virtual void DuringPositionUpdate(Vector2 newMousePos) =>
        dragObject.Object.LocalScale = new(float.Lerp(ScaleBelow, ScaleAbove, Math.Clamp(newMousePos.Y / Machine.Screen.Height, 0f, 1f)));

    protected virtual void ChangeParent(SceneObject? parent) => dragObject.Object.SetParent(parent);

    private static float Decay(float momentum, float step) => MathF.Abs(momentum) <= step ? 0f : momentum - MathF.CopySign(step, momentum);

    /// <summary>Moves the dragged object with the pointer. Ends when the object is at rest again, or hidden.</summary>
    private IEnumerator Drag()
    {
        isStillAnimating = IsBeingDragged = true;
        if (!isSimualtion) lastPointerPos = Machine.Pointer.Position;
        try
        {
            while (isStillAnimating)
            {
                if (IsBeingDragged) FollowPointer();
                yield return null;
            }
        }
        finally
        {
            if (isStillAnimating) AfterStoppingDrag();
            IsBeingDragged = isSimualtion = false;
        }
    }

    private void FollowPointer()
    {
        if (!isSimualtion) pointerPixelPos = Machine.Pointer.Position;
        DuringPositionUpdate(pointerPixelPos);
        var (view, delta) = (dragObject.Object, pointerPixelPos - lastPointerPos);
        lastPointerPos = pointerPixelPos;
        var aim = Aim with { Z = view.Position.Z };
        dragMomentum = Vector2.Clamp(dragMomentum + delta, new(-MaxMomentum), new(MaxMomentum));
        view.LocalPosition = Vector3.Lerp(view.LocalPosition, view.Parent?.ToLocalPoint(aim) ?? aim, Follow);
        var tilt = Angles.ToRotation(new Vector3(dragMomentum.Y, -dragMomentum.X, 0f) * DragToAngleFactor);
        view.Rotation = Quaternion.Lerp(view.Rotation, tilt, Follow);
        var half = Machine.Screen.Width / 2f;
        draggingSound?.SetPan((pointerPixelPos.X - half) / half);
        var step = DragMomentumDecay * dragObject.Clock.Delta;
        dragMomentum = new(Decay(dragMomentum.X, step), Decay(dragMomentum.Y, step));
    }
}
