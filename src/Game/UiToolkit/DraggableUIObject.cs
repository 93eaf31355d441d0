
/*
 * Raises the view's depth when a drag begins and restores it when the drag is over, around the
 * base class's own steps.
 */
namespace Faceoff.GameCore.UiToolkit;

/// <summary>Drags a view, which meanwhile lies above others of its kind.</summary>
public abstract class DraggableUIObject<T> : DraggableObject<T>
    where T : Component, IDepth
{
    private const int RaisedBy = 100;

    private int DepthBeforeDragging;

    protected DraggableUIObject()
    {
    }

    protected DraggableUIObject(T dragObject, string soundName)
        : base(dragObject, soundName)
    {
    }

    protected override void BeforeDragStart()
    {
        base.BeforeDragStart();
        DepthBeforeDragging = dragObject.GetDepth();
        dragObject.SetDepth(DepthBeforeDragging + RaisedBy);
    }

    protected override void AfterStoppingDrag()
    {
        base.AfterStoppingDrag();
        // With a glide back, this runs only after it, and it overwrites a depth set during the
        // drag.
        dragObject.SetDepth(DepthBeforeDragging);
    }
}
