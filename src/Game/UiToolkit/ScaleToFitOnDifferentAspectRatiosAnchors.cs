using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.UiToolkit;

/// <summary>Makes the objects below its own that are pinned to the screen's sides smaller on narrow screens.</summary>
public sealed class ScaleToFitOnDifferentAspectRatiosAnchors : ScaleToFitOnDifferentAspectRatios
{
    /// <summary>What keeps its size, with all below it.</summary>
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
