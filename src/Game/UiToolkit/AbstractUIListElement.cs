using Faceoff.Engine.Input;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.UiToolkit;

/// <summary>An element from a pool that the player can drag into a docking list (a row of slots) and out again.</summary>
public abstract class AbstractUIListElement : PoolObject, IDepth, IChangeLayer, IDragStartHandler, IDragEndHandler, IClickHandler
{
    private Action<AbstractUIListElement>? onDragEnd;

    /// <summary>The element's own panel.</summary>
    public UiPanel Panel => field ??= Object.Require<UiPanel>();

    public bool CanBeDragged
    {
        get => DraggableElement.canBeDragged;
        set => DraggableElement.canBeDragged = value;
    }

    public abstract DraggableUIListElement DraggableElement { get; }

    /// <summary>The sound while the element is dragged.</summary>
    protected abstract string SoundName { get; }

    public virtual void SetDepth(int depth) => Panel.Depth = depth;

    public int GetDepth() => Panel.Depth;

    public void ChangeLayer(Layer layer) => Panel.Object.SetLayerOfAll(layer);

    public virtual void OnDragStart() => DraggableElement.StartDrag();

    /// <summary>Calls the listeners first: they may decide whether the element glides back to where it was.</summary>
    public virtual void OnDragEnd()
    {
        if (!DraggableElement.IsBeingDragged) return;
        onDragEnd?.Invoke(this);
        DraggableElement.StopDrag(null);
    }

    public void RegisterOnDragEnd(Action<AbstractUIListElement> callback) => onDragEnd += callback;

    public virtual void OnClick() { }

    public override void Despawn()
    {
        // Remove the listeners: the next user of this pooled element adds its own.
        onDragEnd = null;
        base.Despawn();
    }

    protected override void OnCreate() => DraggableElement.Init(this, SoundName);
}
