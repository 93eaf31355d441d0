using Faceoff.Engine.Ui;

namespace Faceoff.Engine.Input;

/// <summary>An object under the pointer, and what decides whether it lies above another one: the same as in the picture.</summary>
internal readonly record struct Hit(SceneObject Target, UiPanel? Panel, float Depth)
{
    public bool Covers(in Hit other)
    {
        if (Panel != other.Panel)
        {
            if (Panel is null || other.Panel is null) return Panel is not null;
            return Panel.CompareOrder(other.Panel) > 0;
        }

        // A card lies on no panel, and has some of its own.
        if (Panel is null && Target.GetInChildren<UiPanel>() is { } own && other.Target.GetInChildren<UiPanel>() is { } others) return own.CompareOrder(others) > 0;

        var order = TopDepth(Target, Panel).CompareTo(TopDepth(other.Target, Panel));
        if (order != 0) return order > 0;
        return Depth != other.Depth ? Depth < other.Depth : Target.Serial > other.Target.Serial;
    }

    /// <summary>The depth of the highest widget that the object shows itself: on it, or below it unless that can be hit on its own.</summary>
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
