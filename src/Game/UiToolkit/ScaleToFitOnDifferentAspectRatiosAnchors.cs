using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.UiToolkit;

/// <summary>On narrow screens, shrinks the objects with a <see cref="UiAnchor"/> among this object and its descendants.</summary>
public sealed class ScaleToFitOnDifferentAspectRatiosAnchors : ScaleToFitOnDifferentAspectRatios
{
    /// <summary>Objects that keep their size on narrow screens, as do all their descendants.</summary>
    public SceneObject[] excludeParents { get; set; } = [];

    protected override void OnStart()
    {
        var anchors = new List<UiAnchor>();
        Object.CollectAll(anchors, below: true, includeInactive: true);
        foreach (var anchor in anchors)
        {
            if (!IsExcluded(anchor.Object)) anchor.Object.LocalScale *= SmallerAspectRatioScaleFactor;
        }
    }

    private bool IsExcluded(SceneObject? at)
    {
        while (at is not null && !excludeParents.Contains(at)) at = at.Parent;
        return at is not null;
    }
}
