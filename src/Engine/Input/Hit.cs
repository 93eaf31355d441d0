using Faceoff.Engine.Ui;

namespace Faceoff.Engine.Input;

/// <summary>An object under the pointer. Of two such objects, the one that is drawn later covers the other.</summary>
internal readonly record struct Hit(SceneObject Target, UiPanel? Panel, float Depth)
{
    public bool Covers(in Hit other)
    {
        if (Panel != other.Panel)
        {
            if (Panel is null || other.Panel is null) return Panel is not null;
            return Panel.CompareOrder(other.Panel) > 0;
        }

        // Cards lie on no panel, but each contains one: compare these panels.
        if (Panel is null && Target.GetInChildren<UiPanel>() is { } own && other.Target.GetInChildren<UiPanel>() is { } others) return own.CompareOrder(others) > 0;

        var order = TopDepth(Target, Panel).CompareTo(TopDepth(other.Target, Panel));
        if (order != 0) return order > 0;
        return Depth != other.Depth ? Depth < other.Depth : Target.Serial > other.Target.Serial;
    }

    /// <summary>Returns the depth of the object's highest widget, without children that have a collider of their own.</summary>
    private static int TopDepth(SceneObject target, UiPanel? panel)
    {
        var top = target.Get<UiWidget>() is { } widget && widget.Panel == panel ? widget.Depth : int.MinValue;
        for (var i = 0; i < target.Children.Count; i++)
        {
            var child = target.Children[i];
            if (child.IsActiveInHierarchy && child.Get<BoxCollider>() is not { IsRunning: true }) top = Math.Max(top, TopDepth(child, panel));
        }

        return top;
    }
}
