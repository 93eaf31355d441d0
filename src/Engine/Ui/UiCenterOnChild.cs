using System.Numerics;

namespace Faceoff.Engine.Ui;

/// <summary>Makes a scrolled row always stop with one of its children in the middle of the window.</summary>
public sealed class UiCenterOnChild : Component
{
    /// <summary>After a drag, the scrolled row stops at the child that would be in the middle this many seconds later.</summary>
    private const float LookAhead = 0.2f;

    private UiScrollView? view;

    public float SpringStrength { get; set; } = 8f;

    /// <summary>Called with a child when it becomes the one in the middle.</summary>
    public Action<SceneObject>? Centered { get; set; }

    public SceneObject? CenteredObject { get; private set; }

    /// <summary>Moves the child that is nearest to the middle of the window exactly there.</summary>
    public void Recenter()
    {
        if (view is null) return;
        var center = Middle() - view.Momentum * LookAhead;
        SceneObject? nearest = null;
        var least = float.MaxValue;
        foreach (var child in Object.Children)
        {
            var distance = Vector2.Distance(PlaceOf(child), center);
            if (!child.IsActive || distance >= least) continue;
            (nearest, least) = (child, distance);
        }

        if (nearest is not null) CenterOn(nearest);
    }

    public void CenterOn(SceneObject child)
    {
        if (view is null) return;
        view.PullContentTo(view.PlaceToCenter(child.Position), SpringStrength);
        if (CenteredObject == child) return;
        CenteredObject = child;
        Centered?.Invoke(child);
    }

    protected internal override void OnStart()
    {
        view = Object.GetInParents<UiScrollView>();
        if (view is not null)
        {
            view.DragEnded += Recenter;
            view.Rested += Recenter;
        }

        Recenter();
    }

    protected internal override void OnDestroy()
    {
        if (view is null) return;
        view.DragEnded -= Recenter;
        view.Rested -= Recenter;
    }

    private Vector2 Middle() => (view!.Panel.LocalMin + view.Panel.LocalMax) / 2f;

    private Vector2 PlaceOf(SceneObject child)
    {
        var place = view!.Object.ToLocalPoint(child.Position);
        return new(place.X, place.Y);
    }
}
